/** What players have earned in an activity and not taken in time comes by mail. */
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { sendMail } from '../chat/mail.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { withoutTokens } from './Tokens.ts';

/** Of a part that has ended while the activity goes on: what counts only there is still of use. */
export function mailRewards(role: Role, activity: number, rewards: readonly ItemCount[]): void {
  const goods = rewards.filter(([, count]) => count > 0);
  if (goods.length === 0) return;
  const name = readRow('ACTIVITY_TIME_FIG', activity)?.name ?? '';
  sendMail(role, `${name}奖励`, `您在「${name}」中还有奖励未领取，现已随信奉上，请查收。`, goods);
}

export const mailLeftovers = (role: Role, activity: number, rewards: readonly ItemCount[]): void =>
  mailRewards(role, activity, withoutTokens(rewards));

/** Of what was paid for and can no longer be handed over where it was bought. */
export const mailPurchase = (role: Role, name: string, goods: readonly ItemCount[]): void =>
  sendMail(role, name, `您购买的「${name}」已随信奉上，请查收。`, goods);

/** Of what was paid for and nobody can have. */
export const mailWorth = (role: Role, text: string, price: number): void =>
  sendMail(role, '购买补偿', text, [jadeFor(price)]);
