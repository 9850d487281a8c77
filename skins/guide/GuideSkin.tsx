/** One step of the tutorial: all but one control goes dark, and somebody says what it is for. */
import { texts } from '#data/texts/shared';
import { colour, space, text } from '../common/theme.ts';
import { FrameGround } from '../common/windows.tsx';

/** The part of the speech that the speaker stands in. */
const SPEAKER = 296;

export const GuideSkin = () => (
  <skin states={['left', 'right']} left={0} right={0} top={0} bottom={0} touchable={false}>
    <rect id="shadeRect" fillAlpha={0.5} left={0} right={0} top={0} bottom={0} />
    <rect id="frameRect" fillAlpha={0} stroke={4} strokeColor={colour.gold} touchable={false} />

    <group id="speechGrp" left={24} right={24} height={184} touchable={false} childrenTouchable={false}>
      <FrameGround size="dialog" />
      <group width={SPEAKER} height={312} left={0} bottom={6} states={{ right: { left: null, right: 0 } }}>
        <image id="speakerImg" width={468} height={312} centerX={0} states={{ right: { scaleX: -1 } }} />
      </group>
      <richLabel
        id="textLbl"
        {...text.body}
        size={26}
        lineSpacing={6}
        left={SPEAKER}
        right={space.edge}
        centerY={-6}
        states={{ right: { left: 40, right: SPEAKER } }}
      />
      <label
        id="hintLbl"
        {...text.note}
        text={texts.TAP_SCREEN_TO_GO_ON}
        right={space.edge}
        bottom={20}
        states={{ right: { right: SPEAKER } }}
      />
    </group>

    {/* Stands in the middle of the control. */}
    <group id="pointerGrp" width={1} height={1} touchable={false} childrenTouchable={false}>
      <image id="fingerImg" source="img_guide_hand_png" pivotX={29} pivotY={10} />
    </group>
  </skin>
);
