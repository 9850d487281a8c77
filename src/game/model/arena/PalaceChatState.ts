/** What is said in the devils' palace. */
import { Family } from '#core/base/Family';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ChatConst } from '#data/const/ChatConst';
import { type ChatLine, prepareChatLine, type RawLine } from '../ChatLine.ts';

export class PalaceChatState extends Family {
  /** The oldest first. */
  chatLinesByChannel: Partial<Record<number, ChatLine[]>> = {};

  /** All that is known, at each entry into the game. */
  addCrossChatLines({ lines }: { lines: readonly RawLine[] }): void {
    this.chatLinesByChannel = {};
    for (const line of lines) this.addCrossChatLine({ line });
  }

  addCrossChatLine({ line }: { line: RawLine }): void {
    const known = this.chatLinesByChannel[line.channel] ?? [];
    this.chatLinesByChannel[line.channel] = [...known, this.prepareChatLine(line)].slice(
      -ChatConst.CROSS_LINE_CAP,
    );
  }

  prepareChatLine(line: RawLine): ChatLine {
    return prepareChatLine(line);
  }

  /** Somebody has spoken since the player has last looked. */
  hasNewCrossChat(): boolean {
    const last = this.chatLinesByChannel[ChatConst.PALACE_CHANNEL]?.at(-1);
    return last !== undefined && last.time > LocalDataUtil.getRoleValue('CHAT_ACT_TIME', 0);
  }
}
