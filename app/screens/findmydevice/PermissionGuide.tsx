/*
 * Lays out a numbered, five-step path to a permission, with a button that opens the app's page in
 * the phone's settings. The caller supplies the texts' keys and the two middle steps; the first
 * two and the last are fixed here. Each step becomes a row with its number, an icon and a label
 * from `aemData`. The header's arrow and the back key share one handler, so both are logged and
 * pop the screen alike.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button } from '#app/design/buttons/Button';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { isCountry } from '#app/foundation/tenant';
import { useBackKey } from '#app/navigation/useBackKey';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { Navigation } from '#platform/navigation';
import { permissions } from '#platform/permissions';

/**
 * Stands among the icon names as a marker: a row that carries it draws the app's picture instead
 * of a glyph.
 */
const APP_ICON = 'dozizu-icon';

/**
 * `size` is the unscaled glyph size, which the row passes through `ScaledValue`. The row ignores
 * it for the app's picture, whose size is fixed in the styles.
 */
type Step = { icon: QORIconName | typeof APP_ICON; size?: number; textKey: ContentKey };

/**
 * The tuple type demands exactly two steps, which keeps the fixed closing row at number 5.
 */
type PermissionGuideProps = {
  componentId: string;
  aemData: AemData;
  titleKey: ContentKey;
  introductionKey: ContentKey;
  /** What to press between the way to the app's permissions and the way back. */
  steps: readonly [Step, Step];
};

/** The way to a permission in the phone's settings. */
export function PermissionGuide({
  componentId,
  aemData,
  titleKey,
  introductionKey,
  steps,
}: PermissionGuideProps) {
  const back = () => {
    logClick('back');
    void Navigation.pop(componentId);
    return true;
  };
  useBackKey(componentId, back);
  // Leaves the guide on the navigation stack, so it is still there when the user returns to the
  // app.
  const openSettings = () => {
    logClick('permissions');
    permissions.openAppSettings();
  };
  // Order gives the numbers: the caller's steps become 3 and 4, and the row with the key
  // `FMV_LOCATION_LIST_FOURTH` is shown as 5. Each `textKey` is also the React key, so a caller's
  // step must not reuse one of the fixed keys or repeat its neighbour's.
  const rows: Step[] = [
    { icon: 'settings', size: 25, textKey: 'FMV_LOCATION_LIST_FIRST' },
    { icon: 'next', size: 20, textKey: 'FMV_LOCATION_LIST_SECOND' },
    ...steps,
    { icon: APP_ICON, textKey: 'FMV_LOCATION_LIST_FOURTH' },
  ];

  return (
    <RectView dynamicTheme>
      <Header title={getAemRawHeaderLabel(aemData[titleKey])} onPressLeft={back} />
      <ScrollView contentContainerStyle={styles.content}>
        <HTMLParser textStyle={styles.text} boldTextStyle={styles.bold}>
          {getAemRawTextLabel(aemData[introductionKey])}
        </HTMLParser>
        <View style={styles.rows}>
          {rows.map(({ icon, size, textKey }, index) => (
            <FmvNumberedListRow
              key={textKey}
              rowNumber={index + 1}
              rowIcon={icon}
              rowIconSize={size}
              rowText={getAemRawTextLabel(aemData[textKey])}
            />
          ))}
        </View>
        <View style={styles.button}>
          <Button onPress={openSettings}>{getAemRawCtaItemLabel(aemData.FMV_BTN_OPEN_SETTINGS)}</Button>
        </View>
      </ScrollView>
    </RectView>
  );
}

type FmvNumberedListRowProps = {
  rowNumber: number;
  rowText: string;
  rowIcon: Step['icon'];
  rowIconSize?: number;
};

/**
 * Sizes come from the step: 25 for the settings glyph becomes `ScaledValue(25)`, while a missing
 * size, or 0, falls back to 17.5 before scaling.
 */
function FmvNumberedListRow({ rowNumber, rowText, rowIcon, rowIconSize }: FmvNumberedListRowProps) {
  // The initializer runs once per mounted row, so the picture is not chosen anew on later renders;
  // a change of country would show only after remounting.
  const [appIcon] = useState(() =>
    isCountry('FR') ? ImageAssets.dozizu_app_icon_fr_72x72 : ImageAssets.dozizu_app_icon_global_72x72,
  );
  return (
    <View style={styles.row}>
      <Text style={styles.number}>{`${rowNumber}.`}</Text>
      <View style={styles.icon}>
        {rowIcon === APP_ICON ? (
          <Image source={appIcon} resizeMode="contain" style={styles.appIcon} aria-hidden />
        ) : (
          <QORIcon name={rowIcon} size={ScaledValue(rowIconSize || 17.5)} color={colors.white} />
        )}
      </View>
      <Text style={styles.step}>{rowText}</Text>
    </View>
  );
}

/**
 * `flexGrow` on the content together with `marginTop: 'auto'` on the button pushes the button to
 * the bottom when there is room. When the text is longer than the screen, the page scrolls and the
 * button's top padding keeps a gap. `minHeight` lets a row grow with wrapped text.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    paddingTop: ScaledValue(56),
    paddingHorizontal: 28,
    paddingBottom: ScaledValue(60),
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(22),
    color: colors.white,
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
  rows: { rowGap: 8, marginTop: ScaledValue(28) },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  number: {
    minWidth: 22,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(17),
    color: colors.white,
  },
  icon: {
    width: 40,
    height: 40,
    marginLeft: 4,
    marginRight: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  appIcon: { width: 30, height: 30 },
  step: {
    flex: 1,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(22),
    color: colors.white,
  },
  button: { marginTop: 'auto', paddingTop: ScaledValue(24) },
});
