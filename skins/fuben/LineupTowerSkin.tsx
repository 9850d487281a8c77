/** The line-up tower: its three maps, whoever leads the enemies of the next level, and what it brings. */
import { texts } from '#data/texts/shared';
import { AutoNext, DungeonPage } from '../common/dungeons.tsx';
import { Badge, Panel, Seal } from '../common/panels.tsx';
import { RankBoard } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { RowList } from '../game-common/rows.tsx';

/**
 * Distance from the bottom of the page to the upper edge of the sheet: it stands at 16 and is 420
 * − 16 = 404 high. The figure, the best three and the two feature buttons are placed at this value
 * plus 24, 140 and 14, so they all move with it.
 */
const FOOT = 420;

/**
 * The map is slightly faded until its tab is selected, which also brings the outline; the outline
 * has no fill, so the map shows through it. The disabled state looks like the plain one unless
 * other parts are changed. `openGrp` and `daysLbl` share the place at the foot: either the tower
 * is open today or the days are named. Three tabs with gaps of 9 take 3 × 236 + 18 = 726.
 */
export const LineupTowerTabSkin = () => (
  <skin width={236} height={150} states={['up', 'selected', 'disabled']}>
    <image id="mapImg" source="lineup_map_1_png" alpha={0.82} states={{ selected: { alpha: 1 } }} />
    <rect
      left={3}
      right={3}
      top={3}
      bottom={3}
      radius={14}
      fillAlpha={0}
      stroke={5}
      strokeColor={0xffe08a}
      only="selected"
    />
    <label id="nameLbl" {...text.sceneName} size={26} centerX={0} bottom={34} />
    <group id="openGrp" centerX={0} bottom={8} width={100} height={26} touchable={false}>
      <label {...text.caption} size={20} color={colour.enoughLight} text="今日开放" centerX={0} centerY={0} />
    </group>
    <label id="daysLbl" {...text.caption} size={20} color={colour.sand} centerX={0} bottom={8} />
  </skin>
);

/** One of the best three. */
export const LineupTopSkin = () => (
  <skin width={232} height={64}>
    <image id="medalImg" source="img_medal_1_png" width={44} height={52} left={4} centerY={0} />
    <column left={54} right={4} top={0} bottom={0} alignY="center" gap={2}>
      <label id="nameLbl" {...text.lightBody} size={22} width={172} maxLines={1} />
      <label id="valueLbl" {...text.lightNote} size={20} />
    </column>
  </skin>
);

/**
 * The id goes to the inner list and not to the group, so hiding it by that id leaves the caption
 * standing. The list covers 32 to 128 of the 130. Children are placed within the same group and
 * after the list, which lets a note take the place of missing rewards.
 */
const Rewards = ({ id, caption, children }: { id: string; caption: string; children?: Children }) => (
  <group width={300} height={130}>
    <label {...text.note} text={caption} left={0} top={0} />
    <list id={id} left={0} top={32} height={96} layout={{ kind: 'row', gap: 6 }} />
    {children}
  </group>
);

/**
 * The tabs hang from the top while everything else is measured from the bottom, so on a taller
 * screen the extra height opens up between them. The panel of the best three has room for exactly
 * that: from 54, three rows of 64 with gaps of 2 end at 250, above the button of the panel of 336.
 * `AutoNext` and the seal for a finished tower share the right corner of the sheet. `noSweepLbl`
 * lies where the sweep rewards would be, for a level that cannot be swept yet.
 */
