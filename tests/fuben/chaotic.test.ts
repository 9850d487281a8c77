/** The chaotic battle: two teams fight for a chapter one after the other, and what they achieve is worth stars. */
import { beforeEach, describe, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, game as gameModel } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { DisplayNode } from '#engine';
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import type { RewardBoxItemRenderer } from '#game/view/common/cells/RewardBoxItemRenderer';
import type { ChaoticBattleItemRender } from '#game/view/fuben/chaotic/ChaoticBattleItemRender';
import { startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import type { Role } from '../../server/world/Role.ts';

/**
 * Covers the battle of two teams on the server and in the client. On the server a fight is a
 * chain: the line-up is sent, battle data comes back with a key, the result is reported under that
 * key, and the values are read. Those tests build on one another, since the chapter won in the
 * second is what the third collects stars for. The window tests start a new client each time and
 * feed it replies, then check what is shown and sent.
 */
const ID = ServerConst.MESSAGE_ID;
const { CHAOTIC_BATTLE } = BattleConst.BATTLE_TYPE;
/**
 * Numbers the positions from 1 in the order given, so team(4, 5, 6) puts hero 4 on position 1 and
 * hero 6 on position 3.
 */
const team = (...ids: number[]) => ids.map((id, i) => ({ id, pos: i + 1 }));

describe('the server', async () => {
  const { server, player } = await serveVeteran();
  let role: Role;

  // The server's own object for the player, through which the third test writes progress that
  // would otherwise take many fights.
  role = server.world.rolesOf('veteran')[0] as Role;

  // Both teams travel in the first request. The second fight is asked for with chapter 0 and two
  // empty teams.
  const begin = (chapter_id: number, heros1 = team(1, 2, 3), heros2 = team(4, 5, 6)) =>
    player.send(ID.CS_CHAOTIC_SEND_BATTLE, { chapter_id, heros1, heros2 });
  // Plays one fight to its end. The key from the battle data has to go back with the report, and
  // the heroes are taken from the attacker's first wave, to show who really fought.
  const watch = async () => {
    const { attacker, battleKey } = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    const { extraValues } = await player.next(ID.SC_BATTLE_RESULT);
    return { values: extraValues, heroes: attacker.waves[0]?.heros.map(({ id }) => id) ?? [] };
  };

  test('teams that share a hero, are too large or too early are refused', async () => {
    // In turn: hero 2 in both teams, four heroes in one team, two heroes on one position, an empty
    // second team, a chapter not open yet, and a second fight asked for when no first one was
    // fought. This runs before any victory, while chapter 2 is still closed.
    for (const [chapter, first, second] of [
      [1, team(1, 2), team(2, 3)],
      [1, team(1, 2, 3, 4), team(5)],
      [
        1,
        [
          { id: 1, pos: 1 },
          { id: 2, pos: 1 },
        ],
        team(3),
      ],
      [1, team(1), []],
      [2, team(1), team(2)],
      [0, [], []],
    ] as const) {
      const request = { chapter_id: chapter, heros1: [...first], heros2: [...second] };
      expect(await player.refusal(ID.CS_CHAOTIC_SEND_BATTLE, request)).toBe(4150);
    }
  });

  test('both teams fight, each with its own heroes, and open the next chapter', async () => {
    await begin(1);
    const first = await watch();
    // The values begin with the chapter and the index of the team, so the first fight gives 1 and
    // 0, and the second gives 1 and 1.
    expect(first.values.slice(0, 3)).toEqual([1, 0, 1]);
    await begin(0, [], []);
    const second = await watch();
    expect(second.values.slice(0, 3)).toEqual([1, 1, 1]);
    expect([first.heroes.length, second.heroes.length]).toEqual([3, 3]);
    // The request for the second fight named no heroes. Three heroes, none of them from the first
    // fight, show that the server kept the second team from the opening request.
    expect(first.heroes.filter(hero => second.heroes.includes(hero))).toEqual([]);
    // The same chapter was refused in the test before; both fights of chapter 1 have opened it.
    await begin(2);
    expect((await watch()).values.slice(0, 2)).toEqual([2, 0]);
  });

  test('stars pay once, and a new week takes all but the right to skip', async () => {
    await player.gains(ID.CS_CHAOTIC_GET_STAR_REW, { chapter_id: 1, index: 1 });
    // A reward already taken has a code of its own, while a chapter 0 reward not yet earned and an
    // index that does not exist share another.
    for (const [chapter_id, index, code] of [
      [1, 1, 4119],
      [0, 1, 4103],
      [1, 9, 4103],
    ] as const)
      expect(await player.refusal(ID.CS_CHAOTIC_GET_STAR_REW, { chapter_id, index })).toBe(code);
    // Seven chapters with three entries for each of the two teams make 42, and nothing is claimed.
    // The claim from above is wiped too, so all these rewards are open again.
    role.state.chaotic.chapters = Object.fromEntries(
      [1, 2, 3, 4, 5, 6, 7].map(chapter => [
        chapter,
        {
          done: [
            [1, 2, 3],
            [1, 2, 3],
          ],
          claimed: [],
        },
      ]),
    );
    expect(await player.gains(ID.CS_CHAOTIC_GET_REWARD, {})).toHaveLength(1);
    expect(await player.refusal(ID.CS_CHAOTIC_GET_REWARD, {})).toBe(4103);

    // Steps into a new week. Rewards left unclaimed come by mail, while the chapters are emptied
    // and the box is closed again.
    server.switches.clock({ weekday: 1, time: '00:01' });
    // Of the stars alone.
    const [letter] = role.state.mail.all.filter(({ title }) => title === '混沌战场奖励');
    expect(letter?.goods.find(([item]) => item === 1001)?.[1]).toBeGreaterThanOrEqual(50 + 100 + 150 + 200);
    const { chapters, everWon, isBoxOpen } = role.state.chaotic;
    // What was ever won is kept apart from the weekly chapters, so chapter 1 still counts for the
    // first team after the reset.
    expect([chapters, isBoxOpen, everWon[0].includes(1)]).toEqual([{}, false, true]);
  });
});

describe('the windows', () => {
  let game: ReturnType<typeof startPlay>;
  beforeEach(() => {
    game = startPlay({ open: [SystemConst.FEATURE_ID.CHAOTIC_BATTLE] });
    gameModel().setServerOpenTimes({ openTime: 1, mergeTime: 0 });
  });
  const chapter = (number: number, more: object = {}) => ({
    chapter: number,
    task1: [],
    task2: [],
    star: 0,
    rewState: [],
    cleared1: 0,
    cleared2: 0,
    ...more,
  });
  // Fields passed in replace the defaults whole: a call that gives only boxState sends an empty
  // chapter list again.
  const tell = (more: object = {}) =>
    game.reply(ID.SC_CHAOTIC_INFO, {
      passedChapter: 3,
      boxState: 0,
      totalStars: 12,
      starRewards: [1, 0],
      chapters: [],
      groupId: 1,
      phase: 0,
      ...more,
    });

  test('the map follows what the server tells, and earned stars are collected', () => {
    tell();
    const view = game.open('CHAOTIC_BATTLE_MAIN_VIEW');
    game.frames(3);
    const data = carbon().chaoticData;
    // With chapter 3 passed, chapter 4 is open and chapter 5 is locked. The object is kept to be
    // compared after the next reply.
    expect([data?.chapters.length, data?.totalTasks, data?.isLocked(4), data?.isLocked(5)]).toEqual([
      11,
      72,
      false,
      true,
    ]);
    const box = view.starBar.boxList.cellAt(0) as RewardBoxItemRenderer;
    game.tap(box.boxGrp.boxImg);
    // Chapter 0 stands for the reward of the total stars. The index counts from 1, so the first
    // box asks for 1.
    expect(game.sent(ID.CS_CHAOTIC_GET_STAR_REW)).toEqual([{ chapter_id: 0, index: 1 }]);
    tell({ chapters: [chapter(2, { star: 5, rewState: [2, 1, 0] })] });
    // The second reply must update the same object, not replace it, so whoever holds it goes on
    // seeing current data.
    expect(carbon().chaoticData).toBe(data);
    // The first cell of the list belongs to chapter 2, so the 5 stars told for that chapter must
    // appear there.
    const second = view.mapScroller.chapterList.cellAt(0) as ChaoticBattleItemRender;
    expect(second.nodeGrp.starLbl.text).toBe('×5');
    // The box on the map opens as its reward arrives.
    for (const boxState of [1, 2]) {
      tell({ boxState });
      game.wait(3000);
    }
    expect(view.boxGrp.boxImg.source).toBe('chaotic_box_open_png');
  });

  test('heroes go into one team each, three at most, and the second team follows by itself', () => {
    tell();
    // Ids and places both run from 1 to 6, which lets the taps below and the expected request use
    // the same numbers.
    const lineup = [52_011, 121, 122, 123, 124, 125].map((hero, i) =>
      lineupEntry(newHero(i + 1, hero), i + 1),
    );
    game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineup });
    const view = game.open('CHAOTIC_TEAM_CHOOSE_VIEW', { chapter: 1 });
    // Places count from 1 and cells from 0. A tap on a free hero puts it into the team shown, and
    // a tap on a chosen one takes it out.
    const choose = (...places: number[]) => {
      for (const place of places) game.tap(view.heroList.cellAt(place - 1) as DisplayNode);
    };
    const places = [1, 2, 3, 4, 5, 6];
    const standing = () => [0, 1].map(team => places.filter(place => view.heroAt(team, place)).length);
    expect(standing()).toEqual([0, 0]);
    game.tap(view.fillBtn);
    expect(standing()).toEqual([3, 3]);
    // Takes all six out again. Of the next four taps the last is one too many and gives the first
    // tip; the fight button gives the second, as the other team is empty.
    choose(...places);
    choose(1, 2, 3, 4);
    game.tap(view.fightBtn);
    expect(game.tips()).toEqual(['每队最多三名英雄', '两队都需要有英雄出战']);
    // Hero 2 leaves and the others do not move up, so heroes 1 and 3 keep positions 1 and 3. It is
    // then free for the second team.
    choose(2);
    view.tabBar.selectedIndex = 1;
    view.tabBar.emit('change');
    choose(2, 5);
    game.tap(view.fightBtn);
    const begun = {
      chapter_id: 1,
      heros1: [
        { id: 1, pos: 1 },
        { id: 3, pos: 3 },
      ],
      heros2: [
        { id: 2, pos: 1 },
        { id: 5, pos: 2 },
      ],
    };
    expect(game.sent(ID.CS_CHAOTIC_SEND_BATTLE)).toEqual([begun]);

    const result = { type: CHAOTIC_BATTLE, target: 1, won: false, rewards: [] };
    // The end of the first team's fight, even a lost one, sends the request for the second. The
    // end of the second team's fight sends nothing more, so a single request follows the opening
    // one.
    battlePlan(CHAOTIC_BATTLE).closed?.({ ...result, values: [1, 0] });
    battlePlan(CHAOTIC_BATTLE).closed?.({ ...result, values: [1, 1] });
    expect(game.sent(ID.CS_CHAOTIC_SEND_BATTLE).slice(1)).toEqual([
      { chapter_id: 0, heros1: [], heros2: [] },
    ]);
  });

  test('a lost chapter stays, a won one leads to the next that is open', () => {
    tell();
    // Chapter 3 is the last one passed. After a win in chapter 4 the next would be 5, which is
    // locked, while a win in 3 leads to 4. The row that opens the window stands last, because the
    // loop does not close that window.
    for (const [won, fought, shown] of [
      [false, 3, false],
      [true, 4, false],
      [true, 3, true],
    ] as const) {
      game.open('CHAOTIC_TEAM_CHOOSE_VIEW', { chapter: fought });
      GameGlobal.messager.dispatch(MessageConst.CHAOTIC_BATTLE_WIN, fought, won);
      expect(Boolean(GameGlobal.viewer.getView('CHAOTIC_BATTLE_INFO_VIEW'))).toBe(shown);
      GameGlobal.viewer.close('CHAOTIC_TEAM_CHOOSE_VIEW');
    }
  });
});
