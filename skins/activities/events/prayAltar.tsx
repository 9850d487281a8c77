/** The pray altar: the altar with the chosen prizes, the boxes that prayers bring, and the chase after the robber. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { TopShade } from '../../common/main.tsx';
import { Ground, Panel } from '../../common/panels.tsx';
import { Scenery } from '../../common/scenery.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { SceneSheet, Window } from '../../common/windows.tsx';
import type { Children, Elements } from '../../elements/elements.ts';

/**
 * The side of a prize's frame before scaling. SLOTS gives middles within slotGrp, which is 700 by
 * 560, with a size of 1 where none is named. The great prize is 1.3 * 120 = 156 wide, so its
 * corner lies at 350 - 78 = 272 and 226 - 78 = 148. The position in the list makes the id, slot1
 * to slot8, so a new order would move prizes to other places.
 */
const SLOT = 120;
/** The middles of the prizes: the great one over the altar, the others around it. */
const SLOTS: readonly (readonly [x: number, y: number, size?: number])[] = [
  [350, 226, 1.3],
  [130, 110],
  [570, 110],
  [66, 310],
  [190, 440],
  [350, 396],
  [510, 440],
  [634, 310],
];

/**
 * The shade comes first and so lies behind the buttons. topGrp is untouchable only as a group: the
 * buttons inside still work, while touches between them go on to what lies below. To shut out the
 * children too would take childrenTouchable as well. The children passed in are placed within the
 * 200 of topGrp and must leave both corners to the buttons.
 */
const Top = ({ children }: { children?: Children }) => (
  <>
    <TopShade touchable={false} />
    <group id="topGrp" left={0} right={0} top={0} height={200} touchable={false}>
      <button id="closeBtn" skin="BackButton" left={14} top={16} />
      {children}
      <button id="ruleBtn" skin="HelpButton" right={14} top={16} />
    </group>
  </>
);

/**
 * The altar area fills what remains between the top 200 and the lower 436, and slotGrp stays
 * centred in it at any screen height. Each slot is scaled from its top left corner, which is why
 * half of the scaled side is taken off its middle. The pictures on the frame are untouchable, so a
 * tap belongs to the slot. All slots use the same inner ids, so look those up within one slot. At
 * the foot the sheet reaches 8 + 300 = 308, and the links stand 8 above it.
 */
export const PrayAltarSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_pray_altar_png" />
    <Top>
      <image id="bannerImg" centerX={0} top={12} width={516} height={160} touchable={false} />
      <row id="timeGrp" centerX={0} top={156} height={40} paddingX={16} gap={space.tight} alignY="center">
        <Ground of="pill" />
        <label id="timeLbl" {...text.lightValue} size={22} />
      </row>
    </Top>
    <group left={0} right={0} top={200} bottom={436} touchable={false}>
      <group id="slotGrp" width={700} height={560} centerX={0} centerY={0} touchable={false}>
        {SLOTS.map(([x, y, size = 1], i) => (
          <group
            id={`slot${i + 1}`}
            x={x - (size * SLOT) / 2}
            y={y - (size * SLOT) / 2}
            width={SLOT}
            height={SLOT}
            scaleX={size}
            scaleY={size}
          >
            <image id="frameImg" source="cell_glass_png" width={SLOT} height={SLOT} />
            <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} touchable={false} />
            <image id="addImg" source="btn_add_png" centerX={0} centerY={0} touchable={false} />
            <label id="countLbl" {...text.count} right={12} bottom={9} touchable={false} />
          </group>
        ))}
      </group>
    </group>
    <row id="linkGrp" centerX={0} bottom={316} gap={4}>
      <button
        id="taskBtn"
        skin="FeatureButton"
        icon="act_daily_task_png"
        label={activityTexts.DAILY_TASK_TITLE}
      />
      <button id="rechargeBtn" skin="FeatureButton" icon="act_limit_gift_png" label="香礼" />
      <button id="robBtn" skin="FeatureButton" icon="act_robber_png" label="缉盗" />
      <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label="坛市" />
      <button id="rankBtn" skin="FeatureButton" icon="act_open_rank_png" label={texts.PRAYER_RANKS} />
      <button id="recordBtn" skin="FeatureButton" icon="act_task_png" label="记录" />
    </row>
    <SceneSheet left={8} right={8} bottom={8} height={300}>
      <group id="blessingGrp" left={0} right={0} top={0} height={36}>
        <progress id="blessingBar" skin="PointsBar" left={0} right={0} centerY={0} />
        <label id="blessingLbl" {...text.barValue} centerX={0} centerY={0} />
      </group>
      <group left={0} right={0} top={40} bottom={0} touchable={false}>
        <column id="drawGrp" left={0} right={0} centerY={0} gap={space.tight} alignX="center">
          <list id="costList" />
          <row gap={space.section} alignY="center">
            <button id="poolsBtn" skin="QuietButton" label="更换奖励" minWidth={200} />
            <button id="drawBtn" skin="GoldButton" label="祈愿" minWidth={240} />
            <button id="chooseBtn" skin="GoldButton" label="选择八件奖励" minWidth={300} />
          </row>
          <row gap={space.section} alignY="center">
            <checkBox id="tenBox" skin="Tick" label="祈愿十次" />
            <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
          </row>
        </column>
      </group>
    </SceneSheet>
  </skin>
);

