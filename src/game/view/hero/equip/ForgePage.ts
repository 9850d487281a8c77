/** Golden pieces are forged with the experience of others that are melted: the player chooses them, and sees what comes of it. */

import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import type { Button, Group, Image, Label, List } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { rowAt } from '#game/model/package/rowAt';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type StepParts, showSteps } from '#game/view/common/parts/showSteps';
import type { ForgeState } from '#rules/growth/forging';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { type ForgeChoice, HeroForgeEquipItemRender } from './HeroForgeEquipItemRender.ts';
import { type PieceHost, PiecePage } from './PiecePage.ts';

export type ForgePart = Group &
  StepParts & {
    readonly barGrp: Group & { readonly fillImg: Image; readonly textLbl: Label };
    readonly growthGrp: Group & {
      readonly feedList: List;
      readonly emptyLbl: Label;
      readonly autoBtn: Button;
      readonly forgeBtn: Button;
    };
  };

const { FORGE_EXP, FORGE_LV } = HeroConst.FORGE_OP;
/** The best that is melted without the player choosing it. */
const CHEAP = 5;
const NO_FEED = 4030;
const CHOOSE_FIRST = '请先选择要熔炼的材料';
const ENOUGH = '所选材料已足够锻造至最高等级';
/** More than any level takes, so that a level counts for more than all experience. */
const LEVEL = 1_000_000_000;

/**
 * Taps change the choices in place and go on to preview, which works out the result without
 * sending anything. The list is built in draw alone, and forge alone sends the chosen pieces off.
 */
export class ForgePage extends PiecePage {
  readonly parts: readonly Group[];
  private readonly part: ForgePart;
  private choices: ForgeChoice[] = [];
  /** The choice stays until something was forged, or another page was looked at. */
  private shownFor = '';

  constructor(host: PieceHost, part: ForgePart) {
    super(host);
    this.parts = [part];
    this.part = part;
    const { autoBtn, feedList, forgeBtn } = part.growthGrp;
    feedList.itemRenderer = HeroForgeEquipItemRender;
    UIUtil.onTap(autoBtn, this.chooseAll, this);
    UIUtil.onTap(forgeBtn, this.forge, this);
  }

  waits(piece: HeroEquipData): boolean {
    return piece.canForge();
  }

  /** Whoever comes back to the page begins anew. */
  forget(): void {
    this.shownFor = '';
  }

  protected draw(piece: HeroEquipData): void {
    const { emptyLbl, feedList } = this.part.growthGrp;
    const { exp, lv } = this.stateOf(piece);
    const shownFor = `${piece.propInfo.uid} ${lv} ${exp}`;
    // The old choice has to be read before key and list are overwritten below. Piece, level and
    // experience make up the key, so a forging that changed them drops the choice, while a redraw
    // for other news keeps it.
    const kept = shownFor === this.shownFor ? this.chosen.map(({ sysId }) => sysId) : [];
    this.shownFor = shownFor;
    // Uses up an id as it is matched, since several rows can share a sysId. With two rows of id 7
    // and one of them chosen, kept is [7]: the first row finds it and the second does not, so the
    // number chosen stays right, though it may be the other row.
    const wasChosen = (id: number) => {
      const at = kept.indexOf(id);
      return at >= 0 && kept.splice(at, 1).length > 0;
    };
    this.choices = heroes()
      .getAwakenFeedEquipment()
      .map((feed, i) => ({ ...feed, isChosen: wasChosen(feed.sysId), toggle: () => this.toggle(i) }));
    feedList.items = this.choices;
    emptyLbl.text = this.choices.length > 0 ? '' : codeText(NO_FEED);
    this.preview(piece);
  }

  // ---- what comes of it

  private stateOf({ propInfo }: HeroEquipData): ForgeState {
    return { lv: propInfo.equipInfo.valueOfType(FORGE_LV), exp: propInfo.equipInfo.valueOfType(FORGE_EXP) };
  }

  private get chosen(): ForgeChoice[] {
    return this.choices.filter(({ isChosen }) => isChosen);
  }

  private get chosenExp(): number {
    return this.chosen.reduce((sum, { pamar }) => sum + pamar, 0);
  }

