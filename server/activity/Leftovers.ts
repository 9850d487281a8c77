/** What players have earned in an activity and not taken before its end comes by mail. */
import { ActivityConst } from '#core/const/ActivityConst';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { sendMail } from '../chat/mail.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

/** They end with their activity. */
const { CELEBRATION_ITEM, PRAY_ALTAR_ITEM } = ActivityConst;
const TOKENS: readonly number[] = [...Object.values(CELEBRATION_ITEM), ...Object.values(PRAY_ALTAR_ITEM)];

export function mailLeftovers(role: Role, activity: number, rewards: readonly ItemCount[]): void {
  const goods = rewards.filter(([item]) => !TOKENS.includes(item));
  if (goods.length === 0) return;
  const name = readRow('ACTIVITY_TIME_FIG', activity)?.name ?? '';
  sendMail(role, `${name}奖励`, `您在“${name}”中还有奖励未领取，现已随信奉上，请查收。`, goods);
}
