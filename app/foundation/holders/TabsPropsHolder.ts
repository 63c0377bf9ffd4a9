/**
 * Shares the tabs' props, jumpTo included, through one variable, null until set.
 */
type TabsProps = { homeTabs?: { jumpTo: (tabKey: string) => void } };

let held: TabsProps | null = null;

export const TabsPropsHolder = {
  set(props: TabsProps | null) {
    held = props;
  },
  get: () => held,
};
