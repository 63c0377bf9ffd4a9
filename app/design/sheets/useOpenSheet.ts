import { type RefObject, useEffect, useRef, useSyncExternalStore } from 'react';
import type { View } from 'react-native';
import { backKey } from '#platform/backKey';
import { createEmitter } from '#platform/emitter';
import { holdFocus, isViewInFront } from '#platform/focus';

type OpenSheet = {
  isOpen: boolean;
  /** It has come to rest and can take the focus. */
  isAtRest: boolean;
  /** Null when the screen is to have the key. */
  onBackKey: (() => void) | null;
};

const changes = createEmitter<[]>();
let openSheets = 0;

function countSheet(change: 1 | -1): void {
  openSheets += change;
  changes.emit();
}

/** For what lies over the screens and can wait until their sheets are answered. */
export const useIsAnySheetOpen = () => useSyncExternalStore(changes.subscribe, () => openSheets > 0);

/** An open sheet has the keyboard and the phone's back key for itself. */
export function useOpenSheet(sheet: RefObject<View | null>, { isOpen, isAtRest, onBackKey }: OpenSheet) {
  const latest = useRef(onBackKey);
  latest.current = onBackKey;

  useEffect(() => {
    if (!isOpen) return;
    countSheet(1);
    const stopListening = backKey.addSheetListener(() => {
      // Another screen may lie over the one with the sheet.
      if (!latest.current || !isViewInFront(sheet.current)) return false;
      latest.current();
      return true;
    });
    return () => {
      stopListening();
      countSheet(-1);
    };
  }, [isOpen, sheet]);
  useEffect(() => (isAtRest ? holdFocus(sheet.current) : undefined), [isAtRest, sheet]);
}
