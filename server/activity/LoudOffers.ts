/**
 * When a window may open by itself to sell something: not in a player's first hour, and then once a day. Who makes such an
 * offer asks `mayOpen` and tells `noteOpened`.
 */
import { SystemConst } from '#data/const/SystemConst';
import { addDays, dayStart } from '#data/const/time';
import { isOpen } from '../account/openFeatures.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

/** They stand among the special gifts, whose numbers are greater. */
export const OFFER = { MONTH_CARD: 0, LEVEL_FUND: 1 } as const;
const FIRST_GIFT = 1000;
/** Of the gifts that open by themselves, at their beginning or before their end. */
const SUPPORT = 3;
const WEEK = 7;

export function isLoud(offer: number): boolean {
  const gift = readRow('POPUP_GIFT_FIG', offer);
  return offer < FIRST_GIFT || Boolean(gift?.popupMode) || gift?.group === SUPPORT;
}

/** Whether it was made so many days ago, or never. */
export const hasRested = ({ state, world }: Role, offer: number, days: number): boolean =>
  dayStart(world.clock.now) >= addDays(dayStart(state.specialGifts.offeredAt[offer] ?? 0), days);

export function mayOpen(role: Role, offer: number): boolean {
  const others = Object.keys(role.state.specialGifts.offeredAt).map(Number).filter(isLoud);
  return (
    isOpen(role, SystemConst.FEATURE_ID.FIRST_CHARGE) &&
    hasRested(role, offer, WEEK) &&
    others.every(other => hasRested(role, other, 1))
  );
}

export function noteOpened({ state, world }: Role, offer: number): void {
  state.specialGifts.offeredAt[offer] = world.clock.now;
}
