/** The card of a newly won hero, with the hero on it. */
import { texts } from '#data/texts/shared';
import { SceneHint } from '../common/panels.tsx';
import { text } from '../common/theme.ts';

/**
 * `figureGrp` has no size: it is a point at half the card's width, 250 of 500, from which the
 * figure is placed. The name plate hangs 30 below the card, to 390 under the centre, and the hint
 * at 452 stays clear of it.
 */
export const GetHeroShowSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group
      id="cardGrp"
      width={500}
      height={720}
      centerX={0}
      centerY={0}
      touchable={false}
      childrenTouchable={false}
    >
      <image id="cardImg" source="card_hero_png" />
      <group id="figureGrp" x={250} y={604} />
      <group id="nameGrp" width={320} height={110} centerX={0} bottom={-30}>
        <image source="plate_title_png" left={0} right={0} />
        <label id="nameLbl" {...text.title} size={36} centerX={3} centerY={-4} />
      </group>
    </group>
    <SceneHint text={texts.TAP_SCREEN_TO_GO_ON} centerY={452} />
  </skin>
);
