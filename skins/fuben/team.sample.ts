/*
 * Sample arguments for the team windows. Two of them are functions, which fill `CARBON` through
 * its own handlers before the window opens and then pass no arguments.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  TEAM_FUBEN_CHOOSE_HERO_UI: [0],
  TEAM_FUBEN_CHAPTER_RANK_UI: [1],
  TEAM_FUBEN_RANK_UI: ({ CARBON }) => {
    // The first name is long on purpose of layout: it shows how a row copes with one.
    const names = ['九霄云外逍遥散仙不留名', '素衣问剑', '玄剑栖梧', '苍狼逐月', '云崖知秋'];
    // Level and power fall with the place: the second gets level 167 and half the power of the
    // first.
    CARBON.onTeamRank({
      list: names.map((name, i) => ({ name, level: 168 - i, power: 987_654_321_098 / (i + 1) })),
    });
    return [];
  },
  /** The player leads a team of three, in which one place is free. */
  TEAM_FUBEN_ROOM_UI: ({ CARBON, PLAYER }) => {
    // The player's real id and name go into both member lists, so that the entries agree.
    const { roleId, roleName } = PLAYER;
    const look = { serverId: 8, level: 168, headId: 0, figureKind: 1, figureClass: 1, mark: 0 };
    const mate = { roleId: 1001, name: '九霄云外逍遥散仙不留名' };
    CARBON.teamState = {
      state: 1,
      chapter: 4,
      chapterLevel: 3,
      room: 7,
      members: [
        { roleId, name: roleName, tier: 2 },
        { ...mate, tier: 2 },
      ],
    };
    // Slots 1 and 3 carry the player's name and kind 1, slots 2 and 4 the mate's name and kind 0,
    // matching the kinds of the members.
    CARBON.onTeamRoom({
      members: [
        { ...look, roleId, name: roleName, kind: 1, mark: 1 },
        { ...look, ...mate, kind: 0 },
      ],
      heroes: [55_005, 55_013, 55_019, 55_006].map((heroId, i) => ({
        slot: i + 1,
        heroId,
        level: 200,
        name: i % 2 ? mate.name : roleName,
        power: 987_654_321_098,
        kind: (i + 1) % 2,
      })),
    });
    return [];
  },
} satisfies WindowArguments;
