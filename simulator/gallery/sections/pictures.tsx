/*
 * Draws the named pictures and then, profile by profile, the files of the device registry, each in
 * a small cell above its name. The named pictures are passed on as sources, while the registry
 * gives file names that imageFile turns into sources. A name without a source changes colour, so a
 * gap stands out in the grid.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { type DeviceImageEntry, DeviceImageRegistry } from '#app/design/images/DeviceImageRegistry';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { imageFile } from '#app/design/images/imageFile';
import { colors } from '#app/design/tokens';
import { breakable, Page, Specimen } from '../specimen';

/**
 * An entry without a file gives an empty array, which flatMap drops. The Set keeps a file shared
 * by several entries once, because the file is also the React key in the grid.
 */
const filesOf = (entries: readonly DeviceImageEntry[]) => [
  ...new Set(entries.flatMap(({ file }) => file ?? [])),
];

export function Pictures() {
  return (
    <Page>
      <Specimen name="Named pictures">
        <View style={styles.grid}>
          {Object.entries(ImageAssets).map(([name, source]) => (
            <Picture key={name} name={name} source={source} />
          ))}
        </View>
      </Specimen>
      {Object.entries(DeviceImageRegistry).map(([profile, lists]) => (
        <Specimen key={profile} name={profile}>
          <View style={styles.grid}>
            {filesOf(Object.values(lists).flat()).map((file) => (
              <Picture key={file} name={file} source={imageFile(file)} />
            ))}
          </View>
        </Specimen>
      ))}
    </Page>
  );
}

/**
 * Only the part behind the last slash is shown: "a/b/c.png" reads "c.png".
 */
function Picture({ name, source }: { name: string; source: ReturnType<typeof imageFile> }) {
  return (
    <View style={styles.cell}>
      <Image source={source} resizeMode="contain" style={styles.picture} />
      <Text numberOfLines={2} style={[styles.name, !source && styles.missing]}>
        {breakable(name.split('/').at(-1) ?? name)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  cell: { width: 78 },
  picture: { width: 78, height: 78, backgroundColor: '#ffffff14' },
  name: { fontSize: 8, color: colors.grey },
  missing: { color: '#ff8a9a' },
});
