/*
 * Draws the header of a modal question: the left side pushes the tutorial onto the stack, while
 * the close sign and the back key both dismiss the modal.
 */
import { Header } from '#app/design/chrome/Header';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import type { ScreenId } from '#app/foundation/screens';
import { useBackKey } from '#app/navigation/useBackKey';
import { Navigation } from '#platform/navigation';

type GateHeaderProps = {
  componentId: string;
  title: string;
  tutorialLabel: string;
  tutorial: ScreenId;
  /**
   * Only handed on to the tutorial; the header itself does not depend on it.
   */
  deviceAddress?: string;
};

/** Leads to the tracker's tutorial, or out of the question. */
export function GateHeader({ componentId, title, tutorialLabel, tutorial, deviceAddress }: GateHeaderProps) {
  const close = () => {
    void Navigation.dismissModal(componentId);
    // By React Native's convention, true marks a back press as handled.
    return true;
  };
  useBackKey(componentId, close);

  return (
    <Header
      title={title}
      transparentBackground
      leftIconPlay
      tutorialLabel={tutorialLabel}
      onPressLeft={() => pushStackScreen(componentId, tutorial, undefined, { deviceAddress })}
      rightIconConfig={{ name: 'close' }}
      onPressRight={close}
    />
  );
}
