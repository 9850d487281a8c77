/** The race for ranks on a new server. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { Awaited, Badge, Empty, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { Podium } from '../../common/stands.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/**
 * Room for the tabs. The board starts here, and the buttons laid over it count from here too, so
 * they move with it.
 */
const TABS = 92;
/**
 * Height of the painted panel; the ranks start 12 below it.
 */
const STAGE = 472;
/**
 * Height of ownList, which stays at the bottom while the ranks scroll above it.
 */
const OWN = 158;

/**
 * The group around Empty covers the same area as the scroller and comes after it. It takes no
 * touches, for otherwise it would keep drags from the list beneath. The podium reaches 12 below
 * its panel, just the gap before the ranks. Buttons and badge follow boardGrp, so they are drawn
 * over the painting, yet are not part of it: hiding the board leaves them in view.
 */
export const ServiceOpenSkin = () => (
  <Window title={texts.SERVICE_OPEN_RACE} height={1140}>
    <PageTabs id="tabBar" />
    <group id="boardGrp" left={0} right={0} top={TABS} bottom={0}>
      <Panel ground="ink" left={0} right={0} top={0} height={STAGE}>
        <PanelScene source="bg_panel_honour_png" />
        <Podium id="podiumGrp" left={0} right={0} bottom={-12} />
      </Panel>
      <scroller left={0} right={0} top={STAGE + 12} bottom={OWN + 12}>
        <list id="rankList" layout={{ kind: 'column', gap: space.near }} virtual />
      </scroller>
      <group left={0} right={0} top={STAGE + 12} bottom={OWN + 12} touchable={false}>
        <Empty text="榜单尚未揭晓" />
      </group>
      <list id="ownList" left={0} right={0} bottom={0} height={OWN} />
    </group>
    <button id="giftBtn" skin="SmallGoldButton" label="冲榜礼包" left={14} top={TABS + 14} />
    <button id="goBtn" skin="SmallJadeButton" right={14} top={TABS + 14} />
    <button id="ruleBtn" skin="HelpButton" left={14} top={TABS + 76} />
    <group id="endedGrp" right={14} top={TABS + 76} width={96} height={36} touchable={false}>
      <Badge text={activityTexts.ACTIVITY_END} right={0} />
    </group>
    <label id="timeLbl" {...text.caption} centerX={0} top={TABS + 18} />
  </Window>
);

/**
 * The time stays above the scroller, which starts at 44 to leave room for it.
 */
export const ServiceOpenRechargeSkin = () => (
  <Window title="冲榜礼包" height={620} grows={false}>
    <label id="timeLbl" {...text.note} centerX={0} top={0} />
    <scroller left={0} right={0} top={44} bottom={0}>
      <list id="giftList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Awaited />
  </Window>
);
