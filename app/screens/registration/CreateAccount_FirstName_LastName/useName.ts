import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { capitalise, type NameFault, reportedAs, testName } from './names';

const analytics = new AnalyticsHelper();

/** One name and what is wrong with it. Nothing is said before the field has been left once. */
export function useName(initial: string, reportedName: string) {
  const [text, setText] = useState(initial);
  const [fault, setFault] = useState<NameFault | null>(null);
  const isChecked = useRef(false);
  const field = useRef<TextInput>(null);

  const check = (name: string): boolean => {
    isChecked.current = true;
    const found = testName(name);
    const report = found && reportedAs[found.error];
    if (report) analytics.logFirebaseEventValidationError(reportedName, report);
    setFault(found);
    return found === null;
  };

  return {
    text: capitalise(text),
    fault,
    focus: () => field.current?.focus(),
    /** True when the name can stay as it is. */
    isRight: () => check(text),
    props: {
      ref: field,
      value: text,
      hasError: fault !== null,
      onChangeText: (name: string) => {
        setText(name);
        if (isChecked.current) check(name);
      },
      onBlur: () => {
        analytics.logFirebaseEventFormChanged(reportedName);
        setText(capitalise(text));
        if (!isChecked.current) check(text);
      },
    },
  };
}