export const LineupTowerSkin = () => (
  <DungeonPage
    title="列阵塔"
    hasBar={false}
    ground="bg_lineup_tower_png"
    foot={
      <>
        <group left={0} right={260} bottom={FOOT + 24} height={420} touchable={false}>
          <image source="hero_pedestal_png" centerX={0} bottom={30} />
          <group id="figureGrp" width={1} height={1} centerX={0} bottom={72} touchable={false} />
          <label id="bossLbl" {...text.sceneName} size={26} centerX={0} bottom={0} />
        </group>
        <Panel ground="ink" right={12} bottom={FOOT + 140} width={248} height={336}>
          <label {...text.lightName} size={26} text="破阵三杰" centerX={0} top={14} />
          <list id="topList" left={8} top={54} layout={{ kind: 'column', gap: 2 }} />
          <label id="emptyTopLbl" {...text.lightNote} text="还没有人破阵" centerX={0} centerY={0} />
          <button id="rankBtn" skin="SmallQuietButton" label="查看排行" width={160} centerX={0} bottom={8} />
        </Panel>
        <row right={12} bottom={FOOT + 14} width={248} gap={space.near} alignX="center" touchable={false}>
          <button id="lineupBtn" skin="FeatureButton" icon="act_lineup_png" label="布阵" />
          <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label="商店" />
        </row>
        <SceneSheet left={8} right={8} bottom={16} height={FOOT - 16}>
          <richLabel id="levelLbl" {...text.heading} size={40} left={0} top={2} />
          <row right={0} top={0} gap={10}>
            <button id="ranksBtn" skin="SmallQuietButton" label="查看敌阵" width={148} />
            <button id="rewardBtn" skin="SmallQuietButton" label={texts.REWARD_LIST} width={148} />
          </row>
          <row left={0} right={0} top={78} gap={28}>
            <Rewards id="clearList" caption={texts.FIRST_CLEAR} />
            <Rewards id="sweepList" caption={texts.SWEEP_GAINS}>
              <label id="noSweepLbl" {...text.note} text="通关后可以扫荡" left={0} top={64} />
            </Rewards>
          </row>
          <richLabel id="sweepLbl" {...text.note} left={0} bottom={88} />
          <row left={0} bottom={0} gap={space.near}>
            <button id="challengeBtn" skin="GoldButton" label="挑战" minWidth={180} />
            <button id="sweepBtn" skin="JadeButton" label="扫荡" minWidth={160} />
          </row>
          <AutoNext right={0} bottom={0} />
          <Seal id="allPassedGrp" text="全部破阵" right={10} bottom={0} />
        </SceneSheet>
      </>
    }
  >
    <tabBar
      id="tabBar"
      itemSkin="LineupTowerTabSkin"
      layout={{ kind: 'row', gap: 9 }}
      centerX={0}
      top={4}
      height={150}
    />
  </DungeonPage>
);

/**
 * Room kept for `PageTabs` at the top of both windows below. The tabs are not given this number,
 * so if their height changes it has to be adjusted here by hand.
 */
const TABS = 92;

/**
 * The reward button comes after the board and starts at 92 + 12 = 104, so it lies over the board's
 * upper right corner. Placed before the board, it could be covered by it.
 */
export const LineupTowerRankSkin = () => (
  <Window title="破阵榜" height={1120} fits={false}>
    <PageTabs id="tabBar" />
    <RankBoard id="board" top={TABS} />
    <button id="rewardBtn" skin="SmallJadeButton" label="进度奖励" width={148} right={12} top={TABS + 12} />
  </Window>
);

/**
 * Takes its whole layout from `RowList` and adds only the title. It is a different window from
 * `LineupTowerPassRewardSkin`, which has tabs and its own list.
 */
export const LineupTowerRewardSkin = () => <RowList title="进度奖励" />;

/** A level and what it brings. */
export const LineupPassRewardRowSkin = () => (
  <skin percentWidth={100} height={150}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <column left={22} top={0} bottom={0} width={180} alignY="center" gap={space.tight}>
      <label id="levelLbl" {...text.name} size={26} />
      <group id="passedGrp" width={100} height={36}>
        <Badge text={texts.CLEARED} colour="jade" />
      </group>
    </column>
    <list id="rewardList" right={20} centerY={0} height={96} layout={{ kind: 'row', gap: 10 }} />
  </skin>
);

/**
 * The only list of the tower marked `virtual`, as it may grow long: twenty rows of 150 with gaps
 * of 14 would be 20 × 164 − 14 = 3266 high, in a window of 980. It sits directly in the scroller
 * and should stay there.
 */
export const LineupTowerPassRewardSkin = () => (
  <Window title={texts.REWARD_LIST} height={980}>
    <PageTabs id="tabBar" />
    <scroller left={0} right={0} top={TABS} bottom={0}>
      <list id="rewardList" percentWidth={100} layout={{ kind: 'column', gap: 14 }} virtual />
    </scroller>
  </Window>
);
