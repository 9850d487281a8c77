/** The chaotic battle: the map of its chapters, a chapter, the two teams that fight for it, and the box. */
import { texts } from '#data/texts/shared';
import { SMALL_FIELD, SmallFormation } from '../battle/formation.tsx';
import { DungeonPage } from '../common/dungeons.tsx';
import { Badge, Ground, Panel, Seal } from '../common/panels.tsx';
import { BoxBar } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import { HeroItem } from '../hero/HeroItemSkin.tsx';

/** Side of a chapter's node; the class puts it on its place. */
const NODE = 150;

/**
 * Height kept free for the sheet at the bottom. The sheet is 236 - 16 = 220 high and stands 16
 * above the edge, so it reaches up to 236, where the map's scroller ends. Both use this constant,
 * so the map and the sheet keep meeting when it changes.
 */
const FOOT = 236;

/** A chapter on its piece of the map. */
export const ChaoticNodeSkin = () => (
  <skin width={750}>
    <image id="pieceImg" source="chaotic_piece_8_png" touchable={false} />
    <group id="nodeGrp" width={NODE} height={NODE} touchable={false}>
      <image id="haloImg" source="place_halo_png" centerX={0} centerY={0} touchable={false} />
      <image id="nodeImg" source="chaotic_node_1_png" />
      <image id="lockImg" source="lock_png" centerX={0} centerY={0} touchable={false} />
      <column centerX={0} top={128} alignX="center" gap={2} touchable={false}>
        <label id="nameLbl" {...text.sceneName} size={24} />
        <row height={34} paddingX={14} gap={6} alignY="center">
          <Ground of="pill" />
          <image source="star_png" width={24} height={24} />
          <label id="starLbl" {...text.lightValue} size={22} />
        </row>
      </column>
    </group>
  </skin>
);

/**
 * The two lists stand in one column without gaps, and the pieces of ChaoticNodeSkin are 750 wide
 * like it, so the map joins into one picture; a gap in the lists or the column would show as a
 * seam. The empty group of 120 at the end lets the last chapter be scrolled up clear of the edge.
 * The box and the shop come after the scroller and outside it, so they stay in front while the map
 * moves. The box's group ends at 180 and the shop starts at 186. The box picture takes no touches
 * itself, leaving them to what lies behind it.
 */
export const ChaoticBattleSkin = () => (
  <DungeonPage
    title="混沌战场"
    hasBar={false}
    ground="bg_chaotic_png"
    foot={
      <SceneSheet left={8} right={8} bottom={16} height={FOOT - 16}>
        <label {...text.note} text="完成任务得星，按星数领取奖励" left={0} top={0} />
        <label id="timeLbl" {...text.note} right={0} top={0} />
        <BoxBar id="starBar" icon="star_png" left={-10} right={0} top={36} />
      </SceneSheet>
    }
  >
    <scroller id="mapScroller" shaded={false} left={0} right={0} top={0} bottom={FOOT}>
      <column width={750} gap={0} touchable={false}>
        <list id="leadList" layout={{ kind: 'column', gap: 0 }} touchable={false} />
        <list id="chapterList" layout={{ kind: 'column', gap: 0 }} touchable={false} />
        <group width={750} height={120} />
      </column>
    </scroller>
    <group id="boxGrp" left={10} top={0} width={160} height={180}>
      <image
        id="glowImg"
        source="img_reward_rays_png"
        scaleX={0.32}
        scaleY={0.32}
        centerX={0}
        centerY={-20}
      />
      <image
        id="boxImg"
        source="chaotic_box_png"
        scaleX={0.46}
        scaleY={0.46}
        centerX={0}
        centerY={-20}
        touchable={false}
      />
      <label id="boxLbl" {...text.caption} centerX={0} bottom={12} />
    </group>
    <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label="商店" left={40} top={186} />
  </DungeonPage>
);

// ---- a chapter

const TeamRewards = ({ id, caption }: { id: string; caption: string }) => (
  <group id={`${id}Grp`} width={315} height={152}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={0} />
    <label {...text.note} text={caption} left={18} top={10} />
    <list id="rewardList" left={16} top={44} height={96} layout={{ kind: 'row', gap: 10 }} />
    <group id="wonGrp" width={110} height={36} right={8} top={6}>
      <Badge text="曾取胜" colour="jade" />
    </group>
  </group>
);

