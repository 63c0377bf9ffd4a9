/*
 * Declares the shapes that callers hand to navigation and the events it gives back; nothing here
 * runs. A layout names components with their props and options, toScreens in the navigation tree
 * turns it into screens, and the appear events are built from those screens.
 */
import type { ComponentType } from 'react';

export type Props = Record<string, unknown>;

export type AnimatedValue = { from?: number; to?: number; duration?: number; interpolation?: unknown };
export type ContentAnimation = {
  alpha?: AnimatedValue;
  opacity?: AnimatedValue;
  scaleX?: AnimatedValue;
  scaleY?: AnimatedValue;
  translationX?: AnimatedValue;
  translationY?: AnimatedValue;
};
export type ScreenAnimation = ContentAnimation & {
  enabled?: boolean;
  enable?: boolean;
  waitForRender?: boolean;
  content?: ContentAnimation;
};

export type NavigationOptions = {
  topBar?: { visible?: boolean; [option: string]: unknown };
  statusBar?: Record<string, unknown>;
  layout?: {
    backgroundColor?: string;
    /**
     * Wins over backgroundColor when both are given; with neither, backgroundOf answers
     * 'transparent'.
     */
    componentBackgroundColor?: string;
    topMargin?: number;
    orientation?: string[];
    [option: string]: unknown;
  };
  /**
   * Just an explicit false for interceptTouchOutside, together with a background that resolves to
   * 'transparent', lets touches through; an overlay that leaves it out takes them.
   */
  overlay?: { interceptTouchOutside?: boolean; handleKeyboardEvents?: boolean };
  modalPresentationStyle?: string;
  animations?: {
    setRoot?: ScreenAnimation;
    push?: ScreenAnimation;
    pop?: ScreenAnimation;
    showModal?: ScreenAnimation;
    dismissModal?: ScreenAnimation;
  };
  [option: string]: unknown;
};

export type ComponentLayout = {
  component: { id?: string; name: string; passProps?: Props; options?: NavigationOptions };
};
export type StackLayout = {
  stack: { id?: string; children: ComponentLayout[]; options?: NavigationOptions };
};
/**
 * Told apart by the key 'stack': toScreens reads the children of a stack and treats a lone
 * component as a list of one.
 */
export type Layout = ComponentLayout | StackLayout;
export type RootLayout = { root: Layout };

// Screens declare just the props that they read.
// biome-ignore lint/suspicious/noExplicitAny: a component's props are contravariant; no narrower type takes them all.
export type ScreenFactory = () => ComponentType<any> | Promise<ComponentType<any>>;

export type AppearEvent = { componentId: string; componentName: string; passProps: Props };
export type ModalDismissedEvent = { componentId: string; componentName: string; modalsDismissed: number };
export type Subscription = { remove(): void };
