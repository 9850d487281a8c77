/**
 * Tells all about a divine weapon or a mount. What a hero wears is taken off or replaced here, and what lies in the bag
 * begins anew or is sold.
 */

import { itemCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonConst } from '#data/const/CommonConst';
import { unless, warnUnless } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { type Gear, noneInBag } from '#game/model/hero/worn/gear';
import type { GearWearer } from '#game/model/hero/worn/TrainedGear';
import { placeOf } from '#game/model/hero/worn/wornPlace';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { DetailView } from '#game/view/common/bases/DetailView';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { askAbout } from '#game/view/hero/askAbout';
import { GEAR_ACT } from '#rules/growth/gearSteps';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { GEAR_HOMES, type GearMode } from './gearHomes.ts';
import { GEAR_KINDS } from './gearKinds.ts';
import { bondSection, growthSections, milestoneSections, ownSection } from './gearSections.ts';

/** What a hero wears, what somebody else has, or an item id. */
type Shown = Gear | { readonly propInfo: BagPropItemData } | number;

/**
 * Shows a divine weapon or a mount, whether a hero wears it, somebody else has it, it lies in the
 * bag or only its item id is known. `onOpen` turns each of these into a `Gear`, stores it with the
 * mode, and lets `refresh` draw the sections and choose the buttons. The tap handlers work from
 * the stored gear and mode and pass what comes next to `closeThen`. Wearing and taking off go
 * through `GEAR_HOMES` by mode; what concerns the kind of gear comes from `GEAR_KINDS`.
 */
const NOTHING_TO_RESET = '尚未培养，无需重置';

export interface EquipExInfoPop extends Skin<'GearInfoSkin'> {}
export class EquipExInfoPop extends DetailView {
  /**
   * Only a placeholder, so that the field is never undefined; `onOpen` replaces it before anything
   * is drawn.
   */
  private gear: Gear = GEAR_KINDS[GEAR_KIND.ARTIFACT].create();
  private mode: GearMode = CommonConst.MODE.NORMAL;

  constructor() {
    super('GearInfoSkin');
    // The taps are bound once for all buttons, including those that a later opening doesn't offer.
    // The handlers therefore read the gear when tapped.
    const { growBtn, replaceBtn, resetBtn, sellBtn, takeOffBtn } = this.actionsGrp;
    UIUtil.onTap(takeOffBtn, this.takeOff, this);
    UIUtil.onTap(replaceBtn, this.replace, this);
    UIUtil.onTap(growBtn, this.grow, this);
    UIUtil.onTap(resetBtn, this.reset, this);
    UIUtil.onTap(sellBtn, this.sellIt, this);
  }

  /**
   * `hero` wears it; with `readOnly` nothing of that can be changed. What lies in the own bag `canGo`: it can begin anew or be sold.
   * Shops bring their goods.
   */
  override onOpen(
    shown: Shown,
    hero: GearWearer | null = null,
    kind: GearKind = GEAR_KIND.ARTIFACT,
    readOnly = false,
    canGo = false,
    mode: GearMode = CommonConst.MODE.NORMAL,
    goods: Goods | null = null,
  ): void {
    this.mode = mode;
    // A `Gear` is recognised by its `kind`, which the bare `propInfo` form lacks. The type check
    // has to come first, because `in` throws on a number.
    const isWorn = typeof shown === 'object' && 'kind' in shown;
    // A `Gear` is used as it is and the `kind` argument is ignored. For an item id or a
    // `propInfo`, that argument decides which sort of gear is created to show it.
    this.gear = isWorn
      ? shown
      : GEAR_KINDS[kind].create().show(typeof shown === 'number' ? shown : shown.propInfo);
    this.sell(goods);
    // Changing takes all three: a real `Gear`, a wearer, and no `readOnly`. If one is missing, the
    // buttons for taking off, replacing and growing aren't offered.
    this.refresh(hero, isWorn && hero !== null && !readOnly, canGo);
  }

