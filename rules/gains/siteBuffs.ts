/** Buffs that no fighter casts: those of the battlefield, of a rogue-like run, and of the beasts that guard a side. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { Battle } from '../battle/Battle.ts';
import type { BattleHero } from '../battle/BattleHero.ts';
import type { BattleSideRecord } from '../battle/BattleRecord.ts';
import type { BuffCfg } from '../battle/BuffCfg.ts';
import { CODE } from '../battle/effectCodes.ts';
import { ofOwnHealth } from '../battle/hero/casting.ts';
import { OWN_SIDE } from '../battle/Pet.ts';

const { CURE_ADD, HP } = HeroConst.ATTR;

/** Targets of the battlefield's buffs. */
const [BOTH_SIDES, OWN, ENEMIES] = [34, 35, 36];
/** Targets of a run's buffs: heroes with the tag that is left after taking 100, and one without tag 54. */
const [FIRST_TAG, ONE_OTHER, OTHER_TAG] = [100, 154, 54];

const alsoOfHealth: readonly number[] = [...ofOwnHealth, CODE.ADD_HP_BY_TAR_HP, CODE.DUN_BINGJIA];

const isAlive = ({ dead }: BattleHero) => !dead;

function give(hero: BattleHero, cfg: BuffCfg, ofHealth: readonly number[]): void {
  const base = ofHealth.includes(cfg.code) ? hero.base(HP) : 0;
  hero.addBuff(cfg, base, hero, 0, hero.attr(CURE_ADD));
}

/** What the battlefield has for this round. */
export function castRoundBuffs(battle: Battle): void {
  const schedule = battle.getRow('BATTLE_FIG', battle.battleType)?.roundBuffs ?? [];
  const [, ...ids] = schedule.find(([round]) => round === battle.round) ?? [];
  if (ids.length === 0) return;
  for (const cfg of battle.buffCfgs(ids)) {
    for (const hero of fieldTargets(battle, cfg.target)) {
      if (hero.randomDraw('buff of the battlefield') <= cfg.rate && hero.checkCond(cfg.cond))
        give(hero, cfg, ofOwnHealth);
    }
  }
  battle.host.onSiteBuffs?.();
}

function fieldTargets(battle: Battle, target: number): BattleHero[] {
  const own = target === BOTH_SIDES || target === OWN ? battle.herosOf(false) : [];
  const enemies = target === BOTH_SIDES || target === ENEMIES ? battle.herosOf(true) : [];
  return [...own, ...enemies].filter(isAlive);
}

/** What the heroes have gained on their run helps them in every wave. */
export function castRogueBuffs(battle: Battle): void {
  if (battle.battleType !== BattleConst.BATTLE_TYPE.ROUGE) return;
  for (const cfg of battle.buffCfgs(battle.record.rogueBuffs.map(({ id }) => id))) {
    for (const hero of runTargets(battle, cfg).filter(isAlive)) {
      if (hero.randomDraw('buff of the run') <= cfg.rate) give(hero, cfg, alsoOfHealth);
    }
  }
}

function runTargets(battle: Battle, cfg: BuffCfg): readonly BattleHero[] {
  const own = battle.herosOf(false);
  const living = own.filter(isAlive);
  if (cfg.target === ONE_OTHER) {
    const others = living.filter(({ tagA }) => tagA !== OTHER_TAG);
    const place =
      others.length > 0 ? Math.floor(battle.randomDraw('one hero of the run') * others.length) : 0;
    return others.slice(place, place + 1);
  }
  const tag = cfg.target - FIRST_TAG;
  if (tag > 0) return living.filter(({ tagA, tagB }) => tagA === tag || tagB === tag);
  return own[0]?.selectTargets(cfg, null) ?? [];
}

/** What the beasts of both sides give the own side and the enemies. */
export function beastBuffs(battle: Battle): [own: BuffCfg[], enemies: BuffCfg[]] {
  const { ownSide, enemySide } = battle;
  // Against monsters, the own beast stays away.
  const own = enemySide.type === 1 ? buffsOf(battle, ownSide) : [];
  const enemies = buffsOf(battle, enemySide);
  const isForBeastsSide = ({ target }: BuffCfg) => target === OWN_SIDE;
  const isForOthers = (cfg: BuffCfg) => !isForBeastsSide(cfg);
  return [
    [...own.filter(isForBeastsSide), ...enemies.filter(isForOthers)],
    [...own.filter(isForOthers), ...enemies.filter(isForBeastsSide)],
  ];
}

function buffsOf(battle: Battle, { beastId, beastGrade }: BattleSideRecord): BuffCfg[] {
  const row = beastId ? battle.getRow('MYTHICAL_MONSTER_LVUP_FIG', `${beastId}_${beastGrade}`) : undefined;
  return battle.buffCfgs(row?.buffs?.[0] ?? []);
}
