/**
 * Shares one screen appearance through a module variable; get answers null until a first set.
 */
type ScreenAppearance = {
  componentId: string;
  componentName: string;
  passProps?: Record<string, unknown>;
};

let held: ScreenAppearance | null = null;

export const CurrentScreenHolder = {
  set(appearance: ScreenAppearance | null) {
    held = appearance;
  },
  get: () => held,
};
