import { Image, type StyleProp, View, type ViewStyle } from 'react-native';
import { FirstPictures } from '../images/firstPictures';

/** A style moves or pads the logo, but never changes its size. */
export function BrandLogo({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={style}>
      <Image
        source={FirstPictures.my_qelo_logo}
        resizeMode="stretch"
        style={{ width: 121, height: 20 }}
        aria-label="DOZIZU"
      />
    </View>
  );
}
