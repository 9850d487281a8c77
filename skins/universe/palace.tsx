/** The palace of silence: its floors with all who stand there, and the windows around it. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { BOTTOM_BAR, TOP_BAR } from '../common/dungeons.tsx';
import { SideShades, TopShade } from '../common/main.tsx';
import { MapLayer, MapUnit } from '../common/map.tsx';
import { Empty, Ground, Heading, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Answers, Dialog, Window } from '../common/windows.tsx';
import { RowList } from '../game-common/rows.tsx';
import { EventPrizes } from './pieces.tsx';

const SIDE = 2048;
/** Room for the chat's button. */
const CHAT = 100;
/** What stands on the left keeps out of the way of the middle. */
const LEFT = 256;
const COLUMN = { kind: 'column', gap: space.near } as const;

// ---- who stands there

/** A player, who is touched where his body is, as crowds leave little ground: the own one has a light at his feet. */
export const PalacePlayerSkin = () => (
  <skin width={200} height={200}>
    <image id="ownImg" source="palace_own_png" x={100} y={160} pivotX={60} pivotY={30} touchable={false} />
    <MapUnit>
      <image id="stateImg" source="map_battle_png" centerX={0} top={-26} touchable={false} />
    </MapUnit>
    <group x={50} y={20} width={100} height={150} />
  </skin>
);

const Monster = ({ size = 1 }: { size?: number }) => (
  <skin width={200 * size} height={200 * size}>
    <image
      id="ringImg"
      source="palace_ring_png"
      x={100 * size}
      y={160 * size}
      pivotX={70}
      pivotY={35}
      scaleX={size}
      scaleY={size}
      touchable={false}
    />
    <MapUnit size={size}>
      <image id="rewardImg" source="palace_prize_png" right={26} top={10} touchable={false} />
      <image id="stateImg" source="map_battle_png" centerX={0} top={-26} touchable={false} />
      <progress id="hpBar" skin="RedBar" width={300} centerX={0} top={160 * size + 42} touchable={false} />
    </MapUnit>
  </skin>
);
export const PalaceMonsterSkin = () => <Monster />;
export const PalaceBossSkin = () => <Monster size={2} />;

export const PalaceBoxSkin = () => (
  <skin width={86} height={90}>
    <image id="boxImg" source="palace_box_png" />
  </skin>
);

/** Somebody who carries boxes, and how many. */
export const PalaceHolderSkin = () => (
  <skin percentWidth={100} height={100}>
    <Ground of="ink" />
    <label id="nameLbl" {...text.lightNote} size={20} color={colour.cream} left={12} top={8} maxWidth={206} />
    <label id="strengthLbl" {...text.lightNote} size={20} left={12} top={38} />
    <label id="valueLbl" {...text.lightNote} size={20} color={colour.gold} left={12} bottom={8} />
    <button id="attackBtn" skin="SmallRedButton" label="抢夺" minWidth={92} right={6} bottom={4} />
  </skin>
);

// ---- the floors

/** What the player carries, and how long he has to until it is his. */
export const PalaceCarriedSkin = () => (
  <skin width={84} height={112}>
    <image id="frameImg" source="cell_glass_png" width={84} height={84} />
    <image id="iconImg" width={62} height={62} x={11} y={10} touchable={false} />
    <label id="timeLbl" {...text.caption} size={20} centerX={0} bottom={0} touchable={false} />
  </skin>
);

