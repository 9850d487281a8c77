/**
 * The page of a relic's books: the player puts one in, or has a place drawn. A drawn place can be opened or guarded, and
 * takes the next book.
 */

import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import type { Component } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { DemonWeaponData, RelicSlot } from '#game/model/hero/worn/DemonWeaponData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { placeForBook } from '#rules/conditions/relicBooks';
import { RELIC_OP, SLOT_STATE } from '#rules/gains/relicGains';
import type { HeroRelicsSkillItem } from './HeroRelicsSkillItem.ts';
import { SlotRoulette } from './SlotRoulette.ts';

/**
 * Runs the books part of the relic window: choosing a book, putting it in, drawing a slot and
 * using the drawn one. `showSlots` has to come before `show`, because it stores the relic that
 * prices, barriers and taps read later. A draw goes from the request to the answer, then to the
 * running light and to `showDrawn`; `isDrawing` hides the result all that time. The chosen book is
 * not kept here but in `heroes()`, where the view that picks it puts it.
 */
type Part = Skin<'HeroRelicsSkin'>['pagesGrp']['booksGrp'];

const { SC_DEMON_WEAPON_DATA_UPDATE } = ServerConst.MESSAGE_ID;
const { GUARDED, OPEN, SEALED } = SLOT_STATE;

/** What the player can do with the place that was drawn, by its state. */
const ACTIONS: Readonly<Record<number, string>> = { [SEALED]: '开启', [OPEN]: '守护', [GUARDED]: '解除守护' };

const BUSY = '推演尚未结束';
const NONE_OPEN = '先放入一本秘典，开启第一个槽位';
const NO_BOOK = '未选择秘典';
const NOT_DRAWN = '推演可选出一个槽位，替换或守护其中的秘典';
const WARNING = { textColor: 0xd41501 };

/**
 * A place below 0 means that the relic can take no further book.
 */
const barrierToPut = (relic: DemonWeaponData) =>
  unless(
    placeForBook(relic, ConfigUtil.getParam(PARAMETER.BOOK_PLACES)) >= 0,
    getText('DEMON_WEAPON_SWALLOW_FAIL'),
  );

export class BooksPage {
  private readonly host: Component;
  private readonly part: Part;
  /**
   * The same items that the window shows on its info page, so what is written to them here is seen
   * there too.
   */
  private readonly slots: readonly HeroRelicsSkillItem[];
  private readonly roulette: SlotRoulette;
  /**
   * Set by `showSlots`. Until then, taps on the put, draw and slot buttons do nothing.
   */
  private relic: DemonWeaponData | undefined;
  /** From the request until the light has stopped, nobody sees which place it will be. */
  private isDrawing = false;

  constructor(host: Component, part: Part, slots: readonly HeroRelicsSkillItem[]) {
    this.host = host;
    this.part = part;
    this.slots = slots;
    this.roulette = new SlotRoulette(slots);
    part.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(part.chooseBtn, () => GameGlobal.viewer.open('DEMON_WEAPON_POP_VIEW'));
    UIUtil.onTap(part.putBtn, this.onPutTap, this);
    UIUtil.onTap(part.drawBtn, this.onDrawTap, this);
    UIUtil.onTap(part.slotBtn, this.useSlot, this);
  }

  /**
   * The choice of a book is dropped as well, so the next visit starts without one.
   */
  leave(): void {
    this.endDraw();
    heroes().selectedDemonBook = null;
  }

  // ---- what it shows

