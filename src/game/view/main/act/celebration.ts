/** What the main screen does for the celebration: it keeps the eggs of its smashing game. */
import { LocalDataUtil } from '#core/utils/LocalDataUtil';

const EGGS = 3;

/** The server tells only how many eggs are whole. Which ones they are is remembered on the device. */
export function keepSmashedEggs(whole: number): void {
  const smashed = whole >= 1 && whole <= EGGS ? EGGS - whole : EGGS;
  const marks = LocalDataUtil.getRoleValue<number[]>('SMASH_EGGS', []);
  if (marks.length === EGGS && marks.filter(Boolean).length === smashed) return;
  LocalDataUtil.setRoleValue(
    'SMASH_EGGS',
    Array.from({ length: EGGS }, (_, egg) => Number(egg < smashed)),
  );
}
