/** How heroes and players grow in the mini games: levels, attributes that coins buy, boosts, and what jade is exchanged for. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HERO } from '#data/const/heroes';
import { COIN, JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { ItemCount } from '#data/tables/Tables';

const { ATTR, GAME } = MiniGameConst;

/** The games meet the monsters of the campaign so many stages further on. */
export const STAGES_AHEAD = 20;

/** Every so many levels an attribute grows faster, and costs more. */
const STEP = 100;

/** What an attribute is worth at a level. */
const VALUES: Partial<Record<number, (level: number) => number>> = {
  [ATTR.ATTACK]: level => 10 + level * (2 + Math.floor(level / STEP)),
  [ATTR.HP]: level => 10 + level * (10 + 2 * Math.floor(level / STEP)),
  /** Percent. */
  [ATTR.CRIT_RATE]: level => 0.5 * level,
  [ATTR.ATTACK_SPEED]: level => level + 1,
};

/** Jade, and the coins that it brings: the more at once, the better. */
const COINS_FOR_JADE = [
  [10, 1000],
  [30, 3300],
  [50, 6000],
  [100, 13_000],
  [200, 28_000],
  [500, 75_000],
] as const;

/** Jade, and the hero who comes for it. */
const HEROES_FOR_JADE = [
  [30, HERO.XUANMING],
  [50, HERO.YANCHIXIA],
  [200, HERO.HONGLING],
  [300, HERO.JIUYOU],
] as const;

export interface Exchange {
  readonly cost: readonly ItemCount[];
  readonly reward: readonly ItemCount[];
  /** The player has it, and cannot have it again. */
  readonly getted: boolean;
}

/** A line of attributes that can be raised. */
export interface AttributeRow {
  readonly type: number;
  readonly level: number;
  /** In coins; that of the current game's own attribute if left out. */
  readonly cost?: number;
  /** Raises it, and tells whether it did; the current game's own attribute if left out. */
  readonly up_func?: () => boolean;
  /** It was raised. */
  callback?: () => void;
}

export class GrowthState extends Family {
  // ---- levels

  get currentLevel(): number {
    return this.levelOf(miniGames().currentGameId);
  }

  setLevel(level: number): void {
    miniGames().change(miniGames().currentGameId, { level });
  }

  levelUp(): void {
    this.setLevel(this.currentLevel + 1);
  }

  get towerLevel(): number {
    return this.levelOf(GAME.TOWER);
  }

  get guajiLevel(): number {
    return this.levelOf(GAME.GUAJI);
  }

  /** Whoever has come to the end of the campaign's stages plays the last level again. */
  setGuajiLevel(level: number): void {
    if (ConfigUtil.getRow('CAMPAIGN_FIG', level + STAGES_AHEAD)) miniGames().change(GAME.GUAJI, { level });
  }

  private levelOf(kind: number): number {
    return miniGames().loadGameState(kind).level ?? 1;
  }

  // ---- attributes

  attributeLevels(): Readonly<Record<number, number>> {
    const { attrs } = miniGames().loadGameState();
    const levels =
      attrs && !Array.isArray(attrs) ? (attrs as Record<number, number>) : { [ATTR.ATTACK]: 1, [ATTR.HP]: 1 };
    if (Array.isArray(attrs)) miniGames().change(miniGames().currentGameId, { attrs: levels });
    return miniGames().currentGameId === GAME.GAME3 ? { [ATTR.CRIT_RATE]: 1, ...levels } : levels;
  }

  getAttributeLevels(): Readonly<Record<number, number>> {
    return this.attributeLevels();
  }

  attributeLevel(attr: number): number {
    return this.attributeLevels()[attr] ?? 1;
  }

  attributeValue(attr: number, level = this.attributeLevel(attr)): number {
    return VALUES[attr]?.(level) ?? 0;
  }

  upgradeCost(attr: number, level = this.attributeLevel(attr)): number {
    return STEP * STEP * Math.floor(level / STEP) + STEP * level;
  }

  /** Whether there are coins enough for any attribute of the game that runs. */
  canUpgrade(): boolean {
    const coins = miniGames().currencyAmount(miniGames().currentGameId, COIN);
    const levels = Object.entries(this.attributeLevels());
    return levels.some(([attr, level]) => coins >= this.upgradeCost(Number(attr), level));
  }

  upgradeAttribute(attr: number): boolean {
    const level = this.attributeLevel(attr);
    return this.upgrade(this.upgradeCost(attr, level), () =>
      miniGames().change(miniGames().currentGameId, {
        attrs: { ...this.attributeLevels(), [attr]: level + 1 },
      }),
    );
  }

  heroAttributeLevel(hero: number, attr: number): number {
    return miniGames().loadGameState().heroAttrs?.[hero]?.[attr] ?? 1;
  }

  setHeroAttributeLevel(hero: number, attr: number, level: number): void {
    const { heroAttrs } = miniGames().loadGameState();
    const own = { ...heroAttrs?.[hero], [attr]: level };
    miniGames().change(miniGames().currentGameId, { heroAttrs: { ...heroAttrs, [hero]: own } });
  }

  upgradeHeroAttribute(hero: number, attr: number): boolean {
    const level = this.heroAttributeLevel(hero, attr);
    return this.upgrade(this.upgradeCost(attr, level), () =>
      this.setHeroAttributeLevel(hero, attr, level + 1),
    );
  }

  private upgrade(cost: number, raise: () => void): boolean {
    if (miniGames().currencyAmount(miniGames().currentGameId, COIN) < cost) return false;
    raise();
    miniGames().addCurrency(miniGames().currentGameId, COIN, -cost);
    tell(MessageConst.MINI_GAME_ATTR_CHANGE);
    return true;
  }

  /** Only the lane runner raises each hero by itself. */
  heroAttributeRows(hero: number): AttributeRow[] {
    if (miniGames().currentGameId !== GAME.GAME4) return [];
    return [ATTR.HP, ATTR.ATTACK, ATTR.ATTACK_SPEED].map(type => {
      const level = this.heroAttributeLevel(hero, type);
      return {
        type,
        level,
        cost: this.upgradeCost(type, level),
        up_func: () => this.upgradeHeroAttribute(hero, type),
      };
    });
  }

  // ---- boosts of the lane runner

  boostCount(kind: number): number {
    return miniGames().loadGameState().boosts?.[kind] ?? 0;
  }

  addBoosts(kind: number, change: number): void {
    const boosts = {
      ...miniGames().loadGameState().boosts,
      [kind]: Math.max(0, this.boostCount(kind) + change),
    };
    miniGames().change(miniGames().currentGameId, { boosts });
  }

  // ---- exchanges

  exchangeTable(): Exchange[] {
    const coins = COINS_FOR_JADE.map(
      ([jade, count]): Exchange => ({ cost: [[JADE, jade]], reward: [[COIN, count]], getted: false }),
    );
    if (miniGames().currentGameId !== GAME.GAME4) return coins;
    const owned = miniGames().ownedHeroIds();
    const cards = HEROES_FOR_JADE.map(
      ([jade, hero]): Exchange => ({
        cost: [[JADE, jade]],
        reward: [[hero, 1]],
        getted: owned.includes(hero),
      }),
    );
    return [...cards, ...coins];
  }
}
