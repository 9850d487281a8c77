/** Digging for treasures: the place itself, what is reached there, what is sold, and what shards are exchanged for. */
import { texts } from '#data/texts/shared';
import { TimePill } from '../../common/activities.tsx';
import { Purse } from '../../common/cells.tsx';
import { Empty } from '../../common/panels.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { space, text } from '../../common/theme.ts';
import { DrawRow } from '../../common/wheels.tsx';
import { SceneSheet, Window } from '../../common/windows.tsx';
import { RowList } from '../../game-common/rows.tsx';

/** What lies below the scene: stages and draws. */
const BELOW = 384;

/**
 * The sheet is BELOW - 8 = 376 high and stands 8 above the bottom, so its upper edge lies at 384,
 * where the group of chest and shovel ends; that group is therefore centred in the part of the
 * scene left in view. sceneImg and sceneAir are centred on the whole height instead and must keep
 * the same offset of -60. Rays, ground, chest and shovel are drawn in this order, the later over
 * the earlier. The shovel's picture is shifted by -50 and -13, which puts the origin of shovelGrp
 * inside the picture. flashGrp starts unseen, with an alpha of 0.
 */
export const TreasureDigSkin = () => (
  <skin>
    <group left={0} right={0} top={0} bottom={0} clipped clipRadius={14}>
      <image id="sceneImg" centerX={0} centerY={-60} />
      <custom is="Air" id="sceneAir" centerX={0} centerY={-60} />
      <group left={0} right={0} top={20} bottom={BELOW} touchable={false}>
        <group id="flashGrp" width={1} height={1} centerX={0} centerY={0} alpha={0}>
          <image source="img_reward_rays_png" centerX={0} centerY={0} />
        </group>
        <group width={1} height={1} centerX={0} centerY={0}>
          <image source="dig_ground_png" centerX={0} y={28} />
        </group>
        <group id="chestGrp" width={1} height={1} centerX={0} centerY={0}>
          <image source="img_box_png" centerX={0} centerY={0} scaleX={2} scaleY={2} />
        </group>
        <group id="shovelGrp" width={1} height={1} centerX={90} centerY={-127}>
          <image source="icon_shovel_png" width={120} height={120} x={-50} y={-13} />
        </group>
      </group>
    </group>
    <TimePill left={14} top={14} />
    <Purse id="shardGrp" more={false} minWidth={150} left={14} top={66} />
    <column right={10} top={10} gap={space.tight}>
      <button id="stageBtn" skin="SmallGoldButton" label="宝匣" />
      <button id="exchangeBtn" skin="SmallJadeButton" label="兑换" />
      <button id="goodsBtn" skin="SmallJadeButton" label="礼包" />
      <button id="rateBtn" skin="SmallQuietButton" label="概率" />
    </column>
    <label id="freeLbl" {...text.caption} left={24} bottom={BELOW + 8} />
    <SceneSheet left={8} right={8} bottom={8} height={BELOW - 8}>
      <BoxBar id="stageGrp" icon="icon_shovel_png" caption="已寻宝" left={0} right={0} top={-10} />
      <DrawRow id="drawGrp" one={texts.FIND_ONCE} ten="寻宝十次" centerX={0} bottom={0} />
    </SceneSheet>
  </skin>
);

/**
 * Stages and goods share one layout and differ here in their title alone. RowList is called as a
 * plain function, and what it returns is the skin.
 */
export const TreasureStagesSkin = () => RowList({ title: '寻宝宝匣' });
export const TreasureGoodsSkin = () => RowList({ title: '寻宝礼包' });

/**
 * The empty group of full width in the top row takes up the spare room and pushes timeLbl to the
 * right. ruleLbl starts at 64 and the scroller at 132, so the rules have 68 units; longer rules
 * need the scroller moved down. Its bottom of 56 keeps the rows clear of remindBox.
 */
export const TreasureExchangeSkin = () => (
  <Window title="寻宝兑换" height={1080}>
    <row left={0} right={0} top={0} height={56} gap={space.row} alignY="center">
      <list id="currencyList" />
      <group percentWidth={100} />
      <label id="timeLbl" {...text.note} />
    </row>
    <richLabel id="ruleLbl" {...text.note} left={4} right={4} top={64} lineSpacing={6} />
    <scroller left={0} right={0} top={132} bottom={56}>
      <list id="rowList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <Empty text="暂无可兑换的物品" />
    <checkBox id="remindBox" skin="Tick" label="可兑换时提醒我" left={4} bottom={0} />
  </Window>
);
