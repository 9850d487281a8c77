/** The altar, on which the four pieces that the pet wears are raised: their levels as the player likes, their stars in turn. */
import { BaseView } from '#core/base/BaseView';
import { maid, maidCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Button } from '#engine';
import { pieceLevelRow, pieceStarRow } from '#rules/gains/petGains';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { TabBarItemRender } from '../common/cells/TabBarItemRender.ts';
import { markCells } from '../common/parts/choices.ts';
import { type Growth, GrowthPanel, times } from '../common/parts/GrowthPanel.ts';
import { breathe } from './motion.ts';
import { pieceName, qualityTexts } from './petTexts.ts';

/**
 * Two pages, levels and stars, work on the same four pieces. `refresh` reads the pet's state from
 * `maid()`, redraws the pieces and gives the open page's panel a `Growth` made by `levelGrowth` or
 * `starGrowth`. The panel's button leads to `grow`, which sends the request for the current slot.
 * The slot chosen for levels is kept in `maid()` and not in the view. Slots count from 1, while
 * `pieces` begins at 0.
 */
const LEVEL = 0;
const TABS = [{ name: '强化' }, { name: '升星' }];
const PLATE = { chosen: `pet_piece_on${ArtConst.IMAGE}`, other: `pet_piece${ArtConst.IMAGE}` };
const IN_TURN = '升星从星级最低的灵饰开始';
const WARNING = { textColor: 0xd41501 };

export interface PetAltarView extends Skin<'PetAltarSkin'> {}
export class PetAltarView extends BaseView {
  private readonly pieces: readonly Skin<'PetAltarSkin'>['sceneGrp']['piece1'][];
  private readonly levelPanel: GrowthPanel;
  private readonly starPanel: GrowthPanel;

  constructor() {
    super();
    this.skinName = 'PetAltarSkin';
    const { levelGrp, starGrp } = this.pagesGrp;
    this.levelPanel = new GrowthPanel(levelGrp, (steps, button) => this.grow(button, steps));
    // The number of steps is dropped here, so `grow` falls back to 1 and a press asks for a single
    // star.
    this.starPanel = new GrowthPanel(starGrp, (_, button) => this.grow(button));
    const { piece1, piece2, piece3, piece4 } = this.sceneGrp;
    this.pieces = [piece1, piece2, piece3, piece4];
    this.tabBar.itemRenderer = TabBarItemRender;
    this.tabBar.items = TABS;
    UIUtil.onChange(this.tabBar, this.refresh, this);
    for (const [i, piece] of this.pieces.entries()) UIUtil.onTap(piece, () => this.choose(i + 1));
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    breathe(this.sceneGrp.glowImg);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = LEVEL;
    this.refresh();
  }

  private get isLevelPage(): boolean {
    return this.tabBar.selectedIndex === LEVEL;
  }

  /** Stars rise in turn, so the player has no choice there. */
  private get slot(): number {
    // Without a lowest slot the star page falls back to slot 1, so that a piece is still marked
    // and the panel has something to show.
    return this.isLevelPage ? maid().selectedSlot : (maid().lowestStarSlot ?? 1);
  }

  private choose(slot: number): void {
    // Taps on the star page change nothing, so the slot chosen for levels is still there when the
    // player turns back.
    if (!this.isLevelPage) return;
    maid().selectedSlot = slot;
    this.refresh();
  }

  private refresh(): void {
    const pet = maid();
    const { isLevelPage, slot } = this;
    // The entries follow the order of `TABS`, and each can be true only while its page is closed.
    // On the level page the first is false, and the second tells whether the piece next in turn
    // can gain a star.
    const waits = [
      !isLevelPage && pet.canEquipLevelUp(pet.selectedSlot),
      isLevelPage && pet.canEquipStarUp(pet.lowestStarSlot ?? 1),
    ];
    // The tab is found by identity, so the bar must hold the very objects of `TABS`; for a copy
    // `indexOf` gives -1 and no mark.
    markCells(this.tabBar, tab => waits[TABS.indexOf(tab as (typeof TABS)[number])]);
    for (const [i, part] of this.pieces.entries()) this.drawPiece(part, i + 1, i + 1 === slot);
    this.pagesGrp.levelGrp.visible = isLevelPage;
    this.pagesGrp.starGrp.visible = !isLevelPage;
    if (isLevelPage) this.levelPanel.show(levelGrowth(slot));
    else this.starPanel.show(starGrowth(slot));
  }

