/** What a day gives to do beside the campaign. */
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { JADE } from '#data/const/items';
import { CENTRE, isSame } from '#rules/cloudGrid';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { rowsOf } from '../../server/world/TableRows.ts';
import { garden } from './garden.ts';
import { ID, type Player } from './Player.ts';

const { CaiLiao: DUNGEON, MoShenJianLin: INVASION, Tower, Union_Mijing: REBELS } = BattleConst.BATTLE_TYPE;
const WORLD_CHANNEL = 2;
/**
 * The most fights that arena and skyArena each try in one call. Both may stop earlier.
 */
const FIGHTS = 10;
/** For journeys. What the guild teaches for a little jade is worth more than any ticket. */
const JADE_KEPT = 200;
/**
 * Share of the player's own power that a rival has to stay below: with 1000, one of 949 is a match
 * and one of 950 is not.
 */
const MATCH = 0.95;
/** Seconds until a guild has answered. */
const GUILDS_THINK = 10;

/**
 * The floor is passed as a function, so it is read from the state whenever climb calls it, and not
 * fixed at the start.
 */
export const climbTower = (player: Player) => player.climb(Tower, () => player.state.tower.floor + 1);

export async function dungeons(player: Player): Promise<void> {
  await player.ask(ID.CS_CARBON_MATERIAL, {});
  // The list comes from the answer to the request just sent, so that request must stay first.
  // Without an answer there is nothing to go through.
  for (const { currentDungeonId, kind } of player.answer(ID.SC_CARBON_MATERIAL)?.current ?? []) {
    // The id was taken from the answer, so climb gets the same dungeon each time it calls. The
    // sweep below goes by the kind instead.
    await player.climb(DUNGEON, () => currentDungeonId);
    await player.askOften(ID.CS_CARBON_SWEEP_DUP, { dupType: DUNGEON, id: kind, time: 1, param: 0 });
  }
}

/** Nobody challenges whom he is unlikely to beat, as far as the numbers tell. */
const isMatch = (player: Player, power: number): boolean => power < MATCH * powerOf(player.role);

/** Against the first on the ladder who can be beaten. */
export async function arena(player: Player): Promise<void> {
  for (let i = 0; i < FIGHTS; i++) {
    // Rounds 0, 3, 6 and 9 ask for the ladder itself, those between for a refresh. Either way the
    // rivals are then read from the same kind of answer.
    await player.ask(i % 3 ? ID.CS_CARBON_ARENA_REFRESH : ID.CS_CARBON_ARENA_DATA, {});
    const rivals = (player.answer(ID.SC_CARBON_ARENA_DATA)?.ladder ?? [])
      .filter(({ roleId }) => roleId !== player.state.id)
      .sort((a, b) => a.rank - b.rank);
    // The list goes from the best rank down. With a power of 1000 and rivals of 1200, 900 and 800
    // on ranks 5, 8 and 12, the one on rank 8 is chosen. If nobody is a match, the last of the
    // list is taken.
    const rival = rivals.find(({ power }) => isMatch(player, power)) ?? rivals.at(-1);
    if (!rival) return;
    const { rank, roleId: id } = rival;
    // Only undefined ends the rounds. A fight that gives false does not, and the next round looks
    // for a rival again.
    if ((await player.fight(ID.CS_CARBON_ARENA_FIGHT, { id, rank, kind: 0 })) === undefined) return;
  }
}

export async function skyArena(player: Player): Promise<void> {
  for (let i = 0; i < FIGHTS; i++) {
    const { rivals } = player.state.skyArena;
    // Ordered by power and not by rank: the strongest who is still a match is chosen, and if there
    // is none, the weakest. Rivals who are no longer open drop out, since the list is read anew
    // each round.
    const open = rivals
      .filter(({ state }) => state === ArenaConst.RIVAL.OPEN)
      .map(({ role }) => ({ id: role, power: powerOf(player.role.world.findRole(role)) }))
      .sort((a, b) => b.power - a.power);
    const rival = open.find(({ power }) => isMatch(player, power)) ?? open.at(-1);
    if (!rival || (await player.fight(ID.CS_ARENA_CHALLENGE, { id: rival.id })) === undefined) return;
  }
}

export async function guild(player: Player): Promise<void> {
  const { state } = player;
  // Guilds are asked one by one, and the state is checked before each request, so that no other is
  // asked once one has taken the player in. If none has by the end, the player waits once; still
  // without a guild, he leaves the rest for another call.
  if (!state.fame.guild) {
    await player.ask(ID.CS_REQUEST_UNION_LIST, {});
    for (const { id } of player.answer(ID.SC_RECEIVE_UNION_LIST)?.unions ?? [])
      if (!state.fame.guild) await player.ask(ID.CS_REQUEST_JOIN_UNION, { unionList: [id] });
    if (!state.fame.guild) player.wait(GUILDS_THINK);
  }
  if (!state.fame.guild) return;
  if (player.owns(JADE) > JADE_KEPT) await player.askOften(ID.CS_DONATE_TO_UNION, { id: 2, num: 1 }, 5);
  await player.askOften(ID.CS_DONATE_TO_UNION, { id: 1, num: 1 });
  // The ids are copied first, so that the loop keeps its course even if learning changes the list.
  for (const id of [...state.unionSkills.ids]) await player.askOften(ID.CS_LEARN_SKILL, { id }, 4);
  await player.climb(REBELS, () => 1, 3);
}

