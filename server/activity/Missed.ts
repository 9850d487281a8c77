/** Activities that have come and gone while a role was away. It reads of all of them in one letter. */
import { sendMail } from '../chat/mail.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    missed: { activities: number[] };
  }
}

export function noteMissed({ state: { missed } }: Role, activity: number): void {
  if (!missed.activities.includes(activity)) missed.activities.push(activity);
}

export function tellMissed(role: Role): void {
  const { missed } = role.state;
  if (missed.activities.length === 0) return;
  const names = missed.activities.map(
    activity => `「${readRow('ACTIVITY_TIME_FIG', activity)?.name ?? ''}」`,
  );
  missed.activities = [];
  sendMail(
    role,
    '别来无恙',
    `您离开的日子里，${names.join('')}曾经开放，备有免费的礼物。活动还会再来，愿届时与您重逢。`,
  );
}
