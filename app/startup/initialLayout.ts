import { Navigation } from '#platform/navigation';

const scaled = (from: number, to: number) => {
  const change = { from, to, duration: 300 };
  return { waitForRender: true, scaleX: change, scaleY: change, alpha: change };
};

/** A new screen replaces the old one once it is drawn, without a visible transition. */
const replaced = { waitForRender: true, content: { alpha: { from: 1, to: 1, duration: 0 } } };

export const setInitialLayout = () =>
  Navigation.setDefaultOptions({
    layout: { orientation: ['portrait'] },
    animations: {
      push: replaced,
      pop: replaced,
      showModal: scaled(0, 1),
      dismissModal: scaled(1, 0),
    },
  });
