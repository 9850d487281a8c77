/** What profiles know of companions that only players of other servers have. */
import { beforeEach, expect, test } from 'vitest';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MaidData } from '#game/model/hero/companions/MaidData';
import { PetFosterInfoData } from '#game/model/hero/companions/PetFosterInfoData';
import { ShenshouData } from '#game/model/hero/companions/ShenshouData';
import { SpiritAnimalData } from '#game/model/hero/companions/SpiritAnimalData';
import { startPlay } from '#tests/bench/play';
import { itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const [FOOD, BOOST, HEALTH, ATTACK] = [200_102, 202_304, 5, 1];

beforeEach(() => {
  const game = startPlay({ open: [SystemConst.FEATURE_ID.MYTHICAL] });
  // Five pieces of FOOD are just what the rows below ask for, so the price can be paid.
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: [itemRecord(FOOD, 5)] }] });
  GameGlobal.config.merge({
    MYTHICAL_MONSTER_FIG: { '1_24': { needs: [[7, 30]] } },
    MYTHICAL_MONSTER_LVUP_FIG: { '1_23': { cost: [[FOOD, 5]] } },
    MAID_LEVELUP_FIG: { 3: { attrs: [[HEALTH, 300]] } },
    MAID_EQUIPSTRENGTHEN_FIG: { '0_2': { attrs: [[HEALTH, 7]] } },
    MAID_EQUIP_FIG: { '1_2': { attrs: [[ATTACK, 4]] } },
    SPIRIT_FIG: {
      1: {
        quality: 5,
        attrs: [[HEALTH, 100]],
        starAttrs: [
          [HEALTH, 10],
          [ATTACK, 1],
        ],
      },
    },
    SPIRIT_LEVELUP_FIG: {
      '5_1': { attrs: [[HEALTH, 20]], cost: [[FOOD, 5]], boostCap: 9 },
      '5_2': { attrs: [[HEALTH, 50]], cost: [], boostCap: 9 },
    },
    SPIRIT_EAT_FIG: {
      '1_0': {
        attrs: [
          [HEALTH, 5],
          [ATTACK, 2],
        ],
      },
      '1_2': {
        attrs: [
          [HEALTH, 70],
          [ATTACK, 7],
        ],
      },
    },
    ITEM: { [BOOST]: { name: '', type: 2, quality: 1, icon: 'coin', attrs: [[HEALTH, 1000]] } },
  });
});

// A rune keeps the turn until it reaches 20, then the one after it takes over; when all three
// stand at 20 or above, the turn returns to the first. With 20, 20, 5 the third is current and, as
// the last, also the next.
test.each<[levels: number[], current: number, next: number | undefined]>([
  [[5, 0, 0], 0, 1],
  [[20, 5, 0], 1, 2],
  [[20, 20, 20], 0, 1],
  [[25, 20, 20], 0, 1],
  [[20, 20, 5], 2, 2],
])('the runes %j grow in turn', (levels, current, next) => {
  const pet = new PetFosterInfoData();
  const numbers = { petId: 1, level: 1, step: 0, boostItemUses: 0, passiveSkills: [] };
  pet.parseRecord({ ...numbers, runes: levels.map((level, i) => ({ id: i + 1, level })) });
  expect(pet.runes.findIndex(({ isCurrent }) => isCurrent)).toBe(current);
  // toBe compares identity: nextRune has to be an entry of pet.runes and not a copy.
  expect(pet.nextRune).toBe(next === undefined ? undefined : pet.runes[next]);
});

test('a divine beast rises with its book, and for its price', () => {
  const beast = new ShenshouData();
  beast.parseRecord({ id: 1, star: 2, level: 3 });
  const canRise = (star: number, level: number) => {
    heroes().starGradeBook[7] = { star, level };
    // canUpgrade holds the result of the last check, so the check must be run again after the book
    // has changed.
    beast.checkCanUpgrade();
    return beast.canUpgrade;
  };
  // The row needs 30 of book 7, counted as ten times the star plus the level: 2 and 9 make 29, one
  // short, while 3 and 0 make 30.
  expect([canRise(2, 9), canRise(3, 0)]).toEqual([false, true]);
});

test('a spirit animal has what its level and its food have given; stars are told apart', () => {
  const animal = (more: Partial<SpiritAnimalData>) => {
    const data = new SpiritAnimalData();
    data.parseRecord({ id: 1, level: 1, star: 0, boostItemUses: 0, wornPosition: 0, ...more });
    return data;
  };
  const young = animal({ boostItemUses: 3 });
  // Health is 100 from the animal, 20 from level 1 and 3 times 1000 from the boosts, 3120
  // together; level 2 puts 50 in place of the 20.
  expect([young.attrValues[HEALTH], young.nextLevelAttrs?.[HEALTH], young.canUpgrade]).toEqual([
    3120,
    3150,
    true,
  ]);
  const told = (elements: { text: string }[]) => elements.map(({ text }) => text).join('');
  // At star 0 the 10 from starAttrs and the 5 from row 1_0 make 15 health, and 1 and 2 make 3
  // attack. At star 2 the text shows the 70 and 7 of row 1_2.
  expect(told(young.starAttrText)).toMatch(/15.*3/);
  expect(told(animal({ star: 2 }).starAttrText)).toMatch(/70.*7/);
});

test('a pet gives what its level and all that it wears bring', () => {
  const pet = (level: number, equipment: Parameters<MaidData['parseRecord']>[0]['equipment']) => {
    const data = new MaidData();
    data.parseRecord({ level, star: 0, equipment });
    return [data.isActive, data.attrValues[HEALTH], data.attrValues[ATTACK]];
  };
  // The bell alone makes a pet of level 0 active and gives 7 health and 4 attack; level 3 adds
  // 300, hence 307.
  const bell = { pos: 2, level: 0, quality: 1, star: 1 };
  expect([pet(0, []), pet(0, [bell]), pet(3, [bell])]).toEqual([
    [false, undefined, undefined],
    [true, 7, 4],
    [true, 307, 4],
  ]);
});
