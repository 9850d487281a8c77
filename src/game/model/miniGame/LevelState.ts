/** What waits on each level of the mini games. The monsters are those of the campaign, in figures that suit the games. */
import { Family } from '#core/base/Family';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { COIN, JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { STAGES_AHEAD } from './GrowthState.ts';

const { ATTR, DIRECTION, FIGURE_ID, HERO_LIST_2: FIGURES } = MiniGameConst;

/** Every so many levels, enemies become more and harder. */
const DECADE = 10;

/** Whoever fights in a game. */
export interface UnitRecord {
  readonly model?: number;
  hp: number;
  attack: number;
  readonly is_hero?: boolean;
  readonly is_boss?: boolean;
  /** How many times as fast as others it walks. */
  readonly speed?: number;
  /** Volleys of the lane runner. */
  readonly attack_speed?: number;
  /** Percent. */
  readonly crit_rate?: number;
  /** One of `DIRECTION`: how the distance to a target is measured. */
  readonly distance_type?: number;
  /** So many points it reaches. */
  readonly atk_distance?: number;
  /** For whoever defeats it. */
  readonly reward?: readonly ItemCount[];
}

export interface GuajiLevel {
  readonly level: number;
  readonly boss: UnitRecord | null;
  readonly list: readonly UnitRecord[];
  readonly num: number;
  readonly hero: UnitRecord;
  readonly reward: readonly ItemCount[];
}

export interface WaveLevel {
  readonly level: number;
  /** Wave after wave; the boss comes alone, as the last one. */
  readonly enemys: readonly (readonly UnitRecord[])[];
  readonly reward: readonly ItemCount[];
}

/** What lies on the lanes: 0 an enemy, 1 more attack, 2 more speed. */
export interface RunnerItem {
  readonly type: 0 | 1 | 2;
  /** How much more; of an enemy who it is. */
  readonly param: number | Pick<UnitRecord, 'model' | 'hp'> | null;
  readonly posY: number;
}

export interface RunnerLevel {
  readonly level: number;
  readonly items: readonly RunnerItem[];
  readonly boss: { readonly model: number; readonly hp: number; readonly posY: number } | null;
  readonly reward: readonly ItemCount[];
  readonly hero: { readonly posY: number; readonly attack: number };
}

export interface TowerFloor {
  /** 0 on the ground, 1 in the tower. */
  readonly type: 0 | 1;
  /** Counted from below. */
  readonly id: number;
  readonly is_top?: boolean;
  /** The player's hero stands here. */
  hero: number;
  /** The figure of whoever guards it. */
  npc: number;
  /** The power of whoever stands here. */
  atk: number;
}

const RUNNER = { first: 1000, last: 4600, gap: 300, calm: 4100, boss: 600, hero: 5200 };
const MOST_POWER = 99_999_999;
/** Powers of the tower come in groups; the first is easy, the others are in disorder. */
const POWER_GROUP = 5;

type Monster = RowOf<'MONSTER_FIG'>;

const monsterOf = (id: number): Monster | undefined => ConfigUtil.getRow('MONSTER_FIG', id);

function groupOf(stage: number): RowOf<'MONSTER_GROUP_FIG'> | undefined {
  const [group] = ConfigUtil.getRow('CAMPAIGN_FIG', stage)?.bossGroups ?? [];
  return group === undefined ? undefined : ConfigUtil.getRow('MONSTER_GROUP_FIG', group);
}

const upTo = (most: number) => Math.floor(Math.random() * most);

export class LevelState extends Family {
  /** By the place on which each stands. */
  levelMonsters(stage: number): Map<number, Monster> {
    const members = groupOf(stage)?.members ?? [];
    return new Map(
      members.flatMap(([place, id]) => {
        const monster = monsterOf(id);
        return monster ? [[place, monster] as const] : [];
      }),
    );
  }

  /** The games show only some figures; any of them stands for the others. */
  allowedFigure(model: number): number {
    const figures: readonly number[] = FIGURES;
    return figures.includes(model) ? model : (figures[upTo(figures.length)] ?? FIGURE_ID);
  }

  /** The monsters of a group take turns. Whoever is not in the table is left out. */
  private inTurn(stage: number, count: number, unit: (model: number) => UnitRecord): UnitRecord[] {
    const members = groupOf(stage)?.members ?? [];
    return Array.from({ length: members.length > 0 ? count : 0 }, (_, i) => {
      const monster = monsterOf(members[i % members.length]?.[1] ?? 0);
      return monster ? [unit(this.allowedFigure(monster.model))] : [];
    }).flat();
  }

  private bossOf(stage: number): Monster | undefined {
    return monsterOf(groupOf(stage)?.boss ?? 0);
  }

  private risingReward(level: number): ItemCount[] {
    return [
      [JADE, 10 + level - 1],
      [COIN, 1000 + 100 * (level - 1)],
    ];
  }

  buildGuajiLevel(level: number): GuajiLevel {
    const decade = Math.floor(level / DECADE);
    const stage = level + STAGES_AHEAD;
    const boss = this.bossOf(stage);
    const attack = 10 * level;
    const list = this.inTurn(stage, 10 + 5 * decade, model => ({
      model,
      hp: level * (20 + 10 * decade),
      attack,
    }));
    return {
      level,
      boss: boss ? { model: this.allowedFigure(boss.model), hp: 200 * level + 100 * decade, attack } : null,
      list,
      num: list.length,
      hero: this.guajiHero(),
      reward: this.risingReward(level),
    };
  }

  private guajiHero(): UnitRecord {
    const hero = miniGames().guajiHeroId();
    const bonus = miniGames().guajiHeroBonus(hero);
    const raised = (attr: number, percent: number) =>
      Math.floor(miniGames().attributeValue(attr) * (1 + 0.01 * percent));
    return {
      model: GameGlobal.settings.restricted
        ? FIGURE_ID
        : ConfigUtil.getField('HERO', hero, 'model', FIGURE_ID),
      attack: raised(ATTR.ATTACK, bonus[ATTR.ATTACK_PER]),
      hp: raised(ATTR.HP, bonus[ATTR.HP_PER]),
      is_hero: true,
    };
  }

  buildWaveLevel(level = miniGames().currentLevel): WaveLevel {
    const decade = Math.floor(level / DECADE);
    const stage = level + STAGES_AHEAD;
    const reward = this.risingReward(level);
    if (!groupOf(stage)) return { level, enemys: [], reward };
    const unit = (model: number, hp: number): UnitRecord => ({
      model,
      hp,
      attack: level,
      speed: 1.5,
      distance_type: DIRECTION.HORIZONTAL,
      atk_distance: 100,
      is_hero: false,
    });
    const waves = [0, 1].map(wave =>
      this.inTurn(stage, 3 + upTo(2 + wave), model => ({
        ...unit(model, level * DECADE * decade + 10),
        reward: [[COIN, level + 1]],
      })),
    );
    const boss = this.bossOf(stage);
    const last = boss && {
      ...unit(this.allowedFigure(boss.model), level * 100 * decade + 100),
      is_boss: true,
    };
    return { level, enemys: last ? [...waves, [last]] : waves, reward };
  }

  buildRunnerLevel(level = miniGames().currentLevel): RunnerLevel {
    const decade = Math.floor(level / DECADE);
    const stage = level + STAGES_AHEAD;
    const health = level * DECADE * decade + 10;
    const boss = this.bossOf(stage);
    return {
      level,
      items: groupOf(stage) ? this.runnerItems(stage, health) : [],
      boss: boss ? { model: boss.model, hp: level * 100 * decade + 100, posY: RUNNER.boss } : null,
      reward: [
        [JADE, 10],
        [COIN, 1000],
      ],
      hero: { posY: RUNNER.hero, attack: Math.max(10, Math.floor(health / 10)) },
    };
  }

  private runnerItems(stage: number, health: number): RunnerItem[] {
    const members = groupOf(stage)?.members ?? [];
    const items: RunnerItem[] = [];
    let monsters = 0;
    for (let posY = RUNNER.first; posY <= RUNNER.last; posY += RUNNER.gap) {
      const drawn = upTo(3) as RunnerItem['type'];
      // Nobody stands right in front of the hero.
      const type = posY > RUNNER.calm && drawn === 0 ? 1 : drawn;
      if (type === 0) {
        const monster = monsterOf(members[monsters++ % members.length]?.[1] ?? 0);
        items.push({ type, param: monster ? { model: monster.model, hp: health } : null, posY });
      } else {
        const most = type === 1 ? health / 2 : 10;
        items.push({ type, param: Math.max(1, Math.floor(Math.random() * most)), posY });
      }
    }
    return items;
  }

  // ---- tower

  /** The highest floor comes first. */
  buildTowerFloors(level = 0): TowerFloor[] {
    const top = level + 2;
    const powers = towerPowers(top, level);
    const floors: TowerFloor[] = [];
    for (let id = top; id > 0 && groupOf(id); id--) {
      floors.push({
        type: 1,
        id,
        is_top: id === top,
        hero: 0,
        npc: this.allowedFigure(this.bossOf(id)?.model ?? 0),
        atk: powers[id - 1] ?? 1,
      });
    }
    return floors;
  }

  /** Of the auto battle. */
  levelReward(level: number): ItemCount[] {
    return level % DECADE === 0 ? [[JADE, 50]] : [[COIN, 500]];
  }
}

/** From the lowest floor to the highest. */
function towerPowers(floors: number, level: number): number[] {
  const groups: number[][] = [];
  let next = 1;
  for (let i = 0; i < floors; i++) {
    if (i % POWER_GROUP === 0) groups.push([]);
    groups.at(-1)?.push(next);
    const most = i % POWER_GROUP >= 3 ? level : 2;
    next = Math.min(MOST_POWER - 1, next + (i < POWER_GROUP ? 1 : Math.round(Math.random() * most)));
  }
  return groups.flatMap((group, i) => (i === 0 ? group : shuffled(group)));
}

function shuffled<Entry>(entries: readonly Entry[]): Entry[] {
  const rest = [...entries];
  return entries.map(() => rest.splice(upTo(rest.length), 1)[0] as Entry);
}
