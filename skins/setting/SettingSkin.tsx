/** Takes the gift codes that the publisher hands out. */
import { texts as systemTexts } from '#data/texts/system';
import { Field } from '../common/controls.tsx';
import { text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

/** High enough for refusals to come up below the code that was typed. */
export const SettingSkin = () => (
  <FlowDialog title="礼包兑换" centerY={-180}>
    <label {...text.body} text="输入兑换码，领取专属好礼" />
    <Field id="codeInput" placeholder={systemTexts.SETTING_INPUT_CODE} width={500} />
    <button id="submitBtn" skin="GoldButton" label="兑换" minWidth={220} />
  </FlowDialog>
);
