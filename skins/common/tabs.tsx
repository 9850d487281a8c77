/** Tabs to wear, by the cells of a tab bar: each shows the field `name` of its record. */
import type { Children, Elements } from '../elements/elements.ts';
import { field } from '../elements/jsx-runtime.ts';
import { colour, text } from './theme.ts';

/** Half a window: a tab that stands alone must not look like a button. */
const WIDEST = 345;

const pageTab = (more?: Children) => (
  <skin states={['up', 'selected', 'disabled']} height={76} percentWidth={100} maxWidth={WIDEST}>
    <image source="tab_page_png" left={0} right={0} states={{ selected: { source: 'tab_page_on_png' } }} />
    <label
      id="textLbl"
      text={field('name')}
      size={26}
      color={0x5a3a22}
      centerX={0}
      centerY={5}
      states={{ selected: { ...text.chosenTab, centerY: 2 }, disabled: { color: colour.faint } }}
    />
    {more}
  </skin>
);

/** Along the top of a window's content. */
export const PageTab = () => pageTab();
/** With a lock while the field `isLocked` of its record says so. */
export const LockedPageTab = () =>
  pageTab(
    <image
      source="lock_png"
      width={26}
      height={30}
      right={4}
      top={4}
      touchable={false}
      visible={field('isLocked')}
    />,
  );

/** Page tabs on their line. They share the width. */
export const PageTabs = (tabBar: Elements['tabBar']) => (
  <group left={0} right={0} height={80}>
    <rect color={0x8a5a1c} left={0} right={0} bottom={0} height={4} />
    <tabBar itemSkin="PageTab" layout={{ kind: 'row', gap: 6 }} left={0} right={0} top={0} {...tabBar} />
  </group>
);

/** A dark tab without its name. */
export const TabGround = () => (
  <image
    source="tab_side_png"
    left={0}
    right={0}
    top={0}
    bottom={0}
    states={{ selected: { source: 'tab_side_on_png' } }}
  />
);

/** Dark, with its skin's own size. */
const DarkTab = (skin: Elements['skin']) => (
  <skin states={['up', 'selected', 'disabled']} height={84} {...skin}>
    <TabGround />
    <label
      id="textLbl"
      text={field('name')}
      size={26}
      color={colour.sand}
      centerX={0}
      centerY={-2}
      states={{ selected: text.chosenTab, disabled: { alpha: 0.5 } }}
    />
  </skin>
);

/** Down the side of a window. */
export const SideTab = () => <DarkTab width={132} />;
/** Along the top, sharing the width with its neighbours. */
export const TopTab = () => <DarkTab percentWidth={100} height={76} />;