export const DevilPalaceSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <MapLayer id="mapGrp" width={SIDE} height={SIDE}>
      <image id="upperImg" source="palace_1_1_png" width={SIDE} height={SIDE / 2} />
      <image id="lowerImg" source="palace_1_2_png" y={SIDE / 2} width={SIDE} height={SIDE / 2} />
    </MapLayer>

    <SideShades />
    <TopShade height={TOP_BAR + 190} touchable={false} />
    <column
      id="topGrp"
      left={8}
      top={TOP_BAR + 6}
      paddingX={16}
      paddingTop={10}
      paddingBottom={12}
      gap={4}
      minWidth={LEFT}
      touchable={false}
      childrenTouchable={false}
    >
      <Ground of="ink" />
      <label id="titleLbl" {...text.sceneName} size={34} />
      <richLabel id="scoreLbl" {...text.caption} />
      <richLabel id="winsLbl" {...text.caption} />
      <richLabel id="endLbl" {...text.caption} />
    </column>

    <column id="sideGrp" right={8} top={TOP_BAR + 10} gap={4} touchable={false}>
      <button id="scoreBtn" skin="FeatureButton" icon="act_treasure_png" label={texts.POINT_REWARDS} />
      <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label="排行" />
      <button id="buffBtn" skin="FeatureButton" icon="act_trial_png" label="战意" />
    </column>

    <Panel id="attackGrp" ground="ink" left={8} top={TOP_BAR + 178} width={LEFT} height={482 + 54}>
      <label {...text.lightValue} text="携匣修士" centerX={0} top={12} touchable={false} />
      <scroller left={6} right={6} top={48} bottom={6}>
        <list id="attackList" percentWidth={100} layout={{ kind: 'column', gap: 4 }} />
      </scroller>
    </Panel>

    <Panel
      id="buffGrp"
      ground="ink"
      right={124}
      top={TOP_BAR + 246}
      width={400}
      height={132}
      childrenTouchable={false}
    >
      <label {...text.lightNote} text="每次复活，战意增长一层" left={20} top={22} />
      <label id="buffLbl" {...text.lightValue} left={20} bottom={24} />
    </Panel>

    <group id="pointsGrp" left={CHAT + 10} bottom={BOTTOM_BAR + 14} width={400} height={116}>
      <Ground of="ink" />
      <label {...text.lightNote} text="登楼积分" left={24} top={18} touchable={false} />
      <label id="pointsLbl" {...text.lightValue} right={24} top={16} touchable={false} />
      <progress id="pointsBar" skin="PlainGoldBar" left={24} right={24} bottom={22} touchable={false} />
    </group>
    <button
      id="nextBtn"
      skin="FeatureButton"
      icon="act_devil_palace_png"
      label="登上二层"
      right={8}
      bottom={BOTTOM_BAR + 128}
    />

    <group
      id="bottomGrp"
      left={CHAT + 10}
      bottom={BOTTOM_BAR + 12}
      width={408}
      height={136}
      touchable={false}
    >
      <Ground of="ink" />
      <list id="carriedList" left={18} top={12} layout={{ kind: 'row', gap: space.near }} />
      <label
        id="hintLbl"
        {...text.caption}
        size={20}
        text="拾起宝匣，守到时限便归你所有"
        centerX={0}
        bottom={12}
        touchable={false}
      />
    </group>
    <button
      id="leaveBtn"
      skin="FeatureButton"
      icon="act_leave_png"
      label="离开"
      right={8}
      bottom={BOTTOM_BAR + 10}
    />
  </skin>
);

// ---- before it, and in its middle

export const DevilPalaceEnterSkin = () => (
  <Window title={dungeonTexts.DEVIL_PALACE_TABBAR} height={1060} grows={false}>
    <Panel ground="ink" left={0} right={0} top={0} height={560}>
      <image source="palace_hall_png" left={6} right={6} top={6} bottom={6} />
      <image source="hero_pedestal_png" width={420} height={128} centerX={0} bottom={26} />
      <group id="figureGrp" centerX={0} bottom={96} width={1} height={1} scaleX={1.65} scaleY={1.65} />
      <label id="nameLbl" {...text.sceneName} centerX={0} bottom={14} />
    </Panel>
    <button id="ruleBtn" skin="HelpButton" right={14} top={14} />
    <column left={0} right={0} top={576} gap={4} alignX="center">
      <richLabel id="timeLbl1" {...text.body} />
      <richLabel id="timeLbl2" {...text.body} />
    </column>
    <EventPrizes top={656} />
    <row left={0} bottom={0} gap={4}>
      <button id="rankBtn" skin="PaperFeatureButton" icon="act_rank_png" label="排行" />
      <button id="rewardBtn" skin="PaperFeatureButton" icon="act_treasure_png" label="奖励" />
      <button id="shopBtn" skin="PaperFeatureButton" icon="act_shop_png" label="商店" />
    </row>
    <button id="enterBtn" skin="GoldButton" label="进入" minWidth={260} right={0} bottom={18} />
  </Window>
);

