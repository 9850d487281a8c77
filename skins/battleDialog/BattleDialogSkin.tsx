/** A story that is told without a speaker: it types itself over the darkened screen. */
import { texts } from '#data/texts/shared';
import { Divider } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';

/**
 * Everything starts unseen: the backdrop at alpha 0, the frame and the tap area hidden, until code
 * brings them up. The tap area comes last and so lies above the rest, taking taps anywhere on the
 * screen. The least height of the text keeps the lower divider and the hint still while the first
 * lines are typed.
 */
export const BattleDialogSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <rect id="backdrop" color={0x060a10} left={0} right={0} top={0} bottom={0} alpha={0} />
    <column
      id="frameGrp"
      width={600}
      centerX={0}
      centerY={-40}
      gap={space.section}
      alignX="center"
      visible={false}
    >
      <Divider />
      <label
        id="textLbl"
        {...text.lightBody}
        size={32}
        lineSpacing={20}
        width={560}
        minHeight={220}
        touchable={false}
      />
      <Divider />
      <label id="hintLbl" {...text.lightNote} text={texts.TAP_SCREEN_TO_GO_ON} touchable={false} />
    </column>
    <rect id="tapArea" fillAlpha={0} left={0} right={0} top={0} bottom={0} visible={false} />
  </skin>
);
