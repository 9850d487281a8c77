/** What players speak with: a line to type into, and stickers. Drives the shared piece `SpeechBar` of a skin. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { Replies } from '#data/messages/Messages';
import { clock, type DisplayNode } from '#engine';
import { passTypedText } from '#game/model/common/typedText';
import { type Sticker, type StickerType, stickerText } from '#rules/chat/stickers';
import { StickerCell } from './StickerCell.ts';

type Part = Skin<'ChatSkin'>['speechGrp'];

const TABS: readonly { name: string; type: StickerType; columns: number }[] = [
  { name: '小表情', type: 1, columns: 6 },
  { name: '大表情', type: 2, columns: 4 },
];

/** Milliseconds between two lines on a channel. */
const PAUSE = 4000;

/** What the player is told whose last line went out a moment ago. */
export function tooSoon(lastTime: number): string | null {
  const pause = lastTime + PAUSE - clock.now;
  return pause > 0 ? getText('CHAT_LIMIT_TIME', Math.ceil(pause / 1000)) : null;
}

/** How a line goes out, and what tells that it has been heard. */
interface Speech<Id extends keyof Replies> {
  send(content: string): void;
  answer: Id;
  fits(reply: Replies[Id]): boolean;
}

export class SpeechBar {
  private readonly part: Part;
  /** Stands in the line until the player types. */
  private readonly invitation: string;
  /** Who reads what is in the line; '' for nobody. */
  private reader = '';
  private readonly drafts = new Map<string, string>();

  /** A tap on the `page` above puts the stickers away. */
  constructor(part: Part, page: DisplayNode, say: (text: string, isSticker: boolean) => void) {
    this.part = part;
    const { sendBtn, stickerBtn, stickersGrp, textInput } = part;
    const { stickerScr, tabBar } = stickersGrp;
    this.invitation = textInput.placeholder;
    stickersGrp.visible = false;
    stickerScr.stickerList.itemRenderer = StickerCell;
    tabBar.items = TABS;
    UIUtil.onTap(sendBtn, () => say(textInput.text, false));
    UIUtil.onTap(stickerBtn, this.toggleStickers, this);
    UIUtil.onChange(tabBar, this.showStickers, this);
    stickerScr.stickerList.on('itemTap', ({ data }) => say(stickerText((data.item as Sticker).id), true));
    page.on('tap', () => {
      if (stickersGrp.visible) GameGlobal.sound.playEffect();
      this.hideStickers();
    });
  }

  /** The line to type into, and then what sends it. */
  get nextPart(): DisplayNode {
    const { sendBtn, textInput } = this.part;
    return textInput.text ? sendBtn : textInput;
  }

  /** What keeps the player from speaking is read before he types, in place of the invitation. */
  tellObstacle(text?: string): void {
    this.part.textInput.placeholder = text ?? this.invitation;
  }

  hideStickers(): void {
    this.part.stickersGrp.visible = false;
  }

  /** Names a channel or a friend, or nobody by ''. What was typed for somebody else waits until he is chosen again. */
  writeTo(reader: string): void {
    if (reader === this.reader) return;
    const typed = this.part.textInput.text;
    const isForNobody = this.reader === '';
    if (!isForNobody) this.drafts.set(this.reader, typed);
    this.reader = reader;
    this.part.textInput.text = this.drafts.get(reader) || (isForNobody ? typed : '');
  }

  /** Of a line for that reader: it changes as long as the player has typed nothing else there. */
  private replace(reader: string, before: string, after: string): void {
    const { textInput } = this.part;
    if (reader !== this.reader) {
      if ((this.drafts.get(reader) ?? '') === before) this.drafts.set(reader, after);
    } else if (textInput.text === before) textInput.text = after;
  }

  /** Once the host has let it pass. What can't go out stays in its line, and what the server refuses comes back to it. */
  speak<Id extends keyof Replies>(
    text: string,
    isSticker: boolean,
    { answer, fits, send }: Speech<Id>,
  ): void {
    const { reader } = this;
    const speak = (content: string) =>
      ask(this.part, {
        answer,
        fits,
        send: () => {
          send(content);
          if (!isSticker) this.replace(reader, text, '');
        },
        failed: () => {
          if (!isSticker) this.replace(reader, '', text);
        },
      });
    if (isSticker) GameGlobal.platform.checkText(text, () => speak(text));
    else passTypedText(text, speak);
  }

  private toggleStickers(): void {
    const { stickersGrp } = this.part;
    stickersGrp.visible = !stickersGrp.visible;
    stickersGrp.tabBar.selectedIndex = 0;
    this.showStickers();
  }

  private showStickers(): void {
    const { stickerScr, tabBar } = this.part.stickersGrp;
    const { stickerList } = stickerScr;
    const { columns, type } = TABS[tabBar.selectedIndex] as (typeof TABS)[number];
    const all = Object.entries(ConfigUtil.getTable('EMOTICON') ?? {});
    stickerList.layout = { kind: 'grid', columns };
    stickerList.items = all.filter(([, row]) => row.type === type).map(([id]) => ({ id, type }));
    stickerList.scrollY = 0;
  }
}