export const DevilPalaceRebornSkin = () => (
  <Dialog title="力战而败" height={590}>
    <label {...text.body} text="稍候片刻即可复活，战意随之增长" centerX={0} top={0} />
    <label id="timeLbl" {...text.heading} size={40} centerX={0} top={44} />
    <Heading text="随身宝匣" left={0} right={0} top={116} alignX="center" />
    <group left={0} right={0} top={160} height={130}>
      <list id="itemList" centerX={0} layout={{ kind: 'row', gap: space.near }} />
      <label id="emptyLbl" {...text.note} text="没有携带宝匣" centerX={0} centerY={0} />
    </group>
    <group left={0} right={0} top={312} height={60}>
      <list id="costList" centerX={0} layout={{ kind: 'row', gap: space.near }} />
    </group>
    <button id="rebornBtn" skin="GoldButton" label="立即复活" minWidth={260} centerX={0} bottom={0} />
  </Dialog>
);

export const MapOutTipSkin = () => (
  <Dialog title="离开寂灭宫" height={400}>
    <label
      {...text.body}
      text={
        '再次进入时，积分与所在楼层都会保留。\n随身宝匣只在宫中计时；\n宫门关闭时若在宫外，便会作废。\n确定要离开吗？'
      }
      left={10}
      right={10}
      top={20}
      alignX="center"
    />
    <Answers no={texts.LET_ME_THINK} yes="离开" />
  </Dialog>
);

// ---- ranks and rewards

const Ranks = ({ top = 0 }: { top?: number }) => (
  <>
    <scroller left={0} right={0} top={top} bottom={146}>
      <list id="rankList" percentWidth={100} layout={COLUMN} virtual />
    </scroller>
    <Empty text="还没有修士上榜" />
    <list id="ownList" left={0} right={0} bottom={0} height={132} />
  </>
);

export const DevilPalaceRankSkin = () => (
  <Window title="寂灭宫排行" height={1100} fits={false}>
    <PageTabs id="tabBar" />
    <Ranks top={92} />
  </Window>
);

export const DevilPalaceRank2Skin = () => (
  <Window title="本次排行" height={1100} fits={false}>
    <Ranks />
  </Window>
);

const POINTS = [1, 2, 3];

export const DevilPalaceRewardSkin = () => (
  <Window title="寂灭宫奖励" height={1100}>
    <PageTabs id="tabBar" />
    <scroller id="rewardScroller" left={0} right={0} top={92} bottom={262}>
      <list id="rewardList" percentWidth={100} layout={COLUMN} />
    </scroller>
    <Panel ground="sunken" left={0} right={0} bottom={0} height={248}>
      <label {...text.note} text="众修士积分合计达到后，参与者皆可获得" centerX={0} top={16} />
      <row left={0} right={0} top={56} gap={70} alignX="center">
        {POINTS.map(number => (
          <group id={`point${number}`} width={140} height={172}>
            <list id="iconList" centerX={0} layout={{ kind: 'row' }} />
            <label id="pointLbl" {...text.value} size={20} centerX={0} bottom={10} />
          </group>
        ))}
      </row>
    </Panel>
  </Window>
);

export const DevilScoreRewardSkin = () => <RowList title={texts.POINT_REWARDS} />;
