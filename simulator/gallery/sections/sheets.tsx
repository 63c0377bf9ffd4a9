/*
 * Brings up sheets, overlays and loaders through their imperative handles. In Sheets a row calls a
 * method on the ref of its sheet, and callbacks such as the notice's buttons use the same ref to
 * put it away; only the alert is called without a ref. Loaders works the same way for two
 * CustomLoaders and shows the smaller loaders in place. Neither component keeps React state for
 * what is open.
 */
import { type ReactNode, useRef } from 'react';
import { Text, View } from 'react-native';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { showAlert } from '#app/design/feedback/alerts';
import { CustomLoader, type CustomLoaderHandle } from '#app/design/feedback/CustomLoader';
import { Loader, LoadingView } from '#app/design/feedback/Loader';
import { SkeletonPlaceholder } from '#app/design/feedback/SkeletonPlaceholder';
import { QORIcon } from '#app/design/icons/QORIcon';
import { OptionRow } from '#app/design/pickers/OptionRow';
import { UsageTracker_DeviceSelector } from '#app/design/pickers/UsageTracker_DeviceSelector';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { ContactDrawer, type ContactDrawerHandle } from '#app/design/sheets/ContactDrawer';
import { CheckEmailOverlay, VerifyAccountOverlay } from '#app/design/sheets/EmailNotices';
import { InfoOverlay, type InfoOverlayHandle } from '#app/design/sheets/InfoOverlay';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { SlidableBottomPanel, type SlidableBottomPanelHandle } from '#app/design/sheets/SlidableBottomPanel';
import { MarketingInformationOverlay } from '#app/screens/account/MarketingInformation/MarketingInformationOverlay';
import { Page, Sample, Specimen } from '../specimen';
import { galleryTexts } from '../texts';

/**
 * Takes the whole height on offer, so that the page and the sheets beside it share one frame and
 * do not shrink to their content.
 */
const Host = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;

export function Sheets() {
  // The info overlay has a handle type of its own, because its show takes the texts to be shown.
  const info = useRef<InfoOverlayHandle>(null);
  const contact = useRef<ContactDrawerHandle>(null);
  // This ref and the next four share one handle type, so the compiler does not notice when a row
  // and a sheet are tied to different ones. Row, ref and sheet have to be kept in step by hand.
  const check = useRef<BottomSliderHandle>(null);
  // The sheet's onSave only hides it; the callback stores nothing.
  const marketing = useRef<BottomSliderHandle>(null);
  const verify = useRef<BottomSliderHandle>(null);
  const devices = useRef<BottomSliderHandle>(null);
  // Both buttons of the notice just hide it, so "Remove" removes no device.
  const notice = useRef<BottomSliderHandle>(null);
  // This panel is moved by the index of a resting place instead of show and hide. When it asks to
  // be closed through onRequestClose, the answer is a call of close on this same ref.
  const slidable = useRef<SlidableBottomPanelHandle>(null);
  // Title and content travel with the call and not as props. The sentence has 52 characters with
  // its closing space, which keeps the copies apart, so twelve of them make a content of 624
  // characters.
  const openInfo = () =>
    info.current?.show({
      title: 'Why do we ask for this?',
      content: 'Your PIN protects what your devices tell about you. '.repeat(12),
    });
  // The sheets are mounted from the start, because a ref has to be filled before its row is
  // pressed; otherwise the optional call does nothing. They stand behind the Page as its siblings,
  // outside its ScrollView, so they do not scroll away with the rows.
  return (
    <Host>
      <Page>
        <OptionRow text="InfoOverlay" onPress={openInfo} />
        <OptionRow text="ContactDrawer" onPress={() => contact.current?.show()} />
        <OptionRow text="NoticeSheet" onPress={() => notice.current?.show()} />
        <OptionRow text="MarketingInformationOverlay" onPress={() => marketing.current?.show()} />
        <OptionRow text="CheckEmailOverlay" onPress={() => check.current?.show()} />
        <OptionRow text="VerifyAccountOverlay" onPress={() => verify.current?.show()} />
        <OptionRow text="Device selector" onPress={() => devices.current?.show()} />
        <OptionRow text="SlidableBottomPanel" onPress={() => slidable.current?.snapTo(1)} />
        <OptionRow text="Alert" onPress={() => showAlert()} />
      </Page>
      <InfoOverlay ref={info} />
      <NoticeSheet
        ref={notice}
        dismissOnBackdropPress
        title="Remove this device?"
        buttons={
          <>
            <QeloButton onPress={() => notice.current?.hide()}>Remove</QeloButton>
            <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={() => notice.current?.hide()}>
              Keep it
            </QeloButton>
          </>
        }
      >
        <QORIcon name="alert-triangle-outline" size={55} />
        <Text style={noticeTexts.text}>
          Its settings stay on the device. You can pair it again at any time.
        </Text>
      </NoticeSheet>
      <ContactDrawer ref={contact} aemData={galleryTexts} />
      <MarketingInformationOverlay
        ref={marketing}
        aemData={galleryTexts}
        tenant={{ urls: {} }}
        onSave={() => marketing.current?.hide()}
      />
      <CheckEmailOverlay
        ref={check}
        aemData={galleryTexts}
        email="alex@example.com"
        onDismiss={() => check.current?.hide()}
      />
      <VerifyAccountOverlay
        ref={verify}
        aemData={galleryTexts}
        email="alex@example.com"
        onLogin={() => verify.current?.hide()}
      />
      <UsageTracker_DeviceSelector ref={devices} aemData={galleryTexts} />
      <SlidableBottomPanel ref={slidable} onRequestClose={() => slidable.current?.close()}>
        <Sample>Drag the top edge: the sheet rests at half or at most of the window.</Sample>
      </SlidableBottomPanel>
    </Host>
  );
}

/**
 * The two CustomLoaders need a ref each, since they differ in their props: one has a type and is
 * put into an error, the other has an onClose. Both stay mounted and are raised by setLoading.
 */
export function Loaders() {
  const saving = useRef<CustomLoaderHandle>(null);
  // The onClose of this loader does nothing, and no code on this page calls setLoading(false).
  const closable = useRef<CustomLoaderHandle>(null);
  // Brings up the error without anything being saved: the loader is first told to load and then
  // told that it failed.
  const fail = () => {
    saving.current?.setLoading(true);
    saving.current?.setError(true);
  };
  // The grey host has a fixed height, so its size does not depend on what the Loader inside it
  // draws.
  return (
    <Page>
      <Specimen name="Loader over its host">
        <View style={{ height: 160, backgroundColor: '#444' }}>
          <Loader loading />
        </View>
      </Specimen>
      <Specimen name="LoadingView, SkeletonPlaceholder">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 20 }}>
          <LoadingView style={{ width: 30, height: 30 }} />
          <SkeletonPlaceholder width={200} height={70} style={{ borderRadius: 35 }} />
        </View>
      </Specimen>
      <OptionRow text="CustomLoader with a close button" onPress={() => closable.current?.setLoading(true)} />
      <OptionRow text="CustomLoader with an error" onPress={fail} />
      <CustomLoader ref={saving} type="SAVING_LOAD" />
      <CustomLoader ref={closable} onClose={() => undefined} />
    </Page>
  );
}