/**
 * The parts stack with 12 between them: the picture ends at 300, the rewards run from 312 to 464,
 * the list starts at 476. Two TeamRewards and their gap take 315 + 12 + 315 = 642 of width. They
 * become firstGrp and secondGrp, each with its own rewardList and wonGrp, so look these up within
 * the group. The story keeps to four lines because the picture's group cuts off what goes past its
 * 300. In a ChaoticChallengeSkin row, claimBtn, openLbl and takenGrp share the right end, so only
 * one should show at a time.
 */
export const ChaoticBattleInfoSkin = () => (
  <Window title="混沌战场" height={1110}>
    <group left={0} right={0} top={0} height={300} clipped clipRadius={14}>
      <image source="bg_chaotic_png" centerX={0} centerY={-60} />
      <image source="hero_pedestal_png" scaleX={0.8} scaleY={0.8} left={0} bottom={0} />
      <group
        id="figureGrp"
        width={1}
        height={1}
        x={134}
        y={252}
        scaleX={0.84}
        scaleY={0.84}
        touchable={false}
      />
      <label id="nameLbl" {...text.sceneName} size={34} left={276} top={34} />
      <richLabel
        id="storyLbl"
        {...text.lightBody}
        left={276}
        right={24}
        top={92}
        width={340}
        maxLines={4}
        lineSpacing={8}
      />
    </group>
    <row left={0} top={312} gap={12}>
      <TeamRewards id="first" caption="首队首胜" />
      <TeamRewards id="second" caption="次队首胜" />
    </row>
    <list id="challengeList" left={0} right={0} top={476} layout={{ kind: 'column', gap: 10 }} />
    <button id="challengeBtn" skin="GoldButton" label="编队出战" minWidth={240} centerX={0} bottom={0} />
  </Window>
);

/** So many stars of a chapter, and what they bring. */
export const ChaoticChallengeSkin = () => (
  <skin percentWidth={100} height={132}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <column left={26} top={0} bottom={0} alignY="center" alignX="center" gap={2}>
      <image source="star_png" width={44} height={44} />
      <label id="starLbl" {...text.value} size={24} />
    </column>
    <list id="rewardList" left={128} centerY={0} height={96} layout={{ kind: 'row', gap: 10 }} />
    <button id="claimBtn" skin="SmallGoldButton" label="领取" width={148} right={18} centerY={0} />
    <label id="openLbl" {...text.body} color={colour.faint} text={texts.NOT_REACHED} right={56} centerY={0} />
    <Seal id="takenGrp" text={texts.CLAIMED} right={24} centerY={0} />
  </skin>
);

// ---- the teams

/** So far is the middle of the battleground from that of the field. */
const GROUND = -160;
/** Six heroes have room beside each other. */
const STRIP = 0.88;

/** A hero of the line-up, and the team that it fights in. */
export const ChaoticHeroSkin = () => (
  <HeroItem marks={false}>
    <group id="teamGrp" left={0} right={0} top={0} bottom={0}>
      {/* Below the face; the name tells the stars too. */}
      <Badge id="teamLbl" text="首队" colour="jade" centerX={0} bottom={0} />
    </group>
  </HeroItem>
);

/**
 * The number goes into the row's id only; starImg and taskLbl are called the same in each row and
 * must be found through taskGrp1 to taskGrp3. Three rows with stars of 30 and gaps of 4 need 3 *
 * 30 + 2 * 4 = 98, which fits the panel's 122 as long as the text is no taller than the star.
 */
const Task = ({ number }: { number: number }) => (
  <row id={`taskGrp${number}`} gap={6} alignY="center">
    <image id="starImg" source="star_png" width={30} height={30} />
    <label id="taskLbl" {...text.lightBody} size={22} />
  </row>
);

/**
 * Two groups cover the same field: the first is clipped to cut the ground's picture to shape, the
 * second is not, so heroes may rise above the edge. Putting the formations into the first would
 * cut them off. Both teams' formations have the same place there, so the one not being edited has
 * to be hidden or moved by code. The field starts at 84 and the chapter's panel at 592, so
 * SMALL_FIELD has 508 of height before it runs under the panel. The heroes start at 778, 16 inside
 * their panel, and STRIP scales the whole list, gaps and touch areas too.
 */