  showSlots(relic: DemonWeaponData): void {
    // Another relic ends the draw on show. If the answer for the old one comes later, `draw` sees
    // that the relic has changed and runs no light.
    if (relic !== this.relic) this.endDraw();
    this.relic = relic;
    // The light runs over them.
    if (this.roulette.isRunning) return;
    const entries = relic.getSlots();
    const openings = ConfigUtil.getParam(PARAMETER.BOOK_PLACES);
    for (const [i, slot] of this.slots.entries()) {
      // `getSlots` has to give an entry for each slot item: the cast would hide a missing one, and
      // `parseRecord` reads its fields at once.
      const entry = entries[i] as RelicSlot;
      slot.parseRecord(entry);
      // `parseRecord` has just put the glow out. Leaving it out during a draw keeps the place
      // hidden, although `lockIndex` may already name it.
      if (!this.isDrawing) slot.showSelection(i + 1);
      // The hint goes to a sealed slot right after one that is not sealed. With slots 1 and 2 open
      // and the rest sealed, that is i = 2, so slot 3 takes its number from `openings[1]`. When
      // all are sealed, none gets a hint.
      const isNext = i > 0 && entry.statu === SEALED && entries[i - 1]?.statu !== SEALED;
      if (isNext) slot.showUnlockHint(openings[i - 1] ?? 0, i + 1);
    }
  }

  show(relic: DemonWeaponData): void {
    const { bookGrp, bookLbl, costList, descLbl, drawBtn, putBtn, slotBtn, slotLbl } = this.part;
    const book = this.chosenBook;
    bookGrp.frameImg.source = book ? UIUtil.qualityFrame(book.quality) : 'cell_empty_png';
    bookGrp.iconImg.source = book ? UIUtil.iconById(book.id) : '';
    bookLbl.text = book ? `《${book.name}》` : NO_BOOK;
    descLbl.elements = book ? [{ text: book.des }] : [];
    // The dot calls for choosing a book, so it goes out once one is chosen.
    UIUtil.setRedDot(this.part.chooseBtn, !book && relic.canInlay());
    setShown(putBtn, book);

    // `lockIndex` counts from 1, and 0 means that nothing is drawn: 3 reads entry 2, while 0 reads
    // index -1 and gives undefined.
    const drawn = this.isDrawing ? undefined : relic.getSlots()[relic.lockIndex - 1];
    slotLbl.elements = [{ text: drawn ? `选中了第${relic.lockIndex}个槽位` : NOT_DRAWN }];
    slotBtn.visible = drawn !== undefined;
    // `OPEN` is a mere filler for when nothing is drawn; the button is hidden then.
    slotBtn.label = ACTIONS[drawn?.statu ?? OPEN] ?? '';
    costList.items = this.drawCost;
    showBarrier(drawBtn, () => this.barrierToDraw);
    showBarrier(putBtn, () => unless(!this.isDrawing, BUSY) ?? barrierToPut(relic));
  }

  /** Nothing once the bag has none of it any more. */
  private get chosenBook() {
    const chosen = heroes().selectedDemonBook;
    return heroes()
      .getFreeDemonWeapons()
      .find(({ id }) => id === chosen?.id);
  }

  private get drawCost(): readonly ItemCount[] {
    // Guarded slots count as open here, since anything but sealed does.
    const open = (this.relic?.slotStates ?? []).filter(state => state !== SEALED).length;
    const costs = ConfigUtil.getParam(PARAMETER.BOOK_DRAWS);
    // Yields one price at most. Three open slots give `slice(2, 3)`, the third price; none and one
    // both give `slice(0, 1)`. With more open slots than prices the list is empty.
    return costs.slice(Math.max(1, open) - 1, Math.max(1, open));
  }

  // ---- the draw

  private get barrierToDraw(): Barrier | undefined {
    const hasOpen = this.relic?.slotStates.some(state => state !== SEALED) ?? false;
    return unless(!this.isDrawing, BUSY) ?? unless(hasOpen, NONE_OPEN) ?? barrierToSpend(...this.drawCost);
  }

  private onDrawTap(): void {
    const { relic } = this;
    if (!relic) return;
    const { lockIndex, slotStates } = relic;
    // A new draw gives up the drawn slot. That needs a question only if the slot is still sealed;
    // with index 0 there is nothing to give up.
    if (lockIndex === 0 || slotStates[lockIndex - 1] !== SEALED) {
      this.draw(relic);
      return;
    }
    const question = [
      { text: '选中的槽位' },
      { text: getText('NOT_OPEN_YET'), style: WARNING },
      { text: '，重新推演将放弃它。确定推演吗？' },
    ];
    GameGlobal.viewer.open('ALERT_UI', question, () => this.draw(relic));
  }

