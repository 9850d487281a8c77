/** What hangs and stands around the chosen hero: equipment, divine weapon and mount, guardian beast and god. */

import { common, game, heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { PARAMETER } from '#data/const/parameters';
import { SystemConst } from '#data/const/SystemConst';
import { clock } from '#engine';
import { type Barrier, unless, warnUnless } from '#game/model/common/Barrier';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { wornAt } from '#game/model/hero/worn/wornPlace';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { COMPANION, HeroSpilcaEquipItem } from '../companions/HeroSpilcaEquipItem.ts';
import { WEARS_NOTHING } from '../equip/HeroEquipDSView.ts';
import { HeroEquipItem } from '../equip/HeroEquipItem.ts';
import { HeroEquipExItem } from '../gear/HeroEquipExItem.ts';
import type { HeroWin } from '../HeroWin.ts';

const { MODEL_SHENLING, MODEL_SHOUHU } = SystemConst.FEATURE_ID;
const { ARTIFACT, MOUNT } = HeroEquipExItem.slotKinds;

/**
 * How long the guide on the beast button stays, in whatever unit clock.after counts.
 */
const POINTING = 3000;

const TAKE_OFF = '一键卸下';
const NO_BEAST = '还没有守护神兽，先去唤醒一只吧';

/**
 * Only worn pieces count here. Equipment in the bag, which is enough for the one-key button,
 * doesn't help.
 */
const barrierToStrengthen = ({ equipSlots }: FightHeroData) =>
  warnUnless(equipSlots.length > 0, WEARS_NOTHING);

/**
 * Each refresh stores what it found for the chosen hero: better equipment, beast and god. The tap
 * handlers act on these stored values instead of searching again, so refresh() has to run whenever
 * the hero or its belongings change; otherwise a tap would use what was found for the hero before.
 */
export class HeroSlots {
  private readonly win: HeroWin;
  private readonly equipment: readonly HeroEquipItem[];
  private readonly gear: readonly HeroEquipExItem[];
  private readonly beastItem: HeroSpilcaEquipItem;
  private readonly godItem: HeroSpilcaEquipItem;

  /** By slot, what the bag has for the chosen hero. */
  private betterEquipment: readonly BagPropItemData[] = [];
  private beast: GuardMonsterData | undefined;
  private god: GodsData | undefined;

  /**
   * Handle of the running guide timer. 0 means that no guide is shown, and both leave() and
   * onBeastTap() rely on that.
   */
  private beastGuideTimer = 0;

  constructor(win: HeroWin) {
    this.win = win;
    const parts = [win.equipSlot1, win.equipSlot2, win.equipSlot3, win.equipSlot4];
    // The items count their slots from 1, so equipSlot1 gets 1 and equipSlot4 gets 4.
    this.equipment = parts.map((part, i) => new HeroEquipItem(part, i + 1));
    this.gear = [new HeroEquipExItem(win.artifactSlot, ARTIFACT), new HeroEquipExItem(win.mountSlot, MOUNT)];
    for (const item of this.gear) item.setHighlight(true);
    this.beastItem = new HeroSpilcaEquipItem(win.beastSlot, COMPANION.BEAST);
    this.godItem = new HeroSpilcaEquipItem(win.godSlot, COMPANION.GOD);
    UIUtil.onTap(win.beastSlot, this.onBeastTap, this);
    UIUtil.onTap(win.godSlot, this.onGodTap, this);
    UIUtil.onTap(win.oneKeyBtn, this.oneKeyEquip, this);
    UIUtil.onTap(win.strengthenBtn, this.strengthen, this);
  }

  leave(): void {
    // The timer would otherwise still fire after the page was left, and the guide would stay on
    // the button until then.
    if (this.beastGuideTimer) this.endBeastGuide();
    for (const item of this.equipment) item.destroy();
  }

  refresh(): void {
    // The day itself counts: with a parameter of 3, two days give 'alone' and three give
    // 'guarded'. The state is set before the parts are filled, and the companions are refreshed in
    // either state.
    const isTime = game().daysSinceOpen >= ConfigUtil.getParam(PARAMETER.COMPANION_DAY, 0);
    this.win.state = isTime ? 'guarded' : 'alone';
    this.refreshEquipment();
    this.refreshGear();
    this.refreshBeast();
    this.refreshGod();
  }

  // ---- equipment

  private refreshEquipment(): void {
    const hero = this.win.selectedHero;
    if (!hero) return;
    for (const item of this.equipment) {
      item.refresh(hero, true);
      item.refreshRedDot(true);
    }
    // It also has whatever fits into empty places.
    this.betterEquipment = hero.bestEquipment();
    const canWear = this.betterEquipment.length > 0;
    const { oneKeyBtn } = this.win;
    // Something better in the bag wins over taking off. A hero with two pieces and one better
    // piece waiting gets the wearing label; with nothing better it gets TAKE_OFF. A hero who wears
    // nothing keeps the wearing label even when the bag has nothing, and the barrier then gives
    // the reason.
    const does = canWear || hero.equipSlots.length === 0 ? getText('WEAR_ALL') : TAKE_OFF;
    // Who taps twice to dress the hero doesn't mean to undress it.
    if (does !== oneKeyBtn.label) GameGlobal.viewer.guard.onChange(oneKeyBtn);
    oneKeyBtn.label = does;
    UIUtil.setRedDot(oneKeyBtn, canWear);
    // Passed as a function, so the getter looks at the chosen hero and the stored equipment when
    // it is asked, not when the button was refreshed.
    showBarrier(oneKeyBtn, () => this.barrierToWear);
    showBarrier(this.win.strengthenBtn, () => barrierToStrengthen(hero));
    // One tap there does for all pieces what their own windows do one by one.
    UIUtil.setRedDot(this.win.strengthenBtn, hero.canRaiseEquipment());
  }

  /**
   * The button has something to do in two cases: there is something to put on, or something to
   * take off. Only when both fail is there a barrier.
   */
  private get barrierToWear(): Barrier | undefined {
    const wears = (this.win.selectedHero?.equipSlots.length ?? 0) > 0;
    return unless(wears || this.betterEquipment.length > 0, getText('NOTHING_TO_WEAR'));
  }

  /** Puts on what is better, or takes off everything when nothing is. */
  private oneKeyEquip(): void {
    const hero = this.win.selectedHero;
    if (!hero) return;

    // The index is the slot, and wornAt joins it with the hero's place in the line-up. flatMap
    // passes over holes in the array, so slots without a better piece leave no gap in what is
    // sent, and the others keep their own index.
    const better = this.betterEquipment.flatMap(({ uid }, slot) => ({
      id: uid,
      pos: wornAt(hero.lineupPosition, slot),
    }));
    // This is the same test that chose the label in refreshEquipment(), on the same stored list,
    // so the button does what it says.
    if (better.length > 0) heroCtrl().sendOneKeyWear(better);
    else heroCtrl().sendOneKeyTakeOff(hero.equipSlots.flatMap(({ propInfo }) => propInfo.uid));
  }

  private strengthen(): void {
    const hero = this.win.selectedHero;
    if (hero) GameGlobal.viewer.open('HERO_EQUIP_DS', hero);
  }

  // ---- divine weapon and mount

  private refreshGear(): void {
    // Runs without a chosen hero too: the items then get the empty value, while the other refresh
    // methods return early.
    for (const item of this.gear) item.refresh(this.win.selectedHero);
  }

  // ---- companions

  private refreshBeast(): void {
    const hero = this.win.selectedHero;
    if (!hero) return;

    // A beast belongs to a place in the line-up, not to a hero: whoever stands at position 2 has
    // the beast of position 2. Without a match the field becomes undefined, which means an empty
    // slot for the dot and the tap.
    this.beast = heroes().guardMonsters.find(({ position }) => position === hero.lineupPosition);
    this.beastItem.parseRecord(this.beast);
    UIUtil.setRedDot(this.win.beastSlot, this.beast ? this.beast.hasRedDot() : heroes().hasBeastSlotNotice());
  }

  private refreshGod(): void {
    const hero = this.win.selectedHero;
    if (!hero) return;

    this.god = heroes().gods.find(({ templeSlot }) => templeSlot === hero.lineupPosition);
    this.godItem.parseRecord(this.god);
    const { god } = this;
    // A god in place calls for attention when it can gain a level or a star; an empty slot does
    // when a god is free to fill it.
    const waits = god ? god.canLevelUp() || god.canStarUp() : heroes().hasFreeGod();
    UIUtil.setRedDot(this.win.godSlot, waits);
  }

  private onBeastTap(): void {
    const { tips, viewer } = GameGlobal;
    const hero = this.win.selectedHero;
    if (!hero || !common().isSystemOpen(MODEL_SHOUHU, true)) return;
    // Three cases: a beast in place shows its details, an empty slot with any owned beast offers
    // the choice for this position, and a player without beasts is pointed to the button where
    // they are found.
    if (this.beast) viewer.show('HERO_BEAST_INFO_VIEW', this.beast, true);
    else if (heroes().guardMonsters.some(({ owned }) => owned)) {
      viewer.show('HERO_BEAST_GOINT_VIEW', hero.lineupPosition);
    } else {
      const { heroList } = this.win;
      tips.refuse(NO_BEAST);
      // Scrolls to the right end of the list. Content of 900 in a list of 600 gives 300; content
      // that fits would give a negative number, so it stays at 0.
      heroList.scrollX = Math.max(0, heroList.contentWidth - heroList.width);
      // Further taps while the guide is up neither start a second timer nor make the first one
      // last longer.
      if (!this.beastGuideTimer) this.showBeastGuide();
    }
  }

  private showBeastGuide(): void {
    const { beastBtn } = this.win;
    UIUtil.guideB(this, beastBtn, true);
    UIUtil.guideA(this, beastBtn, true);
    this.beastGuideTimer = clock.after(POINTING, this.endBeastGuide, this);
  }

  /**
   * Called by the timer when its time is up, and by leave() before that. Setting the handle back
   * to 0 lets the next tap show the guide again.
   */
  private endBeastGuide(): void {
    clock.cancel(this.beastGuideTimer);
    this.beastGuideTimer = 0;
    UIUtil.guideB(this, this.win.beastBtn, false);
    UIUtil.guideA(this, this.win.beastBtn, false);
  }

  private onGodTap(): void {
    const { tips, viewer } = GameGlobal;
    const hero = this.win.selectedHero;
    if (!hero || !common().isSystemOpen(MODEL_SHENLING, true)) return;
    // The same three cases as for the beast, but without any owned god there is only a message and
    // no guide.
    if (this.god) viewer.show('HERO_GODS_INFO_VIEW', this.god, false, true);
    else if (heroes().gods.some(({ owned }) => owned)) {
      viewer.show('HERO_GODS_REPLACE_VIEW', hero.lineupPosition);
    } else tips.refuse(`还没有神灵相助，可到洞府的${getText('GODS_HALL')}请神`);
  }
}
