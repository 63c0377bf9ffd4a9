export * from 'react-native-web';
export { Animated } from './native/animated';
export { Dimensions, useWindowDimensions } from './native/dimensions';
export { Image, ImageBackground } from './native/images';
export { Modal } from './native/Modal';
export { Pressable, TouchableOpacity } from './native/pressables';
export { StyleSheet } from './native/styleSheet';
export {
  Alert,
  AppState,
  BackHandler,
  codegenNativeComponent,
  InteractionManager,
  Linking,
  TurboModuleRegistry,
} from './native/system';