/** Walks to the guard of a layer, and fights what stands in the way. Tells whether the guard has fallen. */
async function cross(player: Player): Promise<boolean> {
  // Only the cloud object is kept; its position and cells are read anew in each round, because the
  // requests below change them.
  const { cloud } = player.state;
  // A layer of 0 means that none is entered, and the top layer is taken instead.
  await player.ask(ID.CS_CARBON_CLOUD_ENTER, { type: cloud.layer || cloud.topLayer });
  for (;;) {
    const { x, y } = cloud.position;
    // One step at a time, first along x and only then along y. If the centre is two columns and
    // one row away, that makes two steps in x and one in y.
    const toX = x + Math.sign(CENTRE.x - x);
    const to = { toX, toY: toX === x ? y + Math.sign(CENTRE.y - y) : y };
    const cell = cloud.cells.find(one => isSame(one, cloud.position));
    // Whatever has life left in the present cell is fought before anything else. At the centre
    // this comes before the award is asked for, so a fight that is not won ends the walk without
    // it.
    if (cell?.hp && !(await player.fight(ID.CS_CARBON_CLOUD_CHALLENGE, { x, y }))) return false;
    if (isSame(cloud.position, CENTRE)) return player.ask(ID.CS_CARBON_CLOUD_BOSS_AWARD, {});
    if (!(await player.ask(ID.CS_CARBON_CLOUD_MOVE, { fromX: x, fromY: y, ...to }))) return false;
  }
}

/** As far as it goes; what is left of the day's stamina sweeps the highest layer. */
export async function clouds(player: Player): Promise<void> {
  // Each true is a layer done, and the next call enters the following one. The first fight, step
  // or award that fails ends the loop.
  while (await cross(player));
  // The layer below the top one is swept: with a top layer of 4 that is level 3, and with 1 there
  // is nothing to sweep.
  const level = player.state.cloud.topLayer - 1;
  if (level > 0) await player.askOften(ID.CS_CARBON_CLOUD_SWEEP, { level });
}

export async function boats(player: Player): Promise<void> {
  await player.ask(ID.CS_REQUEST_BOAT_REWARD, {});
  await player.ask(ID.CS_REQUEST_CHARTING, { boatId: 1 });
}

export async function bosses(player: Player): Promise<void> {
  for (const [bossId] of rowsOf('BOSS_FIG')) await player.askOften(ID.CS_BATTLE_BOSS, { bossId }, 3);
}

export const greet = (player: Player) =>
  player.ask(ID.CS_CHAT, { channel: WORLD_CHANNEL, type: 0, content: '大家好' });

export async function relicSites(player: Player): Promise<void> {
  await player.ask(ID.CS_CARBON_RELIC_GET_REWARD, {});
  await player.ask(ID.CS_CARBON_RELIC_REFRESH_CHOOSE, {});
  await player.ask(ID.CS_CARBON_RELIC_OPEN, {});
}

export async function spiritVeins(player: Player): Promise<void> {
  await player.ask(ID.CS_CARBON_STONE_INFO, {});
  await player.ask(ID.CS_CARBON_STONE_GET, {});
  await player.ask(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: 1 });
}

async function trainBeasts(player: Player): Promise<void> {
  const { areaId, units } = player.state.holyBeasts;
  for (const { id } of units) await player.fight(ID.CS_CARBON_HOLY_TRAIN, { id, area: areaId });
}

export const invasion = (player: Player) =>
  player.climb(INVASION, () => Math.min(10, player.state.stagedInvasion.cleared + 1), 2);

/** By the feature that has to be open. */
const DAILIES: readonly (readonly [Parameters<Player['isOpen']>[0], (player: Player) => Promise<unknown>])[] =
  [
    ['CHAT', greet],
    ['TOWER', climbTower],
    ['PVE_DUP', dungeons],
    ['ARENA', arena],
    ['ARENA_TIANTI', skyArena],
    ['GUILD', guild],
    ['WORLD_BOSS', bosses],
    ['BOAT', boats],
    ['ORE', relicSites],
    ['BATTLE_FIELD', spiritVeins],
    ['NORTHERN_EXPEDITION', clouds],
    ['INVASION', invasion],
    ['WEST_TRAIN', trainBeasts],
    ['GARDEN', garden],
  ];

/**
 * One after the other in the order of the table, so earlier entries have the first hold on jade
 * and other goods they share. Whether a feature is open is asked just before its turn, so one that
 * opens on the way still counts.
 */
export async function doDailies(player: Player): Promise<void> {
  for (const [feature, play] of DAILIES) if (player.isOpen(feature)) await play(player);
}
