/** What players speak with: a line to type into, and stickers. Drives the shared piece `SpeechBar` of a skin. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, type DisplayNode } from '#engine';
import { type Sticker, type StickerType, stickerText } from '#game/model/chat/stickers';
import { passTypedText } from '#game/model/common/typedText';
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

export class SpeechBar {
  private readonly part: Part;

  /** A tap on the `page` above puts the stickers away. */
  constructor(part: Part, page: DisplayNode, say: (text: string, isSticker: boolean) => void) {
    this.part = part;
    const { sendBtn, stickerBtn, stickersGrp, textInput } = part;
    const { stickerScr, tabBar } = stickersGrp;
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

  hideStickers(): void {
    this.part.stickersGrp.visible = false;
  }

  /** Once the host has let it pass. What can't go out stays in its line. */
  speak(text: string, isSticker: boolean, send: (content: string) => void): void {
    const { textInput } = this.part;
    const speak = (content: string) => {
      if (!GameGlobal.socket.canSend()) return;
      send(content);
      // The player may have begun to type something else meanwhile.
      if (!isSticker && textInput.text === text) textInput.text = '';
    };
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
