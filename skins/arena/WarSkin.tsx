/** The war across the servers: its five best, the own camp, and the search for an opponent. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Badge, Empty } from '../common/panels.tsx';
import { Podium, Stand } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import { Content, OWN_SHARE, OwnPlace, OwnShare, Row } from '../game-common/rows.tsx';

/**
 * Height of the sheet at the foot. The sheet ends 228 above the bottom, the buttons start at 238,
 * and the area of the best five stops at 342, so all of them follow when this changes.
 */
const FOOT = 212;

/**
 * The five stand in a block of fixed size, 750 by 754, which is centred as a whole, so their
 * distances stay the same on any screen. The fourth and fifth are shrunk to 0.86 by their groups
 * rather than by the stands, so that their badges shrink along with them: 210 wide becomes about
 * 181. The area around them is not touchable; only the foot takes taps.
 */
export const ArenaCrossWarSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_SGZC}
    ground="bg_contest_war_png"
    foot={
      <>
        <row left={16} right={16} bottom={FOOT + 26} gap={space.near} alignY="center">
          <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label="战功榜" />
          <button id="rewardBtn" skin="FeatureButton" icon="act_online_reward_png" label="奖励" />
        </row>
        <SceneSheet left={8} right={8} bottom={16} height={FOOT}>
          <image id="campImg" left={0} top={0} />
          <richLabel id="infoLbl" {...text.body} left={136} top={2} width={538} />
          <Attempts id="timesGrp" caption={texts.CHALLENGES} left={136} bottom={0} />
          <button id="startBtn" skin="GoldButton" label="匹配对手" right={0} bottom={0} />
        </SceneSheet>
      </>
    }
  >
    <group left={0} right={0} top={0} bottom={FOOT + 130} touchable={false}>
      <group width={750} height={754} centerX={0} centerY={0} touchable={false}>
        <Podium id="podiumGrp" top={0} />
        <group left={150} top={420} width={210} height={398} scaleX={0.86} scaleY={0.86} touchable={false}>
          <Stand id="fourthGrp" />
          <Badge text="4" left={20} top={240} />
        </group>
        <group left={430} top={420} width={210} height={398} scaleX={0.86} scaleY={0.86} touchable={false}>
          <Stand id="fifthGrp" looksLeft />
          <Badge text="5" left={20} top={240} />
        </group>
      </group>
    </group>
  </DungeonPage>
);

// ---- the search

const DOTS = 6;

/**
 * One side of the search. The figure hangs on a point: x 170 is half of the 340, and y 420 lies on
 * the pedestal, which covers 386 to 472. A negative `scaleX` mirrors the enemy without changing
 * its size, so the two face each other. `lookImg` is centred on a point as well, so a picture of
 * any size stays centred at 170, 158. Both sides share the inner ids, and only `ownGrp` and
 * `enemyGrp` tell them apart.
 */
const Side = ({ id, x, isEnemy }: { id: string; x: number; isEnemy?: boolean }) => (
  <group id={id} x={x} y={0} width={340} height={560}>
    <image id="campImg" centerX={0} y={0} />
    <image source="hero_pedestal_png" width={260} height={86} centerX={0} y={386} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      x={170}
      y={420}
      scaleX={isEnemy ? -1.25 : 1.25}
      scaleY={1.25}
      touchable={false}
    />
    <group width={1} height={1} x={170} y={158} scaleX={0.8} scaleY={0.8} touchable={false}>
      <image id="lookImg" centerX={0} centerY={0} visible={false} />
    </group>
    <label id="nameLbl" {...text.sceneName} centerX={0} y={484} maxWidth={330} maxLines={1} />
  </group>
);

/**
 * The skin starts in the state of searching: the unknown figure and the dots are visible, while
 * the versus sign and the fight button are hidden. Once an opponent is found, these must be
 * swapped, because the unknown figure and the dots lie on the enemy's side. Six dots of 26 with
 * gaps of 20 take 256, so from x 432 they centre on 560, which is also the enemy's middle, 390 +
 * 170. They stand where the enemy's name goes. The dark band reaches 460 beyond the group above
 * and below, so it covers screens up to 1820 high.
 */
export const ArenaCrossWarMatchSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group left={0} right={0} height={900} centerY={0}>
      <image source="band_ink_png" left={-60} right={-60} top={-460} bottom={-460} />
      <label id="titleLbl" {...text.sceneName} size={40} centerX={0} top={34} />
      <group width={750} height={560} centerX={0} top={130}>
        <Side id="ownGrp" x={20} />
        <Side id="enemyGrp" x={390} isEnemy />
        <image id="unknownImg" source="war_unknown_png" x={440} y={140} touchable={false} />
        <row id="dotGrp" x={432} y={466} height={40} gap={20}>
          {Array.from({ length: DOTS }, () => (
            <group width={26} height={26}>
              <image source="img_lamp_on_png" />
            </group>
          ))}
        </row>
        <image
          id="versusImg"
          source="versus_png"
          centerX={0}
          y={190}
          pivotX={130}
          pivotY={90}
          visible={false}
        />
      </group>
      <label id="timeLbl" {...text.sceneValue} centerX={0} bottom={130} />
      <button id="fightBtn" skin="GoldButton" label="开战" centerX={0} bottom={40} visible={false} />
    </group>
  </skin>
);

// ---- ranks and rewards

const TABS = 92;
/**
 * Height of the strip with the player's own place. The list ends 12 above it.
 */
const OWN = 84;

/**
 * The notice for an empty list covers the same area as the scroller, and both use the same `TABS`
 * and `OWN + 12`; change them together, or the notice is no longer centred over the list. Its
 * group lets touches through to the scroller. This list alone in the file is `virtual`.
 */
export const AncientBattleRankListSkin = () => (
  <Window title="战功榜" height={1060}>
    <PageTabs id="tabBar" />
    <scroller id="listScroller" left={0} right={0} top={TABS} bottom={OWN + 12}>
      <list id="rankList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} virtual />
    </scroller>
    <group left={0} right={0} top={TABS} bottom={OWN + 12} touchable={false}>
      <Empty text="本周还没有人参战" />
    </group>
    <OwnPlace height={OWN}>
      <richLabel id="ownLbl" {...text.value} centerX={0} centerY={0} />
    </OwnPlace>
  </Window>
);

/**
 * The number of the place stands in a box of fixed width, so the camp signs and names begin at the
 * same x whether it has one digit or three. Three lines of text share a row of 112, which is why
 * their gap is only 2 and the name may not break into a second line.
 */
export const AncientBattleRankItemSkin = () => (
  <Row height={112}>
    <group width={76} height={80}>
      <label id="rankLbl" {...text.name} centerX={0} centerY={0} />
    </group>
    <image id="campImg" width={60} height={71} />
    <Content gap={2}>
      <label id="nameLbl" {...text.value} maxLines={1} percentWidth={100} />
      <label id="titleLbl" {...text.note} />
      <label id="campLbl" {...text.value} />
    </Content>
    <label id="scoreLbl" {...text.value} color={colour.heading} />
  </Row>
);

/**
 * The scroller ends at `OWN_SHARE`, which comes from the same module as `OwnShare`, so the list
 * stops where the player's own share begins without a second number to keep in step. `told` holds
 * what is said beside the prizes: a fixed caption and `rankLbl`, which has to be filled.
 */
export const AncientBattleRewardSkin = () => (
  <Window title="战场奖励" height={1060}>
    <PageTabs id="tabBar" />
    <scroller id="listScroller" left={0} right={0} top={TABS} bottom={OWN_SHARE}>
      <list id="rewardList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
    </scroller>
    <OwnShare
      id="ownGrp"
      prizes="rewardList"
      told={
        <>
          <label {...text.note} text={texts.OWN_RANK} />
          <label id="rankLbl" {...text.value} />
        </>
      }
    />
  </Window>
);
