/** Levels, refinements, stars, and casting in gold: one step at a time, or as far as the money goes. */

import { heroCtrl, items } from '#core/features';
import { codeText } from '#core/getText';
import { HeroConst } from '#data/const/HeroConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { Button, Group, TextElement } from '#engine';
import { type Barrier, saying, warnUnless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { capText } from '#game/model/hero/worn/capText';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { rowAt } from '#game/model/package/rowAt';
import { GrowthPanel, type GrowthPart } from '#game/view/common/parts/GrowthPanel';
import type { Growth } from '#rules/growth/equipmentSteps';
import { type PieceHost, PiecePage } from './PiecePage.ts';
import { growthAttrs } from './pieceTexts.ts';

/**
 * Draws and drives one kind of growth, fixed when the page is built. `KINDS` holds what differs
 * between the growths, such as request, attributes and notes, and `StepPage` holds what they
 * share. For drawing, `piece.growing` gives the current level, the cap and the costs, which go to
 * the panel partly as callbacks. A tap comes back from the panel to `grow`, which picks the
 * request from `KINDS` and hands it to `work` in the base class.
 */
const { LEVEL, REFINE, STAR } = HeroConst.EQUIP_STEPS;
/**
 * The two type parameters are inferred separately, so ONE and ALL may have different literal types
 * and the result is their union.
 */
const stepsOf = <One, All>({ ALL, ONE }: { ALL: All; ONE: One }, isAll: boolean) => (isAll ? ALL : ONE);

const NO_MATERIAL = 31;
const SUIT_BONUS = { textColor: 0xc0440d };

/**
 * What one growth does differently. The optional members change the order of complaints or the
 * look of the panel; a growth without them gets the usual behaviour. `StepPage` takes the
 * functions out of their object before calling them, so none may rely on `this`.
 */
interface Kind {
  readonly unit: string;
  /** Whoever is out of money hears that before anything else. */
  readonly asksMoneyFirst?: boolean;
  /** What those lack who can not pay, where it isn't the first thing of its price. */
  shortageOf?(costs: readonly ItemCount[]): Barrier | undefined;
  send(uid: number, isAll: boolean): void;
  waits(piece: HeroEquipData): boolean;
  /** What the piece has at a level by this growth, or with it. */
  attrsAt(piece: BagPropItemData, level: number, hero: FightHeroData): readonly AttrPair[];
  /** What the next level gives looks like what there is. */
  readonly isPlain?: boolean;
  note?(piece: BagPropItemData, level: number): readonly TextElement[];
}

/** All that the piece gives of the attributes that its level raises. */
function levelAttrs(piece: BagPropItemData, level: number, { heroData }: FightHeroData): AttrPair[] {
  // The total already contains what the current level gives, so that share is swapped for the one
  // of the level asked for. With a total of 1500, 300 from the current level and 340 from the
  // next, the next level shows 1500 + 340 - 300 = 1540. At the current level the total itself
  // comes out.
  const total = piece.totalAttrs(heroData.config?.camp ?? 0);
  const now = growthAttrs(piece, 'level', piece.equipInfo.level);
  return growthAttrs(piece, 'level', level).map(([attr, value]) => {
    // An attribute that the current level doesn't give yet counts as 0, so the new level adds it
    // in full.
    const had = now.find(([one]) => one === attr)?.[1] ?? 0;
    return [attr, Math.round((total[attr] ?? 0) + value - had)];
  });
}

const KINDS: Record<Growth, Kind> = {
  level: {
    unit: '级',
    asksMoneyFirst: true,
    send: (uid, isAll) => heroCtrl().sendEquipStrengthen([uid], stepsOf(LEVEL, isAll)),
    waits: piece => piece.canStrengthen(),
    attrsAt: levelAttrs,
  },
  refine: {
    unit: '级',
    // The costs are read by position: material first, money second. Money is checked first all the
    // same, and a lack of material is only told, with its own text, when the money suffices.
    shortageOf: ([material, money]) =>
      barrierToSpend(money) ?? saying(barrierToSpend(material), codeText(NO_MATERIAL)),
    send: (uid, isAll) => heroCtrl().sendEquipRefine([uid], stepsOf(REFINE, isAll)),
    waits: piece => piece.canRefine(),
    attrsAt: (piece, level) => growthAttrs(piece, 'refine', level),
  },
  star: {
    unit: '星',
    send: (uid, isAll) => heroCtrl().sendEquipOperate(stepsOf(STAR, isAll), 0, [uid]),
    waits: piece => piece.canStarUp(),
    attrsAt: (piece, level) => growthAttrs(piece, 'star', level),
  },
  gold: {
    unit: '级',
    // This request has no choice between one step and all, so `isAll` is left out.
    send: uid => heroCtrl().sendEquipForge(uid),
    waits: piece => piece.canAwaken(),
    attrsAt: (piece, level) => piece.castGoldAttrsAt(level),
    isPlain: true,
    note(piece, level) {
      // The bonus is kept in hundredths of a percent: 250 is written as +2.5%. A level without a
      // row counts as 0. The row is found by item id, where the other growths go by quality.
      const bonus = rowAt('EQUIP_CAST_GOLD_FIG', piece.itemId, level)?.suitBonus ?? 0;
      return [{ text: '套装属性 ' }, { text: `+${bonus / 100}%`, style: SUIT_BONUS }];
    },
  },
};

export class StepPage extends PiecePage {
  readonly parts: readonly Group[];
  private readonly growth: Growth;
  private readonly panel: GrowthPanel;

  constructor(host: PieceHost, part: GrowthPart, growth: Growth) {
    super(host);
    this.parts = [part];
    this.growth = growth;
    // The button itself tells the two wishes apart: `manyBtn` asks for all steps, any other button
    // for one.
    this.panel = new GrowthPanel(part, (_, button) => this.grow(button, button === part.buttonsGrp.manyBtn));
  }

  waits(piece: HeroEquipData): boolean {
    return KINDS[this.growth].waits(piece);
  }

  override isAtEnd(piece: HeroEquipData): boolean {
    // There are two ways to be at the end: the level has reached the cap, or no costs exist for
    // the next step. At level 40 with a cap of 40 it has ended, even if level 41 has a price.
    const { cap, costOf, from } = piece.growing(this.growth);
    return from >= cap || !costOf(from);
  }

  protected draw(piece: HeroEquipData, hero: FightHeroData): void {
    const { asksMoneyFirst, attrsAt, isPlain, note, shortageOf, unit } = KINDS[this.growth];
    const growing = piece.growing(this.growth);
    const { cap, costOf, from } = growing;
    // Holds only for growths that ask for money first, and only while the next step can't be paid.
    // It keeps the cap from being named below, so that the shortage is what the player hears.
    const hearsMoneyFirst = asksMoneyFirst === true && !items().hasAllCosts(costOf(from));
    const step = (level: number) => ({
      name: `${level}${unit}`,
      attrs: attrsAt(piece.propInfo, level, hero),
      isPlain,
    });
    // The note is written for the current level, not for the next one, and the key is left out
    // altogether for growths that have none.
    this.panel.show(
      {
        told: { at: step, ...(note && { note: note(piece.propInfo, from) }) },
        price: { from, costOf, shortage: () => shortageOf?.(costOf(from) ?? []) },
        // At level 40 with a cap of 40, a player with enough money is told of the cap. Without the
        // money, `hearsMoneyFirst` lets the barrier pass.
        barrier: at => warnUnless(at < cap || hearsMoneyFirst, capText(this.growth)),
        reach: [growing],
      },
      this.host.hasRedDots,
    );
  }

  private grow(button: Button, isAll: boolean): void {
    // The piece is held from the tap on, so progress is measured on the one that was sent, even if
    // the page shows another by then. `growing` is called anew each time, because a level read
    // once here would not move.
    const { piece } = this;
    const { send } = KINDS[this.growth];
    this.work(
      () => send(piece.propInfo.uid, isAll),
      () => piece.growing(this.growth).from,
      button,
    );
  }
}
