/** One of a hero's six places for souls. They open one by one as the hero breaks through. */

import { heroCtrl, heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { PackageConst } from '#data/const/PackageConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroXianHunData } from '#game/model/hero/worn/HeroXianHunData';
import { SocketItem } from '../charms/SocketItem.ts';

/**
 * Fills in for souls what the inherited socket item leaves open: which soul sits here, when the
 * place is locked, what could go in and which requests to send. The worn soul is found by the
 * hero's line-up position together with this slot, whereas the lock depends on the slot and the
 * hero's break level. The texts for refusals come from the same lockText and kind that describe
 * the place.
 */
export class SoulItem extends SocketItem<HeroXianHunData> {
  protected readonly kind = {
    place: 'icon_soul_png',
    picker: 'SOUL_SELECTSCROLLER',
    nothing: 4032,
    type: PackageConst.ITEM_TYPE.TYPE_XIANHUN,
    subType: 2,
  } as const;

  protected wornBy({ lineupPosition }: FightHeroData): HeroXianHunData | undefined {
    return heroes().getWornSoul(lineupPosition, this.slot);
  }

  protected override lockText({ heroData }: FightHeroData): string {
    // A slot without an entry needs level 0 and so counts as open. If 3 is needed, a hero at 2
    // gets the text with the 3 in it, and at 3 the empty string, which stands for no lock.
    const needed = ConfigUtil.getField('XIANHUN_POS_UNLOCK_FIG', this.slot, 'breakLevel', 0);
    if (needed <= heroData.breakLevel) return '';
    return TextUtil.format(getText('SOUL_LOCK'), needed);
  }

  protected override tellLock(hero: FightHeroData): void {
    GameGlobal.tips.refuse(`英雄${this.lockText(hero)}`);
  }

  protected candidates({ lineupPosition }: FightHeroData, replaced?: HeroXianHunData) {
    // With nothing to replace, the star is undefined; otherwise the star of the soul that would
    // leave goes into the lookup of worn types.
    const types = heroes().getWornSoulTypes(lineupPosition, replaced?.item.equipInfo.star);
    return items().listXianhunByRefine(types);
  }

  protected canImprove(soul: HeroXianHunData, { heroData, lineupPosition }: FightHeroData): boolean {
    return soul.canDevour(lineupPosition, heroData.breakLevel);
  }

  protected override tellNothing(): void {
    GameGlobal.tips.refuse(codeText(this.kind.nothing));
  }

  /**
   * The key goes where the soul's info window passes the hero's line-up position, so it must be
   * that and not the slot.
   */
  protected wear(uid: number, key: number): void {
    heroCtrl().sendSoulWear(uid, key);
  }

  protected takeOff(uid: number, key: number): void {
    heroCtrl().sendSoulTakeOff(uid, key);
  }
}
