import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  type TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { touchPause } from '#platform/touchPause';
import { OptionRow } from '../pickers/OptionRow';
import { ScaledValue } from '../tokens';
import { FieldCaption } from './FieldCaption';
import { TextField } from './TextField';

export type SecurityQuestionItem = { id: string; text: string; placeholder?: string };
export type SecurityAnswer = { question: SecurityQuestionItem | null; answer: string };

type SecurityQuestionChooserProps = {
  data?: readonly SecurityQuestionItem[] | null;
  label?: string | null;
  highlightSelectedAnswer?: boolean;
  answerError?: boolean;
  onChange?: (answer: SecurityAnswer) => void;
  onSubmitEditing?: () => void;
  onLayoutAnswerComp?: (event: LayoutChangeEvent) => void;
  style?: StyleProp<ViewStyle>;
};

const logChange = (field: string) => new AnalyticsHelper().logFirebaseEventFormChanged(field);

/** Shows the questions, then the chosen one with room for its answer; pressing that one goes back. */
export function SecurityQuestionChooser({
  data,
  label,
  highlightSelectedAnswer = true,
  answerError = false,
  onChange,
  onSubmitEditing,
  onLayoutAnswerComp,
  style,
}: SecurityQuestionChooserProps) {
  const [question, setQuestion] = useState<SecurityQuestionItem | null>(null);
  const [answer, setAnswer] = useState('');
  const field = useRef<TextInput>(null);
  const lastChosen = useRef<string>(undefined);
  const lastChosenRow = useRef<View>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new callback is no new answer.
  useEffect(() => {
    onChange?.({ question, answer });
  }, [question, answer]);
  useEffect(() => {
    if (question) field.current?.focus();
    else lastChosenRow.current?.focus();
  }, [question]);

  const choose = (item: SecurityQuestionItem | null) => {
    // Another row comes to this place, and the second half of a double press must not reach it.
    touchPause.begin();
    Keyboard.dismiss();
    if (item) {
      lastChosen.current = item.text;
      logChange('security_question');
    }
    setQuestion(item);
    setAnswer('');
  };
  const submit = () => {
    logChange('security_question_answer');
    onSubmitEditing?.();
  };

  return (
    <View style={style}>
      <FieldCaption label={label} style={styles.caption} />
      {question ? (
        <>
          <OptionRow
            text={question.text}
            highlighted={highlightSelectedAnswer}
            expanded={false}
            onPress={() => choose(null)}
          />
          <View onLayout={onLayoutAnswerComp}>
            <TextField
              innerRef={field}
              aria-label={question.text}
              placeholder={question.placeholder}
              value={answer}
              hasError={answerError}
              onChangeText={setAnswer}
              onSubmitEditing={submit}
            />
          </View>
        </>
      ) : (
        data?.map((item) => (
          <OptionRow
            key={item.id || item.text}
            ref={item.text === lastChosen.current ? lastChosenRow : undefined}
            text={item.text}
            onPress={() => choose(item)}
          />
        ))
      )}
    </View>
  );
}

const styles = StyleSheet.create({ caption: { marginBottom: ScaledValue(25) } });
