/** What players speak with: a line to type into, and stickers. Drives the shared piece `SpeechBar` of a skin. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode } from '#engine';
import { type Sticker, type StickerType, stickerText } from '#game/model/chat/stickers';
import { StickerCell } from './StickerCell.ts';

type Part = Skin<'ChatSkin'>['speechGrp'];

const TABS: readonly { name: string; type: StickerType; columns: number }[] = [
  { name: '小表情', type: 1, columns: 6 },
  { name: '大表情', type: 2, columns: 4 },
];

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

  hideStickers(): void {
    this.part.stickersGrp.visible = false;
  }

  /** Unless the player has begun to type something else meanwhile. */
  clear(sent: string): void {
    if (this.part.textInput.text === sent) this.part.textInput.text = '';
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
