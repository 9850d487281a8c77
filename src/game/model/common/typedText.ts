/** What players type for others to read: lines of the chat, names, notices. */
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { isBlankText } from '#rules/chat/isBlankText';
import { withoutLinks } from '#rules/chat/links';

/**
 * Gives it as plain text that may be sent, once the host has looked at it, which can take seconds. A text that the host
 * refuses is not given, and the player has been told so.
 */
export function passTypedText(typed: string, use: (text: string) => void): void {
  GameGlobal.platform.checkText(typed, () => {
    const text = TextUtil.escape(withoutLinks(TextUtil.maskSensitive(typed)));
    if (!isBlankText(text)) use(text);
  });
}
