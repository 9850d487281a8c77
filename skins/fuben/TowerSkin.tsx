/** The tower of trials: five of its floors, whoever holds the next record, and what the next floor brings. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { AutoNext, DungeonPage } from '../common/dungeons.tsx';
import { Awaited, Badge, Seal } from '../common/panels.tsx';
import { Stand } from '../common/stands.tsx';
import { space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import { Actions, Content, OwnPlace, Row, Things, Title } from '../game-common/rows.tsx';

/**
 * Less than the 128 a floor is high, so that neighbouring floors overlap by 6 and leave no gap
 * between them. Floor 1 spans 326 to 454 above the foot, and floor 2 already begins at 326 + 122 =
 * 448.
 */
const STOREY = 122;
/**
 * Shared by the floors and by whatever stands on top of them, so that the whole column moves and
 * widens together.
 */
const TOWER = { left: 10, width: 460 };
/** Above the foot, of the lowest storey. */
const GROUND = 326;

/** From 1 at the foot to 5. The floor that is fought for has the marker in `hereGrp`. */
const Floor = ({ place }: { place: number }) => (
  <group
    id={`floorGrp${place}`}
    width={TOWER.width}
    height={128}
    left={TOWER.left}
    bottom={GROUND + STOREY * (place - 1)}
    touchable={false}
  >
    <image source="tower_floor_png" />
    <image id="lockedImg" source="tower_floor_dark_png" />
    <group id="hereGrp" width={TOWER.width} height={128} />
    <label id="floorLbl" {...text.sceneValue} size={24} centerX={0} centerY={20} />
    <group id="clearedGrp" width={100} height={36} right={84} bottom={4}>
      <Badge text={texts.CLEARED} colour="jade" />
    </group>
  </group>
);

/**
 * Where something standing on top of that many floors goes. The 8 lets it sink behind or into the
 * floor below instead of floating: `above(5)` gives 326 + 610 - 8 = 928, while the box of floor 5
 * reaches up to 814 + 128 = 942. `above(4)` gives 806, which is the place of floor 5 itself.
 */
const above = (places: number) => ({ left: TOWER.left, bottom: GROUND + STOREY * places - 8 });

/**
 * `nextGrp` and `endImg` share one place above floor 5, and `nearTopImg` takes the place of floor
 * 5. The skin hides none of them, so its class has to choose which are seen, as it does among
 * `challengeBtn`, `AutoNext` and `allClearedGrp` at the foot of the sheet. The ids within a floor
 * repeat five times; only `floorGrp1` to `floorGrp5` tell them apart, so look inside those groups.
 * `markerImg` has no position of its own here. The sheet ends at 16 + 306 = 322, just under
 * `GROUND`; change them together.
 */
export const TowerSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_ZYT}
    ground="bg_tower_png"
    foot={
      <>
        <group {...above(5)} id="nextGrp" width={TOWER.width} height={116} touchable={false}>
          <image source="tower_cloud_png" />
          <label id="nextLbl" {...text.caption} centerX={0} centerY={14} />
        </group>
        <image {...above(5)} id="endImg" source="tower_top_png" touchable={false} />
        <image {...above(4)} id="nearTopImg" source="tower_top_png" touchable={false} />
        {[5, 4, 3, 2, 1].map(place => (
          <Floor place={place} />
        ))}
        <image id="markerImg" source="tower_here_png" touchable={false} />
        <group right={14} bottom={GROUND + 20} width={250} height={640} touchable={false}>
          <label id="recordLbl" {...text.sceneName} size={26} centerX={0} top={0} />
          <Stand id="holderGrp" centerX={0} top={20} />
          <label id="ownLbl" {...text.caption} centerX={0} top={424} />
          <row centerX={0} bottom={40} gap={space.near} touchable={false}>
            <button id="recordBtn" skin="FeatureButton" icon="act_vip_png" label="塔主榜" />
            <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label={texts.RANK_BOARD} />
          </row>
        </group>
        <SceneSheet left={8} right={8} bottom={16} height={306}>
          <label id="floorTitleLbl" {...text.heading} centerX={0} top={0} />
          <list
            id="rewardList"
            height={120}
            centerX={0}
            top={44}
            layout={{ kind: 'row', gap: space.near, alignX: 'center' }}
          />
          <button
            id="lineupBtn"
            skin="PaperFeatureButton"
            icon="act_lineup_png"
            label="布阵"
            left={0}
            bottom={0}
          />
          <button id="challengeBtn" skin="GoldButton" label="挑战" minWidth={220} centerX={0} bottom={0} />
          <AutoNext right={0} bottom={0} />
          <Seal id="allClearedGrp" text={dungeonTexts.AT_THE_TOP} right={10} bottom={0} />
        </SceneSheet>
      </>
    }
  />
);

/** A floor whose record can be held. */
export const TowerRankItemSkin = () => (
  <Row height={166}>
    <Head id="headGrp" />
    <Content>
      <Title id="titleLbl" />
      <Things id="rewardList" />
    </Content>
    <Actions>
      <button id="challengeBtn" skin="SmallJadeButton" width={148} />
      <column id="needGrp" gap={2} alignX="center">
        <image id="lockImg" source="lock_png" />
        <label id="needLbl" {...text.note} width={150} maxLines={3} alignX="center" />
      </column>
    </Actions>
  </Row>
);

/** All floors whose records can be held; below them the player's own. */
export const TowerRankSkin = () => (
  <Window title="塔主榜" height={1060} fits={false}>
    <scroller id="recordScroller" left={0} right={0} top={0} bottom={196}>
      <list id="recordList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Awaited />
    <OwnPlace bottom={40} height={146}>
      <column left={20} top={0} bottom={0} alignY="center" gap={space.tight}>
        <label id="ownLbl" {...text.value} />
        <label id="captionLbl" {...text.note} />
      </column>
      <list id="ownList" right={24} centerY={0} height={96} layout={{ kind: 'row', gap: 10 }} />
    </OwnPlace>
    <label id="timeLbl" {...text.note} centerX={0} bottom={0} />
  </Window>
);