  private preview(piece: HeroEquipData): void {
    const { propInfo } = piece;
    const { barGrp, growthGrp } = this.part;
    const now = this.stateOf(piece);
    const after = propInfo.addAwakenExp(now.lv, now.exp, this.chosenExp);
    const highest = propInfo.maxAwakenLevel();
    const step = (level: number) => ({
      name: `${level}级`,
      attrs: toldAttrs(rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', propInfo.itemId, level)?.attrs),
    });
    // At the highest level there is no next step, and bar and materials are hidden. Otherwise
    // level 3 is shown beside level 4 while nothing is chosen, and beside level 5 once the choice
    // reaches that; a choice too small for a level shows 3 twice.
    const isHighest = now.lv >= highest;
    // What the choice makes of it, once there is one.
    const next = isHighest ? null : step(this.chosenExp > 0 ? after.lv : now.lv + 1);
    showSteps(this.part, step(now.lv), next, () => barGrp.y);
    for (const part of [barGrp, growthGrp]) setShown(part, !isHighest);

    const isEnough = after.lv >= highest;
    // The bar stands for the way from the level after the choice to the one above. At the highest
    // level it takes that level's own row and counts as full.
    const nextLevel = isEnough ? after.lv : after.lv + 1;
    const needed = rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', propInfo.itemId, nextLevel)?.exp ?? 0;
    const exp = isEnough ? needed : after.exp;
    // With 30 of 120 the share is 0.25, and a track 400 wide gets a fill of 100. A missing row or
    // a need of 0 gives a full bar instead of a division by zero.
    const share = needed > 0 ? Math.min(1, exp / needed) : 1;
    const track = barGrp.fillImg.parent?.width ?? 0;
    barGrp.fillImg.width = track * share;
    barGrp.fillImg.visible = share > 0;
    barGrp.textLbl.text = `${after.lv}级　${exp}/${needed}`;
    showBarrier(
      growthGrp.forgeBtn,
      () =>
        unless(this.choices.length > 0, codeText(NO_FEED)) ?? unless(this.chosen.length > 0, CHOOSE_FIRST),
    );
    growthGrp.autoBtn.label = this.chosen.length > 0 ? getText('CHOOSE_NONE') : getText('CHOOSE_ALL');
    UIUtil.setRedDot(growthGrp.autoBtn, this.choices.length > 0 && this.chosen.length === 0);
  }

  // ---- taps

  private setChosen(index: number, isChosen: boolean): void {
    const choice = this.choices[index];
    if (!choice) return;
    choice.isChosen = isChosen;
    const cell = this.part.growthGrp.feedList.cellAt(index);
    if (cell instanceof HeroForgeEquipItemRender) cell.data = choice;
  }

  private get isEnough(): boolean {
    const { lv, exp } = this.stateOf(this.piece);
    const { propInfo } = this.piece;
    return propInfo.addAwakenExp(lv, exp, this.chosenExp).lv >= propInfo.maxAwakenLevel();
  }

  private toggle(index: number): void {
    const isChosen = !this.choices[index]?.isChosen;
    // Adding is refused, taking away never is. The piece that reaches the highest level is still
    // accepted, because the question is asked before it counts.
    if (isChosen && this.isEnough) {
      GameGlobal.tips.refuse(ENOUGH);
      return;
    }
    this.setChosen(index, isChosen);
    this.preview(this.piece);
  }

  /** All that is cheap and not wasted on the last level; or nothing, when something is chosen. */
  private chooseAll(): void {
    if (this.choices.length === 0) {
      GameGlobal.tips.refuse(codeText(NO_FEED));
      return;
    }
    // Asked once before the loop, because setChosen changes the answer from the first step on.
    const hasChosen = this.chosen.length > 0;
    for (const [i, { quality }] of this.choices.entries()) {
      // Ends at the first dearer piece instead of skipping it, so cheap ones behind it stay out;
      // the order of the feed list matters here.
      if (!hasChosen && quality > CHEAP) break;
      this.setChosen(i, !hasChosen);
      // The piece that brings the choice to the highest level is taken back and ends the walk. The
      // first is exempt, so at least one stays chosen even if it is enough alone; then the second
      // is taken back.
      if (!hasChosen && i > 0 && this.isEnough) {
        this.setChosen(i, false);
        break;
      }
    }
    this.preview(this.piece);
  }

  private forge(): void {
    const { chosen, piece } = this;
    const counts = new Map<number, number>();
    // Rows are single pieces, but the request has a count for each id: chosen ids 7, 9, 7 become 7
    // twice and 9 once.
    for (const { sysId } of chosen) counts.set(sysId, (counts.get(sysId) ?? 0) + 1);
    const feed = [...counts].map(([id, count]) => ({ id, count }));
    this.work(
      () => heroCtrl().sendEquipForgeWithMaterials(piece.propInfo.uid, feed),
      () => {
        const { exp, lv } = this.stateOf(piece);
        // Level 2 with 900 experience gives 2000000900 and level 3 with 0 gives 3000000000, so the
        // number grows even when a new level starts with less experience.
        return lv * LEVEL + exp;
      },
      this.part.growthGrp.forgeBtn,
    );
  }
}
