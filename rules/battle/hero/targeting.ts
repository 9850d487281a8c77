/** Whom a skill or a buff is for, by the kind of target that its row names. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleHero } from '../BattleHero.ts';
import { BuffCfg } from '../BuffCfg.ts';
import type { Skill } from '../Skill.ts';

const { ATTR } = HeroConst;
const { RATE_BASE, TARGET } = BattleConst;

/** Whoever gave the buff that casts this one. */
export const OF_CASTER = 41;
/** The weakest enemy; when it falls before it is hit, all others are hit instead. */
export const WEAKEST = 40;

/** All that a choice can go by. The lists hold the living, in the order of their places. */
interface Choice {
  self: BattleHero;
  allies: readonly BattleHero[];
  enemies: readonly BattleHero[];
  reference: BattleHero | null;
  count: number;
  range: number;
  /** A buff is cast, and no skill. */
  buff: BuffCfg | null;
}
type Chooser = (choice: Choice) => readonly BattleHero[];

export const targeting = {
  /**
   * `reference` is whom the fighter has in view. A skill that takes no energy can be given another kind of target, and
   * one target at most. The list holds no fallen but the reference itself.
   */
  selectTargets(
    this: BattleHero,
    row: Skill | BuffCfg,
    reference: BattleHero | null,
    otherKind = 0,
  ): readonly BattleHero[] {
    const isOther = otherKind !== 0 && !(row instanceof BuffCfg) && !row.hasEnergy;
    const choose = choosers.get(isOther ? otherKind : row.target) ?? ofReference;
    return choose({
      self: this,
      allies: this.allies.filter(isAlive),
      enemies: this.enemies.filter(isAlive),
      reference,
      count: isOther ? 1 : Math.max(0, row.targetCount),
      range: row.range,
      buff: row instanceof BuffCfg ? row : null,
    });
  },

  /** Each place has an order of its own in which it looks at the enemies' places. */
  nearestEnemy(this: BattleHero): BattleHero | null {
    const order: readonly number[] = this.battle.getParam(PLACE_ORDERS[this.position - 1] ?? PLACE_ORDERS[0]);
    const rank = ({ position }: BattleHero) => order.indexOf(position);
    return best(this.aliveOpponents(), hero => -rank(hero));
  },
};

/** Rows of the parameters, one for each of the six places. */
const PLACE_ORDERS = [9, 10, 11, 12, 13, 14] as const;

const isAlive = ({ dead }: BattleHero) => !dead;
const isFront = ({ pos }: BattleHero) => pos <= 3;

// ---- what fighters are compared by

const healthShare = ({ hp, maxHp }: BattleHero) => (maxHp > 0 ? hp / maxHp : 0);
const attack = (hero: BattleHero) => hero.attack;
const strongestAttack = (hero: BattleHero) => Math.max(hero.attr(ATTR.ATT_P), hero.attr(ATTR.ATT_M));
const defence = (hero: BattleHero) => Math.max(hero.attr(ATTR.DEF_P), hero.attr(ATTR.DEF_M));
const baseAttack = (hero: BattleHero) => hero.base(hero.attackKind === 1 ? ATTR.ATT_P : ATTR.ATT_M);
const distance = (a: BattleHero, b: BattleHero) => (a.x - b.x) ** 2 + (a.y - b.y) ** 2;

/** The first of equals. */
function best(heros: readonly BattleHero[], score: (hero: BattleHero) => number): BattleHero | null {
  let chosen: BattleHero | null = null;
  for (const hero of heros) if (!chosen || score(hero) > score(chosen)) chosen = hero;
  return chosen;
}
const listOf = (hero: BattleHero | null | undefined): BattleHero[] => (hero ? [hero] : []);

// ---- kinds of choice

const ofReference: Chooser = ({ reference }) => listOf(reference);

function pick(self: BattleHero, heros: readonly BattleHero[], count: number, label: string): BattleHero[] {
  const left = [...heros];
  const picked: BattleHero[] = [];
  while (picked.length < count && left.length > 0)
    picked.push(...left.splice(Math.floor(self.randomDraw(label) * left.length), 1));
  return picked;
}

const othersOf = ({ self, allies }: Choice) => allies.filter(({ pos }) => pos !== self.pos);
const allButSelf = (choice: Choice) => [...othersOf(choice), ...choice.enemies];

/** Each of them up to twice. */
const enemiesTwice: Chooser = ({ self, enemies, count }) => {
  if (2 * enemies.length <= count) return [...enemies, ...enemies];
  const picked: BattleHero[] = [];
  while (picked.length < count) {
    const enemy = enemies[Math.floor(self.randomDraw('enemies, up to twice') * enemies.length)];
    if (enemy && picked.filter(one => one === enemy).length < 2) picked.push(enemy);
  }
  return picked;
};

const within =
  (centre: (choice: Choice) => BattleHero | null, isAhead = false): Chooser =>
  choice => {
    const middle = centre(choice);
    if (!middle) return [];
    return choice.enemies.filter(
      enemy =>
        distance(middle, enemy) <= choice.range ** 2 &&
        (!isAhead || middle.scaleX * (enemy.x - middle.x) >= 0),
    );
  };

