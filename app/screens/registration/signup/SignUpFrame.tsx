import type { ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { ScaledValue } from '#app/design/tokens';
import { BannerNetworkOffline } from '#app/navigation/banners';
import { useBackKey } from '#app/navigation/useBackKey';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';

type SignUpFrameProps = {
  componentId: string;
  title: string;
  /** Without it there is no back control. */
  onBack?: () => void;
  /** What the phone's back key does; true when that is all. As the back control unless told otherwise. */
  onBackKey?: () => boolean;
  /** Called once the screen has come to rest, to focus its first field. */
  onShown?: () => void;
  /** While something is under way, the user can only leave. */
  isBusy?: boolean;
  button: { label: string; onPress: () => void; disabled?: boolean; loading?: boolean };
  /** Stands below the fields. */
  footer?: ReactNode;
  /** Stands above the button. */
  banner?: ReactNode;
  /** Leaves the room of footer and button to the fields. */
  isFooterHidden?: boolean;
  /** Rises over the whole screen. */
  sheet?: ReactNode;
  scrollRef?: Ref<ScrollView>;
  children?: ReactNode;
};

/** The look that all steps of the sign-up share. */
export function SignUpFrame({
  componentId,
  title,
  onBack,
  onBackKey,
  onShown,
  isBusy = false,
  button,
  footer,
  banner,
  isFooterHidden = false,
  sheet,
  scrollRef,
  children,
}: SignUpFrameProps) {
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      if (onShown) runAfterInteractions(onShown);
    },
  });
  useBackKey(componentId, () => {
    if (onBackKey) return onBackKey();
    onBack?.();
    return onBack !== undefined;
  });

  return (
    <RectView dynamicTheme>
      <Header onPressLeft={onBack} />
      <SectionTitle>{title}</SectionTitle>
      <KeyboardAvoidingView behavior="height" style={[styles.grow, isBusy && styles.blocked]}>
        <ScrollView
          ref={scrollRef}
          style={styles.grow}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
        >
          <View style={styles.fields}>{children}</View>
          {!isFooterHidden && footer}
        </ScrollView>
        {!isFooterHidden && (
          <>
            {banner}
            <CtaButtonsContainer>
              <QeloButton onPress={button.onPress} disabled={button.disabled} loading={button.loading}>
                {button.label}
              </QeloButton>
            </CtaButtonsContainer>
          </>
        )}
      </KeyboardAvoidingView>
      <BannerNetworkOffline />
      {sheet}
    </RectView>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  blocked: { pointerEvents: 'none' },
  content: { flexGrow: 1, justifyContent: 'space-between', rowGap: ScaledValue(20) },
  fields: { paddingHorizontal: ScaledValue(28), paddingTop: ScaledValue(28), rowGap: ScaledValue(10) },
});
