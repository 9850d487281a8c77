/** What the present chapter of the main line still asks for. */
import type { RowOf } from '../../data/tables/Tables.ts';
import { isReached, progressOf } from '../../server/shop/TaskProgress.ts';
import { rowsOf } from '../../server/world/TableRows.ts';
import type { Player } from './Player.ts';

const isDone = ({ role }: Player, row: RowOf<'TASK_FIG'>) => isReached(row, progressOf(role, row));

export const leftOf = (player: Player) =>
  rowsOf('TASK_FIG').flatMap(([, row]) =>
    row.chapter === player.state.tasks.chapter && !isDone(player, row) ? row : [],
  );
