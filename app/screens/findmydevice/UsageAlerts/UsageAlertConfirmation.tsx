/*
 * Turns a bottom sheet into a question that the host can await. Asking stores the promise's
 * resolver, selects the texts and shows the sheet; the two buttons and the back key all end in one
 * answer function that settles the promise. A refusal hides the sheet at once, while a
 * confirmation leaves it standing, so the host must hide it when the confirmed work is over.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Text } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

/**
 * The content keys are put together from these parts: for the warning, USAGE_ALERTS_THRESHOLD and
 * BTN_PROCEED give USAGE_ALERTS_THRESHOLD_BTN_PROCEED. A new question therefore needs content
 * under its prefix for the title, both texts and the cancel button too. The const assertion keeps
 * the literal types that the key lookups rely on.
 */
const questions = {
  enable: { keys: 'USAGE_ALERTS_ENABLE', yes: 'BTN_ENABLE', screenView: Events.UA_OPTIN },
  disable: { keys: 'USAGE_ALERTS_DISABLE', yes: 'BTN_SURE', screenView: Events.UA_OPTOUT },
  warning: { keys: 'USAGE_ALERTS_THRESHOLD', yes: 'BTN_PROCEED', screenView: Events.UA_THRESHOLD_WARNING },
} as const;

type Question = keyof typeof questions;

export type UsageAlertConfirmationHandle = {
  /** Completes with the answer; the host hides the sheet when it has done what was confirmed. */
  ask(question: Question): Promise<boolean>;
  hide(): void;
};

type UsageAlertConfirmationProps = {
  aemData: AemData;
  /** What was confirmed is being done. */
  isBusy: boolean;
  /**
   * Reached only from the enable question, the one that shows the link. It does not answer the
   * question, which stays open.
   */
  onPrivacyPolicy: () => void;
  ref?: Ref<UsageAlertConfirmationHandle>;
};

/** Asks before the limit is switched, and before one is set that is reached already. */
export function UsageAlertConfirmation({
  aemData,
  isBusy,
  onPrivacyPolicy,
  ref,
}: UsageAlertConfirmationProps) {
  const slider = useRef<BottomSliderHandle>(null);
  // The resolver of the open question, or null when none is waiting for an answer. A ref is
  // enough, as nothing on the screen depends on it.
  const waiting = useRef<((isConfirmed: boolean) => void) | null>(null);
  const [question, setQuestion] = useState<Question>('enable');

  // The resolver is taken out before anything else, so the first answer is the only one. A back
  // key pressed while the confirmed work runs finds null and returns, without logging a cancel or
  // hiding the sheet.
  const answer = (isConfirmed: boolean) => {
    const resolve = waiting.current;
    waiting.current = null;
    if (!resolve) return;
    if (!isConfirmed) {
      new AnalyticsHelper().logFirebaseEventClick(Events.UA_CANCEL);
      slider.current?.hide();
    }
    // Reached for yes and no alike, so the host's await continues in both cases.
    resolve(isConfirmed);
  };

  useImperativeHandle(ref, () => ({
    ask: (next) =>
      new Promise((resolve) => {
        // There is room for one resolver, so a question has to be answered before the next is
        // asked.
        waiting.current = resolve;
        setQuestion(next);
        new AnalyticsHelper().logFirebaseEventScreenView(questions[next].screenView);
        slider.current?.show();
      }),
    hide: () => slider.current?.hide(),
  }));

  // The question is not reset on hiding, so the texts stay the same while the sheet goes away.
  const { keys, yes } = questions[question];
  const isWarning = question === 'warning';
  // The cast is needed because key is a plain string, so the compiler does not check that the
  // combined key exists.
  const text = (key: string) => getAemRawTextLabel(aemData[`${keys}_${key}` as ContentKey]);
  return (
    <NoticeSheet
      ref={slider}
      onBackKey={() => answer(false)}
      title={getAemRawHeaderLabel(aemData[`${keys}_TITLE`])}
      buttons={
        <>
          <QeloButton loading={isBusy} onPress={() => answer(true)}>
            {getAemRawCtaItemLabel(aemData[`${keys}_${yes}` as ContentKey])}
          </QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} disabled={isBusy} onPress={() => answer(false)}>
            {getAemRawCtaItemLabel(aemData[`${keys}_BTN_CANCEL`])}
          </QeloButton>
          {question === 'enable' && (
            <TouchableOnce role="link" onPress={() => onPrivacyPolicy()} style={link}>
              <HTMLParser textAlign="center" textStyle={noticeTexts.text} boldTextStyle={linkText}>
                {text('PP')}
              </HTMLParser>
            </TouchableOnce>
          )}
        </>
      }
    >
      {isWarning && <QORIcon name="alert-triangle-outline" size={ScaledValue(75)} color={colors.white} />}
      <Text style={noticeTexts.text}>{text('TEXT_1')}</Text>
      <Text style={[noticeTexts.text, isWarning ? bold : quiet]}>{text('TEXT_2')}</Text>
    </NoticeSheet>
  );
}

/**
 * The second text stands out in the warning and steps back in the other two questions.
 */
const bold = { fontFamily: fontFamilies.MontserratBold };
const quiet = { color: '#b5b5b5' };
const link = { minHeight: 44, justifyContent: 'center' } as const;
const linkText = { fontFamily: fontFamilies.MontserratSemiBold, textDecorationLine: 'underline' } as const;
