// The package brings no types; at this one place its parts are taken for those of react-native.
declare module 'react-native-web' {
  export * from 'react-native';
  export const unstable_createElement: typeof import('react').createElement;
}
