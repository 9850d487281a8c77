/** Tells all about a divine weapon or a mount. What a hero wears is taken off or replaced here, and what lies in the bag begins anew or is sold. */
import { heroes, itemCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { GEAR_KIND, type GearKind } from '#game/model/battle/itemGrowth';
import { placeOf } from '#game/model/hero/wornPlace';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { DetailView } from '#game/view/common/bases/DetailView';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { GEAR_ACT, GEAR_KINDS, type Gear, noneInBag } from './gearKinds.ts';
import { bondSection, type GearWearer, growthSections, milestoneSections } from './gearSections.ts';

/** What a hero wears, what somebody else has, or an item id. */
type Shown = Gear | { readonly propInfo: BagPropItemData } | number;

export interface EquipExInfoPop extends Skin<'GearInfoSkin'> {}
export class EquipExInfoPop extends DetailView {
  private gear: Gear = GEAR_KINDS[GEAR_KIND.ARTIFACT].create();

  constructor() {
    super('GearInfoSkin');
    const { growBtn, replaceBtn, resetBtn, sellBtn, takeOffBtn } = this.actionsGrp;
    UIUtil.onTap(takeOffBtn, this.takeOff, this);
    UIUtil.onTap(replaceBtn, this.replace, this);
    UIUtil.onTap(growBtn, this.grow, this);
    UIUtil.onTap(resetBtn, this.reset, this);
    UIUtil.onTap(sellBtn, this.sellIt, this);
  }

  /** Shops say in the fourth place that it is for sale, and then bring their goods: only `true` shows the bag's buttons. */
  override onOpen(
    shown: Shown,
    hero: GearWearer | null = null,
    kind: GearKind = GEAR_KIND.ARTIFACT,
    viewOnly: unknown = false,
    more: Goods | boolean | null = false,
  ): void {
    const isWorn = typeof shown === 'object' && 'kind' in shown;
    this.gear = isWorn
      ? shown
      : GEAR_KINDS[kind].create().show(typeof shown === 'number' ? shown : shown.propInfo);
    this.sell(typeof more === 'object' ? more : null);
    this.refresh(hero, isWorn && hero !== null && !viewOnly, more === true);
  }

  private refresh(hero: GearWearer | null, canChange: boolean, isOwn: boolean): void {
    const { gear } = this;
    const { itemConfig, itemId } = gear.propInfo;
    this.showHead(itemId, [{ text: itemConfig?.description ?? '' }]);
    this.showSections([
      { title: '总属性', attrs: gear.mainAttrs },
      ...growthSections(gear),
      ...milestoneSections(gear, false),
      bondSection(gear, hero),
    ]);

    const { growBtn, replaceBtn, resetBtn, sellBtn, takeOffBtn } = this.actionsGrp;
    this.showActions(
      ...(canChange ? [takeOffBtn, replaceBtn, growBtn] : []),
      ...(isOwn ? [gear.isPlain ? sellBtn : resetBtn] : []),
    );
    UIUtil.setRedDot(replaceBtn, canChange && gear.hasBetterInBag());
    UIUtil.setRedDot(growBtn, canChange && gear.hasRedDot());
  }

  // ---- what a hero wears

  private takeOff(): void {
    const { kind, lineupPosition } = this.gear;
    this.closeThen(() => GEAR_KINDS[kind].act(0, lineupPosition, GEAR_ACT.TAKE_OFF));
  }

  private replace(): void {
    const { kind, lineupPosition } = this.gear;
    const { act, inBag, picker } = GEAR_KINDS[kind];
    const pieces = inBag();
    if (pieces.length === 0) {
      GameGlobal.tips.tipAlt(noneInBag(kind));
      return;
    }
    const wear = ({ uid }: BagPropItemData) => act(uid, lineupPosition, GEAR_ACT.WEAR);
    this.closeThen(() => GameGlobal.viewer.open(picker, null, pieces, GEAR_ACT.WEAR, wear, null));
  }

  private grow(): void {
    const { gear } = this;
    const hero = heroes().getLineupHeroAt(placeOf(gear));
    this.closeThen(() => GameGlobal.viewer.open('HERO_EQUIP_EX', hero, gear.kind));
  }

  // ---- what lies in the bag

  private reset(): void {
    const { kind, propInfo } = this.gear;
    const text = `重置后，${propInfo.name}将回到初始状态，并返还以下材料：`;
    const returned = items().computeEquipRefund(propInfo, kind);
    GameGlobal.viewer.open('RETURN_DETAIL', '', text, returned, [], () => {
      GEAR_KINDS[kind].reset(propInfo.uid);
      this.close();
    });
  }

  private sellIt(): void {
    const { bagKind, itemConfig, name, uid } = this.gear.propInfo;
    const price = itemConfig?.price;
    GameGlobal.viewer.open('RETURN_DETAIL', '出售', `出售${name}，可获得：`, price ? [price] : [], [], () => {
      itemCtrl().sellItem(bagKind, uid, 1);
      this.close();
    });
  }
}
