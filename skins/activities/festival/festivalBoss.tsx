/** The beast that all of a server drive off together, and who has done most for it. */
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner } from '../../common/activities.tsx';
import { Attempts } from '../../common/dungeons.tsx';
import { Empty, Ground, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/**
 * The day list is 96 high, like its entries, and the scene starts 10 below it. The scene stretches
 * with the space available, while the strip for health keeps its 124 at the bottom. `hpBar` has a
 * maximum of 100, so it expects a percentage and not raw health: a beast with 300 of 1200 left
 * needs the value 25. `boxList` has a free layout, so code must place each box itself; it has the
 * same left and right edges as the bar, so a position along the bar carries over to the boxes. The
 * figure precedes the texts and buttons and is drawn behind them.
 */
export const HolidayBossSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <list id="dayList" left={0} right={0} top={0} height={96} layout={{ kind: 'row', gap: 8 }} />
      <Panel id="sceneGrp" ground="ink" left={0} right={0} top={106} bottom={128}>
        <PanelScene source="bg_panel_pass_png" />
        <group
          id="figureGrp"
          width={1}
          height={1}
          x={318}
          bottom={24}
          scaleX={0.8}
          scaleY={0.8}
          touchable={false}
        />
        <column left={20} top={14} gap={2}>
          <label id="nameLbl" {...text.sceneName} />
          <label id="ownRankLbl" {...text.caption} color={colour.sand} />
          <label id="ownDamageLbl" {...text.caption} color={colour.sand} />
        </column>
        <column id="firstGrp" left={20} bottom={14} gap={space.tight}>
          <label {...text.caption} color={colour.gold} text="第一名可得" />
          <list id="prizeList" layout={{ kind: 'row', gap: 6 }} scaleX={0.7} scaleY={0.7} />
        </column>
        <row right={20} top={14} gap={space.near}>
          <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label={texts.DAMAGE_RANKS} />
          <button id="rewardBtn" skin="FeatureButton" icon="act_limit_gift_png" label={texts.RANK_REWARDS} />
        </row>
        <column right={26} bottom={10} gap={4} alignX="center">
          <Attempts id="timesGrp" />
          <button id="challengeBtn" skin="GoldButton" label="讨伐" minWidth={230} />
        </column>
      </Panel>
      <group left={20} right={60} bottom={0} height={124}>
        <progress id="hpBar" skin="PlainRedBar" left={0} right={0} top={38} max={100} />
        <label id="healthLbl" {...text.count} size={22} left={16} top={40} />
        <list id="boxList" layout={{ kind: 'free' }} left={0} right={0} top={-8} bottom={0} />
      </group>
    </BelowBanner>
  </skin>
);

/**
 * One day with its beast. The `chosen` ground lies over the plain one and has an id, so it can be
 * shown for the current day alone. The head sits inside its frame with a margin of (58 - 50) / 2 =
 * 4, which is why their left edges are 8 and 4; change one and the other has to follow. The lock
 * is drawn over the head. The texts end at 66 + 90 = 156, and a long name is cut to one line so
 * that it stays within the width of 162.
 */
export const HolidayBossDaySkin = () => (
  <skin width={162} height={96}>
    <Ground />
    <Ground of="chosen" id="todayImg" />
    <image id="frameImg" width={58} height={58} left={4} centerY={0} />
    <image id="headImg" width={50} height={50} left={8} centerY={0} />
    <image id="lockImg" source="lock_png" width={30} height={34} left={16} bottom={12} />
    <column left={66} width={90} centerY={0} gap={2}>
      <label id="dayLbl" {...text.value} size={22} />
      <label id="nameLbl" {...text.note} size={20} maxWidth={90} maxLines={1} />
    </column>
  </skin>
);

/**
 * The player's own entry stands in a list of its own below the scroller, so it stays in view
 * wherever the ranking is scrolled. It is 132 high and the scroller ends at 146, which leaves 14
 * between them. The notice for an empty ranking is a sibling of the scroller and does not scroll.
 */
export const CombinedBossRankSkin = () => (
  <Window title={texts.DAMAGE_RANKS} height={1000}>
    <scroller id="rankScroller" left={0} right={0} top={0} bottom={146}>
      <list id="rankList" percentWidth={100} virtual layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Empty text={texts.NOBODY_STRUCK} />
    <list id="ownList" left={0} right={0} bottom={0} height={132} />
  </Window>
);