  private refresh(hero: GearWearer | null, canChange: boolean, isOwn: boolean): void {
    const { gear } = this;
    const { itemConfig, itemId } = gear.propInfo;
    this.showHead(itemId, [{ text: itemConfig?.description ?? '' }]);
    this.showSections([
      ownSection(gear, gear.mainAttrs),
      ...growthSections(gear),
      ...milestoneSections(gear, false),
      bondSection(gear, hero),
    ]);

    const { growBtn, replaceBtn, resetBtn, sellBtn, takeOffBtn } = this.actionsGrp;
    // The two groups depend on separate flags, so either, both or neither may be passed on.
    this.showActions(
      ...(canChange ? [takeOffBtn, replaceBtn, growBtn] : []),
      ...(isOwn ? [resetBtn, sellBtn] : []),
    );
    const { inBag, name } = GEAR_KINDS[gear.kind];
    // The barriers are functions, so the bag is looked at when they are called and not just once
    // while drawing.
    showBarrier(replaceBtn, () => warnUnless(inBag().length > 0, noneInBag(gear.kind)));
    // Resetting and selling exclude each other through `isPlain`. Trained gear can be reset but
    // not sold, and plain gear can be sold but has nothing to reset, so trained gear has to be
    // reset before it can be sold.
    showBarrier(resetBtn, () => unless(!gear.isPlain, NOTHING_TO_RESET));
    showBarrier(sellBtn, () => unless(gear.isPlain, `请先重置${name}，再出售`));
    UIUtil.setRedDot(replaceBtn, canChange && gear.hasBetterInBag(hero));
    UIUtil.setRedDot(growBtn, canChange && gear.hasRedDot());
  }

  // ---- what a hero wears

  /** Its wearer, by the place of both. */
  private get wearer(): FightHeroData | undefined {
    // The mode decides in whose line-up the place is looked for. The search runs anew at each
    // access and gives undefined when nobody stands there, in which case `takeOff` and `replace`
    // do nothing.
    const place = placeOf(this.gear);
    return GEAR_HOMES[this.mode].heroes().find(({ lineupPosition }) => lineupPosition === place);
  }

  private takeOff(): void {
    // Gear, mode and wearer are copied before the window closes, so the callback keeps to them
    // even if the window is opened for something else.
    const { gear, mode, wearer } = this;
    if (wearer) this.closeThen(() => GEAR_HOMES[mode].act(wearer, gear.kind, GEAR_ACT.TAKE_OFF));
  }

  private replace(): void {
    const { gear, mode, wearer } = this;
    const { inBag, picker } = GEAR_KINDS[gear.kind];
    const pieces = inBag();
    if (!wearer) return;
    // The picker gets this as a callback. Only the uid of the new piece is left open; wearer, kind
    // and mode are those from the tap on replace.
    const wear = ({ uid }: BagPropItemData) => GEAR_HOMES[mode].act(wearer, gear.kind, GEAR_ACT.WEAR, uid);
    this.closeThen(() => GameGlobal.viewer.open(picker, null, pieces, GEAR_ACT.WEAR, wear, null));
  }

  private grow(): void {
    const { gear, mode, wearer } = this;
    // The mode picks the window and is also passed on to it, together with the kind of gear.
    this.closeThen(() => GameGlobal.viewer.open(GEAR_HOMES[mode].window, wearer, gear.kind, mode));
  }

  // ---- what lies in the bag

  private reset(): void {
    const { kind, propInfo } = this.gear;
    const text = getText('RESET_BRINGS', propInfo.name);
    // The refund is worked out before the question is asked, so that the player sees what comes
    // back. The reset itself is only sent from the callback given to `askAbout`.
    const returned = items().computeEquipRefund(propInfo);
    this.closeThen(() => askAbout({ text, things: returned }, () => GEAR_KINDS[kind].reset(propInfo.uid)));
  }

  private sellIt(): void {
    const { bagKind, itemConfig, name, uid } = this.gear.propInfo;
    // An item without a price still gets its question, with an empty list of things in return. One
    // single piece is sold, named by its bag and uid.
    const price = itemConfig?.price;
    const text = getText('SELL_BRINGS', name);
    this.closeThen(() =>
      askAbout({ title: '出售', text, things: price ? [price] : [] }, () =>
        itemCtrl().sellItem(bagKind, uid, 1),
      ),
    );
  }
}
