/** Where heroes stand: whoever lets them be placed has them in good places, and a defeat says when others would have turned it. */
import { expect, test } from 'vitest';
import { battles } from '#core/features';
import { BattleConst } from '#data/const/BattleConst';
import { HERO } from '#data/const/heroes';
import { ServerConst } from '#data/const/ServerConst';
import { adviceAfterDefeat } from '#game/view/battle/waysOn/adviceAfterDefeat';
import { OWN_CHARACTER } from '#rules/growth/heroGrowth';
import { someSeeds } from '#tests/battles/someSeeds';
import { startPlay } from '#tests/bench/play';
import { playTogether } from '#tests/server/together';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide, monsterSide, strengthened } from '../../server/battle/BattleSides.ts';
import { lineupEntries, lineupOf } from '../../server/hero/HeroRoster.ts';
import { goodField, grownRoster } from '../../server/hero/heroes.ts';

const ID = ServerConst.MESSAGE_ID;
const { DuoQuan, Tower } = BattleConst.BATTLE_TYPE;
const COMPANIONS = [HERO.HONGLING, HERO.JIUYOU, HERO.CANGWU, HERO.XUANMING, HERO.GUSHE];

const { players } = playTogether(1, { weekday: 3, time: '10:00' });
const [player] = players as [(typeof players)[number]];
/**
 * The server's state of this player. Tests write line-ups straight into it, and where the client
 * is needed they tell it the same heroes by message.
 */
const { state } = player.role;

test('heroes who come into the line-up stand well, until their player moves one himself', () => {
  const roster = grownRoster(90, [HERO.HONGLING, HERO.CANGWU, HERO.GUSHE]);
  // Places count from 1, the roster's list from 0. Asking for place 2 therefore brings its second
  // hero.
  const bring = (place: number) =>
    player.ask(ID.CS_HERO_OUTFIGHT, { id: roster.lineup[place - 1] ?? 0, position: place });
  const placed = () => lineupEntries(player.role).map(({ formationSlot }) => formationSlot);

  state.heroes = { ...roster, lineup: [OWN_CHARACTER], field: [1] };
  for (const place of [2, 3, 4]) bring(place);
  // The player's own character began on 1 and is now on 3: newcomers make the others move as long
  // as nobody was placed by hand.
  expect(placed()).toEqual([3, 4, 1, 2]);

  state.heroes = { ...roster, lineup: [OWN_CHARACTER], field: [1] };
  bring(2);
  // From this move on the server leaves everybody where he is. The third hero takes a free place,
  // and the first two stay on 5 and 2.
  player.ask(ID.CS_HERO_SET_FORMATION, { id: OWN_CHARACTER, fmPosition: 5 });
  bring(3);
  expect(placed()).toEqual([5, 2, 1]);
});

test('a defeat in bad places says so, if good ones would have turned it', () => {
  const game = startPlay({ role: { level: 90 } });
  state.heroes = grownRoster(90, COMPANIONS);
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineupEntries(player.role) });
  /** What is said once heroes have lost against monsters of that strength. */
  const adviceAt = (strength: number): string | undefined => {
    // The seed is fixed, so one strength gives one outcome, which the search below depends on.
    const plan = {
      type: Tower,
      attacker: heroSide(player.role),
      defender: monsterSide(30, strength),
      seed: 5,
    };
    const { data, report } = fight(plan);
    // The advice is drawn from the last recorded battle, so the record has to be built first. A
    // defeat gives some text in any case, a victory undefined, and the search uses this to tell
    // them apart.
    battles().buildBattleRecord(data);
    return report.won ? undefined : `${adviceAfterDefeat()?.text}`;
  };
  // Narrows down the strongest monsters that are still beaten: beaten stays on the side of
  // victories, tooStrong on that of defeats. The geometric middle suits so wide a range, starting
  // at 10,000, and the search stops once both lie within 2% of each other.
  let [beaten, tooStrong] = [1, 1e8];
  while (tooStrong / beaten > 1.02) {
    const middle = Math.sqrt(beaten * tooStrong);
    if (adviceAt(middle)) tooStrong = middle;
    else beaten = middle;
  }
  // Just above that limit better places can still turn the fight, and one of the four tries has to
  // say so. At twice the strength they would not help, so the front row must not be mentioned.
  expect([1.01, 1.02, 1.03, 1.04].map(more => adviceAt(more * beaten))).toContainEqual(
    expect.stringContaining('站到前排'),
  );
  expect(adviceAt(2 * beaten)).not.toContain('前排');
});

test.each([
  ['each stands where he is worst', (slot: number) => 7 - slot, true],
  [
    'guards and healers are in front, be it in another order',
    (slot: number) => (slot > 3 ? slot : 4 - slot),
    false,
  ],
])('defeats by somewhat weaker ones are put down to places or not: %s', (_, move, isTold) => {
  const game = startPlay({ role: { level: 90 } });
  const roster = grownRoster(90, COMPANIONS);
  state.heroes = roster;
  // The roster goes into the state first, since good places are worked out from the line-up found
  // there.
  const field = goodField(lineupOf(player.role));
  state.heroes = { ...roster, field };
  // The opponent is the same line-up in its good places at 90% strength. It has to be built before
  // the field is changed, as heroSide reads the state.
  const defender = strengthened(heroSide(player.role), 0.9);
  // 7 - slot turns the whole field around, 1 becoming 6. The other move only swaps 1 and 3 and
  // leaves 2 and the places above 3 alone, so nobody changes between front and back.
  state.heroes = { ...roster, field: field.map(move) };
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineupEntries(player.role) });
  const attacker = heroSide(player.role);
  const defeats = someSeeds(20)
    .map(seed => fight({ type: DuoQuan, attacker, defender, seed }))
    .filter(({ report }) => !report.won);
  const told = defeats.filter(({ data }) => {
    battles().buildBattleRecord(data);
    return adviceAfterDefeat()?.text.includes('站到前排');
  });
  expect(defeats.length).toBeGreaterThan(0);
  // Luck decides some defeats, so the advice is judged by its share: more than a quarter for bad
  // places, at most a quarter for good ones.
  expect(told.length > defeats.length / 4).toBe(isTold);
});
