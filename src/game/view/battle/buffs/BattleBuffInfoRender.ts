/** Who stands on a place of the formation, on either side, and what works on them. A tap tells it in words. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { showHead } from '../fighterLook.ts';
import type { BuffEntry } from '../screen/buffOverview.ts';
import { BuffRenderer } from './BuffRenderer.ts';

/**
 * One row pairs the two fighters who share a place, each half with its head and a list of
 * BuffRenderer icons. New data is split by side and drawn half by half. A tap looks the entry up
 * again in the current data and passes that same object on to the detail window.
 */
type Half = BattleBuffInfoRender['ownHalf'];

export interface BattleBuffInfoRender extends Skin<'BattleBuffRowSkin'> {}
export class BattleBuffInfoRender extends ItemRenderer<readonly BuffEntry[]> {
  constructor() {
    super();
    this.skinName = 'BattleBuffRowSkin';
    for (const half of [this.ownHalf, this.enemyHalf]) half.buffList.itemRenderer = BuffRenderer;
    UIUtil.onTap(this.ownHalf, () => this.openDetail(false));
    UIUtil.onTap(this.enemyHalf, () => this.openDetail(true));
  }

  protected override onData(): void {
    this.placeLbl.text = `${this.itemIndex + 1}`;
    // Nobody stands there.
    this.alpha = this.data.length > 0 ? 1 : 0.5;
    showFighter(this.ownHalf, this.entryOf(false));
    showFighter(this.enemyHalf, this.entryOf(true));
  }

  /**
   * Undefined when that side has nobody here; of several entries for one side, the first counts.
   */
  private entryOf(isEnemy: boolean): BuffEntry | undefined {
    return this.data.find(entry => entry.isEnemy === isEnemy);
  }

  private openDetail(isEnemy: boolean): void {
    const entry = this.entryOf(isEnemy);
    // A fighter on whom nothing works opens no window.
    if (entry && entry.buff.length > 0) GameGlobal.viewer.open('BATTLE_BUFF_INFO_VIEW', entry);
  }
}

function showFighter(half: Half, entry: BuffEntry | undefined): void {
  // Set before the early return, so that a half without a fighter hides whatever an earlier one
  // left in it.
  half.visible = entry !== undefined;
  if (!entry) return;
  const { buff, heroData, isDie, isEnemy } = entry;
  showHead(half, heroData.id, isDie);
  half.buffList.items = buff.map(({ buffId, count }) => ({
    infoData: heroData,
    isEnemy,
    buffId,
    buffCount: count,
  }));
}