/** First those who fight that way, then others. */
const byRangeClass =
  (rangeClass: number): Chooser =>
  ({ self, enemies, reference, count }) => {
    const suiting =
      enemies.length > 0 ? enemies.filter(hero => hero.rangeClass === rangeClass) : listOf(reference);
    if (count < suiting.length) return pick(self, suiting, count, 'enemies of one kind');
    const rest = enemies.filter(hero => hero.rangeClass !== rangeClass);
    return [...suiting, ...pick(self, rest, count - suiting.length, 'enemies of the other kind')];
  };

const weakestEnemy: Chooser = ({ enemies, count }) => {
  const weakest = best(enemies, ({ hp }) => (hp > 0 ? -hp : Number.NEGATIVE_INFINITY));
  return listOf(weakest).flatMap(hero => Array.from({ length: count }, () => hero));
};

/** The enemy whose turn is next in this round. */
const nextToAct: Chooser = ({ self, enemies }) => {
  const { actionOrder, actionIndex } = self.battle;
  for (const { isEnemy, pos } of actionOrder.slice(actionIndex)) {
    const enemy = isEnemy === self.isEnemy ? undefined : enemies.find(hero => hero.pos === pos);
    if (enemy) return [enemy];
  }
  return [];
};

const woundedAllies: Chooser = ({ allies, buff }) => {
  const most = buff?.number(2) ?? 0;
  return allies.filter(hero => most > 0 && hero.hp / (hero.maxHp || hero.base(ATTR.HP)) <= most / RATE_BASE);
};

const choosers: ReadonlyMap<number, Chooser> = new Map<number, Chooser>([
  [TARGET.ENEMY_NUM, ({ self, enemies, count }) => pick(self, enemies, count, 'enemies')],
  [TARGET.ENEMY_NUM_2, enemiesTwice],
  [TARGET.ENEMY_ALL, ({ enemies }) => enemies],
  [TARGET.ENEMY_RANGE, within(({ self }) => self, true)],
  [TARGET.ENEMY_RANGE_2, within(({ self }) => self)],
  [TARGET.TARGET_ENEMY_RANGE, within(({ reference }) => reference)],
  [TARGET.ENEMY_HP_LEAST, ({ enemies }) => listOf(best(enemies, hero => -healthShare(hero)))],
  [TARGET.ENEMY_MAX_RANGE, ({ self, enemies }) => listOf(best(enemies, hero => distance(self, hero)))],
  [TARGET.SELF, ({ self }) => [self]],
  [TARGET.SELF_DIST_1, ({ allies }) => allies.filter(({ rangeClass }) => rangeClass === 1)],
  [TARGET.SELF_DIST_2, ({ allies }) => allies.filter(({ rangeClass }) => rangeClass === 2)],
  [TARGET.SELF_HP_LEAST, ({ allies }) => listOf(best(allies, hero => -healthShare(hero)))],
  [TARGET.SELF_ALL, ({ allies }) => allies],
  [TARGET.SELF_RANDOM, ({ self, allies, count }) => pick(self, allies, count, 'allies')],
  [TARGET.SELF_ATK_HIGHEST, ({ allies }) => listOf(best(allies, attack))],
  [TARGET.SELF_DEF_HIGHEST, ({ allies }) => listOf(best(allies, defence))],
  [TARGET.ENEMY_ATK_HIGHEST, ({ enemies }) => listOf(best(enemies, strongestAttack))],
  [TARGET.ENEMY_DEF_HIGHEST, ({ enemies }) => listOf(best(enemies, defence))],
  [TARGET.ENEMY_DIST_1, byRangeClass(1)],
  [TARGET.ENEMY_DIST_2, byRangeClass(2)],
  [
    TARGET.ENEMY_HP_SORT_ASC,
    ({ enemies, count }) =>
      [...enemies]
        .sort((a, b) => healthShare(a) - healthShare(b))
        .slice(0, count)
        .filter(({ hp }) => hp > 0),
  ],
  [TARGET.ENEMY_FRONT, ({ enemies }) => enemies.filter(isFront)],
  [TARGET.ENEMY_BACK, ({ enemies }) => enemies.filter(hero => !isFront(hero))],
  [TARGET.SELF_FRONT, ({ allies }) => allies.filter(isFront)],
  [TARGET.SELF_BACK, ({ allies }) => allies.filter(hero => !isFront(hero))],
  [TARGET.SEFL_ALL_NO_ME, othersOf],
  [TARGET.ALL_NO_ME, choice => pick(choice.self, allButSelf(choice), choice.count, 'anyone else')],
  [
    TARGET.USE_BUFF,
    choice =>
      choice.buff ? ofReference(choice) : pick(choice.self, othersOf(choice), choice.count, 'other allies'),
  ],
  [WEAKEST, weakestEnemy],
  [OF_CASTER, ofReference],
  [42, allButSelf],
  [43, othersOf],
  [44, woundedAllies],
  [45, nextToAct],
  [
    46,
    ({ self, allies, count }) =>
      [...allies]
        .sort((a, b) => baseAttack(b) - baseAttack(a))
        .filter(({ pos }) => pos !== self.pos)
        .slice(0, count),
  ],
  [47, ({ enemies }) => listOf(best(enemies, healthShare)).filter(hero => healthShare(hero) > 0)],
]);
