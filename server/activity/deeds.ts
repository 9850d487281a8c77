/** Counts what players do, for the tasks of activities: each remembers how much it was when it began. */
import { DEED, type Deed } from '../../data/tables/activity/Deeds.ts';
import type { Feature } from '../world/Feature.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Since the role was made. */
    deeds: Deeds;
    /** What was taken back, and counts no more when it is done again. */
    deedsTakenBack: Deeds;
  }
}

export type Deeds = Partial<Record<Deed, number>>;

/** Whoever lets a role do it counts it there: what was done, by whatever button, and not how often it was tapped. */
export function countDeed({ state }: Role, deed: Deed, times = 1): void {
  const { deeds, deedsTakenBack } = state;
  const again = Math.min(times, deedsTakenBack[deed] ?? 0);
  if (again > 0) deedsTakenBack[deed] = (deedsTakenBack[deed] ?? 0) - again;
  deeds[deed] = (deeds[deed] ?? 0) + times - again;
}

/** Whoever gives back what a deed has cost says so: nobody gets a task's reward for the same coins over and over. */
export function takeBackDeed({ state: { deedsTakenBack } }: Role, deed: Deed, times: number): void {
  deedsTakenBack[deed] = (deedsTakenBack[deed] ?? 0) + times;
}

/** To be remembered as a task begins. */
export const deedsSoFar = ({ state }: Role): Deeds => ({
  ...state.deeds,
  [DEED.LOGIN]: state.player.loginDays,
});

/** How often it was done since then. */
export const deedsSince = (role: Role, before: Deeds, deed: Deed): number =>
  (deedsSoFar(role)[deed] ?? 0) - (before[deed] ?? 0);

/**
 * Brings an activity's count of the jade that the role has spent in it up to date, and tells whether that is more than
 * before. The notes remember how much had been spent before the activity.
 */
export function countSpent<Count extends string>(
  role: Role,
  notes: { before: number | null } & Record<Count, number>,
  count: Count,
): boolean {
  const counts: Record<Count, number> = notes;
  const spent = deedsSoFar(role)[DEED.SPEND_JADE] ?? 0;
  notes.before ??= spent - counts[count];
  const more = spent - notes.before - counts[count];
  counts[count] += more;
  return more > 0;
}

export const deeds = {
  beginner: { deeds: {}, deedsTakenBack: {} },
  paid: (role, { price }) => countDeed(role, DEED.RECHARGE, price),
} satisfies Feature;
