/** The player goes along the line-up and makes each hero's divine weapon, or each hero's mount, stronger. */

import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Button, DisplayNode } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { Gear } from '#game/model/hero/worn/gear';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { type Growth, GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { GEAR_ACT, type GearAct, type GearStep, trainingCap } from '#rules/growth/gearSteps';
import { GEAR, GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { GEAR_HOMES, type GearMode } from './gearHomes.ts';
import { GEAR_KINDS } from './gearKinds.ts';
import { bondSection, goalTexts, stepName, WAYS } from './gearSections.ts';
import { HeroEquipExItem } from './HeroEquipExItem.ts';

/**
 * Lets one hero's gear grow on four pages: level, refinement, stars and training. `onOpen` fixes
 * kind and mode, then `start` begins with the hero and page; the base class asks back for entries,
 * tabs and pages through the overridden methods. They find the piece through `getGear`, which
 * reads the home of the current mode anew at each call. A press on a page goes to `grow`, which
 * sends one step or opens the window for many.
 */
const Tab = { ADVANCE: 1, REFINE: 2, UPSTAR: 3, TRAIN: 4 } as const;
export type GearTab = ValueOf<typeof Tab>;

/**
 * These name the ways in the window for many steps; `GEAR_ACT` names them in the requests. The two
 * sets are kept apart, and `PAGES` pairs them.
 */
const { REFINE, TRAIN, UPGRADE } = HeroConst.GEAR_OP;

interface Page {
  readonly way: GearStep;
  readonly act: GearAct;
  /** As the window for many steps at once calls it; stars are only gained one by one. */
  readonly many?: ValueOf<typeof HeroConst.GEAR_OP>;
}

/**
 * One row for each tab, checked by the `Record` type: a new tab does not compile until it has its
 * way and its act. `way` is also the field of `equipInfo` that holds the count of steps.
 */
const PAGES: Readonly<Record<GearTab, Page>> = {
  [Tab.ADVANCE]: { way: 'level', act: GEAR_ACT.LEVEL, many: UPGRADE },
  [Tab.REFINE]: { way: 'refine', act: GEAR_ACT.REFINE, many: REFINE },
  [Tab.UPSTAR]: { way: 'star', act: GEAR_ACT.STAR },
  [Tab.TRAIN]: { way: 'train', act: GEAR_ACT.TRAIN, many: TRAIN },
};
/**
 * The tabs stand in the order in which `Tab` declares them, and their names come from `WAYS`, so
 * popups and tabs use the same words.
 */
const TABS: readonly PageTab<GearTab>[] = Object.values(Tab).map(type => ({
  type,
  name: WAYS[PAGES[type].way].name,
}));

const HELP = [
  '每名英雄可配一件神兵、一只坐骑。',
  '强化与精炼达到指定等级，可永久获得觉醒与突破属性；品质越高，上限越高。',
  '升星需要未培养过的同名神兵或坐骑。',
  '强化等级越高，可培养的次数越多。',
  '配给专属英雄，另得属性；卸下后可在背包中重置，材料全部返还。',
].join('\n');

const TRAINED = '培养次数已达上限';

export interface HeroEquipExWin extends Skin<'HeroGearSkin'> {}
/**
 * `kind` and `mode` decide what nearly everything here shows. The window keeps no piece of gear,
 * only the hero chosen in the base class, so that a record replaced by an answer is picked up at
 * the next look.
 */
export class HeroEquipExWin extends LineupView<FightHeroData, GearTab> {
  static readonly Tab = Tab;

  private kind: GearKind = GEAR_KIND.ARTIFACT;
  private mode: GearMode = CommonConst.MODE.NORMAL;
  /** Made for what the window opens with first: both homes have windows of their own. */
  private slots: Record<GearKind, HeroEquipExItem> | null = null;
  private readonly panels: Record<GearTab, GrowthPanel>;

  constructor() {
    super('HeroGearSkin');
    const { levelGrp, refineGrp, starGrp, trainGrp } = this.pagesGrp;
    const parts = {
      [Tab.ADVANCE]: levelGrp,
      [Tab.REFINE]: refineGrp,
      [Tab.UPSTAR]: starGrp,
      [Tab.TRAIN]: trainGrp,
    };
    // A page reports both of its buttons through one callback. Whatever is not `goBtn` counts as
    // the wish for many steps.
    const panel = (tab: GearTab) =>
      new GrowthPanel(parts[tab], (_, button) =>
        this.grow(tab, button, button !== parts[tab].buttonsGrp.goBtn),
      );
    this.panels = {
      [Tab.ADVANCE]: panel(Tab.ADVANCE),
      [Tab.REFINE]: panel(Tab.REFINE),
      [Tab.UPSTAR]: panel(Tab.UPSTAR),
      [Tab.TRAIN]: panel(Tab.TRAIN),
    };
    // It takes the thing itself, which stands above.
    starGrp.costList.childrenTouchable = false;
    this.bondGrp.heroList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.totalsBtn, this.openTotals, this);
    UIUtil.onTap(this.helpBtn, () => GameGlobal.viewer.open('RULE_UI', HELP, GEAR_KINDS[this.kind].name));
  }

  override onOpen(
    hero?: FightHeroData | null,
    kind: GearKind = GEAR_KIND.ARTIFACT,
    mode: GearMode = CommonConst.MODE.NORMAL,
    tab?: GearTab,
  ): void {
    // Both fields are set before `start`, since `entries` and `getGear` read them; otherwise the
    // line-up and gear of the former opening would be used.
    this.kind = kind;
    this.mode = mode;
    // The slots need the mode, which the constructor does not know yet. They are made at the first
    // opening and kept, since each new one would add another tap handler to the same part.
    this.slots ??= {
      [GEAR_KIND.ARTIFACT]: new HeroEquipExItem(this.artifactSlot, GEAR_KIND.ARTIFACT, mode),
      [GEAR_KIND.MOUNT]: new HeroEquipExItem(this.mountSlot, GEAR_KIND.MOUNT, mode),
    };
    const { ground, name } = GEAR_KINDS[kind];
    this.titleLbl.text = name;
    this.setGround(ground);
    this.artifactSlot.visible = kind === GEAR_KIND.ARTIFACT;
    this.mountSlot.visible = kind === GEAR_KIND.MOUNT;
    this.start(hero, tab);
  }

  /** Whoever wears one makes it stronger; who has none yet puts one on. */
  override findHandPart(): DisplayNode | null | undefined {
    const { chosen: hero, kind } = this;
    const isWorn = this.mode === CommonConst.MODE.NORMAL;
    // The order of the checks decides. A part elsewhere comes first, but only in the normal mode.
    // With a piece on the chosen hero, or with no hero, the base class answers. A hero with
    // nothing on gives way to the cell of one who wears a piece, and if there is none, the empty
    // slot is the target.
    const elsewhere = isWorn
      ? this.partElsewhere(kind === GEAR_KIND.MOUNT ? 'mount' : 'artifact')
      : undefined;
    if (elsewhere) return elsewhere;
    if (!hero || this.getGear(hero)) return super.findHandPart();
    return (
      this.cellOf(one => this.getGear(one)) ??
      (kind === GEAR_KIND.ARTIFACT ? this.artifactSlot : this.mountSlot)
    );
  }

  // ---- the hero and what it wears

  private getGear(hero: FightHeroData): Gear | undefined {
    return GEAR_HOMES[this.mode].gearOf(hero, this.kind);
  }

  protected entries(): readonly FightHeroData[] {
    return GEAR_HOMES[this.mode].heroes();
  }

  protected entryWaits(hero: FightHeroData): boolean {
    // The chosen hero is left out, as its tabs already tell what waits. A hero without gear gives
    // undefined, which the comparison turns into false.
    return hero !== this.chosen && this.getGear(hero)?.hasRedDot() === true;
  }

  protected showChosen(hero: FightHeroData): void {
    const gear = this.getGear(hero);
    const slot = this.slots?.[this.kind];
    // `refresh` lights the dot again by itself, so it has to be put out afterwards, not before.
    slot?.refresh(hero);
    // The pages below say it more clearly.
    slot?.refreshRedDot(false);
    const { name = '', quality } = gear?.propInfo ?? {};
    const title = gear ? GEAR_KINDS[this.kind].title + name : '';
    this.nameLbl.elements = [{ text: title, style: UIUtil.qualityStyle(quality) }];
    // A piece past its last milestones has no goals, and the whole group hides instead of standing
    // empty.
    const goals = gear ? goalTexts(gear) : [];
    this.goalGrp.textLbl.elements = goals;
    this.goalGrp.visible = goals.length > 0;
    this.bondGrp.visible = gear !== undefined;
    if (gear) this.showBond(gear, hero);
  }

  private showBond(gear: Gear, hero: FightHeroData): void {
    const { heroList, stateLbl } = this.bondGrp;
    const { grown = '', items: famous = [] } = bondSection(gear, hero);
    stateLbl.text = grown;
    // The items go in first, because the loop below then asks for the cell of each index to grey
    // it.
    heroList.items = famous.map(({ id }) => id);
    for (const [i, { isMissing }] of famous.entries()) UIUtil.setGray(heroList.cellAt(i), isMissing === true);
  }

  // ---- the pages

  protected tabsOf(): readonly PageTab<GearTab>[] {
    return TABS;
  }

  protected override tabWaits(tab: GearTab, hero: FightHeroData): boolean {
    // Only the way of this tab is asked; a hero without gear has nothing waiting.
    return this.getGear(hero)?.canTake(PAGES[tab].way) ?? false;
  }

  protected showPage(tab: GearTab, hero: FightHeroData): boolean {
    const { levelGrp, refineGrp, starGrp, trainGrp } = this.pagesGrp;
    const gear = this.getGear(hero);
    this.showBeside(tab === Tab.ADVANCE, this.totalsBtn);
    // Without a piece the panel keeps its former content, and the false returned below tells the
    // base class that there is nothing to show.
    if (gear) this.panels[tab].show(growthOf(gear, PAGES[tab].way));
    // The parts must stand in the order of the tab numbers, which begin at 1: for tab 3 the index
    // 2 matches, so `starGrp` alone is visible.
    for (const [i, part] of [levelGrp, refineGrp, starGrp, trainGrp].entries()) {
      part.visible = i + 1 === tab;
      // In the garrison, things grow step by step.
      if (this.mode !== CommonConst.MODE.NORMAL) setShown(part.buttonsGrp.manyBtn, false);
    }
    return gear !== undefined;
  }

  private grow(tab: GearTab, button: Button, isMany: boolean): void {
    const { chosen: hero, kind, mode } = this;
    const gear = hero && this.getGear(hero);
    if (!gear) return;
    const { act, many, way } = PAGES[tab];
    // A page without `many`, as that of the stars, falls through to the single step whichever
    // button was pressed.
    if (isMany && many) {
      GameGlobal.viewer.show('ONEKEY_TRAIN_VIEW', many, GEAR_KINDS[kind].target, gear);
      return;
    }
    // The hero, kind and mode were taken at the press, so the request goes to that hero even if
    // another is chosen later. `grows` reads the very count that this page raises.
    ask(this, {
      send: () => GEAR_HOMES[mode].act(hero, kind, act),
      answer: GEAR_HOMES[mode].answerOf(kind),
      // The garrison comes over with new records.
      grows: () => this.getGear(hero)?.propInfo.equipInfo[way],
      button,
      done: () => this.shine(),
    });
  }

  private shine(): void {
    UIUtil.celebrate(this.kind === GEAR_KIND.ARTIFACT ? this.artifactSlot : this.mountSlot);
  }

  private openTotals(): void {
    const { chosen: hero, kind } = this;
    const gear = hero && this.getGear(hero);
    if (gear) GameGlobal.viewer.open(GEAR_KINDS[kind].totals, gear, hero);
    else GameGlobal.tips.refuse(`这名英雄还没有${GEAR_KINDS[kind].name}`);
  }
}

/**
 * Turns a piece and one way into what `GrowthPanel` shows: a name and attributes for a given count
 * of steps, and the price from there. Only training adds a note and a barrier, because its end
 * moves with the level.
 */
function growthOf(gear: Gear, way: GearStep): Growth {
  const from = gear.propInfo.equipInfo[way];
  const step = (steps: number) => ({ name: stepName(way, steps), attrs: gear.attrsAt(way, steps) });
  if (way !== 'train') return { told: { at: step }, price: { from, costOf: gear.costOf(way) } };

  // Its end rises with the level, and the page goes on until the last one.
  const { kind, propInfo } = gear;
  // Two limits matter: `now` holds at the present level, `highest` at the end. Say they are 20 and
  // 50: at 20 the price is still shown, but the barrier stops the step; at 50 there is neither
  // price nor note.
  const cap = trainingCap(ConfigUtil.getRow, kind, propInfo.quality, propInfo.equipInfo.level);
  const note = [
    { text: `当前最多培养${cap.now}次` },
    { text: gear.isMaxLevel ? '' : `，强化至${cap.riseLevel}级后为${cap.next}次` },
  ];
  return {
    told: { at: step, note: from < cap.highest ? note : [] },
    price: { from, costOf: at => (at < cap.highest ? [[GEAR[kind].training, 1]] : undefined) },
    // Asked with the count of steps taken so far, so it must be below `now`: with a cap of 20, the
    // count 19 may go on and 20 may not.
    barrier: at => unless(at < cap.now, TRAINED),
  };
}
