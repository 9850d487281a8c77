/** What everybody has done in a battle that is over, fighter against fighter. */
import { BaseView } from '#core/base/BaseView';
import type { BattleHero } from '#rules/battle/BattleHero';
import type { SideStatistics } from '#rules/battle/battleStatistics';
import { sideNames } from '../fighterLook.ts';
import { BattleInfoRenderer } from './BattleInfoRenderer.ts';

/**
 * Lists the fighters of both sides in rows and closes at once when opened without a battle. The
 * names and statistics are fetched once per opening and shared by the rows, which each pick their
 * own pair by index.
 */
const MOST_ROWS = 8;

/** What is read of a `Battle`. */
interface FoughtBattle {
  sideStatistics(): readonly [own: SideStatistics, enemy: SideStatistics];
  readonly enemyGroup: { readonly heros: readonly Pick<BattleHero, 'configId' | 'pos' | 'isMonster'>[] };
}

export interface BattleInfoView extends Skin<'BattleInfoSkin'> {}
export class BattleInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'BattleInfoSkin';
    this.rowList.itemRenderer = BattleInfoRenderer;
  }

  override onOpen(battle?: FoughtBattle | null): void {
    if (!battle) {
      this.close();
      return;
    }
    const names = sideNames(
      battle.enemyGroup.heros.map(({ configId, pos, isMonster }) => ({ id: configId, pos, isMonster })),
    );
    [this.ownNameLbl.text, this.enemyNameLbl.text] = names;
    const sides = battle.sideStatistics();
    // The longer side sets the number: 5 fighters against 3 make 5 rows, two of them half empty.
    // Beyond 8, the rest are not listed.
    const rows = Math.min(MOST_ROWS, Math.max(...sides.map(({ heros }) => heros.length)));
    this.rowList.items = Array.from({ length: rows }, () => ({ sides, names }));
    // Seen from the player's own side, where a result of 0 is a victory.
    this.state = sides[0].result === 0 ? 'won' : 'lost';
  }
}
