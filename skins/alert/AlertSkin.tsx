/** Tells or asks one thing. It grows with its text. */
import { text } from '../common/theme.ts';
import { FlowFrame } from '../common/windows.tsx';

/**
 * The title given here is a default that can be replaced through titleLab. The text has at least
 * 136 of height, so a short one stands centred in it, and a long one pushes the preview and
 * buttons down. The dark rect comes first to lie behind the frame.
 */
export const AlertSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <rect id="rect" color={0} fillAlpha={0.7} left={0} right={0} top={0} bottom={0} />
    <FlowFrame title="提示" titleId="titleLab" closes={false} minHeight={400}>
      <richLabel
        id="contentLab"
        {...text.body}
        size={28}
        bold
        lineSpacing={8}
        width={543}
        minHeight={136}
        alignX="center"
        alignY="center"
      />
      <richLabel id="preview" {...text.body} lineSpacing={6} maxWidth={543} alignX="center" />
      <row gap={40}>
        <button id="cancelBtn" skin="QuietButton" label="取消" minWidth={200} />
        <button id="confirmBtn" skin="GoldButton" label="确定" minWidth={200} />
      </row>
    </FlowFrame>
  </skin>
);
