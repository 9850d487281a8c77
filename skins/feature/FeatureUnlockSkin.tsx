/** Greets a feature that has just opened. */
import { texts } from '#data/texts/shared';
import { SceneHint } from '../common/panels.tsx';
import { text } from '../common/theme.ts';

/** Stars on an arc above the medallion: degrees from its top. */
const STARS = [-56, -28, 0, 28, 56];
/**
 * The radius, measured from `MIDDLE`, where `starGrp` has its origin. The star at 0 degrees stands
 * at (0, -150), the one at 56 at about (124, -84); y is negated because it grows downwards.
 */
const ARC = 150;
/**
 * Half of the panel's width of 750, and the point that rays, band, medallion, icon, stars and name
 * are placed by. The title's top of 20 and the button's of 600 are fixed and do not move with it.
 */
const MIDDLE = { x: 375, y: 350 };

/**
 * `goBtn` stands beside the inner group, not in it: `childrenTouchable={false}` there would keep
 * taps from the button too. The outer group is only untouchable itself.
 */
export const FeatureUnlockSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group id="panelGrp" width={750} height={760} centerY={-30} touchable={false}>
      {/* Taps go through it, to the next feature. */}
      <group left={0} right={0} top={0} bottom={0} touchable={false} childrenTouchable={false}>
        <image
          id="raysImg"
          source="img_reward_rays_png"
          width={900}
          height={900}
          x={MIDDLE.x}
          y={MIDDLE.y}
          pivotX={450}
          pivotY={450}
        />
        <image id="bandImg" source="img_feature_band_png" top={MIDDLE.y - 74} />
        <image source="img_feature_medallion_png" x={MIDDLE.x - 116} y={MIDDLE.y - 116} />
        <image id="iconImg" width={128} height={128} x={MIDDLE.x - 64} y={MIDDLE.y - 66} />
        <group id="starGrp" x={MIDDLE.x} y={MIDDLE.y} width={0} height={0}>
          {STARS.map(angle => (
            <image
              source="star_png"
              x={ARC * Math.sin((angle * Math.PI) / 180)}
              y={-ARC * Math.cos((angle * Math.PI) / 180)}
              pivotX={16}
              pivotY={16}
            />
          ))}
        </group>
        <label id="nameLbl" {...text.sceneName} size={44} centerX={0} top={MIDDLE.y + 124} />
        <image id="titleImg" source="img_feature_open_png" centerX={0} top={20} />
        <SceneHint text={texts.TAP_BESIDE_TO_GO_ON} bottom={24} />
      </group>
      <button id="goBtn" skin="GoldButton" label={texts.GO_NOW} minWidth={220} centerX={0} top={600} />
    </group>
  </skin>
);