  private drawPiece(part: PetAltarView['pieces'][number], slot: number, isChosen: boolean): void {
    const pet = maid();
    // A slot without a piece is drawn at level 0 and star 0.
    const { level = 0, star = 0 } = pet.equipment[slot] ?? {};
    const row = pieceLevelRow(ConfigUtil.getRow, level, slot);
    part.chosenImg.source = isChosen ? PLATE.chosen : PLATE.other;
    part.nameLbl.elements = [{ text: pieceName(row?.nameId), style: UIUtil.qualityStyle(row?.quality) }];
    part.levelLbl.text = `${level}级`;
    part.starLbl.text = `★${star}`;
    // The dot stands for either way of growing, whichever page is open, so it can lead the player
    // to the other tab.
    UIUtil.setRedDot(part, pet.canEquipLevelUp(slot) || pet.canEquipStarUp(slot), 2, 2);
  }

  private grow(button: Button, steps = 1): void {
    // Page and slot are read once, at the press. The functions below keep these values, so turning
    // the page before the answer comes does not change which piece is watched and celebrated.
    const { isLevelPage, slot } = this;
    const part = this.pieces[slot - 1];
    if (!part) return;
    ask(this, {
      send: () => {
        // The message names only the slot and no count, so several levels take repeated sending.
        if (isLevelPage) times(steps, () => maidCtrl().sendEquipLevelUp(slot));
        else maidCtrl().sendEquipStarUp(slot);
      },
      answer: ServerConst.MESSAGE_ID.SC_MAID_EQUIPCHANGE,
      // Names the value that the request should raise: the level or the star of this slot, or
      // undefined while it holds no piece.
      grows: () => maid().equipment[slot]?.[isLevelPage ? 'level' : 'star'],
      button,
      done: () => UIUtil.celebrate(part),
    });
  }
}

function levelGrowth(slot: number): Growth {
  const { equipLevelCap: cap, equipment } = maid();
  const from = equipment[slot]?.level ?? 0;
  const rowAt = (level: number) => pieceLevelRow(ConfigUtil.getRow, level, slot);
  const step = (level: number) => ({ name: `${level}级`, attrs: toldAttrs(rowAt(level)?.attrs) });
  // `nextQuality` is itself a level, at which the piece reaches a better quality. If it is 20, the
  // note names level 20 and the quality found in the row of level 20. At 0 there is no note.
  const better = rowAt(from)?.nextQuality ?? 0;
  // The price of a step stands in the row of the level it starts from. With a cap of 10, level 9
  // still has a cost, and level 10 has none.
  return {
    told: {
      at: step,
      note: better > 0 ? [{ text: `${better}级提升至` }, qualityTexts(rowAt(better)?.quality ?? 2)] : [],
    },
    price: { from, costOf: level => (level < cap ? rowAt(level)?.cost : undefined) },
  };
}

/**
 * Works like `levelGrowth`, with the rows and the cap of stars. Its note is the same at every
 * star, as it explains why the slot cannot be chosen.
 */
function starGrowth(slot: number): Growth {
  const { equipment, equipStarCap: cap } = maid();
  const from = equipment[slot]?.star ?? 0;
  const rowAt = (star: number) => pieceStarRow(ConfigUtil.getRow, star, slot);
  const step = (star: number) => ({ name: `${star}星`, attrs: toldAttrs(rowAt(star)?.attrs) });
  return {
    told: { at: step, note: [{ text: IN_TURN, style: WARNING }] },
    price: { from, costOf: star => (star < cap ? rowAt(star)?.cost : undefined) },
  };
}
