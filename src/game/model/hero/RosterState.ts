/** The heroes of the player: those in the line-up and those beside it, and who of them can be used for what. */

import { Family } from '#core/base/Family';
import { common, heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { GOLDEN } from '#data/const/qualities';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { hero as heroRecord, lineupHero } from '#data/messages/Records';
import type { RowOf } from '#data/tables/Tables';
import type { AttrValues } from '#rules/growth/attrValues';
import { bondOf } from '#rules/growth/gearSteps';
import { heroAttrs, isSameHero, OWN_CHARACTER } from '#rules/growth/heroGrowth';
import type { Barrier } from '../common/Barrier.ts';
import { byKeys } from '../package/byKeys.ts';
import type { Reply } from '../Reply.ts';
import { FightHeroData } from './FightHeroData.ts';
import { HeroData } from './HeroData.ts';

/** A hero that the player can pick from a list; `icon` is what the button says, empty for the usual text. */
export interface HeroPick {
  data: HeroData;
  icon: string;
}

export const LINEUP_PLACES = 6;
/** The places from here on open one by one; so do the features behind them. */
const FIRST_GATED = 2;
const FIRST_GATE = SystemConst.FEATURE_ID.OPEN_HERO_3;

/** Any hero. */
const ANY = -1;

const bestFirst = byKeys<HeroData>(
  hero => -hero.quality,
  hero => -hero.level,
  hero => -hero.star,
  hero => -hero.breakLevel,
  hero => hero.configId,
);

const picks = (heroes: readonly HeroData[], icon: string): HeroPick[] => heroes.map(data => ({ data, icon }));

export class RosterState extends Family {
  /** Those beside the line-up, in the order in which they came. */
  spareHeroes: HeroData[] = [];
  /** In the order of their places; the first is the player's own character. */
  lineupHeroMap: FightHeroData[] = [];

  /** Every hero that the player owns. */
  get heroList(): readonly HeroData[] {
    return [...this.lineupHeroMap.map(({ heroData }) => heroData), ...this.spareHeroes];
  }

  // ---- the heroes beside the line-up

  setHeroList({ heroes }: Reply<'SC_HERO_DATA_LIST'>): void {
    this.spareHeroes = heroes.map(record => this.spareHeroOf(record));
  }

  applyHeroChanges({ heroes, removed }: Reply<'SC_HERO_DATA_UPDATE'>): void {
    const changed = heroes.map(record => this.spareHeroOf(record));
    const all = new Set([...this.spareHeroes, ...changed]);
    this.spareHeroes = [...all].filter(hero => !removed.includes(hero.instanceId));
  }

  /** A hero that is there already stays the same object: windows keep it, also over a lost line. */
  private spareHeroOf(record: RecordOf<typeof heroRecord>): HeroData {
    const hero =
      this.spareHeroes.find(({ instanceId }) => instanceId === record.instanceId) ?? new HeroData();
    hero.parseRecord(record);
    return hero;
  }

  /** The best first, as the bag shows them. */
  bagHeroes(): HeroData[] {
    return [...this.spareHeroes].sort(bestFirst);
  }

  getHeroDataById(instanceId: number): HeroData | undefined {
    return this.heroList.find(hero => hero.instanceId === instanceId);
  }

  hasHeroConfig(configId: number): boolean {
    return this.heroList.some(hero => hero.configId === configId);
  }

  /** Once one of the best heroes is there, they are also to be met in the rogue-like run. */
  isQuality7Unlocked(): boolean {
    return this.heroList.some(({ quality }) => quality >= GOLDEN);
  }

  // ---- the line-up

  setLineup({ heroes }: Reply<'SC_HERO_FIGHT_LIST'>): void {
    const places = new Set(heroes.map(({ lineupPosition }) => lineupPosition));
    this.lineupHeroMap = this.lineupHeroMap.filter(({ lineupPosition }) => places.has(lineupPosition));
    this.updateLineup({ heroes });
  }

  /** Whoever takes a place takes its object, too. */
  updateLineup({ heroes: records }: Reply<'SC_HERO_FIGHT_UPDATE'>): void {
    for (const record of records) this.place(record);
    this.lineupHeroMap.sort((a, b) => a.lineupPosition - b.lineupPosition);
    heroes().dressLineup();
  }

  private place(record: RecordOf<typeof lineupHero>): void {
    const known = this.getLineupHeroAt(record.lineupPosition);
    const hero = known ?? new FightHeroData();
    hero.parseRecord(record);
    hero.refreshBkModelId();
    if (!known) this.lineupHeroMap.push(hero);
  }

  updateHero({ id, changes, power, attributes }: Reply<'SC_HERO_UPDATE_ATTR'>): void {
    const hero = this.getLineupHeroById(id);
    if (!hero) return;
    for (const { field, value } of changes) hero.updateField(field, value);
    hero.setStrength(power, attributes);
  }

  getLineupHeroes(): readonly FightHeroData[] {
    return this.lineupHeroMap;
  }

  /** `position` is the hero's place in the line-up, from 1. */
  getLineupHeroAt(position: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ lineupPosition }) => lineupPosition === position);
  }

  getLineupHeroById(instanceId: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ id }) => id === instanceId);
  }

  /** `position` is a place of the formation, 1 to 6. */
  getFormationHeroAt(position: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ formationSlot }) => formationSlot === position);
  }

  /** 0 until the line-up is known; likewise for the level. */
  getMainHeroConfigId(): number {
    return this.getLineupHeroById(OWN_CHARACTER)?.heroData.configId ?? 0;
  }

  /** Neither equipment nor buildings outgrow the own character. */
  getLeaderLevel(): number {
    return this.getLineupHeroById(OWN_CHARACTER)?.heroData.level ?? 0;
  }

  onPlayerRenamed(name: string): void {
    const hero = this.getLineupHeroById(OWN_CHARACTER);
    if (hero) hero.heroData.name = name;
  }

  /** `index` counts from 0. */
  isLineupSlotOpen(index: number): boolean {
    return this.barrierToPlace(index) === undefined;
  }

  /** Likewise. */
  barrierToPlace(index: number): Barrier | undefined {
    if (index < FIRST_GATED) return undefined;
    return common().barrierTo((FIRST_GATE + index - FIRST_GATED) as FeatureId);
  }

  /** Counted from 1; one beyond the last when all are taken. */
  nextFreeLineupPosition(): number {
    let position = 1;
    while (this.getLineupHeroAt(position)) position++;
    return position;
  }

  /** Whether a place is open and free, and somebody there for it. */
  canFillLineup(): boolean {
    const { length } = this.lineupHeroMap;
    return length < LINEUP_PLACES && this.isLineupSlotOpen(length) && this.getLineupCandidates().length > 0;
  }

  // ---- who can be used for what

  /** Nobody stands in the line-up twice. `replaced` is the hero to make room; -1 to fill a free place. */
  getLineupCandidates(replaced = ANY, icon = '', sorted = true): HeroPick[] {
    const staying = this.lineupHeroMap
      .map(({ heroData }) => heroData.configId)
      .filter(configId => configId !== replaced);
    const free = this.spareHeroes.filter(
      ({ configId }) => !staying.some(other => isSameHero(ConfigUtil.getRow, configId, other)),
    );
    return picks(sorted ? free.sort(bestFirst) : free, icon);
  }

  /** Plain copies that a break can use up. */
  getSpareHeroesById(configId: number, icon = ''): HeroPick[] {
    return picks(
      this.plainHeroes(hero => hero.configId === configId),
      icon,
    );
  }

  /** Plain heroes that a star can use up; those that a break waits for come last, and of these whoever is there most goes first. */
  getSpareHeroesByQuality(quality: number, icon = ''): HeroPick[] {
    const spares = this.plainHeroes(hero => hero.quality === quality);
    const copies = (hero: HeroData) => spares.filter(({ configId }) => configId === hero.configId).length;
    const rank = (hero: HeroData) => (this.isWantedForBreak(hero) ? 1 / copies(hero) : 0);
    return picks(spares.sort(byKeys(rank)), icon);
  }

  /** Whether there is any of them: red dots ask often. */
  hasSpareHero(quality: number): boolean {
    return this.spareHeroes.some(hero => hero.quality === quality && !hero.isDeveloped);
  }

  /** Its like stands in the line-up and can still break through: that takes copies. */
  isWantedForBreak({ configId }: HeroData): boolean {
    return this.lineupHeroMap.some(
      hero => hero.heroData.configId === configId && !hero.isMainHero && !hero.isMaxBreak,
    );
  }

  /** Those that can become another hero, of one camp or with 0 of all. */
  getBondChangeHeroes(camp = 0): HeroData[] {
    return this.plainHeroes(
      ({ config, quality }) => isChangeable(quality) && (camp === 0 || config?.camp === camp),
    );
  }

  getBondChangeHero(instanceId: number): HeroData | undefined {
    return this.getBondChangeHeroes().find(hero => hero.instanceId === instanceId);
  }

  /** Those that one of the exchanges takes. */
  getExchangeCandidates(trades: readonly RowOf<'HERO_TRADE_FIG'>[], icon = ''): HeroPick[] {
    const wanted = trades.map(({ cost }) => cost[0]?.[0]);
    return picks(
      this.plainHeroes(({ configId }) => wanted.includes(configId)),
      icon,
    );
  }

  private plainHeroes(fits: (hero: HeroData) => boolean): HeroData[] {
    return this.spareHeroes.filter(hero => !hero.isDeveloped && fits(hero)).sort(bestFirst);
  }

  // ---- what a hero is

  computeHeroAttrs(hero: HeroData): AttrValues {
    return heroAttrs(ConfigUtil.getRow, hero);
  }

  /** -1 when neither the hero nor the one whose shape it has is in the list. */
  indexOfHeroInList(configId: number, transformId: number, list: readonly number[]): number {
    return bondOf(ConfigUtil.getRow, list, { configId, transformId });
  }
}

/** Lesser heroes are not worth it, and the greatest cannot be had so easily. */
const isChangeable = (quality: number) => quality === 5 || quality === 6;
