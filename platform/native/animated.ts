/*
 * Wraps the `Animated` of react-native-web so that its animations and events run in script, and
 * its `Image` is built on the local component.
 */
import { Animated as WebAnimated } from 'react-native-web';
import { Image } from './images';

type Config = { useNativeDriver?: boolean };

// A browser has no native driver: asking for one would only end in a warning.
const inScript = <Value extends Config>(config: Value): Value => ({ ...config, useNativeDriver: false });

/**
 * The spread comes first, so the entries after it replace the library's own.
 */
function createAnimated(): typeof WebAnimated {
  return {
    ...WebAnimated,
    Image: WebAnimated.createAnimatedComponent(Image) as typeof WebAnimated.Image,
    timing: (value, config) => WebAnimated.timing(value, inScript(config)),
    spring: (value, config) => WebAnimated.spring(value, inScript(config)),
    decay: (value, config) => WebAnimated.decay(value, inScript(config)),
    event: ((mapping, config) =>
      WebAnimated.event(mapping, config && inScript(config))) as typeof WebAnimated.event,
  };
}

/**
 * The mark lets a bundler drop the call where `Animated` isn't used.
 */
export const Animated = /* @__PURE__ */ createAnimated();
