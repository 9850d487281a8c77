/** The celebration: a page for each of its parts below one painting. */
import { texts } from '#data/texts/shared';
import { ActivityBanner } from '../../common/activities.tsx';
import { Purse } from '../../common/cells.tsx';
import { Empty, Ground, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { Podium } from '../../common/stands.tsx';
import { space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';
import type { Children } from '../../elements/elements.ts';

/** Some parts need the room of the painting. */
export const CelebrationSkin = () => (
  <Window title="花朝节" height={1130} states={['feast', 'whole']}>
    <tabBar id="tabBar" itemSkin="NarrowActivityTab" layout={{ kind: 'row', gap: 6 }} left={0} top={0} />
    <group left={0} right={0} top={124} height={210} states={{ whole: { visible: false } }}>
      <ActivityBanner caption={0xffffff} />
    </group>
    <group id="panelGrp" left={0} right={0} top={346} bottom={0} states={{ whole: { top: 124 } }} />
  </Window>
);

/**
 * Whatever is passed in lands at the right end, because the empty group before it swallows the
 * free width. purseGrp becomes part of each skin that uses the row, so that id must not be given
 * to anything else there.
 */
const PurseRow = ({ children }: { children?: Children }) => (
  <row left={4} right={0} top={0} height={64} gap={space.row} alignY="center">
    <Purse id="purseGrp" more={false} />
    <group percentWidth={100} />
    {children}
  </row>
);

/**
 * The arrows come last because they overlap their neighbours: they span 168 to 196, while the
 * panel ends at 172 and the levels start at 194. They are a downward sign turned over by scaleY
 * -1. The pivot at 28 keeps the turned picture inside its group: its row 0 lands at 28 and its row
 * 28 at 0, whereas turning about the top would throw it above the group.
 */
export const CelebrationShopSkin = () => (
  <skin>
    <PurseRow>
      <button id="moreBtn" skin="SmallJadeButton" label="领取花篮" />
    </PurseRow>
    <Panel left={0} right={0} top={62} height={110}>
      <Ground of="chosen" id="glowImg" />
      <column left={18} top={12} width={250} gap={space.tight}>
        <label id="levelLbl" {...text.name} />
        <label id="needLbl" {...text.note} maxLines={2} percentWidth={100} />
      </column>
      <list id="rewardList" left={278} centerY={0} layout={{ kind: 'row', gap: 10 }} />
      <button id="levelBtn" skin="SmallGoldButton" label="升级" right={14} centerY={0} />
    </Panel>
    {/* As high as two levels: the lowest stands at the foot, and the heading of the next one is in sight. */}
    <scroller id="levelScroller" left={0} right={0} top={194} bottom={0}>
      <list id="levelList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <group id="arrowGrp" centerX={0} top={168} width={92} height={28} touchable={false}>
      <image id="firstImg" source="more_below_png" x={0} scaleY={-1} pivotY={28} />
      <image id="secondImg" source="more_below_png" x={48} scaleY={-1} pivotY={28} />
    </group>
  </skin>
);

/**
 * Neither the scroller nor the notice has an id here; rowList and purseGrp are the handles for
 * code that fills the page.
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
 * Each number ends an id, eggGrp0 to eggGrp2, and the count fits the share of 33 percent that an
 * egg gets of the row. Both have to change together.
 */
const EGGS = [0, 1, 2];

/**
 * The group clips its content to rounded corners, which matters because the background hangs 40
 * over the right edge and 400 over the bottom. The band precedes descLbl so that the light text
 * lies on it. Each holderGrp is a point of 1 by 1, so whatever is put in stands centred on the
 * egg's place whatever its size, provided that it is drawn about its own origin.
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
      <group left={0} right={0} top={14} height={48}>
        <image source="band_ink_png" left={0} right={0} />
        <label id="descLbl" {...text.lightBody} centerX={0} centerY={0} />
      </group>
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
 * The tasks stop 38 above the bottom to leave a line for the note, which stays in sight while they
 * scroll. On top they start at 100, 8 below the strip of days.
 */
export const CelebrationTaskSkin = () => (
  <skin>
    <scroller direction="horizontal" left={0} right={0} top={0} height={92}>
      <tabBar id="dayBar" top={8} layout={{ kind: 'row', gap: 6, paddingTop: 8 }} />
    </scroller>
    <scroller id="taskScroller" left={0} right={0} top={100} bottom={38}>
      <list id="taskList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <label {...text.note} text={texts.DAY_TASKS_END} centerX={0} bottom={4} />
  </skin>
);

/**
 * The order in the panel matters: the scene first, then the podium on it, then the label for the
 * end over both. The rewards scroll between the note at 458 and the foot, where their 58 leave 10
 * above the row of 48 with rank and value, which therefore never scrolls away.
 */
export const CelebrationRankSkin = () => (
  <skin>
    <Panel ground="ink" left={0} right={0} top={0} height={448}>
      <PanelScene source="bg_panel_honour_png" />
      <Podium id="podiumGrp" left={0} right={0} top={8} />
      <label id="endedLbl" {...text.sceneValue} text="花朝节已结束" left={20} top={16} />
    </Panel>
    <label id="needLbl" {...text.note} centerX={0} top={458} />
    <scroller left={0} right={0} top={492} bottom={58}>
      <list id="rewardList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <row left={10} right={10} bottom={0} height={48} gap={space.section} alignX="center" alignY="center">
      <label id="rankLbl" {...text.value} />
      <label id="valueLbl" {...text.value} />
    </row>
  </skin>
);
