/*
 * Lays out the waiting screen and hands every prop except children to the loader that the market's
 * configuration names. Children come after the scrolled content and outside it, so they do not
 * scroll with it.
 */
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Header } from '#app/design/chrome/Header';
import { colors } from '#app/design/tokens';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { BannerNetworkOffline } from '#app/navigation/banners';
import { AgeVerificationLoader, type VerificationLoaderProps } from './AgeVerificationLoader';
import { AgeVerificationLoaderCA } from './AgeVerificationLoaderCA';
import { ClosingMark } from './ClosingMark';
import { looks } from './looks';

const loaders = { AgeVerificationLoader, AgeVerificationLoaderCA };

/** The whole screen on which a result is awaited, with the market's own waiting view. */
export function VerificationWait({ children, ...state }: VerificationLoaderProps & { children?: ReactNode }) {
  // The configured value is used as a key, so it has to match an entry of loaders exactly; an
  // unknown name would leave Loader undefined and the render would throw.
  const Loader = loaders[AgeVerificationHolder.get().verificationProgressLoader];
  return (
    <View style={[looks.screen, { backgroundColor: colors.xoltBlack }]}>
      <Header />
      <ScrollView style={looks.screen} contentContainerStyle={looks.content}>
        <Loader {...state} />
      </ScrollView>
      <ClosingMark />
      {children}
      <BannerNetworkOffline />
    </View>
  );
}
