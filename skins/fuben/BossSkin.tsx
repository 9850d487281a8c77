/** The bosses that all players share: the one that comes at its hours, its rewards, and the generals in the field. */
import { texts as battleTexts } from '#data/texts/battle';
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Badge, Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import { OWN_SHARE, OwnShare } from '../game-common/rows.tsx';

/**
 * A width in points, not a number of places. The board starts at left 12 and so ends at 12 + 312 =
 * 324; on a screen 750 wide that leaves 426 for the boss and the buttons at the right edge. The
 * padding of space.row at both sides comes off this width, so the rows of rankList have 312 - 2 *
 * space.row to fit into. A wider board moves towards the figure, which stands 30 right of the
 * middle. Only the width is fixed: the height follows the ranks, as the ink panel is out of the
 * flow and stretches behind whatever the column holds.
 */
const RANKS = 312;

/**
 * The state `away` adds the hours under the bar and the first place's prizes in the sheet.
 * inspireGrp lies in the same left corner as those prizes but has no `only`, so setting the state
 * does not switch it; code must do that by its id, or the two are drawn over each other. hpBar
 * runs to 100, so it takes a percentage and not hit points. The costs of inspiring sit in a group
 * of fixed height 50, which keeps the button in place when there are none. The tip's band at 286
 * clears the sheet's edge, 16 + 258 = 274, by 12.
 */
export const BossPanelSkin = () => (
  <DungeonPage
    title={battleTexts.BATTLE_TITLE_BOSS_XI}
    states={['away', 'here']}
    ground="bg_boss_png"
    head={
      <>
        <column left={0} right={0} top={20} gap={space.tight} alignX="center" touchable={false}>
          <row gap={space.near} alignY="center">
            <label id="nameLbl" {...text.sceneName} size={34} />
            <Badge id="levelLbl" text="" />
          </row>
          <progress id="hpBar" skin="RedBar" width={560} max={100} />
          <label id="timeLbl" {...text.caption} />
          <row only="away" height={44} paddingX={24} alignY="center">
            <Ground of="pill" />
            <richLabel id="hoursLbl" {...text.lightBody} />
          </row>
        </column>
        <column left={12} top={134} width={RANKS} gap={4} paddingX={space.row} paddingY={10}>
          <Panel ground="ink" inFlow={false} left={0} right={0} top={0} bottom={0} />
          <label {...text.lightNote} text={texts.DAMAGE_RANKS} />
          <label id="emptyLbl" {...text.lightBody} size={22} text={texts.NOBODY_STRUCK} />
          <list id="rankList" layout={{ kind: 'column' }} />
          <label id="ownRankLbl" {...text.lightNote} color={colour.gold} />
          <label id="ownDamageLbl" {...text.lightNote} color={colour.gold} />
        </column>
        <column right={10} top={156} gap={space.near}>
          <button id="rewardBtn" skin="FeatureButton" icon="act_rank_png" label={texts.RANK_REWARDS} />
          <button id="shopBtn" skin="FeatureButton" icon="act_exploit_coin_png" label="首领商店" />
        </column>
      </>
    }
    foot={
      <>
        {/* On the rock of the ground, which stays in the middle of taller screens. */}
        <group id="figureGrp" width={1} height={1} centerX={30} centerY={287} touchable={false} />
        <group width={560} height={44} centerX={30} bottom={286} touchable={false}>
          <image source="band_ink_png" left={0} right={0} centerY={0} />
          <label id="tipLbl" {...text.lightBody} pivotX={0} centerX={0} centerY={0} />
        </group>
        <SceneSheet left={8} right={8} bottom={16} height={258}>
          <column id="inspireGrp" left={0} width={270} top={0} bottom={0} alignX="center" gap={space.tight}>
            <label id="bonusLbl" {...text.value} />
            <group height={50} width={200}>
              <list id="costList" centerX={0} centerY={0} />
            </group>
            <button id="inspireBtn" skin="JadeButton" label="鼓舞" width={220} />
          </column>
          <column only="away" left={0} top={0} bottom={0} gap={space.near} touchable={false}>
            <row gap={space.row} alignY="center">
              <label id="awayLbl" {...text.value} />
              <label id="nextLbl" {...text.body} color={colour.soft} />
            </row>
            <row gap={space.near} alignY="center">
              <label {...text.note} width={48} text="榜首奖励" />
              <list id="prizeList" layout={{ kind: 'row', gap: space.tight }} />
            </row>
          </column>
          <Attempts id="timesGrp" right={24} top={16} />
          <button id="challengeBtn" skin="GoldButton" label="挑战" width={240} right={10} bottom={0} />
        </SceneSheet>
      </>
    }
  />
);

