/** The contest across the servers: seats to fight for, matches, and the brackets of the final. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { DungeonPage } from '../common/dungeons.tsx';
import { Divider, Empty, Ground, Heading, Panel, SceneHint } from '../common/panels.tsx';
import { Podium, Stand } from '../common/stands.tsx';
import { colour, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';
import { GroupPager } from './GroupPager.tsx';

/**
 * Room kept for the buttons at the bottom: their row of 114, the 14 below it and a gap of 10.
 */
const FOOT = 138;
/**
 * Where the content begins: the panel on top is 76 high, and 8 are left below it.
 */
const HEAD = 84;

// ---- seats

/** The first one stands on top; their middle is left for the time. */
const SEATS = [
  [1, 0],
  [0, 0],
  [2, 0],
  [0, 1],
  [2, 1],
  [0, 2],
  [1, 2],
  [2, 2],
] as const;
/**
 * Three columns make 738, and the 6 added before the first leaves 6 after the last in a width of
 * 750. The group around the seats takes its height from here too, 3 * 288 = 864.
 */
const SEAT = { width: 246, height: 288 };

/**
 * The figure hangs on a point at x = 123, half the seat's width, and so does the name, which
 * therefore stays centred however long it is. The halo and both buttons start hidden and have to
 * be shown by the code that uses the skin. The buttons span 3 to 121 and 125 to 243, so both fit
 * side by side. They come last, so that neither figure nor name covers them.
 */
const Seat = ({ seat, column, line }: { seat: number; column: number; line: number }) => (
  <group id={`seatGrp${seat}`} x={6 + SEAT.width * column} y={SEAT.height * line} {...SEAT}>
    <image
      id="selectImg"
      source="place_halo_png"
      centerX={0}
      y={20}
      width={250}
      height={250}
      visible={false}
    />
    <image id="groundImg" source="arena_stage_png" centerX={0} y={146} width={234} height={117} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      x={123}
      y={186}
      scaleX={0.72}
      scaleY={0.72}
      touchable={false}
    />
    <label id="emptyLbl" {...text.sceneValue} size={22} centerX={0} y={150} touchable={false} />
    <row height={34} paddingX={16} centerX={0} y={254} alignY="center" touchable={false}>
      <Ground of="pill" />
      <label id="seatLbl" {...text.lightNote} color={colour.gold} />
    </row>
    <group width={1} height={1} x={123} y={237} touchable={false}>
      <label id="nameLbl" size={22} bold color={0xa14622} centerX={0} centerY={0} />
    </group>
    <button id="viewBtn" skin="SmallJadeButton" label="查看" width={118} x={3} y={214} visible={false} />
    <button id="fightBtn" skin="SmallGoldButton" label="挑战" width={118} x={125} y={214} visible={false} />
  </group>
);

// ---- brackets

const BRACKET = { width: 750, height: 880 };
/** Of the slots: how far their inner edge is from the border, the middle of the first, and from one to the next. */
const SLOT = { inset: 92, first: 48, step: 108 };

/**
 * Slots are counted from 1: 1 to 8 go down the left side and 9 to 16 down the right. The remainder
 * starts the right side at the top again, so slot 9 gets y = 48 like slot 1, and slot 16 gets 48 +
 * 108 * 7 = 804. A slot 0 would land above the bracket.
 */
const Slot = ({ slot }: { slot: number }) => {
  const isLeft = slot <= 8;
  // The inner edge lies at 92 on the left and at 750 - 92 = 658 on the right.
  const x = isLeft ? SLOT.inset : BRACKET.width - SLOT.inset;
  // The group is only a point on the inner edge, and the parts reach from it towards the border,
  // which is why their offsets differ by side. The name mirrors exactly: on the left it spans 92 -
  // 86 = 6 to 166, on the right 658 - 74 = 584 to 744, and it is aligned to the outer side.
  return (
    <group id={`slotGrp${slot}`} x={x} y={SLOT.first + SLOT.step * ((slot - 1) % 8)} width={1} height={1}>
      <Head id="headGrp" x={isLeft ? -84 : 3} y={-36} scaleX={0.7} scaleY={0.7} />
      <image id="badgeImg" x={isLeft ? -90 : 58} y={-44} width={34} height={40} touchable={false} />
      <label
        id="nameLbl"
        {...text.caption}
        x={isLeft ? -86 : -74}
        y={34}
        width={160}
        maxLines={1}
        alignX={isLeft ? 'start' : 'end'}
        touchable={false}
      />
    </group>
  );
};