// ---- what prayers bring

/** Stands on its place: the prize, the box before it, and the light that bursts out. */
export const PrayAltarBoxSkin = () => (
  <skin width={1} height={1}>
    <list id="rewardList" x={-48} y={-96} />
    <group id="figureGrp" width={1} height={1} touchable={false} />
    <group y={-48} width={1} height={1} touchable={false}>
      <image id="flashImg" source="img_reward_rays_png" width={64} height={64} centerX={0} centerY={0} />
    </group>
  </skin>
);

/**
 * boxGrp is a point, and boxes are placed by their offset from it. Its scale enlarges offsets and
 * boxes alike, so one that is 100 to the side appears at 115. The point lies 26 above the middle
 * of the panel to leave room for the summary at its bottom. The costs start at 410, 20 below the
 * panel.
 */
export const PrayAltarGetSkin = () => (
  <Window title="祈愿所得" height={670} grows={false}>
    <Panel ground="ink" left={0} right={0} top={0} height={390}>
      <group id="boxGrp" width={1} height={1} centerX={0} centerY={-26} scaleX={1.15} scaleY={1.15} />
      <richLabel id="summaryLbl" {...text.lightBody} centerX={0} bottom={20} />
    </Panel>
    <list id="costList" centerX={0} top={410} />
    <row centerX={0} bottom={0} gap={space.section}>
      <button id="noBtn" skin="QuietButton" label="收下" minWidth={200} />
      <button id="againBtn" skin="GoldButton" label="再次祈愿" minWidth={240} />
    </row>
  </Window>
);

// ---- the robber

/** What glitters on the ground, and what flies past. */
const Place = ({ id, x, y }: { id: string; x: number; y: number }) => (
  <group id={id} centerX={x} centerY={y} width={1} height={1} touchable={false} />
);

/**
 * Height and width are defaults that the caller's attributes may override, as the spread comes
 * last.
 */
const Band = (image: Elements['image']) => (
  <image source="band_ink_png" height={120} width={900} {...image} />
);

/**
 * The order decides who gets a tap. targetGrp catches them through a rect that cannot be seen but
 * gives it an area of 620 by 700; figureGrp and its content are shut off so that the figure does
 * not take taps from it. roundGrp and introGrp lie above the target and need both touch flags, or
 * they would block it. The buttons come after the target and so win where they overlap. Places
 * count from the middle of the screen: lootGrp11 lies 280 to the left and 330 below it.
 */
export const PrayAltarRobbersSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_pray_robbers_png" />
    <group id="sceneGrp" left={0} right={0} top={0} bottom={0} touchable={false} childrenTouchable={false}>
      <Place id="flightGrp1" x={0} y={-360} />
      <Place id="flightGrp2" x={0} y={-260} />
      <Place id="lootGrp11" x={-280} y={330} />
      <Place id="lootGrp12" x={290} y={340} />
      <Place id="lootGrp21" x={-200} y={420} />
      <Place id="lootGrp22" x={210} y={430} />
      <Place id="lootGrp31" x={-310} y={-60} />
      <Place id="lootGrp32" x={310} y={-60} />
    </group>
    <group id="targetGrp" width={620} height={700} centerX={0} centerY={40}>
      <rect color={0} fillAlpha={0} left={0} right={0} top={0} bottom={0} />
      <group
        id="figureGrp"
        width={1}
        height={1}
        centerX={0}
        bottom={20}
        touchable={false}
        childrenTouchable={false}
      />
    </group>
    <group id="roundGrp" left={0} right={0} top={0} bottom={0} touchable={false} childrenTouchable={false}>
      <label id="timeLbl" {...text.blow} size={110} centerX={0} top={110} />
      <label id="tapsLbl" {...text.sceneValue} size={40} centerX={0} top={250} />
      <group id="hintGrp" width={340} height={70} centerX={0} bottom={150}>
        <image source="band_ink_png" left={0} right={0} top={0} bottom={0} />
        <label {...text.sceneName} text="快快点击！" centerX={0} centerY={0} />
      </group>
    </group>
    <Top>
      <label {...text.sceneName} size={36} text="缉盗" centerX={0} top={34} touchable={false} />
    </Top>
    <column id="sideGrp" right={10} top={190} gap={4}>
      <button id="logBtn" skin="FeatureButton" icon="act_lucky_star_png" label="福号" />
      <button id="sourceBtn" skin="FeatureButton" icon="act_daily_task_png" label="缉盗令" />
    </column>
    <column id="footGrp" centerX={0} bottom={60} gap={space.near} alignX="center">
      <list id="costList" />
      <button id="startBtn" skin="GoldButton" label="开始缉盗" minWidth={300} />
    </column>
    <group
      id="introGrp"
      left={0}
      right={0}
      centerY={-40}
      height={140}
      touchable={false}
      childrenTouchable={false}
    >
      <Band id="bandImg" centerX={0} centerY={0} />
      <label id="wordLbl" {...text.sceneName} size={72} color={colour.gold} centerX={0} centerY={0} />
    </group>
  </skin>
);
