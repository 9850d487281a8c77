/** Friends, the ways to more of them, and those who are blocked. */
import { texts } from '#data/texts/shared';
import { Field } from '../common/controls.tsx';
import { Empty, Heading } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Both friend pages share this list, so either one has its rows under the same id, `personList`.
 * `top` is the height kept free above it.
 */
const People = ({ top = 0 }: { top?: number }) => (
  <scroller left={0} right={0} top={top} bottom={0}>
    <list id="personList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
  </scroller>
);

/**
 * `panelGrp` holds nothing here. It starts 96 points down, clear of the tabs, and ends 44 above
 * the bottom, the strip where `countLbl` stands.
 */
export const FriendNewSkin = () => (
  <Window title="好友" height={1100}>
    <PageTabs id="tabBar" top={0} />
    <group id="panelGrp" left={0} right={0} top={96} bottom={44} />
    <label id="countLbl" {...text.note} centerX={0} bottom={0} />
  </Window>
);

export const FriendInfoSkin = () => (
  <skin>
    <People />
    <Empty id="emptyLbl" />
  </skin>
);

/**
 * Offsets are fixed, not flowed: the search row is 72 high, so the heading at 86 clears it by 14,
 * and the list starts at 136. A taller row needs both numbers moved.
 */
export const FriendAddSkin = () => (
  <skin>
    <row left={0} right={0} top={0} gap={space.near} alignY="center">
      <Field id="nameInput" placeholder="输入玩家名字" maxLength={12} percentWidth={100} />
      <button id="searchBtn" skin="SmallGoldButton" label="搜索" />
    </row>
    <Heading id="titleLbl" text={texts.RECOMMENDED_FRIENDS} centerX={0} top={86} />
    <People top={136} />
    <Empty text="没有找到这样的玩家" />
  </skin>
);
