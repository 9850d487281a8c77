/** Who has hurt a boss most, while the player fights it: the first three, and below them who else struck last, or the player. */
import { carbon, carbonCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { setShown } from '#core/utils/ui/setShown';
import { Component, clock } from '#engine';
import { BattleRankItem } from './BattleRankItem.ts';

/** Milliseconds. */
const POLL = 2000;
const SHOWN = 3;
const IN_TEN_THOUSANDS = 100_000;

export interface BattleRankUI extends Skin<'BattleRankSkin'> {}
export class BattleRankUI extends Component {
  private readonly bossId: number;
  private timer = 0;

  constructor(bossId: number) {
    super();
    this.bossId = bossId;
    this.skinName = 'BattleRankSkin';
    this.topList.itemRenderer = BattleRankItem;
    this.on('added', this.begin, this);
    this.on('removed', this.end, this);
    this.refresh();
    keepFresh(this, this.refresh);
  }

  private begin(): void {
    this.timer = clock.every(POLL, this.poll, this);
    this.poll();
  }

  private end(): void {
    clock.cancel(this.timer);
  }

  private poll(): void {
    carbonCtrl().requestBossStatus();
  }

  /** With each answer of the server, and with what the fight on the screen takes from the boss. */
  refresh(): void {
    const status = carbon().getBossStatus(this.bossId);
    const top = status?.rankList.slice(0, SHOWN) ?? [];
    setShown(this.emptyLbl, top.length === 0);
    setShown(this.topList, top.length > 0);
    this.topList.items = top;

    const { lastAttacker, ownEntry } = status ?? {};
    const isStruck = (lastAttacker?.damage ?? 0) > 0 && lastAttacker?.playerId !== player().roleId;
    const hasStruck = (ownEntry?.damage ?? 0) > 0;
    setShown(this.footRow, top.length > 0 && (isStruck || hasStruck));
    if (isStruck) this.showFoot('', getText('CARBON_MONSTER_HARM_MAX') + lastAttacker?.name, 0);
    else this.showFoot(`${ownEntry?.rank}`, player().roleName, ownEntry?.damage ?? 0);
  }

  private showFoot(rank: string, name: string, damage: number): void {
    const { damageLbl, nameLbl, rankLbl } = this.footRow;
    rankLbl.text = rank;
    nameLbl.text = name;
    const tenths = Math.floor(damage / 1000) / 10;
    damageLbl.text = damage >= IN_TEN_THOUSANDS ? `${tenths}万` : damage > 0 ? `${damage}` : '';
  }
}
