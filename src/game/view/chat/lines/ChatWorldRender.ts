/** What somebody has said on one of the channels. */

import { login } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { ChatConst } from '#data/const/ChatConst';
import { AFTER_SERVER } from '#data/const/farName';
import { ItemRenderer } from '#engine';
import type { ChatLine } from '#game/model/ChatLine';
import { openProfile } from '#game/view/common/parts/openProfile';
import { followLink } from './followLink.ts';
import { SpeechBubble, type Spoken } from './SpeechBubble.ts';

/** Servers of other groups begin anew at such numbers. */
const GROUP = 10_000;

/**
 * Compares the line's server with the player's own server id modulo GROUP. On server 20003 a line
 * from "3" gets no prefix, while one from "4" gets "4" followed by AFTER_SERVER. An own id that is
 * missing counts as 0.
 */
const serverPrefix = (server: string): string =>
  Number(server) === (login().getServerId() ?? 0) % GROUP ? '' : server + AFTER_SERVER;

export interface ChatWorldRender extends Skin<'ChatLineSkin'> {}
export class ChatWorldRender extends ItemRenderer<ChatLine> {
  private readonly speech: SpeechBubble;

  constructor() {
    super();
    this.skinName = 'ChatLineSkin';
    // Comes after the skin name because it needs speechGrp. The handlers read this.data at the
    // moment of the tap, so a row that has been given another line acts on the one it shows now.
    this.speech = new SpeechBubble(this.speechGrp, {
      onHead: () => this.onHeadTap(),
      onLink: target => this.onLinkTap(target),
    });
  }

  protected override onData(): void {
    this.speech.show(this.describe(this.data));
  }

  /**
   * The line is spread first so that the fields after it win: the plain head number, for one,
   * becomes a whole look. Outside the guild channel, or with a first title id that is missing or
   * 0, the title is empty and its picture hidden.
   */
  protected describe(line: ChatLine): Spoken {
    const { channel, figureClass, figureKind, head, headFrame, namePart, serverPart, titleIds } = line;
    const isInGuild = channel === ChatConst.CHANNEL.CHANNEL_UNION;
    return {
      ...line,
      name: serverPrefix(serverPart) + namePart,
      head: { face: head, kind: figureKind, figureClass, frame: headFrame },
      title: isInGuild && titleIds[0] ? Util.titleImage(titleIds[0]) : '',
      source: line,
    };
  }

  onHeadTap(): void {
    const { senderId, serverPart } = this.data;
    GameGlobal.sound.playEffect();
    openProfile(senderId, serverPart);
  }

  onLinkTap(target: string): void {
    followLink(target, this.data);
  }
}
