/** The search for relics: a shaft of floors that fills the screen, its challenges, boards, shop and gifts. */
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner } from '../../common/activities.tsx';
import { Purse } from '../../common/cells.tsx';
import { Empty, Ground, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { Podium } from '../../common/stands.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { space, text } from '../../common/theme.ts';
import { SceneSheet, Window } from '../../common/windows.tsx';
import { OwnPlace } from '../../game-common/rows.tsx';

/** From one floor to the next, and where one stands in a floor. */
const [SPACING, GROUND] = [556, 462];
/** Where the player stands, what was found, and the player's shadow that helps to dig. */
const [OWN, FIND, SHADOW] = [290, 428, 566];
/**
 * The gate above the shaft. Floors pass into one another only where it is more than half as high as a floor, and lower
 * than one.
 */
const GATE = 400;
/** The gate's picture is higher, for tall phones. */
const GATE_PICTURE = 640;
/** The shaft is made for the lowest stage, and stands in the middle of others. */
const STAGE = 1334;
/**
 * The height of the sheet at the foot. Its upper rows are placed from the top, at 0, 50 and 186,
 * but the row of features, 114 high, hangs from the bottom. A smaller value therefore pushes the
 * features up into the check boxes.
 */
const FOOT = 408;

/**
 * An anchor of one by one unit, to which figures and effects are added at run time, so that their
 * origin falls exactly on the point. Without `y` it lies on the ground line of a floor. Outside a
 * floor the offset has to be given, as `figureGrp` does with GATE + GROUND.
 */
const Point = ({ id, x, y = GROUND }: { id: string; x: number; y?: number }) => (
  <group id={id} x={x} y={y} width={1} height={1} touchable={false} />
);

/**
 * One floor of the shaft. The index enters only the id and no position is set, so all the floors
 * start at the same place until code moves them. The inner ids repeat in each floor and must be
 * looked up through `floorGrp0` to `floorGrp3`. The find lies midway between the two diggers: (290
 * + 566) / 2 = 428. The name plate begins 14 below the ground line and ends at 476 + 48 = 524,
 * inside the 556 of a floor. The rock comes last, so it hides everything else in the floor until
 * it is removed.
 */
const Floor = ({ index }: { index: number }) => (
  <group id={`floorGrp${index}`} width={750} height={SPACING} touchable={false}>
    <image id="wallImg" left={0} top={0} />
    <image id="resultImg" x={FIND - 120} y={GROUND - 178} visible={false} />
    <Point id="leftGrp" x={OWN} />
    <Point id="rightGrp" x={SHADOW} />
    <Point id="effectGrp" x={FIND} />
    <group left={0} right={0} top={GROUND + 14} height={48}>
      <row id="nameGrp" height={48} paddingX={26} centerX={0} alignY="center">
        <Ground of="pill" />
        <label id="floorLbl" {...text.lightValue} />
      </row>
    </group>
    <image id="coverImg" source="relic_rock_png" left={0} top={0} />
  </group>
);

/**
 * What a caller may set on a feature button. The skin is left out on purpose of the type: each of
 * the two helpers below fixes its own.
 */
type FeatureParts = { id: string; icon: string; label: string };
/**
 * For buttons that lie directly on the scene, as in the column at the left of the shaft.
 */
const Feature = (p: FeatureParts) => <button skin="FeatureButton" {...p} />;
/**
 * The same button for use on the paper of the foot sheet.
 */
const PaperFeature = (p: FeatureParts) => <button skin="PaperFeatureButton" {...p} />;

/**
 * The layers are drawn in order: a dark ground, the shaft, then the controls. The shaft keeps its
 * height of 1334 and is centred, so a stage of 1600 leaves 133 above and below it. The gate's
 * picture starts at 400 - 640 = -240 and so covers the upper gap. The gate follows the floors,
 * which hides them as they pass behind it. A floor placed right below the gate has its ground at
 * 400 + 462 = 862, exactly where `figureGrp` stands. The flash starts at scale 0 and stays unseen
 * until it is scaled up.
 */
export const RelicSearchMainSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <rect left={0} right={0} top={0} bottom={0} color={0x17100b} />
    <group id="shaftGrp" left={0} right={0} centerY={0} height={STAGE} touchable={false}>
      <Floor index={0} />
      <Floor index={1} />
      <Floor index={2} />
      <Floor index={3} />
      <group id="gateGrp" width={750} height={GATE}>
        <image source="relic_gate_png" left={0} top={GATE - GATE_PICTURE} />
      </group>
      <Point id="figureGrp" x={OWN} y={GATE + GROUND} />
      <group x={FIND} y={GATE + GROUND - 90} width={1} height={1}>
        <image id="flashImg" source="relic_flash_png" centerX={0} centerY={0} scaleX={0} scaleY={0} />
      </group>
    </group>
    <group id="contentGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
      <group id="headGrp" left={0} right={0} top={0} height={170} touchable={false}>
        <image source="shade_ink_png" left={0} right={0} top={-120} height={300} touchable={false} />
        <button id="closeBtn" skin="BackButton" left={14} top={10} />
        <image id="titleImg" centerX={0} top={0} touchable={false} />
        <button id="ruleBtn" skin="HelpButton" right={14} top={10} />
        <row left={16} top={104} height={48} paddingX={18} alignY="center">
          <Ground of="pill" />
          <label id="timeLbl" {...text.lightValue} size={22} />
        </row>
        <list id="ticketList" right={16} top={104} />
      </group>
      <column left={10} top={170} gap={space.tight} touchable={false}>
        <Feature id="rechargeBtn" icon="act_limit_gift_png" label="寻宝礼" />
        <Feature id="rateBtn" icon="act_log_png" label="概率" />
      </column>
      <SceneSheet id="footGrp" left={8} right={8} bottom={8} height={FOOT}>
        <row id="counterGrp" centerX={0} top={0} height={46} paddingX={24} alignY="center">
          <Ground of="pill" />
          <richLabel id="counterLbl" {...text.lightBody} size={22} />
        </row>
        <row centerX={0} top={50} gap={40}>
          <column gap={space.tight} alignX="center">
            <list id="oneCostList" />
            <button id="oneBtn" skin="JadeButton" label="探寻一层" minWidth={220} />
          </column>
          <column gap={space.tight} alignX="center">
            <list id="manyCostList" />
            <button id="manyBtn" skin="GoldButton" label={texts.SEARCH_TEN_FLOORS} minWidth={220} />
          </column>
        </row>
        <row centerX={0} top={186} gap={50}>
          <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
          <checkBox id="batchBox" skin="Tick" label={texts.SEARCH_HUNDRED_FLOORS} />
        </row>
        <row id="buttonGrp" left={0} right={0} bottom={0} height={114} gap={50} alignX="center">
          <PaperFeature id="ownBtn" icon="act_task_png" label={texts.SINGLE_CHALLENGE} />
          <PaperFeature id="guildBtn" icon="act_friend_png" label={texts.GUILD_CHALLENGE} />
          <PaperFeature id="rankBtn" icon="act_rank_png" label="寻宝榜" />
          <PaperFeature id="shopBtn" icon="act_shop_png" label="古币商店" />
        </row>
      </SceneSheet>
    </group>
  </skin>
);