/** What the places on the list of damage are worth. */
export const BossRewardSkin = () => (
  <Window title={dungeonTexts.CARBON_BOSS_REWARD} height={1060}>
    <scroller left={0} right={0} top={0} bottom={OWN_SHARE}>
      <list id="rewardList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <OwnShare
      prizes="ownList"
      told={
        <>
          <label {...text.note} text={texts.OWN_RANK} />
          <label id="ownRankLbl" {...text.name} />
        </>
      }
    />
  </Window>
);

/**
 * With 16 free at each side, a screen 750 wide leaves 750 - 32 = 718, just the width of a
 * CarbonMonsterItemSkin card, so margins and card must change together. This list is not in a
 * scroller, unlike the one in BossRewardSkin: the cards have to fit between top 66 and bottom 8,
 * and the spread shares out the height that is left. Four cards need 4 * 250 = 1000 and three
 * gaps. A card has no states; its buttons, deadGrp and lockGrp stand in one column, and code picks
 * by id which of them show.
 */
export const MonsterPanelSkin = () => (
  <DungeonPage title={battleTexts.BATTLE_TITLE_BOSS_LIAN} ground="bg_general_png">
    <label id="timesLbl" {...text.caption} size={24} centerX={0} top={20} />
    <list
      id="bossList"
      left={16}
      right={16}
      top={66}
      bottom={8}
      layout={{ kind: 'column', gap: space.tight, alignY: 'spread' }}
    />
  </DungeonPage>
);

/** A general in the field. */
export const CarbonMonsterItemSkin = () => (
  <skin width={718} height={250}>
    <image source="general_card_png" />
    <group id="figureGrp" width={1} height={1} x={126} y={206} touchable={false} />
    <column left={276} top={10} gap={4} touchable={false}>
      <row height={46} paddingX={space.near} alignY="center">
        <Ground />
        <label id="nameLbl" {...text.value} />
      </row>
      <label id="hpLbl" {...text.caption} />
    </column>
    <row id="attackersGrp" left={456} top={22} height={32} touchable={false}>
      <label id="attackersLbl" {...text.caption} />
    </row>
    <row id="lastGrp" left={276} top={88} height={32}>
      <richLabel id="lastLbl" {...text.caption} />
    </row>
    <list id="rewardList" left={276} bottom={16} height={96} layout={{ kind: 'row', gap: 10 }} />
    <column right={14} width={150} top={0} bottom={0} alignX="center" alignY="center" gap={space.tight}>
      <button id="rewardBtn" skin="SmallQuietButton" label={texts.RANK_REWARDS} width={148} />
      <button id="challengeBtn" skin="SmallGoldButton" label="挑战" width={148} />
      <column id="deadGrp" alignX="center" gap={2}>
        <Badge text={texts.BEATEN} />
        <label id="countdownLbl" {...text.caption} />
      </column>
      <column id="lockGrp" alignX="center" gap={2}>
        <image source="lock_png" />
        <label id="lockLbl" {...text.lightNote} width={150} maxLines={2} alignX="center" />
      </column>
    </column>
  </skin>
);