export const ChaoticTeamSkin = () => (
  <Window title="编队" height={1170}>
    <PageTabs id="tabBar" />
    <group left={0} top={84} {...SMALL_FIELD} clipped clipRadius={14}>
      <image source="bg_arena_chaos_png" centerX={0} centerY={GROUND} />
    </group>
    <group left={0} top={84} {...SMALL_FIELD} touchable={false}>
      <SmallFormation id="teamGrp1" />
      <SmallFormation id="teamGrp2" />
    </group>
    <Panel ground="ink" left={0} right={0} top={592} height={122}>
      <label id="chapterLbl" {...text.lightName} size={26} left={20} top={14} />
      <label id="countLbl" {...text.lightNote} left={20} top={58} />
      <column right={20} top={0} bottom={0} width={330} alignY="center" gap={4}>
        {[1, 2, 3].map(number => (
          <Task number={number} />
        ))}
      </column>
    </Panel>
    <label {...text.note} text="点选英雄加入当前队伍，拖动可调换位置" left={4} top={726} />
    <Panel ground="ink" left={0} right={0} top={762} height={164} />
    <list id="heroList" left={9} top={778} scaleX={STRIP} scaleY={STRIP} layout={{ kind: 'row', gap: 0 }} />
    <button id="fightBtn" skin="GoldButton" label="开始挑战" minWidth={240} centerX={0} bottom={0} />
    <button id="fillBtn" skin="SmallJadeButton" label={texts.FIELD_ALL} width={148} right={0} bottom={8} />
  </Window>
);

// ---- the box

/** The best first. */
const Tier = ({ number }: { number: number }) => (
  <group id={`tierGrp${number}`} width={204} height={92}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={0} />
    <label id="nameLbl" {...text.value} size={24} centerX={0} top={12} />
    <row centerX={0} bottom={12} gap={6} alignY="center">
      <image id="starImg" source="star_png" width={28} height={28} />
      <label id="starLbl" {...text.body} />
    </row>
  </group>
);

/**
 * Three tiers and two gaps fill 3 * 204 + 2 * 15 = 642, the same width as the pair of rewards in
 * ChaoticBattleInfoSkin; a fourth tier would need narrower ones. They are tierGrp1 to tierGrp3,
 * each with its own nameLbl, starImg and starLbl. The rays come before the box so that they shine
 * from behind it. The picture ends at 440, the tiers run from 456 to 548, and the rates follow at
 * 566.
 */
export const ChaoticBoxSkin = () => (
  <Window title={texts.CHAOTIC_BOX} height={850}>
    <group left={0} right={0} top={0} height={440} touchable={false} clipped clipRadius={14}>
      <image source="bg_chaotic_png" centerX={0} centerY={-40} />
      <image id="glowImg" source="img_reward_rays_png" centerX={0} centerY={0} />
      <image id="boxImg" source="chaotic_box_png" centerX={0} centerY={-6} />
      <label id="stateLbl" {...text.sceneValue} centerX={0} bottom={20} />
    </group>
    <row left={0} right={0} top={456} alignX="center" gap={15}>
      {[1, 2, 3].map(number => (
        <Tier number={number} />
      ))}
    </row>
    <richLabel id="ratesLbl" {...text.note} centerX={0} top={566} />
    <button id="openBtn" skin="GoldButton" label="开启" minWidth={220} centerX={0} bottom={0} />
  </Window>
);

// ---- what a battle has brought

export const ChaoticTaskSkin = () => (
  <skin width={420} height={40}>
    <image id="starImg" source="star_png" width={34} height={34} left={40} centerY={0} />
    <label id="taskLbl" {...text.caption} size={24} left={88} centerY={0} />
  </skin>
);

/**
 * Has no size of its own, so it is as large as its list and can be set into another view without
 * filling it. With rows as high as ChaoticTaskSkin, 40, three tasks take 3 * 40 + 2 * 4 = 128.
 */
export const ChaoticResultSkin = () => (
  <skin>
    <list id="taskList" layout={{ kind: 'column', gap: 4 }} />
  </skin>
);
