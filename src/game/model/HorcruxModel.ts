/** Which horcruxes the player has woken, and what they do for the player's earnings. */
import { BaseModel } from '#core/base/BaseModel';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HorcruxConst } from '#data/const/HorcruxConst';
import { HOUR } from '#data/const/time';
import type { ItemRow, RowOf } from '#data/tables/Tables';
import { horcruxValue } from '#rules/gains/horcruxGains';
import type { Reply } from './Reply.ts';

type HorcruxRow = RowOf<'HORCRUX'>;
type SuitRow = RowOf<'HORCRUX_SUIT'>;

export interface HorcruxMember {
  readonly id: number;
  readonly cfg: HorcruxRow | undefined;
  readonly item_cfg: ItemRow | undefined;
  readonly is_activate: boolean;
  /** It sleeps, and the player has what wakes it. */
  readonly can_act: boolean;
}

export interface HorcruxSuit {
  readonly suit_id: number;
  readonly suit_cfg: SuitRow;
  readonly list: readonly HorcruxMember[];
}

const PER_CENT = 100;

const suits = (): [key: string, suit: SuitRow][] => Object.entries(ConfigUtil.getTable('HORCRUX_SUIT') ?? {});

export class HorcruxModel extends BaseModel {
  /** The first to wake first. */
  activatedIds: readonly number[] = [];

  applyState({ ids }: Reply<'SC_GET_HORCRUX_INFO'>): void {
    this.activatedIds = ids;
  }

  isActivated(id: number): boolean {
    return this.activatedIds.includes(id);
  }

  getConfig(id: number): HorcruxRow | undefined {
    return ConfigUtil.getRow('HORCRUX', id);
  }

  /** The first that has it; the row knows its number then. */
  getSuitOf(id: number): SuitRow | null {
    const [key, suit] = suits().find(([, { members }]) => members.includes(id)) ?? [];
    if (!suit) return null;
    suit.id = Number(key);
    return suit;
  }

  getSuitList(): HorcruxSuit[] {
    return suits().map(([key, suit_cfg]) => ({
      suit_id: Number(key),
      suit_cfg,
      list: suit_cfg.members.map(id => ({
        id,
        cfg: this.getConfig(id),
        item_cfg: ConfigUtil.getItem(id),
        is_activate: this.isActivated(id),
        can_act: this.canWake(id),
      })),
    }));
  }

  private canWake(id: number): boolean {
    const cost = this.getConfig(id)?.cost;
    return !this.isActivated(id) && items().hasAllCosts(cost ? [cost] : [], false);
  }

  /** One could be woken with what the player owns, be it in a suit or not. */
  hasActivatable(): boolean {
    return Object.keys(ConfigUtil.getTable('HORCRUX') ?? {}).some(id => this.canWake(Number(id)));
  }

  /** Percent by which the formation building brings more. */
  getPercentBonus(): number {
    return horcruxValue(ConfigUtil.getRow, this.activatedIds, HorcruxConst.EFFECT.KG_OUTPUT) / PER_CENT;
  }

  /** So much longer idle earnings pile up. */
  getDurationBonusMs(): number {
    return horcruxValue(ConfigUtil.getRow, this.activatedIds, HorcruxConst.EFFECT.GUAJI_TIME) * HOUR;
  }
}
