/** What a day gives to do beside the campaign. */
import { BattleConst } from '#core/const/BattleConst';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { ID, type Player, rowsOf } from './Player.ts';

const { CaiLiao: DUNGEON, MoShenJianLin: INVASION, Tower, Union_Mijing: REBELS } = BattleConst.BATTLE_TYPE;
const WORLD_CHANNEL = 2;
const FIGHTS = 10;
const MIDDLE = 3;

export const climbTower = (player: Player) => player.climb(Tower, () => player.state.tower.floor + 1);

export async function dungeons(player: Player): Promise<void> {
  await player.ask(ID.CS_CARBON_MATERIAL, {});
  for (const { currentDungeonId, kind } of player.answer(ID.SC_CARBON_MATERIAL)?.current ?? []) {
    await player.climb(DUNGEON, () => currentDungeonId);
    await player.askOften(ID.CS_CARBON_SWEEP_DUP, { dupType: DUNGEON, id: kind, time: 1, param: 0 });
  }
}

/** Always against the weakest of those that are shown. */
export async function arena(player: Player): Promise<void> {
  const { world } = player.role;
  for (let i = 0; i < FIGHTS; i++) {
    await player.ask(i % 3 ? ID.CS_CARBON_ARENA_REFRESH : ID.CS_CARBON_ARENA_DATA, {});
    const [weakest] = (player.answer(ID.SC_CARBON_ARENA_DATA)?.ladder ?? [])
      .filter(({ roleId }) => roleId !== player.state.id)
      .sort((a, b) => powerOf(world.findRole(a.roleId)) - powerOf(world.findRole(b.roleId)));
    if (!weakest) return;
    const { rank, roleId: id } = weakest;
    if ((await player.fight(ID.CS_CARBON_ARENA_FIGHT, { id, rank, kind: 0 })) === undefined) return;
  }
}

export async function guild(player: Player): Promise<void> {
  const { state } = player;
  if (!state.fame.guild) {
    await player.ask(ID.CS_REQUEST_UNION_LIST, {});
    for (const { id } of player.answer(ID.SC_RECEIVE_UNION_LIST)?.unions ?? [])
      if (!state.fame.guild) await player.ask(ID.CS_REQUEST_JOIN_UNION, { unionList: [id] });
  }
  if (!state.fame.guild) return;
  await player.askOften(ID.CS_DONATE_TO_UNION, { id: 1, num: 1 });
  for (const id of [...state.unionSkills.ids]) await player.askOften(ID.CS_LEARN_SKILL, { id }, 4);
  await player.climb(REBELS, () => 1, 3);
}

/** Walks to the middle of a layer, and fights what stands in the way. */
export async function clouds(player: Player): Promise<void> {
  const { cloud } = player.state;
  await player.ask(ID.CS_CARBON_CLOUD_ENTER, { type: cloud.topLayer });
  for (;;) {
    const { x, y } = cloud.position;
    if (x === MIDDLE && y === MIDDLE) break;
    const toX = x + Math.sign(MIDDLE - x);
    const to = { toX, toY: toX === x ? y + Math.sign(MIDDLE - y) : y };
    const hasMoved = await player.ask(ID.CS_CARBON_CLOUD_MOVE, { fromX: x, fromY: y, ...to });
    if (!hasMoved && !(await player.fight(ID.CS_CARBON_CLOUD_CHALLENGE, { x, y }))) return;
  }
  await player.fight(ID.CS_CARBON_CLOUD_CHALLENGE, { x: MIDDLE, y: MIDDLE });
  await player.ask(ID.CS_CARBON_CLOUD_BOSS_AWARD, {});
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

async function relicSites(player: Player): Promise<void> {
  await player.ask(ID.CS_CARBON_RELIC_GET_REWARD, {});
  await player.ask(ID.CS_CARBON_RELIC_REFRESH_CHOOSE, {});
  await player.ask(ID.CS_CARBON_RELIC_OPEN, {});
}

async function spiritVeins(player: Player): Promise<void> {
  await player.ask(ID.CS_CARBON_STONE_INFO, {});
  await player.ask(ID.CS_CARBON_STONE_GET, {});
  await player.ask(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: 1 });
}

async function trainBeasts(player: Player): Promise<void> {
  const { areaId, units } = player.state.holyBeasts;
  for (const { id } of units) await player.fight(ID.CS_CARBON_HOLY_TRAIN, { id, area: areaId });
}

const invasion = (player: Player) =>
  player.climb(INVASION, () => Math.min(10, player.state.stagedInvasion.cleared + 1), 2);

/** By the feature that has to be open. */
const DAILIES: readonly (readonly [Parameters<Player['isOpen']>[0], (player: Player) => Promise<unknown>])[] =
  [
    ['CHAT', greet],
    ['TOWER', climbTower],
    ['PVE_DUP', dungeons],
    ['ARENA', arena],
    ['GUILD', guild],
    ['WORLD_BOSS', bosses],
    ['BOAT', boats],
    ['ORE', relicSites],
    ['BATTLE_FIELD', spiritVeins],
    ['NORTHERN_EXPEDITION', clouds],
    ['INVASION', invasion],
    ['WEST_TRAIN', trainBeasts],
  ];

export async function doDailies(player: Player): Promise<void> {
  for (const [feature, play] of DAILIES) if (player.isOpen(feature)) await play(player);
}
