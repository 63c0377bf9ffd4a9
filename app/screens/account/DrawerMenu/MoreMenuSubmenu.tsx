/*
 * Draws one section of the menu from two sources: the market's configuration gives the keys and
 * their order, and the `features` map gives label, icon and action for each key. A key without a
 * feature shows no row. MoreMenuItem joins the rows into one block with round outer corners, which
 * is why each row is told whether it is the first or the last.
 */
import { StyleSheet, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import type { TenantConfig } from '#app/foundation/tenant';
import type { MenuFeature } from './menuFeatures';

type MoreMenuSubmenuProps = {
  aemData: AemData;
  menuItem: NonNullable<TenantConfig['side_menu']>[number];
  /**
   * Partial makes the compiler insist on a check, since a key may be absent or hold undefined.
   */
  features: Partial<Record<string, MenuFeature>>;
};

/** One section of the menu: a title over its rows. */
export function MoreMenuSubmenu({ aemData, menuItem, features }: MoreMenuSubmenuProps) {
  // Missing features are dropped before places are counted: of three keys with the second missing,
  // the third gets index 1 in a list of 2 and is still drawn as the last row.
  const rows = (menuItem.features ?? []).flatMap((key) => {
    // The keys are plain strings from the configuration, so only own properties count; otherwise a
    // key like 'toString' would find an inherited function.
    const feature = Object.hasOwn(features, key) ? features[key] : undefined;
    return feature ? [{ key, feature }] : [];
  });
  // The title stays even when no row is left under it.
  return (
    <View style={styles.section}>
      <View role="heading" aria-level={2}>
        <HTMLParser textStyle={styles.title}>
          {getAemRawTextLabel(aemData[`MENU_SUB_${menuItem.label}` as ContentKey])}
        </HTMLParser>
      </View>
      <View>
        {rows.map(({ key, feature }, index) => (
          <MoreMenuItem
            key={key}
            feature={feature}
            isFirst={index === 0}
            isLast={index === rows.length - 1}
          />
        ))}
      </View>
    </View>
  );
}

type MoreMenuItemProps = { feature: MenuFeature; isFirst: boolean; isLast: boolean };

function MoreMenuItem({ feature: { label, icon, onPress }, isFirst, isLast }: MoreMenuItemProps) {
  const { moreMenu } = useCurrentTheme();
  // Transparent rather than no border, so a row keeps its size in a theme without tile colours.
  const borderColor = moreMenu?.tile?.colors?.[0] ?? 'transparent';
  // Following rows have no top border, because the bottom border of the row above already draws
  // the line. A single row is first and last at once and gets four round corners. Without a label
  // the icon leaves its fixed column and takes its own width, as the wide loyalty logo needs.
  return (
    <TouchableOnce
      onPress={() => onPress()}
      style={[styles.row, { borderColor }, isFirst ? styles.first : styles.following, isLast && styles.last]}
    >
      {icon && <View style={label ? styles.icon : undefined}>{icon}</View>}
      {label ? (
        <View style={styles.label}>
          <HTMLParser textStyle={styles.text}>{label}</HTMLParser>
        </View>
      ) : null}
    </TouchableOnce>
  );
}

const styles = StyleSheet.create({
  section: { rowGap: 12 },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    lineHeight: 16,
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 18,
    minHeight: 58,
    paddingVertical: 10,
    paddingHorizontal: 20,
    borderWidth: 1,
    backgroundColor: colors.xoltBlack,
  },
  first: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  following: { borderTopWidth: 0 },
  last: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
  icon: { width: 37, alignItems: 'center' },
  label: { flex: 1 },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: 14,
    lineHeight: 18,
    color: colors.white,
  },
});
