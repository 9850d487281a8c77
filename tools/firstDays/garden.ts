/** What the player does in the garden: gathers, fishes, makes wine, and opens whatever that opens. */
import { GardenConst } from '#data/const/GardenConst';
import { PARAMETER } from '#data/const/parameters';
import { SHOP } from '#data/const/shops';
import { readParameter, rowsOf } from '../../server/world/TableRows.ts';
import { buy } from './heroes.ts';
import { ID, type Player } from './Player.ts';

const { BOX, CELL_KIND, FISHING_ACT, TASK_ACT } = GardenConst;

async function fish(player: Player): Promise<void> {
  const { fishing } = player.state;
  const act = (opType: number, opParam = 0) => player.ask(ID.CS_GARDEN_FISH_OP, { opType, opParam });
  while (await act(FISHING_ACT.CAST))
    if (fishing.hooked && !(await act(FISHING_ACT.KEEP))) await act(FISHING_ACT.SELL);
  for (const { id } of [...fishing.records]) await act(FISHING_ACT.CLAIM, id);
  await act(FISHING_ACT.RAISE_BOWLS);
}

async function makeWine(player: Player): Promise<void> {
  const ingredients = readParameter(PARAMETER.GARDEN_RECIPE).slice(0, 2);
  const [petals = 0] = ingredients[0] ?? [];
  while (await buy(player, petals, 1, SHOP.WATERSIDE));
  const itemNum = Math.min(...ingredients.map(([item]) => player.owns(item)));
  if (itemNum > 0) await player.ask(ID.CS_GARDEN_MAKE, { itemNum });
}

export async function garden(player: Player): Promise<void> {
  const { garden } = player.state;
  await player.ask(ID.CS_GARDEN_SWITCH_MAP, { mapId: garden.level });
  await fish(player);
  await makeWine(player);
  // The mist first: whatever lies behind it waits for nothing else.
  const events = rowsOf('GARDEN_EVENT_FIG').filter(([, { map }]) => map === garden.map);
  for (const [eventId, { box }] of events.sort(([, a], [, b]) => b.kind - a.kind))
    await player.askOften(ID.CS_GARDEN_EVENT, { eventId, eventParam: box === BOX.BOX_3 ? 2 : 0 });
  for (const [taskId, { level }] of rowsOf('GARDEN_TASK_FIG'))
    if (level === garden.level && !garden.claimedTasks.includes(taskId))
      await player.ask(ID.CS_GARDEN_TASK, { opType: TASK_ACT.CLAIM, taskId });
  await player.ask(ID.CS_GARDEN_TASK, { opType: TASK_ACT.CLAIM_LEVEL, taskId: 0 });
  // Wine that is left buys what the stall has, and scales what lies at the water: a rod first, if there are enough.
  const isInStall = (id: number) =>
    events.some(([, { kind, goods }]) => kind === CELL_KIND.SHOP && goods?.includes(id));
  for (const [id, { shop }] of rowsOf('SHOP_FIG').reverse())
    if (shop === SHOP.WATERSIDE || (shop === SHOP.STALLS && isInStall(id)))
      await player.askOften(ID.CS_SHOP_BUY, { id, num: 1, extra: 0 });
}
