import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { backKey } from '#platform/backKey';
import { holdFocus, isViewInFront } from '#platform/focus';

type OpenSheet = {
  isOpen: boolean;
  /** It has come to rest and can take the focus. */
  isAtRest: boolean;
  /** Null when the screen is to have the key. */
  onBackKey: (() => void) | null;
};

/** An open sheet has the keyboard and the phone's back key for itself. */
export function useOpenSheet(sheet: RefObject<View | null>, { isOpen, isAtRest, onBackKey }: OpenSheet) {
  const latest = useRef(onBackKey);
  latest.current = onBackKey;

  useEffect(() => {
    if (!isOpen) return;
    return backKey.addSheetListener(() => {
      // Another screen may lie over the one with the sheet.
      if (!latest.current || !isViewInFront(sheet.current)) return false;
      latest.current();
      return true;
    });
  }, [isOpen, sheet]);
  useEffect(() => (isAtRest ? holdFocus(sheet.current) : undefined), [isAtRest, sheet]);
}
