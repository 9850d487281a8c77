/** Here the player wishes for four heroes, three lower ones and a great one, whom the next draws bring. */
import { BaseView } from '#core/base/BaseView';
import { recruit, recruitCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { RecruitConst } from '#data/const/RecruitConst';
import type { DisplayNode, TextElement } from '#engine';
import type { Wish } from '#game/model/RecruitModel';
import { RecruitWishItem } from './RecruitWishItem.ts';
import { RecruitWishRenderer } from './RecruitWishRenderer.ts';

/**
 * Lets the player edit a copy of the wish list and sends it off only on confirmation. A tap on a
 * slot selects it, and refreshSlots then offers the heroes that fit it; a cell of that list calls
 * chooseHero, which writes into the copy. Closing goes through onMaskTap, which compares the copy
 * with the state at opening and either closes, warns or offers to save.
 */
const { PARAM, WISHES } = RecruitConst;
const RULE = 227;

const marked = (text: string | number): TextElement => ({ text: `${text}`, style: { textColor: 0xc31717 } });

export interface RecruitWishView extends Skin<'RecruitWishSkin'> {}
export class RecruitWishView extends BaseView {
  private selectedSlot = 0;
  private readonly slots: readonly RecruitWishItem[];
  /** The player's choice; the server hears of it when the window closes. */
  private wishes: Wish[] = [];
  /**
   * Hero ids as they were at opening, by which onMaskTap tells whether anything has changed.
   */
  private before: readonly number[] = [];

  constructor() {
    super();
    this.skinName = 'RecruitWishSkin';
    const { slotGrp1, slotGrp2, slotGrp3, slotGrp4 } = this;
    this.heroList.itemRenderer = RecruitWishRenderer;
    this.slots = [slotGrp1, slotGrp2, slotGrp3, slotGrp4].map(
      (slot, i) => new RecruitWishItem(slot, i, this.selectSlot, this),
    );
    UIUtil.onTap(this.closeBtn, this.onMaskTap, this);
    UIUtil.onTap(this.ruleBtn, () => {
      const rule = ConfigUtil.getField('PLAY_RULE_FIG', RULE, 'content', '');
      if (rule) GameGlobal.viewer.open('RULE_UI', rule);
    });
  }

  override onOpen(slot = 0): void {
    this.selectedSlot = slot;
    // Each wish is copied, not just the array: chooseHero writes heroId into these objects and
    // would otherwise change the model before anything is confirmed.
    this.wishes = recruit().wishList.map(wish => ({ ...wish }));
    this.before = this.heroes;
    this.refreshSlots();
  }

  /** For the hand: the first wish that is still open, somebody for it, and then the way out. */
  override findHandPart(): DisplayNode | undefined {
    const { heroes, heroList, selectedSlot } = this;
    const open = heroes.indexOf(0);
    if (open < 0) return this.closeBtn;
    if (open !== selectedSlot) return this.slots[open]?.part;
    // The first hero on offer who is not yet wished for in any slot. If no such cell can be had,
    // the check below yields undefined.
    const cell = heroList.cellAt(heroList.items.findIndex(hero => !heroes.includes(Number(hero))));
    return cell instanceof RecruitWishRenderer ? cell.chooseBtn : undefined;
  }

  /** What the player has chosen is kept or given up on purpose. */
  override onMaskTap(): void {
    const { heroes } = this;
    const needed = ConfigUtil.getParam(PARAM.WISH_PROGRESS, 0);
    const { wishProgress } = recruit();
    const ask = (text: string | readonly TextElement[], onConfirm: () => void) =>
      GameGlobal.viewer.open('ALERT_UI', text, onConfirm);
    // The order matters: unchanged wishes close without a question, incomplete ones come next,
    // then too few draws. Only the last branch saves; the others discard the changes once the
    // player confirms.
    if (heroes.every((hero, i) => hero === this.before[i])) this.close();
    else if (heroes.some(hero => !hero))
      ask('心愿还没许完，离开后不会保存。确定离开吗？', () => this.close());
    else if (wishProgress < needed) {
      const text = [
        getText('RECRUITED'),
        marked(wishProgress),
        '次，满',
        marked(needed),
        '次方可许愿。确定离开吗？',
      ];
      ask(
        text.map(part => (typeof part === 'string' ? { text: part } : part)),
        () => this.close(),
      );
    } else ask('是否许下这些心愿？', () => this.save());
  }

  chooseHero(hero: number): void {
    const { selectedSlot, wishes } = this;
    // The list may be shorter than the row of slots. With one entry and slot 3 selected, three
    // open wishes are added, so that index 3 exists.
    while (wishes.length <= selectedSlot) wishes.push({ heroId: 0, status: 0 });
    const wish = wishes[selectedSlot];
    if (!wish || wish.heroId === hero) return;
    const take = () => {
      wish.heroId = hero;
      this.refreshSlots();
    };
    // An open slot takes the hero at once; replacing one asks first. The wish is already fixed in
    // take, so the answer affects the slot that was asked about.
    if (!wish.heroId) {
      take();
      return;
    }
    const nameOf = (id: number) => marked(ConfigUtil.getHero(id)?.name ?? '');
    const text = [
      { text: '是否将心愿 ' },
      nameOf(wish.heroId),
      { text: ' 换为 ' },
      nameOf(hero),
      { text: '？' },
    ];
    GameGlobal.viewer.open('ALERT_UI', text, take);
  }

  private get heroes(): number[] {
    // Has WISHES entries however short the list is, with 0 for an open slot; the checks for gaps
    // and changes rely on that.
    return Array.from({ length: WISHES }, (_, i) => this.wishes[i]?.heroId ?? 0);
  }

  private selectSlot(slot: number): void {
    this.selectedSlot = slot;
    this.refreshSlots();
  }

  private refreshSlots(): void {
    for (const slot of this.slots) {
      slot.parseRecord(this.wishes[slot.index]);
      slot.setSelected(slot.index === this.selectedSlot);
    }
    const isHigh = this.selectedSlot === WISHES - 1;
    const heroes = ConfigUtil.getParam(isHigh ? PARAM.HIGH_WISHES : PARAM.LOW_WISHES);
    // Compared by identity, so that a list already in place is not assigned again.
    if (this.heroList.items !== heroes) this.heroList.items = heroes;
  }

  private save(): void {
    // The last slot holds the great hero. From 11, 12, 13, 14 the reversed list yields 14 first,
    // and turning the rest back gives 11, 12, 13 in slot order.
    const [highHero = 0, ...low] = this.heroes.toReversed();
    recruitCtrl().saveWishList(low.toReversed(), highHero);
    this.close();
  }
}
