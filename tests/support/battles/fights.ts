/** The kinds of fights that a player can begin, each from the windows that lead to it, in a world of the local server. */

import type { ViewId } from '#core/const/ViewConst';
import { arena, arenaCtrl, battleCtrl, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import type { GameOptions } from '../bench/game.ts';
import { windows } from '../bench/gameWindows.ts';
import { startInWorld } from '../bench/inWorld.ts';

const { Arena, Boss, CaiLiao, DuoQuan, LINEUP_TOWER, PALACE_MON, ROUGE, TEAM_FUBEN, Tower, Union_Mijing } =
  BattleConst.BATTLE_TYPE;

/** That the server can answer in a fifth of a second. */
const REQUESTS = 20;

/**
 * What a challenge gets to work with: the started game and role, and a way to let time pass.
 */
export type Play = Awaited<ReturnType<typeof begin>>;
/** The veteran has entered, and nothing lies above the road. */
export async function begin(now: string, settings: GameOptions['settings'] = {}) {
  const play = await startInWorld({ windows, frameTime: 100, now, settings });
  /** Of the game's time, while the server answers: it takes one request after the other. */
  const pass = async (time: number) => {
    // Time passes in slices of 200 milliseconds, the last one rounded up: 600 makes three slices,
    // and so would 500.
    for (let left = time; left > 0; left -= 200) {
      // Each turn lets waiting answers through before the game's clock moves on. If only the game
      // waited, its time would run out with the requests still unanswered.
      for (let i = 0; i < REQUESTS; i++) await new Promise(setImmediate);
      play.game.wait(200);
    }
  };
  await pass(2000);
  // A launched game keeps the windows that it has opened.
  if (!settings.launchGameId) closeAll();
  return { ...play, pass };
}

/** What the login has brought. */
export function closeAll(): void {
  const { viewer } = GameGlobal;
  // Asks for the topmost window anew after each closing, as another one lies on top then. It ends
  // when none is left, or at a battle, which stays open.
  for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
    viewer.close(top, true);
}

export interface Fight {
  type: number;
  /** The windows that the player comes from. */
  back: readonly ViewId[];
  /**
   * Some challenges take several steps and give a promise, so the caller has to await the result.
   */
  challenge: (play: Play) => unknown;
  /** Events are on at some hours only, so no midnight comes between. */
  at?: string;
}

export const fights: Record<string, Fight> = {
  tower: {
    type: Tower,
    back: ['CARBON_WIN', 'TOWER_VIEW'],
    challenge: () =>
      battleCtrl().challenge(Tower, carbon().nextTowerFloor()?.floor ?? 0, {
        back: ['CARBON_WIN', 'TOWER_VIEW'],
      }),
  },
  'daily dungeon': {
    type: CaiLiao,
    back: ['CARBON_WIN', 'CARBON_DAILY'],
    challenge: () => {
      // The first dungeon that can still be entered today; entries without data are passed over.
      const info = Object.values(carbon().dailyInfoA).find(one => one && one.timesLeft > 0);
      const id = info?.currentDungeonId ?? 0;
      return battleCtrl().challenge(CaiLiao, id, { back: ['CARBON_WIN', 'CARBON_DAILY'] });
    },
  },
  'line-up tower': {
    type: LINEUP_TOWER,
    back: ['CARBON_WIN', 'LINEUP_TOWER_VIEW'],
    challenge: () => {
      // The first tower that is open. Its id is the key of the entry, and thus a string that has
      // to become a number.
      const [map] = Object.entries(carbon().lineupTowerMaps).find(([, one]) => one?.isOpen) ?? [];
      return carbonCtrl().lineupChallenge(CarbonConst.LINEUP_TOWER_ACT.FIGHT, Number(map));
    },
  },
  'sky arena': {
    type: Arena,
    back: ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_SKY_VIEW'],
    challenge: () => arenaCtrl().requestSkyArenaChallenge(arena().skyOpponents[0]?.roleId ?? 0, ''),
  },
  ladder: {
    type: DuoQuan,
    back: ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'CARBON_ARENA_VIEW'],
    challenge: () => {
      const { arenaLadder, arenaRank } = arena();
      // A lower rank is a better one, and the last such rival in the list is taken: with ranks 3,
      // 8 and 12 against an own rank of 10, it is 8. Whoever has nobody above him asks for
      // nothing.
      const rival = arenaLadder.findLast(({ rank }) => rank < arenaRank);
      return rival && arenaCtrl().requestArenaChallenge(rival.roleId, rival.rank, 0, rival.name);
    },
  },
  'rebels of the guild': {
    type: Union_Mijing,
    back: ['UNION_NEW_VIEW', 'UNION_REBEL_VIEW'],
    challenge: () =>
      battleCtrl().challenge(Union_Mijing, 1, { back: ['UNION_NEW_VIEW', 'UNION_REBEL_VIEW'] }),
  },
  'dungeon for teams': {
    type: TEAM_FUBEN,
    back: ['CARBON_WIN'],
    challenge: async ({ pass }) => {
      // The room is known only once the server has answered, so time has to pass between joining
      // and starting.
      carbonCtrl().joinTeam(4, 3, CarbonConst.TEAM_JOIN.OPEN);
      await pass(600);
      carbonCtrl().sendRoomOperation(carbon().teamState?.room ?? 0, CarbonConst.ROOM_ACT.START);
      return true;
    },
  },
  run: {
    type: ROUGE,
    back: ['CARBON_WIN', 'MEAT_PIGEON_MAIN_VIEW'],
    challenge: async ({ pass, role }) => {
      const { BEGIN, TAKE_FIRST } = CarbonConst.RUN_ACT;
      // Each step needs what the one before has brought: the beginning fills the offers, and
      // taking the first of them gives the hero who then fights alone. Without the waits both
      // would be read too early, and 0 sent in their place.
      carbonCtrl().sendRogueChapterOp(BEGIN, 0, 1);
      await pass(400);
      carbonCtrl().sendRogueChapterOp(TAKE_FIRST, role.state.rogue.run?.offers[0] ?? 0, 1);
      await pass(400);
      const id = role.state.rogue.run?.heroes[0] ?? 0;
      return carbonCtrl().startRogueBattle(1, 1, [{ id, pos: 1 }]);
    },
  },
  'world boss': {
    type: Boss,
    back: ['CARBON_WIN', 'BOSS_VIEW'],
    at: '2024-05-22T12:01:00',
    // Asks for the boss and not for a fight by type, and hands over the windows to come back to.
    challenge: () => battleCtrl().requestBossInfo(carbon().worldBoss?.id ?? 0, ['CARBON_WIN', 'BOSS_VIEW']),
  },
  palace: {
    type: PALACE_MON,
    back: [],
    at: '2024-05-25T19:05:00',
    challenge: async ({ pass }) => {
      // The palace is entered at the server first and its window opened after the answer. The
      // monsters are read last, when the floor has been told.
      arenaCtrl().requestPalaceEnter();
      await pass(600);
      GameGlobal.viewer.open('DEVIL_PALACE_UI');
      await pass(600);
      // Others hunt there, too.
      const monster = arena().palaceFloor?.monsters.find(
        ({ status }) => status === ArenaConst.PALACE_STATE.FREE,
      );
      // The fight leads back to the palace window itself, which was opened directly and not by way
      // of others.
      return battleCtrl().challenge(PALACE_MON, monster?.id ?? 0, { back: 'DEVIL_PALACE_UI' });
    },
  },
};