  private draw(relic: DemonWeaponData): void {
    this.isDrawing = true;
    ask(this.host, {
      send: () => heroCtrl().sendRelicAction(relic.id, RELIC_OP.DRAW),
      answer: SC_DEMON_WEAPON_DATA_UPDATE,
      // An update about another relic, or one in which this relic has no drawn slot, is not the
      // answer to this draw.
      fits: ({ relics }) => relics.some(({ id, lockIndex }) => id === relic.id && lockIndex > 0),
      button: this.part.drawBtn,
      done: () => {
        if (relic !== this.relic) return;
        if (this.part.skipBox.selected) this.showDrawn();
        else this.roulette.run(relic.lockIndex, () => this.showDrawn());
      },
      // Without this a failed request would leave `isDrawing` set and the page busy.
      failed: () => this.showDrawn(),
    });
    // Redraws with `isDrawing` already set, so the old mark goes out and the draw and put buttons
    // are barred during the wait.
    this.refresh();
  }

  private endDraw(): void {
    this.roulette.stop();
    this.isDrawing = false;
  }

  private showDrawn(): void {
    // The draw has to end before the refresh: `showSlots` turns back while the light runs, and
    // `isDrawing` would go on hiding the result.
    this.endDraw();
    this.refresh();
  }

  private refresh(): void {
    if (!this.relic) return;
    this.showSlots(this.relic);
    this.show(this.relic);
  }

  useSlot(): void {
    const { relic } = this;
    if (!relic || this.isDrawing) return;
    // Looked up before the request, because the answer is recognised by `lockIndex` being 0, and
    // then the slot can no longer be found by it.
    const slot = this.slots[relic.lockIndex - 1];
    ask(this.host, {
      send: () => heroCtrl().sendRelicAction(relic.id, RELIC_OP.USE_SLOT),
      answer: SC_DEMON_WEAPON_DATA_UPDATE,
      fits: ({ relics }) => relics.some(({ id, lockIndex }) => id === relic.id && lockIndex === 0),
      button: this.part.slotBtn,
      done: () => this.shine(slot),
    });
  }

  // ---- putting a book in

  private onPutTap(): void {
    const { chosenBook: book, relic } = this;
    if (!relic || !book) return;
    const drawn = relic.getSlots()[relic.lockIndex - 1];
    const put = () => this.put(relic, book.enchantKey);
    // Just a drawn slot that already holds a book leads to the comparison first. With an empty
    // one, or none drawn, the book goes in at once.
    if (drawn?.id) GameGlobal.viewer.show('RELICS_REPLACE_UI', drawn, book, put);
    else put();
  }

  private put(relic: DemonWeaponData, book: number): void {
    // Compared with the ids after the answer to find the slot that changed. This needs the update
    // to bring a new array: one changed in place would show no difference.
    const before = relic.slotBookIds;
    ask(this.host, {
      send: () => {
        heroCtrl().sendRelicEnchant(relic.id, book);
        // Dropped as the request goes out, so that putting in a further book takes a new choice.
        heroes().selectedDemonBook = null;
      },
      answer: SC_DEMON_WEAPON_DATA_UPDATE,
      grows: () => relic.lockValue,
      button: this.part.putBtn,
      done: () => {
        // Ids 5, 7, 0 that become 5, 7, 9 give index 2. If nothing differs the result is -1, and
        // the first slot with this book shines instead.
        const changed = relic.slotBookIds.findIndex((id, i) => id !== before[i]);
        // The same book may have come again.
        this.shine(this.slots[changed < 0 ? relic.slotBookIds.indexOf(book) : changed]);
      },
    });
  }

  private shine(slot: HeroRelicsSkillItem | undefined): void {
    UIUtil.celebrate(slot?.part, 0.6);
  }
}
