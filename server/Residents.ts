/** Who lives in a new world: a veteran, and others to be met. */
import { heroes } from '../data/tables/heroes.ts';
import { dressed } from './equipment.ts';
import { grownRoster } from './heroes.ts';
import { NEWEST_SERVER } from './servers.ts';
import type { NewRole } from './World.ts';

/** Old enough for everything that opens with time. */
const OLD_SERVER = 8;

/** Residents are counted from 0; everybody else gets an id of six digits. */
function idAt(server: number, resident: number): number {
  return 1000 * server + resident + 1;
}

const VETERAN: NewRole = {
  ...{ account: 'veteran', veteran: true, server: OLD_SERVER },
  ...{ name: '墨渊听雨', sex: 1, camp: 1, faction: 1 },
  friends: { friends: [idAt(OLD_SERVER, 0), idAt(OLD_SERVER, 2)], blocked: [idAt(OLD_SERVER, 5)] },
};

/** Guilds have a captain, two deputies and many others. */
const GUILDS = ['凌霄阁', '醉梦轩'];
/** Whoever looks him up, finds no guild. */
const LONER = '孤鸿踏雪';

/** From the strongest to the weakest. */
const OTHERS: [name: string, sex: number, camp: number, level: number][] = [
  ['素衣问剑', 2, 1, 168],
  ['苍狼逐月', 1, 4, 143],
  ['紫烟流霞', 2, 2, 120],
  ['玄剑凌霄', 1, 1, 96],
  ['青鸾御风', 2, 3, 74],
  ['寒江横舟', 1, 2, 51],
  ['若水煮茶', 2, 4, 33],
  [LONER, 1, 3, 18],
];

/** One more stands beside a role every twenty levels. */
const companionsOf = (level: number, first: number) =>
  heroes
    .map((_, i) => heroes[(first + i) % heroes.length]?.id ?? 0)
    .slice(0, Math.min(5, Math.ceil(level / 20)));

/** The same people live on the veteran's server and on the one where new players begin. */
const neighbours = [OLD_SERVER, NEWEST_SERVER].flatMap(server =>
  OTHERS.map(([name, sex, camp, level], i): NewRole => {
    const companions = companionsOf(level, 3 * i);
    const guild = name === LONER ? '' : (GUILDS[i % GUILDS.length] ?? '');
    return {
      ...{ id: idAt(server, i), account: '', server, name, sex, camp, faction: 1 + (camp % 2) },
      player: { level, vipLevel: Math.floor(level / 20) },
      heroes: grownRoster(level, companions),
      equipment: dressed(level, 1 + companions.length),
      likes: { received: 7 * level },
      fame: {
        guild,
        position: guild ? 1 + Math.floor(i / GUILDS.length) : 0,
        arenaRank: i + 1,
        tower: 2 * level,
      },
    };
  }),
);

export const residents: readonly NewRole[] = [VETERAN, ...neighbours];
