/** All activity buttons by their names in the skin. */
import type { ActButton } from './ActButton.ts';
import { dailyButtons } from './dailyButtons.ts';
import { eventButtons } from './eventButtons.ts';
import { footButtons, singleButtons } from './footButtons.ts';
import { rowButtons, sideButtons } from './hubButtons.ts';
import { offerButtons } from './offerButtons.ts';

/**
 * Later spreads win, so a button name used in two groups would keep only the entry of the later
 * one.
 */
const all = {
  ...rowButtons,
  ...sideButtons,
  ...dailyButtons,
  ...offerButtons,
  ...eventButtons,
  ...footButtons,
  ...singleButtons,
};

export type ActId = keyof typeof all;
/**
 * The wider type lets callers read optional members such as `shows` on each button, while the
 * names stay exact.
 */
export const actButtons: Readonly<Record<ActId, ActButton>> = all;
