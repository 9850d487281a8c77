/** The boss game: levels that follow each other, the choice of heroes, and fights that only the first victory pays. */
import { describe, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import { type BossHero, type BossLevel, bossLevels, heroesOf } from '#game/view/miniGame/boss/bossLevels';
import { startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';
import { serveVeteran } from '#tests/server/serveVeteran';

const ID = ServerConst.MESSAGE_ID;
const GAME = 1;

describe('the server', async () => {
  // Server and player are set up once for this group, while the tests are being collected.
  const { server, player } = await serveVeteran();

  test('each level is paid once, and only after the one before', async () => {
    const [role] = server.world.rolesOf('veteran');
    const claim = (get_value: number) => player.send(ID.CS_MINIGAME_GET_REWARD, { game_id: GAME, get_value });
    // A claim is paid only when it follows the best level, so this one needs a veteran who has
    // already passed level 3.
    await claim(4);
    // A paid claim is answered twice: with the items it brought and with the new best level.
    const { groups } = await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
    expect(groups[0]?.items[0]).toMatchObject({ itemId: 1001, count: 40 });
    expect(await player.next(ID.SC_MINIGAME_GET_INFO)).toEqual({ game_id: GAME, get_value: 4 });
    // Level 4 has just been paid, 6 would skip 5, and 0 is no level to be won. Each is refused
    // with the same code, and the best level stays at 4.
    for (const level of [4, 6, 0]) {
      await claim(level);
      expect((await player.next(ID.SC_SYS_ERROR)).code).toBe(4103);
    }
    expect(role?.state.miniGames.boss).toBe(4);
  });
});

describe('the game', () => {
  // The best level is told to the client in the way the server tells it. With 0 nothing has been
  // passed, and only the first level is open.
  const begin = (best = 0) => {
    const game = startPlay();
    game.reply(ID.SC_MINIGAME_GET_INFO, { game_id: GAME, get_value: best });
    return game;
  };

  test('one level beyond the best is open', () => {
    const game = begin(3);
    const main = game.open('MINI_GAME_BOSS_MAIN');
    game.wait(300);
    expect(game.sent(ID.CS_MINIGAME_GET_INFO)).toEqual([{ game_id: GAME }]);
    // A passed level is kept and any other gives an empty list, which flatMap drops.
    expect(bossLevels().flatMap(({ level, passed }) => (passed ? level : []))).toEqual([1, 2, 3]);
    const { listGrp } = main.levelScroller;
    // Rows are 180 points high, so the tap at y = 108 + 20 + 4 × 180 + 120 = 968 meets the fifth
    // level. After a best of 3 that one is still closed; the tap at 788 meets the fourth, which
    // opens.
    game.tapAt(375, 108 + 20 + 4 * 180 + 120);
    expect(main.detailGrp.visible).toBe(false);
    game.tapAt(375, 108 + 20 + 3 * 180 + 120);
    expect([main.detailGrp.visible, main.detailGrp.boxGrp.nameLbl.text]).toEqual([true, '横江郑涛']);
    // While the details are shown the list has one child fewer. The tap beside them at 700, 30
    // closes them and brings it back.
    expect(listGrp.numChildren).toBe(bossLevels().length - 1);
    game.tapAt(700, 30);
    expect([main.detailGrp.visible, listGrp.numChildren]).toEqual([false, bossLevels().length]);
  });

  test('five heroes go at most, in the order in which they were chosen', () => {
    const game = begin();
    // The cast tells TypeScript that there is a first level, so it need not be checked for
    // undefined.
    const [level] = bossLevels() as [BossLevel];
    const view = game.open('MINI_GAME_BOSS_PREPARE', level);
    // Without a hero the button gives a hint instead of a fight.
    game.tap(view.startBtn);
    expect(game.tips()).toEqual(['请先选择英雄']);
    // Six are tapped but the sixth is not taken, as the team is already full at five.
    for (const cell of view.heroList.children.slice(0, 6)) game.tap(cell);
    expect(view.countLbl.text).toBe('5/5');
    // A second tap on a chosen hero takes it out again. Of the places 0 to 4 then 0, 2, 3 and 4
    // are left, and they go into the battle in this order.
    game.tap(view.heroList.children[1] ?? view);
    game.tap(view.startBtn);
    const battle = GameGlobal.viewer.getView('MINI_GAME_BOSS_BATTLE');
    const chosen = heroesOf(level).map(({ hero }) => hero);
    expect(battle?.statusGrp.statusList.items).toMatchObject(
      [0, 2, 3, 4].map(i => ({ row: { hero: chosen[i] } })),
    );
  });

  // Opens a fight against the first boss and lets it run to its end. The best level decides
  // whether a victory is still worth a claim, heroes says how many fight, and weaken becomes the
  // health of the boss: 500 lets five heroes win, a million is too much for one.
  const fight = async (best: number, heroes: number, weaken: number) => {
    const game = begin(best);
    const [level] = bossLevels() as [BossLevel];
    const boss = GameGlobal.config.getTable('MONSTER_FIG')?.[level.boss];
    // The row of the boss is replaced before the battle opens, so that the fight begins with the
    // changed attributes. Its other fields are kept.
    if (boss)
      GameGlobal.config.merge({
        MONSTER_FIG: {
          [level.boss]: {
            ...boss,
            attrs: [
              [1, 10],
              [5, weaken],
            ],
          },
        },
      });
    game.open('MINI_GAME_BOSS_BATTLE', level, heroesOf(level).slice(0, heroes));
    await game.loaded();
    game.wait(26_000);
    return game;
  };

  // With a best of 0 the first level is new and is claimed. With a best of 1 it has been counted
  // before, so the same victory sends nothing.
  test.each([
    [0, [{ game_id: GAME, get_value: 1 }]],
    [1, []],
  ])('after %i levels, a victory over the first one claims %j', async (best, claims) => {
    const game = await fight(best, 5, 500);
    expect(game.sent(ID.CS_MINIGAME_GET_REWARD)).toEqual(claims);
    expect(GameGlobal.viewer.getView('MINI_GAME_BOSS_BATTLE')).toBeUndefined();
  });

  test('a victory whose claim went with the line is claimed after the next entry, until the server has counted it', async () => {
    const game = await fight(0, 5, 500);
    const claims = () => game.sent(ID.CS_MINIGAME_GET_REWARD).length;
    const tellBest = (get_value: number) => game.reply(ID.SC_MINIGAME_GET_INFO, { game_id: GAME, get_value });
    // Being told the old best again is not enough to send the claim a second time. It takes a new
    // entry first, after which the same answer of 0 raises the count from 1 to 2.
    tellBest(0);
    expect(claims()).toBe(1);
    const enter = () => game.reply(ID.SC_PLAYER_BASE_DATA_END, {});
    enter();
    tellBest(0);
    expect(claims()).toBe(2);
    // As soon as the server tells a best of 1 the claim is settled. The second round shows that a
    // further entry does not bring it back.
    for (const best of [1, 1]) {
      tellBest(best);
      enter();
    }
    expect(claims()).toBe(2);
  });

  // Turns a measure of a hero into a choice of team: the five of a level with the highest value,
  // best first. The sorting works on a copy, so the list from heroesOf keeps its order.
  const facts = (value: (hero: BossHero) => number) => (level: BossLevel) =>
    heroesOf(level)
      .toSorted((one, other) => value(other) - value(one))
      .slice(0, 5);
  // Attributes are pairs of id and value. One that a hero lacks counts as 0.
  const attr = (id: number) => (hero: BossHero) => new Map(hero.attrs).get(id) ?? 0;
  const strongest = facts(({ hero }) => ConfigUtil.getField('HERO', hero, 'quality', 0));
  // The keys have to match the second hint of a level letter for letter, since the team is looked
  // up by that text. The first measure is attack divided by the time between two attacks, so a
  // fast weak hero can come before a slow strong one.
  const called: Record<string, (level: BossLevel) => BossHero[]> = {
    '出手快、攻击高的英雄': facts(hero => attr(1)(hero) / hero.attackInterval),
    生命高的英雄: facts(attr(5)),
    怒气恢复快的英雄: facts(attr(18)),
  };

  test.each([1, 4, 5, 6, 14, 15, 16])(
    'on level %i those win whom the hint calls, and from the fourth on not simply the strongest',
    async number => {
      const game = startPlay();
      const level = bossLevels()[number - 1] as BossLevel;
      const wins: boolean[] = [];
      // The team of the hint fights first, then the five of the highest quality. A hint that is
      // not in the table gives an empty team, which shows up as a defeat.
      for (const team of [called[level.hints[1]]?.(level) ?? [], strongest(level)]) {
        const battle = game.open('MINI_GAME_BOSS_BATTLE', level, team);
        await game.loaded();
        // The battle leaves the stage when it closes, which ends the waiting early; 32 seconds are
        // the limit.
        for (let second = 0; second < 32 && battle.stage; second++) game.wait(1000);
        // A victory closes without the result view and a defeat opens it. It is closed after each
        // fight, or the next one would seem lost too.
        wins.push(GameGlobal.viewer.getView('MINI_GAME_RESULT') === undefined);
        GameGlobal.viewer.getView('MINI_GAME_RESULT')?.close();
      }
      // On level 1 both teams win, which gives true and true. On level 4 only the team of the hint
      // does, which gives true and false.
      expect(wins).toEqual([true, number < 4]);
    },
  );

  test('a boss strikes once with each full charge', async () => {
    const game = startPlay();
    const level = bossLevels()[3] as BossLevel;
    const battle = game.open('MINI_GAME_BOSS_BATTLE', level, heroesOf(level).slice(0, 5));
    await game.loaded();
    const charges: number[] = [];
    // The bar is read every tenth of a second for ten seconds.
    for (let i = 0; i < 100; i++) {
      game.wait(100);
      charges.push(battle.topGrp.energyBar.value);
    }
    // A fall from one reading to the next shows that the charge has been spent. The first reading
    // is compared with 0 and so cannot count as a fall.
    expect(charges.some((charge, i) => charge < (charges[i - 1] ?? 0))).toBe(true);
    // No reading finds the bar full, so the strike does not leave it standing at 100.
    expect(Math.max(...charges)).toBeLessThan(100);
  });

  test('what a victory brings is told after its closing scene', async () => {
    const game = begin();
    const [level] = bossLevels() as [BossLevel];
    const battle = game.open('MINI_GAME_BOSS_BATTLE', level, heroesOf(level).slice(0, 5));
    await game.loaded();
    // Waits for the closing scene, at most 26 seconds, because the reward has to arrive while it
    // is still shown.
    for (let step = 0; step < 260 && !battle.wonGrp.visible; step++) game.wait(100);
    // The message about the reward is held back as long as the scene lasts. It appears once the
    // battle has closed, within the 1100 milliseconds that follow.
    tell(MessageConst.SHOW_GET_REWARDS, [[1001, 25]]);
    expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeUndefined();
    game.wait(1100);
    expect(GameGlobal.viewer.getView('MINI_GAME_BOSS_BATTLE')).toBeUndefined();
    expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeDefined();
  });

  test('whoever came for this game is led on as soon as a fight ends', async () => {
    const game = begin();
    game.open('MINI_GAME_BOSS_MAIN');
    // This flag marks a player who came for the game. With it the end of the fight also closes the
    // main view, while the victory is still claimed once.
    miniGameCtrl().playing = true;
    const [level] = bossLevels() as [BossLevel];
    game.open('MINI_GAME_BOSS_BATTLE', level, heroesOf(level).slice(0, 5));
    await game.loaded();
    game.wait(26_000);
    const ids = ['MINI_GAME_BOSS_BATTLE', 'MINI_GAME_RESULT', 'MINI_GAME_BOSS_MAIN'] as const;
    expect(ids.map(id => GameGlobal.viewer.getView(id))).toEqual([undefined, undefined, undefined]);
    expect(game.sent(ID.CS_MINIGAME_GET_REWARD)).toHaveLength(1);
  });

  test('a fight that takes too long is lost, and ends with its result', async () => {
    // One hero cannot bring down a boss of such health in time. The defeat opens the result, its
    // button closes the battle as well, and nothing is claimed.
    const game = await fight(0, 1, 1_000_000);
    const result = GameGlobal.viewer.getView('MINI_GAME_RESULT');
    expect(result?.state).toBe('lost');
    if (result) game.tap(result.confirmBtn);
    game.wait(1000);
    const ids = ['MINI_GAME_RESULT', 'MINI_GAME_BOSS_BATTLE'] as const;
    expect(ids.map(id => GameGlobal.viewer.getView(id))).toEqual([undefined, undefined]);
    expect(game.sent(ID.CS_MINIGAME_GET_REWARD)).toEqual([]);
  });
});
