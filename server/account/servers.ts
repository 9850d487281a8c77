/** The publisher's list of game servers. Behind all of them stands this one, with roles of their own on each. */
import { ServerConst } from '#data/const/ServerConst';
import type { ServerRecord } from '../../sdk/services.ts';
import type { Feature } from '../world/Feature.ts';

const { NEW, CROWD, CLOSE } = ServerConst.SERVER_STATE;

type Server = Omit<ServerRecord, 'host' | 'port'>;

const NAMES = [
  '青云初现 碧落仙踪 昆仑问道 蓬莱听潮 瑶池月影 太虚剑鸣 九霄龙吟 南华秋水 洞庭烟雨 苍梧云起 玄都花开 琼台飞雪',
  '紫府丹霞 沧海归墟 天河照影 灵山晓钟 北冥鲲跃 长白雪莲 终南鹤影 武陵桃源 峨眉金顶 赤壁东风 广寒桂子 凤栖梧桐',
].flatMap(names => names.split(' '));

export const NEWEST_SERVER = NAMES.length;
const NEW_SERVERS = 2;
/** Server 3 takes no new roles any more, and server 5 is being repaired. */
const SPECIAL: Record<number, Partial<Server>> = { 3: { newRoles: 0 }, 5: { state: CLOSE } };

const list: readonly Server[] = NAMES.map((name, i) => {
  const id = i + 1;
  return { id, name, state: id > NEWEST_SERVER - NEW_SERVERS ? NEW : CROWD, newRoles: 1, ...SPECIAL[id] };
});
const testServer: Server = { id: 9001, name: '体验服', state: NEW, newRoles: 1 };

export function findServer(id: number): Server | undefined {
  return [...list, testServer].find(server => server.id === id);
}

/** How many servers have opened after that one. */
export function serversSince(id: number): number {
  return Math.max(0, NEWEST_SERVER - id);
}

/** So many neighbouring servers hold their contests together. */
export const SERVERS_IN_ZONE = 8;
export const ZONES = 3;

export const zoneOf = (server: number): number =>
  Math.min(ZONES - 1, Math.floor((server - 1) / SERVERS_IN_ZONE));

export const servers = {
  questions: {
    servers({ userId }, world, { hostname: host, port }) {
      const reachable = (server: Server) => ({ ...server, host, port: Number(port) || 80 });
      return {
        servers: list.map(reachable),
        recent: world.rolesOf(String(userId)).map(({ state }) => ({ [state.server]: state.name })),
        recommended: [NEWEST_SERVER],
        whitelistServers: [reachable(testServer)],
      };
    },
  },
} satisfies Feature;
