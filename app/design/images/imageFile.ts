import type { ImageURISource } from 'react-native';

export type ImageSource = ImageURISource & { uri: string };

const addresses = import.meta.glob<string>('/app/_assets/images/**/*.{png,webp,svg}', {
  eager: true,
  import: 'default',
  query: '?url&no-inline',
});

/** The source of a shipped picture; one that is not there draws nothing. */
export function imageFile(name: string): ImageSource | undefined {
  const uri = addresses[`/app/_assets/images/${name}`];
  return uri ? { uri } : undefined;
}
