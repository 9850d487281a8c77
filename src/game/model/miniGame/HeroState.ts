/** Who can fight in the mini games: the first of the line-up, and heroes whose cards were won there. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { heroes, miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { PackageConst } from '#data/const/PackageConst';

/**
 * Works out which heroes each mini game offers and which one is chosen, from the saved game state,
 * the hero cards among a game's currencies and the first hero of the line-up. Under the restricted
 * setting `FIGURE_ID` stands in for that first hero. The saved field `hero` has two shapes: a
 * number where one hero is chosen, and a map from hero to level in the auto battle. Some of the
 * getters also save a default, so reading can change the state.
 */
const { ATTR, FIGURE_ID, GAME, HERO_LIST } = MiniGameConst;
const { AUTOBATTLE, GUAJI, TOWER } = GAME;

/** Better heroes than these bring a bonus. */
const PLAIN_QUALITY = 3;

const isRestricted = () => Boolean(GameGlobal.settings.restricted);
/**
 * 0 means that nobody stands there; `present` turns that into an empty list, so no hero 0 gets
 * among the choices.
 */
const leader = () => heroes().getLineupHeroAt(1)?.heroData.configId ?? 0;
const present = (hero: number) => (hero ? [hero] : []);
const isCard = (item: number) =>
  ConfigUtil.getField('ITEM', item, 'type', 0) === PackageConst.ITEM_TYPE.TYPE_HERO;

export const heroQuality = (hero: number): number => ConfigUtil.getField('HERO', hero, 'quality', 0);

/** What the heroes of a game add to its attributes, by attribute. */
export type Bonus = Readonly<Record<typeof ATTR.ATTACK_PER | typeof ATTR.HP_PER, number>>;
const bonusOf = (value: number): Bonus => ({ [ATTR.ATTACK_PER]: value, [ATTR.HP_PER]: value });

export class HeroState extends Family {
  private cardsIn(kind: number): number[] {
    // Coins and jade are currencies too, so only items of the hero type are kept; object keys are
    // strings and must become numbers first.
    return Object.keys(miniGames().currencyMap(kind)).map(Number).filter(isCard);
  }

  ownedHeroIds(): number[] {
    const cards = this.cardsIn(miniGames().currentGameId);
    if (!isRestricted()) return [...present(leader()), ...cards];
    return [FIGURE_ID, ...cards.filter(card => (HERO_LIST as readonly number[]).includes(card))];
  }

  selectedHeroId(): number {
    return this.chosenIn(miniGames().currentGameId) || this.ownedHeroIds()[0] || FIGURE_ID;
  }

  setSelectedHeroId(hero: number): void {
    miniGames().change(miniGames().currentGameId, { hero });
  }

  /**
   * Gives 0, which callers take for no choice, when nothing is saved or the field holds a map.
   */
  private chosenIn(kind: number): number {
    const { hero } = miniGames().loadGameState(kind);
    return typeof hero === 'number' ? hero : 0;
  }

  /** So many times as much is added. */
  heroQualityBonus(hero: number): Bonus {
    // Quality 5 gives 2 for attack and HP alike; quality 3 or lower gives 0, never less.
    return bonusOf(Math.max(0, heroQuality(hero) - PLAIN_QUALITY));
  }

  heroQualityBonusText(hero: number): string {
    const bonus = Object.entries(this.heroQualityBonus(hero));
    return bonus.map(([attr, value]) => `${Util.attrName(Number(attr))}提升${value}倍`).join('，');
  }

  // ---- idle shooter

  guajiHeroes(): number[] {
    return isRestricted() ? [FIGURE_ID] : [...present(leader()), ...this.cardsIn(GUAJI)];
  }

  guajiHeroId(): number {
    if (isRestricted()) return FIGURE_ID;
    const chosen = this.chosenIn(GUAJI);
    const [first = 0] = chosen ? [chosen] : this.guajiHeroes();
    // Saves the default once, so a later change of the line-up doesn't replace it. With no hero at
    // all both are 0 and nothing is written.
    if (first !== chosen) miniGames().change(GUAJI, { hero: first });
    return first;
  }

  setGuajiHeroId(hero: number): void {
    miniGames().change(GUAJI, { hero });
    tell(MessageConst.MINI_GAME_CHANGE_HERO, hero);
  }

  /** Percent. */
  guajiHeroBonus(hero: number): Bonus {
    return bonusOf(heroQuality(hero));
  }

  // ---- tower and auto battle

  towerHeroes(): readonly number[] {
    const { heroes: owned = [] } = miniGames().loadGameState(TOWER);
    if (owned.length > 0) return owned;
    const first = present(isRestricted() ? FIGURE_ID : leader());
    // An empty list isn't saved, so the next call tries again.
    if (first.length > 0) miniGames().change(TOWER, { heroes: first });
    return first;
  }

  autoBattleHeroes(): { id: number; level: number }[] {
    if (Object.keys(this.roster()).length === 0) {
      const main = heroes().getMainHeroConfigId();
      if (main) miniGames().change(AUTOBATTLE, { hero: { [main]: 1 } });
    }
    // Reads the roster anew, since the main hero may just have been added at level 1.
    return Object.entries(this.roster()).map(([id, level]) => ({ id: Number(id), level }));
  }

  roster(): Readonly<Record<number, number>> {
    const { hero } = miniGames().loadGameState(AUTOBATTLE);
    return typeof hero === 'object' ? hero : {};
  }
}
