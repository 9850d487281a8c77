/** Leads from the help centre to a place of the game. Where the player cannot go yet, the help centre stays open. */
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';

/** `jump` is a row of the jump table; `hero` the place in the line-up that it is for, from 0. */
export function followJump(jump: number, hero?: number): void {
  const { viewer } = GameGlobal;
  const hasLeft = jumpCtrl().jumpById(jump, '', hero?.toString());
  if (hasLeft) viewer.close('HELP_WIN', true);
}