// ---- challenges

const TimeLeft = () => <label id="timeLbl" {...text.note} centerX={0} top={0} />;

/**
 * One window for two kinds of challenge, told apart by its state. In `own` the stage panel fills
 * 36 to 256 and the tasks begin at 268. In `guild` that panel is left out and the scroller moves
 * up to 40, just below the time left. If the panel's height changes, the scroller's normal top has
 * to follow, while the value for `guild` can stay.
 */
export const RelicChallengeSkin = () => (
  <Window title={texts.SINGLE_CHALLENGE} height={1040} states={['own', 'guild']}>
    <TimeLeft />
    <Panel id="stageGrp" ground="sunken" left={0} right={0} top={36} height={220} only="own">
      <button id="previousBtn" skin="PreviousButton" left={10} top={6} />
      <richLabel id="stageLbl" {...text.heading} centerX={0} top={24} />
      <button id="nextBtn" skin="NextButton" right={10} top={6} />
      <list id="rewardList" left={20} top={88} layout={{ kind: 'row', gap: 12 }} />
      <button id="stageBtn" skin="SmallGoldButton" minWidth={148} right={16} top={98} />
      <label id="progressLbl" {...text.note} right={20} bottom={14} />
    </Panel>
    <scroller id="taskScroller" left={0} right={0} top={268} bottom={0} states={{ guild: { top: 40 } }}>
      <list id="taskList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

// ---- the boards

export const RelicRankSkin = () => (
  <Window title="寻宝榜" height={1130} fits={false}>
    <PageTabs id="tabBar" />
    <Panel ground="ink" left={0} right={0} top={92} height={448}>
      <PanelScene source="bg_panel_honour_png" />
      <Podium id="podiumGrp" left={0} right={0} top={8} />
    </Panel>
    <label id="noteLbl" {...text.note} left={6} top={548} />
    <label id="timeLbl" {...text.note} right={6} top={548} />
    <scroller left={0} right={0} top={582} bottom={76}>
      <list id="rewardList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <OwnPlace height={64}>
      <label id="ownLbl" {...text.value} centerX={0} centerY={0} />
    </OwnPlace>
  </Window>
);

// ---- shop and gifts

export const RelicShopSkin = () => (
  <Window title="古币商店" height={1040}>
    <row left={4} right={0} top={0} height={56} gap={space.row} alignY="center">
      <Purse id="purseGrp" more={false} />
    </row>
    <scroller id="tierScroller" arrowed={false} left={0} right={0} top={66} bottom={30}>
      <list id="tierList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <group id="arrowGrp" left={0} right={0} bottom={0} height={30} touchable={false}>
      <image id="arrowImg" source="more_below_png" centerX={0} y={0} />
    </group>
  </Window>
);

/**
 * The scroller and the notice for an empty list are siblings that share the area below the banner,
 * so the notice does not move with the rows.
 */
export const RelicChargeSkin = () => (
  <Window title="寻宝礼" height={1040}>
    <ActivityBanner rules={false} />
    <BelowBanner>
      <scroller left={0} right={0} top={0} bottom={0}>
        <list id="rowList" layout={{ kind: 'column', gap: space.near }} />
      </scroller>
      <Empty text="礼包尚未摆出" />
    </BelowBanner>
  </Window>
);