/** Lines lead from the slots to the champion in the middle. */
const Bracket = () => (
  <group id="bracketGrp" {...BRACKET} centerX={0} centerY={0}>
    <group id="lineGrp" width={1} height={1} touchable={false} />
    {Array.from({ length: 16 }, (_, i) => (
      <Slot slot={i + 1} />
    ))}
    <GroupPager id="pagerGrp" centerX={0} y={0} />
    <Stand id="championGrp" centerX={0} y={130} />
    <SceneHint id="noticeGrp" text={arenaTexts.ARENA_CROSS_CHAMPION_DES14} width={230} y={640} />
    <SceneHint id="reckonedGrp" text="战果推演中" width={230} y={640} />
    <group id="markerGrp" width={1} height={1} touchable={false} />
  </group>
);

/** Whoever has won here can be seen again. */
export const ArenaCrossFinalVedioSkin = () => (
  <skin width={48} height={48}>
    <image id="tapImg" source="contest_replay_png" />
  </skin>
);

// ---- the page

const Layer = ({ id, children }: { id: string; children: Children }) => (
  <group id={id} left={0} right={0} top={HEAD} bottom={FOOT} touchable={false}>
    {children}
  </group>
);

/**
 * seatsGrp, matchesGrp and finalGrp fill the same area between HEAD and FOOT, and no state picks
 * one, so the code that uses the page has to show one and hide the others. Only the final scrolls
 * as a whole, since its bracket alone is 880 high. Inside it the bracket and bestGrp lie in one
 * group and overlap as well. The id podiumGrp occurs twice, in matchesGrp and in bestGrp, so it
 * has to be sought within its parent. dailyBtn has no label here and needs one set.
 */
export const ArenaCrossSkin = () => (
  <DungeonPage
    title={arenaTexts.ARENA_TABBAR3}
    ground="bg_contest_servers_png"
    foot={
      <row left={16} right={16} bottom={14} height={114} gap={10} alignX="center">
        <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label="榜单" />
        <button id="rewardBtn" skin="FeatureButton" icon="act_online_reward_png" label="奖励" />
        <button id="guessBtn" skin="FeatureButton" icon="act_guess_png" label="竞猜" />
        <button id="dailyBtn" skin="FeatureButton" icon="act_homage_png" />
        <button id="tokenBtn" skin="FeatureButton" icon="act_war_token_png" label="争霸令" />
        <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label="跨服商店" />
      </row>
    }
  >
    <Panel ground="ink" left={8} right={8} top={0} height={76} touchable={false}>
      <column left={0} right={0} top={0} bottom={0} alignX="center" alignY="center" gap={2}>
        <label id="headLbl" {...text.lightNote} />
        <richLabel id="championLbl" {...text.lightNote} color={colour.cream} />
      </column>
    </Panel>

    <Layer id="seatsGrp">
      <group width={750} height={SEAT.height * 3} centerX={0} centerY={0} touchable={false}>
        {SEATS.map(([column, line], i) => (
          <Seat seat={i + 1} column={column} line={line} />
        ))}
        <column centerX={0} centerY={0} paddingX={20} paddingY={12} alignX="center" gap={4}>
          <Ground of="ink" />
          <label {...text.sceneName} text="八方擂台" />
          <label id="hintLbl" {...text.lightNote} text="点击擂主，可夺其擂台" />
          <label id="timeHeadLbl" {...text.caption} />
          <label id="timeLbl" {...text.sceneValue} />
        </column>
      </group>
    </Layer>

    <Layer id="matchesGrp">
      <Podium id="podiumGrp" top={8} />
      <Panel left={8} right={8} top={444} bottom={10}>
        <Heading text="我的战绩" centerX={0} top={16} />
        <Divider top={62} />
        <scroller id="logScroller" left={24} right={24} top={72} bottom={16}>
          <list id="logList" layout={{ kind: 'column', gap: 4 }} percentWidth={100} />
        </scroller>
        <Empty text="本届还没有比赛记录" />
      </Panel>
    </Layer>

    <scroller id="finalGrp" shaded={false} left={0} right={0} top={HEAD} bottom={FOOT}>
      <group>
        <Bracket />
        <group id="bestGrp" width={750} height={500} centerX={0}>
          <label {...text.sceneName} text={texts.CONTEST_BEST} centerX={0} top={0} />
          <Podium id="podiumGrp" top={52} />
        </group>
      </group>
    </scroller>
  </DungeonPage>
);

/**
 * No height is set, so an entry becomes as tall as its text. The label takes the full width, which
 * gives long text an edge to wrap at.
 */
export const CrossLogItemSkin = () => (
  <skin percentWidth={100} minWidth={560}>
    <richLabel id="textLbl" {...text.body} size={22} percentWidth={100} />
  </skin>
);
