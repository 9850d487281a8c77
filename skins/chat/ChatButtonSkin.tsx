/** The way to the chat, over all pages of the main screen. */
import { ABOVE_FOOT, atEdge } from '../common/main.tsx';

export const ChatButtonSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <group left={0} right={0} top={0} percentHeight={ABOVE_FOOT} touchable={false}>
      <button
        id="chatBtn"
        skin="ActButton"
        icon="act_notice_png"
        label="聊天"
        left={0}
        bottom={0}
        {...atEdge}
      />
    </group>
  </skin>
);
