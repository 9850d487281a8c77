/** A great new hero on the whole screen, between its two skills. */
import { texts } from '#data/texts/shared';
import { Panel, SceneHint } from '../common/panels.tsx';
import { colour, text } from '../common/theme.ts';

/**
 * The icon of 78 sits in the middle of the niche of 92, which is why its top is 16 + 7 = 23;
 * change the two together. No horizontal place is set here, so the code that brings the panels in
 * must give each its side. A long name is held to one line.
 */
const Skill = (p: { id: string }) => (
  <Panel ground="ink" id={p.id} width={190} height={170} y={0} centerY={250}>
    <image source="hero_niche_png" width={92} height={92} centerX={0} top={16} />
    <image id="iconImg" width={78} height={78} centerX={0} top={23} />
    <label id="nameLbl" {...text.lightBody} maxLines={1} centerX={0} bottom={14} />
  </Panel>
);

/**
 * The painting keeps its own size and is cut off at the edges of the screen, then darkened so that
 * the hero stands out. The outer group holds the place and the scale of 1.35, which leaves
 * `figureGrp` free to be moved or scaled on its own. Measured from the middle, the skills end at
 * 335, the banner covers 355 to 505 and the hint starts at 536, so none of them touch.
 */
export const RecruitHeroFullSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group left={0} right={0} top={0} bottom={0} clipped touchable={false} childrenTouchable={false}>
      <image source="bg_recruit_png" centerX={0} centerY={0} />
      <rect color={colour.night} alpha={0.35} left={0} right={0} top={0} bottom={0} />
    </group>
    <group width={1} height={1} centerX={0} centerY={-60} touchable={false} childrenTouchable={false}>
      <image id="glowImg" source="recruit_light_png" width={720} height={720} pivotX={360} pivotY={360} />
    </group>
    <group
      width={1}
      height={1}
      centerX={0}
      centerY={168}
      scaleX={1.35}
      scaleY={1.35}
      touchable={false}
      childrenTouchable={false}
    >
      <group id="figureGrp" width={1} height={1} />
    </group>
    <Skill id="leftGrp" />
    <Skill id="rightGrp" />
    <group id="bannerGrp" width={750} height={150} centerY={430} touchable={false} childrenTouchable={false}>
      <image source="band_red_png" left={0} right={0} top={20} bottom={20} />
      <label id="nameLbl" {...text.title} size={56} centerX={0} centerY={-2} />
    </group>
    <group
      id="hintGrp"
      width={460}
      height={48}
      centerX={0}
      centerY={560}
      touchable={false}
      childrenTouchable={false}
    >
      <SceneHint text={texts.TAP_SCREEN_TO_GO_ON} />
    </group>
  </skin>
);
