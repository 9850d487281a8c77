/** A text that is written over the darkened screen, letter by letter. */
import { text } from '../common/theme.ts';

/**
 * The backdrop comes first to lie behind the rest, and it is the only part that takes touches, so
 * a tap on the text or the hint works like a tap beside them. The text is centred in height, so it
 * grows up and down equally as lines are added between the two strokes.
 */
export const BattleDialogSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <rect id="backdrop" color={0x0a1211} left={0} right={0} top={0} bottom={0} />
    <group id="textGrp" width={610} height={440} centerX={0} centerY={-40} touchable={false}>
      <image source="line_paper_png" left={60} right={60} top={0} />
      <image source="line_paper_png" left={60} right={60} bottom={0} />
      <label id="textLbl" {...text.lightBody} size={30} lineSpacing={20} left={30} right={30} centerY={0} />
    </group>
    <label id="hintLbl" {...text.lightNote} text="点击屏幕继续" centerX={0} bottom={170} touchable={false} />
  </skin>
);
