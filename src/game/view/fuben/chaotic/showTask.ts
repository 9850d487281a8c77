/** What a task of a chaotic battle asks for, and whether the team has done it. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { Image, Label } from '#engine';

const [DONE, OPEN] = [0x5cffb4, 0xffffff];

export function showTask(
  { starImg, taskLbl }: { starImg: Image; taskLbl: Label },
  id: number,
  isDone: boolean,
): void {
  taskLbl.text = ConfigUtil.getField('CHAOTIC_BATTLE_TASK_FIG', id, 'description', '');
  taskLbl.color = isDone ? DONE : OPEN;
  UIUtil.setGray(starImg, !isDone);
}
