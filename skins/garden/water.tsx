/** The water where the player fishes, with all that belongs to it around. */
import { texts } from '#data/texts/shared';
import { Purse } from '../common/cells.tsx';
import { TopShade } from '../common/main.tsx';
import { Ground } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { text } from '../common/theme.ts';

/**
 * Gap above the top bar, and the only part of the layout that is shared as a constant. The bar
 * runs from 12 to 12 + 160 = 172, and its purses stand at 12 + 96 = 108. The side buttons start at
 * a fixed 190, which leaves 18 below the bar, and the shade has a fixed height of 290, so both
 * must be changed by hand along with this value. At the bottom the same care is needed: the foot
 * reaches from 26 up to 26 + 114 = 140, and the prompt starts at 142, just 2 above it.
 */
const EDGE = 12;

/** `rodGrp` is the hand that holds the rod, `figureGrp` where the angler stands. */
export const GardenFishSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_garden_water_png" />
    <group
      id="rodGrp"
      width={0}
      height={0}
      centerX={0}
      centerY={470}
      scaleX={0.74}
      scaleY={0.74}
      touchable={false}
      childrenTouchable={false}
    />
    <group
      id="figureGrp"
      width={0}
      height={0}
      centerX={218}
      centerY={566}
      scaleX={-0.86}
      scaleY={0.86}
      touchable={false}
      childrenTouchable={false}
    />

    <TopShade height={290} touchable={false} />
    <group id="topGrp" left={0} right={0} top={EDGE} height={160} touchable={false}>
      <button id="closeBtn" skin="BackButton" left={14} top={10} />
      <label
        id="titleLbl"
        {...text.sceneName}
        size={36}
        text="仙园垂钓"
        centerX={0}
        top={24}
        touchable={false}
      />
      <button id="ruleBtn" skin="HelpButton" right={14} top={10} />
      <row centerX={0} top={96} gap={26} touchable={false}>
        <Purse id="baitGrp" icon="icon_bait_png" more={false} minWidth={170} />
        <Purse id="scaleGrp" icon="icon_dragon_scale_png" more={false} minWidth={170} />
      </row>
    </group>

    <column id="sideGrp" right={10} top={190} gap={4} touchable={false}>
      <button id="mapBtn" skin="FeatureButton" icon="act_treasure_png" label="换处" />
      <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label={texts.WATERSIDE_SHOP} />
      <button id="rodBtn" skin="FeatureButton" icon="act_rod_png" label="鱼竿" />
      <button id="bowlBtn" skin="FeatureButton" icon="act_bowl_png" label="鱼缸" />
      <button id="bookBtn" skin="FeatureButton" icon="act_gallery_png" label="鱼鉴" />
    </column>

    <row id="promptGrp" height={52} paddingX={26} centerX={0} bottom={142} alignY="center" touchable={false}>
      <Ground of="pill" />
      <label {...text.caption} text="抛竿入水，静候鱼来" />
    </row>
    <group id="footGrp" left={0} right={0} bottom={26} height={114} touchable={false}>
      <button id="autoBtn" skin="GardenAutoButton" left={36} bottom={0} />
      <button id="castBtn" skin="GoldButton" label="抛竿" minWidth={240} centerX={0} bottom={8} />
    </group>
  </skin>
);

/** Its sign turns while the player need not do anything. */
export const GardenAutoButton = () => (
  <skin states={['up', 'down', 'disabled']} width={108} height={114}>
    <image id="turnImg" source="act_refresh_png" x={54} y={42} pivotX={42} pivotY={42} />
    <label id="textLbl" {...text.caption} text={texts.AUTO_FISHING} centerX={0} bottom={0} />
  </skin>
);
