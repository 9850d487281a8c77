/** Who stands where and what works on each, for the windows that tell of it. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { CombatantRecord } from '#rules/battle/BattleRecord';
import type { BattleUI } from '../BattleUI.ts';

/** One for each place of each side. Whoever comes there later takes it over. */
export interface BuffEntry {
  /**
   * `pos` together with `isEnemy` finds the entry and stays; `id` changes with whoever stands
   * there.
   */
  heroData: { id: number; pos: number };
  isEnemy: boolean;
  isDie: boolean;
  isNpc: boolean;
  buff: { buffId: number; count: number }[];
}

export const buffOverview = {
  registerBuffEntry(
    this: BattleUI,
    { id, pos, type }: CombatantRecord,
    isEnemy: boolean,
    sideKind: number,
  ): void {
    const entry = this.findBuffEntry(pos, isEnemy);
    if (entry) {
      entry.heroData.id = id;
      entry.isDie = false;
      this.refreshBuffView();
    } else {
      // The combatant's own type goes before that of the side: type 2 on a side of kind 1 is an
      // NPC, no type on that side is not.
      const isNpc = (type ?? sideKind) !== 1;
      this.buffEntries.push({ heroData: { id, pos }, isEnemy, isDie: false, isNpc, buff: [] });
    }
  },

  findBuffEntry(this: BattleUI, pos: number, isEnemy: boolean): BuffEntry | undefined {
    // Both sides number their places alike, so `pos` alone could find the wrong fighter.
    return this.buffEntries.find(entry => entry.heroData.pos === pos && entry.isEnemy === isEnemy);
  },

  onBuffAdded(
    this: BattleUI,
    buffId: number,
    count: number,
    { pos }: CombatantRecord,
    isEnemy: boolean,
  ): void {
    const entry = this.findBuffEntry(pos, isEnemy);
    // A place that was never registered is passed over, and no message goes out.
    if (!entry) return;
    const known = entry.buff.find(buff => buff.buffId === buffId);
    if (known) known.count = count;
    else entry.buff.push({ buffId, count: 1 });
    GameGlobal.messager.dispatch(MessageConst.BUFF_UPDATE);
  },

  onBuffRemoved(this: BattleUI, buffId: number, { pos }: CombatantRecord, isEnemy: boolean): void {
    const entry = this.findBuffEntry(pos, isEnemy);
    if (!entry) return;
    // All of this buff goes at once, whatever its count. The message follows even if there was
    // none.
    entry.buff = entry.buff.filter(buff => buff.buffId !== buffId);
    GameGlobal.messager.dispatch(MessageConst.BUFF_UPDATE);
  },

  onCombatantDied(this: BattleUI, pos: number, isEnemy: boolean): void {
    const entry = this.findBuffEntry(pos, isEnemy);
    if (!entry) return;
    // The entry stays in the list without buffs, marked as dead until `registerBuffEntry` finds
    // the place taken again.
    entry.isDie = true;
    entry.buff = [];
    this.refreshBuffView();
  },

  refreshBuffView(this: BattleUI): void {
    // The window gets the list itself, not a copy, so later changes to the entries reach what it
    // holds. If there is no such view, nothing happens.
    GameGlobal.viewer.getView('BATTLE_BUFF_VIEW')?.onOpen(this.buffEntries);
  },
};
