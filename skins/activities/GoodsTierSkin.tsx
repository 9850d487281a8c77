/** A level of a shop whose better goods open with time, and what it sells. */
import { text } from '../common/theme.ts';

export const GoodsTierSkin = () => (
  <skin percentWidth={100} height={238}>
    <image source="panel_sunken_png" left={0} right={0} top={0} bottom={0} />
    <group id="headGrp" left={0} right={0} top={0} height={34}>
      <image source="panel_ink_png" left={0} right={0} top={0} bottom={0} />
      <label id="nameLbl" {...text.lightName} size={22} centerX={0} centerY={0} />
    </group>
    <list id="goodsList" centerX={0} top={38} layout={{ kind: 'row', gap: 18 }} />
  </skin>
);
