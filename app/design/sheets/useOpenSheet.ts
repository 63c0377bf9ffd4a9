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

/** Also for what lies over the screen like a sheet, but leaves keyboard and back key to it. */
export function useCountedSheet(isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return;
    countSheet(1);
    return () => countSheet(-1);
  }, [isOpen]);
}

/** For what lies over the screens and can wait until their sheets are answered. */
export const useIsAnySheetOpen = () => useSyncExternalStore(changes.subscribe, () => openSheets > 0);

/** An open sheet has the keyboard and the phone's back key for itself. */
export function useOpenSheet(sheet: RefObject<View | null>, { isOpen, isAtRest, onBackKey }: OpenSheet) {
  const latest = useRef(onBackKey);
  latest.current = onBackKey;

  useCountedSheet(isOpen);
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
