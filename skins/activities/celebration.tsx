/** The celebration: a page for each of its parts below one painting. */
import { ActivityBanner, ActivityTabs } from '../common/activities.tsx';
import { Purse } from '../common/cells.tsx';
import { Empty, MoreBelow, Panel } from '../common/panels.tsx';
import { Podium } from '../common/stands.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';

/** The ranking needs the room of the painting. */
export const CelebrationSkin = () => (
  <Window title="花朝盛会" height={1130} states={['feast', 'ranking']}>
    <ActivityTabs />
    <group left={0} right={0} top={124} height={210} states={{ ranking: { visible: false } }}>
      <ActivityBanner />
    </group>
    <group id="panelGrp" left={0} right={0} top={346} bottom={0} states={{ ranking: { top: 124 } }} />
  </Window>
);

/**
 * The empty group takes the width that is left, which pushes the children to the right end;
 * without children the purse stands alone on the left. The row is 64 high, and the pages that use
 * it start their content at 70.
 */
const PurseRow = ({ children }: { children?: Children }) => (
  <row left={4} right={0} top={0} height={64} gap={space.row} alignY="center">
    <Purse id="purseGrp" more={false} />
    <group percentWidth={100} />
    {children}
  </row>
);

/**
 * The parts are stacked by fixed numbers: purse row 0 to 64, panel 70 to 198, arrows 198 to 228,
 * levels from 230 down. Changing one height means moving what follows. In the panel the glow comes
 * first so that it lies behind the texts, and the column ends at 18 + 250 = 268, just short of the
 * rewards at 278.
 */
export const CelebrationShopSkin = () => (
  <skin>
    <PurseRow>
      <button id="moreBtn" skin="SmallJadeButton" label="领取花篮" />
    </PurseRow>
    <Panel left={0} right={0} top={70} height={128}>
      <image id="glowImg" source="panel_chosen_png" left={0} right={0} top={0} bottom={0} />
      <column left={18} top={20} width={250} gap={space.tight}>
        <label id="levelLbl" {...text.name} />
        <label id="needLbl" {...text.note} maxLines={2} percentWidth={100} />
      </column>
      <list id="rewardList" left={278} top={16} layout={{ kind: 'row', gap: 10 }} />
      <button id="levelBtn" skin="SmallGoldButton" label="升级" right={14} centerY={0} />
    </Panel>
    <row id="arrowGrp" centerX={0} top={198} height={30} gap={4} alignY="center" touchable={false}>
      <image id="firstImg" source="more_below_png" scaleY={-1} />
      <image id="secondImg" source="more_below_png" scaleY={-1} />
    </row>
    <scroller id="levelScroller" left={0} right={0} top={230} bottom={0}>
      <list id="levelList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
  </skin>
);

/**
 * The height is fixed, so the goods must fit into what the heading leaves: they start at 54, which
 * gives them 258 - 54 = 204.
 */
export const CelebrationLevelSkin = () => (
  <skin percentWidth={100} height={258}>
    <image source="panel_sunken_png" left={0} right={0} top={0} bottom={0} />
    <group id="headGrp" left={0} right={0} top={0} height={46}>
      <image source="panel_ink_png" left={0} right={0} top={0} bottom={0} />
      <label id="nameLbl" {...text.lightName} size={26} centerX={0} centerY={0} />
    </group>
    <list id="goodsList" centerX={0} top={54} layout={{ kind: 'row', gap: 18 }} />
  </skin>
);

/**
 * Uses the purse row without a button. The scroller starts at 70, 6 below that row, and the notice
 * for an empty list shares the page with it.
 */
export const CelebrationRechargeSkin = () => (
  <skin>
    <PurseRow />
    <scroller left={0} right={0} top={70} bottom={0}>
      <list id="rowList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <Empty text="花篮尚未摆出" />
  </skin>
);

/**
 * These numbers become the ids eggGrp0 to eggGrp2, so code that looks the eggs up depends on them.
 * The width of 33 percent is meant for three, 99 in all; a fourth egg would need a smaller share.
 */
const EGGS = [0, 1, 2];

/**
 * The scene ends 96 above the bottom, 12 clear of the row of 84 below it. Its background reaches
 * 40 past the right edge and 400 past the bottom, and the clipping cuts that off. holderGrp is a
 * mere point near the foot of its egg, from which its content is placed; the id occurs three
 * times, so it must be looked up within its eggGrp.
 */
export const CelebrationEggSkin = () => (
  <skin>
    <group left={0} right={0} top={0} bottom={96} clipped clipRadius={14}>
      <image source="bg_home_png" right={-40} bottom={-400} touchable={false} />
      <row left={0} right={0} bottom={30} height={280}>
        {EGGS.map(egg => (
          <group id={`eggGrp${egg}`} percentWidth={33} height={280}>
            <group id="holderGrp" width={1} height={1} centerX={0} bottom={20} touchable={false} />
          </group>
        ))}
      </row>
      <label id="descLbl" {...text.caption} size={24} left={24} right={24} top={20} alignX="center" />
    </group>
    <row left={4} right={0} bottom={0} height={84} gap={space.near} alignY="center">
      <Purse id="purseGrp" more={false} />
      <group percentWidth={100} />
      <button id="rateBtn" skin="SmallQuietButton" label="概率" />
      <button id="recordBtn" skin="SmallQuietButton" label="记录" />
      <button id="moreBtn" skin="SmallJadeButton" label="获取金锤" />
    </row>
  </skin>
);

/**
 * The days scroll sideways in their own strip of 92, and the tasks scroll below it from 100, so
 * neither movement shifts the other.
 */
export const CelebrationTaskSkin = () => (
  <skin>
    <scroller direction="horizontal" left={0} right={0} top={0} height={92}>
      <tabBar id="dayBar" top={8} layout={{ kind: 'row', gap: 6, paddingTop: 8 }} />
    </scroller>
    <scroller id="taskScroller" left={0} right={0} top={100} bottom={0}>
      <list id="taskList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
  </skin>
);

/**
 * Has no purse row, so the list may use the whole height of the panel.
 */
export const CelebrationLoginSkin = () => (
  <skin>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="rowList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <Empty text="登录好礼尚未开启" />
  </skin>
);

/**
 * The panel ends at 448, the note stands at 458 and the rewards scroll from 492. At the foot they
 * stop at 58, which leaves 10 above the row of 48 with the player's own rank; the sign for more
 * rows stands between the two, at 52.
 */
export const CelebrationRankSkin = () => (
  <skin>
    <Panel ground="ink" left={0} right={0} top={0} height={448}>
      <Podium id="podiumGrp" left={0} right={0} top={8} />
      <label id="endedLbl" {...text.sceneValue} text="盛会已结束" left={20} top={16} />
    </Panel>
    <label id="needLbl" {...text.note} centerX={0} top={458} />
    <scroller left={0} right={0} top={492} bottom={58}>
      <list id="rewardList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <MoreBelow bottom={52} />
    <row left={10} right={10} bottom={0} height={48} gap={space.section} alignX="center" alignY="center">
      <label id="rankLbl" {...text.value} />
      <label id="valueLbl" {...text.value} />
    </row>
  </skin>
);
