/** The terrace where heroes are summoned. The gate opens in `revealGrp`, above all else, since its light covers all. */
import { texts } from '#data/texts/shared';
import { Ground } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { DrawRow } from '../common/wheels.tsx';
import { FrameGround, TitlePlate } from '../common/windows.tsx';
import { WishSlot } from './pieces.tsx';

/** From the middle of one wish to that of the next. */
const WISH_STEP = 150;

/**
 * A point in the middle of the screen: what is added to it counts its place from there, whatever
 * the height of the screen. It takes no touches, so a layer that lies above the buttons doesn't
 * keep taps from them.
 */
const Layer = (p: { id: string }) => (
  <group id={p.id} width={1} height={1} centerX={0} centerY={0} touchable={false} childrenTouchable={false} />
);

/**
 * The order of the parts is the order of drawing: air, petals and gate lie behind the guest and
 * the buttons, and `revealGrp` has to stay last. The bottom frame ends 18 + 334 = 352 above the
 * edge, and both `wishGrp` and `progressGrp` stand just over it in the same place, so only one of
 * them may be visible: the count of draws still needed, or the wishes themselves. Slots are placed
 * by their middles, at 75, 225, 375 and 525 of the 600, and the pivot of 60 is half a slot, so
 * each grows about its own middle. The ids run from `slotGrp1` to `slotGrp4`.
 */
export const RecruitSkin = () => (
  <skin percentWidth={100} percentHeight={100} states={['1', '2']}>
    <Scenery id="sceneImg" source="bg_recruit_png" />
    <Layer id="airGrp" />
    <Layer id="petalGrp" />
    <Layer id="gateGrp" />
    {/* On the terrace of the painting, which stays in the middle of taller screens. */}
    <group id="guestGrp" width={300} height={80} centerX={0} centerY={206} touchable={false}>
      <group id="figureGrp" width={0} height={0} x={150} y={0} scaleX={0.78} scaleY={0.78} />
      <row id="titleGrp" height={40} paddingX={20} gap={space.tight} centerX={0} top={18} alignY="center">
        <Ground of="pill" />
        <label {...text.lightNote} text="可招募" />
        <label id="nameLbl" {...text.lightValue} size={24} />
      </row>
    </group>
    {/* So far down that it stands clear of a notch when it moves by 20. */}
    <group id="topGrp" left={0} right={0} y={0} height={334}>
      <group centerX={0} y={110} width={430} height={1}>
        <TitlePlate text={texts.RECRUIT_HALL} id="titleLbl" />
      </group>
      <button id="closeBtn" skin="CloseButton" right={20} y={68} />
      <column right={20} y={184} gap={space.row} alignX="center">
        <button id="exchangeBtn" skin="FeatureButton" icon="act_bond_png" label="结缘" />
        <row height={40} paddingX={12} gap={space.tight} alignY="center">
          <Ground of="pill" />
          <image source="icon_fate_rings_png" width={28} height={28} />
          <label id="bondLbl" {...text.lightValue} size={22} />
        </row>
      </column>
      <button
        id="previewBtn"
        skin="FeatureButton"
        icon="act_pool_png"
        label={texts.HERO_POOL}
        left={20}
        y={184}
      />
    </group>

    <group id="wishGrp" width={4 * WISH_STEP} height={190} centerX={0} bottom={366}>
      {Array.from({ length: 4 }, (_, i) => (
        <WishSlot id={`slotGrp${i + 1}`} x={WISH_STEP * (i + 0.5)} y={70} pivotX={60} pivotY={60} />
      ))}
      <label id="eventLbl" {...text.caption} centerX={0} bottom={0} />
    </group>
    <row
      id="progressGrp"
      height={48}
      paddingX={24}
      gap={space.tight}
      alignY="center"
      centerX={0}
      bottom={378}
    >
      <Ground of="ink" />
      <label {...text.lightBody} text="再招募" />
      <label id="countLbl" {...text.lightValue} />
      <label {...text.lightBody} text="次，即可许下四个心愿" />
    </row>

    <group height={334} left={20} right={20} bottom={18}>
      <FrameGround />
      <richLabel id="cycleLbl" {...text.body} wrap={false} centerX={0} top={30} />
      <DrawRow id="drawGrp" one={texts.RECRUIT_ONCE} ten={texts.RECRUIT_TEN} centerX={0} top={78} />
      <label id="freeLbl" {...text.note} color={colour.enough} left={60} bottom={28} />
      <label id="dailyLbl" {...text.note} right={60} bottom={28} />
    </group>
    <Layer id="revealGrp" />
  </skin>
);
