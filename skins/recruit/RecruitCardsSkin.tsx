/** The cards of drawn heroes: one in the middle of the screen, or ten in three columns. */
import { texts } from '#data/texts/shared';
import { TopShade } from '../common/main.tsx';
import { SceneHint } from '../common/panels.tsx';
import { nameOnCard, Words } from './pieces.tsx';

/**
 * The size at scale 1. The single card is shown at 1.7 times this, so it covers 442 by about 571.
 */
const CARD = { width: 260, height: 336 };
/** The card's middle is its place. */
const corner = { x: -CARD.width / 2, y: -CARD.height / 2 };

/**
 * Holds both ways of showing the cards, `singleGrp` and `tenGrp`, one over the other in the same
 * middle. The card and the light behind it hang on points at the same place, 20 above the centre.
 * The light's pivot of 360 is half its size, so it turns and grows about that point. `titleGrp`
 * gets no vertical place here, so whoever shows it has to set one. The hint reaches down to 624 +
 * 24 = 648, still inside the 667 that `tenGrp` has below its middle.
 */
export const RecruitCardsSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <TopShade height={360} touchable={false} />
    <group id="singleGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
      <group width={1} height={1} centerX={0} centerY={-20} touchable={false} childrenTouchable={false}>
        <image id="lightImg" source="recruit_light_png" width={720} height={720} pivotX={360} pivotY={360} />
      </group>
      <group
        id="cardGrp"
        width={1}
        height={1}
        centerX={0}
        centerY={-20}
        scaleX={1.7}
        scaleY={1.7}
        touchable={false}
      />
    </group>
    <group id="tenGrp" width={750} height={1334} centerX={0} centerY={0} touchable={false} />
    <Words id="titleGrp" name="recruit_word" count={4} centerX={0} />
    <group
      id="hintGrp"
      width={460}
      height={48}
      centerX={0}
      centerY={624}
      touchable={false}
      childrenTouchable={false}
    >
      <SceneHint text={texts.TAP_SCREEN_TO_GO_ON} />
    </group>
  </skin>
);

/**
 * All parts are laid around the point 0, 0, so moving, turning or scaling a card happens about its
 * middle: the frame runs from -130, -168 to 130, 168. What belongs to the card itself is in
 * `bodyGrp`. The aura behind and the effects in front stay outside it, so a change to the body
 * leaves them as they are. The flash lies 8 inside the frame on every side, 260 - 16 = 244 by 336
 * - 16 = 320, and starts at alpha 0, just as the aura starts hidden.
 */
export const RecruitCardSkin = () => (
  <skin width={1} height={1}>
    <image
      id="auraImg"
      source="recruit_aura_png"
      x={-190}
      y={-228}
      width={380}
      height={456}
      visible={false}
      touchable={false}
    />
    <group id="bodyGrp" width={1} height={1} touchable={false}>
      <image id="frameImg" {...corner} {...CARD} />
      <group id="figureGrp" width={1} height={1} y={104} />
      <group id="nameGrp" width={200} height={46} x={-100} y={108}>
        <image source="band_ink_png" left={0} right={0} top={0} bottom={0} />
        <label id="nameLbl" {...nameOnCard} centerX={0} centerY={0} />
      </group>
      <rect
        id="flashRect"
        color={0xfffbe8}
        x={corner.x + 8}
        y={corner.y + 8}
        width={244}
        height={320}
        alpha={0}
      />
    </group>
    <group
      id="effectGrp"
      width={1}
      height={1}
      scaleX={1.6}
      scaleY={1.6}
      touchable={false}
      childrenTouchable={false}
    />
  </skin>
);

/** A plain list of new heroes. */
export const RecruitGetHeroSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group width={1} height={1} centerX={0} centerY={-260} touchable={false} childrenTouchable={false}>
      <image id="lightImg" source="recruit_light_png" width={720} height={720} pivotX={360} pivotY={360} />
    </group>
    <group id="bannerGrp" width={750} height={300} centerY={0} touchable={false} childrenTouchable={false}>
      <image source="band_ink_png" left={0} right={0} top={0} bottom={0} />
    </group>
    <Words id="titleGrp" name="recruit_word" count={4} centerX={0} centerY={-220} />
    <list
      id="heroList"
      layout={{ kind: 'grid', columns: 5, gapX: 12, gapY: 12 }}
      maxWidth={660}
      centerX={0}
      centerY={0}
    />
    <group
      id="hintGrp"
      width={460}
      height={48}
      centerX={0}
      centerY={220}
      touchable={false}
      childrenTouchable={false}
    >
      <SceneHint text={texts.TAP_SCREEN_TO_GO_ON} />
    </group>
  </skin>
);
