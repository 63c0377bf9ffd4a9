/*
 * Collects the kinds of data and the days for an export, and passes both to the next screen. The
 * two choices live in this screen's state: checkboxes toggle entries in the list, and the date
 * range screen writes its result back through the setter it is given. Nothing is requested or
 * stored here; the choices travel as props when the next screen is pushed, together with the
 * account screen's id.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { ContentKey } from '#app/content/aemData';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { openPrivacyPage } from '#app/screens/shell/WebView/openPrivacyPage';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';
import { type ExportDateRange, wholeRange } from '../dataExport/exportDateRange';
import { type ExportType, exportTypeOptions, toggleItemsInArray } from '../dataExport/exportTypes';
import { DataCheckBox } from './DataCheckBox';
import { DateRangeButton } from './DateRangeButton';

const analytics = new AnalyticsHelper();

/** Which of their data, and from which days, the user wants a copy of. */
export function MyAccountDownloadData(props: ScreenProps & { myAccountComponentId: string }) {
  // The props are also kept whole, because openPrivacyPage takes all of them.
  const { componentId, aemData, myAccountComponentId } = props;
  // Starts empty, which keeps the button disabled until at least one kind is ticked.
  const [exportTypes, setExportTypes] = useState<ExportType[]>([]);
  const [currentDateRange, setCurrentDateRange] = useState<ExportDateRange>(() => wholeRange());

  const toggleType = (id: ExportType, fieldName: string) => {
    // exportTypes is still the list from before the press, so the negation gives the new state:
    // for a kind not yet in the list, true is logged.
    analytics.logFirebaseEventFormChanged(fieldName, !exportTypes.includes(id));
    setExportTypes(toggleItemsInArray(exportTypes, id));
  };
  const showPrivacyPolicy = () => {
    analytics.logFirebaseEventClick(Events.PRIVACY_NOTICE);
    openPrivacyPage(props, hyphenateText(getAemRawHeaderLabel(aemData.PRIVACY_POLICY_HEADER_TITLE)));
  };
  const chooseRange = () => {
    analytics.logFirebaseEventClick(Events.DATA_RANGE);
    // The range screen starts from the current range and calls the setter just before it pops, so
    // the new days are set here by the time the user is back. If the user leaves it without
    // confirming, the setter is not called and the old range stays.
    pushStackScreen(componentId, Screens.MyAccountDateRange, undefined, {
      currentDateRange,
      onDateRangeChange: setCurrentDateRange,
    });
  };
  const goOn = () => {
    analytics.logFirebaseEventClick(Events.DOWNLOAD_DATA_NEXT);
    pushStackScreen(componentId, Screens.MyAccountVaultPin, undefined, {
      currentDateRange,
      exportTypes,
      myAccountComponentId,
    });
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key], key);
  // Used above and below the choices, with only the text differing. It is called as a plain
  // function; as a component defined inside this one it would be a new type on every render and
  // mount anew each time.
  const privacyBand = (key: ContentKey) => (
    <PrivacyPolicyDisclaimer
      textAlign="left"
      onPress={showPrivacyPolicy}
      style={styles.privacy}
      textStyle={styles.privacyText}
      boldTextStyle={styles.privacyText}
    >
      {textOf(key)}
    </PrivacyPolicyDisclaimer>
  );

  // Of each option, four fields are used by name and the rest is spread onto the checkbox as its
  // analytics names. A field added to the options would therefore reach DataCheckBox as a prop
  // too, unless it is picked out here.
  return (
    <RectView src={ImageAssets.bg_rect_panel}>
      <Header
        title={getAemRawHeaderLabel(aemData.DOWNLOAD_DATA_HEADLINE, 'DOWNLOAD_DATA_HEADLINE')}
        onPressRight={() => void Navigation.pop(componentId)}
      />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        {privacyBand('DOWNLOAD_DATA_SUBTITLE')}
        {exportTypeOptions.map(({ id, label, infoKey, data_type, ...analyticsNames }) => (
          <DataCheckBox
            key={id}
            label={textOf(label)}
            descriptionLabel={textOf(infoKey)}
            checked={exportTypes.includes(id)}
            onCheckBoxClick={() => toggleType(id, data_type)}
            {...analyticsNames}
          />
        ))}
        <DateRangeButton aemData={aemData} dateRange={currentDateRange} onDateRangeClick={chooseRange} />
        {privacyBand('DOWNLOAD_DATA_DISCLAIMER')}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton disabled={exportTypes.length === 0} onPress={goOn}>
          {getAemRawCtaItemLabel(aemData.EU_DOWNLOAD_DATA_CTA)}
        </QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

/**
 * The normal and the bold words of the privacy texts share one style, so both keep the same size
 * and line height.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { paddingHorizontal: ScaledValue(27), paddingVertical: ScaledValue(16) },
  privacy: { backgroundColor: 'transparent' },
  privacyText: { fontSize: ScaledFont(14), lineHeight: ScaledLine(20) },
});
