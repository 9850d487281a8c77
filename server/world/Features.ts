/** All features of the server; each is a file that begins with a small letter. */
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { FeatureId } from '#data/const/SystemConst';
import { attrsOf, pairsOf } from '#rules/growth/attrValues';
import { featureFiles } from '../../data/featureFiles.ts';
import type { AttrPair } from '../../data/tables/Tables.ts';
import type { Product, Sales } from '../activity/Sale.ts';
import type { BattleKinds } from '../battle/BattleKind.ts';
import type { Company } from '../battle/BattleSides.ts';
import type { Standing } from '../hero/HeroRoster.ts';
import type { Client } from './Client.ts';
import type { Feature } from './Feature.ts';
import type { Place } from './people/Place.ts';
import type { Role, RoleParts, RoleState } from './Role.ts';
import { Seen } from './Seen.ts';
import { copyOf } from './store/CopyOf.ts';
import type { Habit, Regular } from './time/Agenda.ts';
import { wholeOrNot } from './WholeOrNot.ts';

/** By message id. */
type Answers<Asker> = Readonly<Record<number, ((asker: Asker, request: never) => void) | undefined>>;

/** A role that may lack parts. */
type Beginning = Pick<RoleState, 'account' | 'veteran'> & {
  readonly [Part in 'player' | 'heroes']?: Partial<RoleParts[Part]>;
};

/**
 * The client needs the time and the role itself before it can take anything else, and tasks need what was done. An offer
 * that comes before the stages waits for its window; later ones open at once. The others only tell what has opened.
 */
const FIRST = ['time', 'player', 'deeds', 'cardOffer', 'openFeatures'];
const HOME = join(import.meta.dirname, '..');
/** What each feature says by ids of its own. */
const JOINED = ['requests', 'entrance', 'battles', 'sales', 'questions', 'orders', 'due'] as const;

/** What a feature has looked at after a request, and when. */
interface Look {
  readonly at: number;
  readonly seen: Seen;
}

/** Milliseconds in which time alone changes nothing that a player would miss. */
const MOMENT = 10_000;

export class Features {
  readonly requests: Answers<Role>;
  readonly entrance: Answers<Client>;
  readonly battles: BattleKinds;
  readonly sales: Sales;
  readonly questions: NonNullable<Feature['questions']>;
  readonly orders: NonNullable<Feature['orders']>;
  readonly due: NonNullable<Feature['due']>;
  readonly regularly: readonly Regular[];
  readonly habits: readonly Habit[];
  readonly places: readonly Place[];
  private readonly all: readonly Feature[];
  /** Those that make heroes stronger. */
  private readonly strengths: readonly Feature[];
  /** What players begin with, and what the veteran has. */
  private readonly beginner: RoleParts;
  private readonly veteran: RoleParts;
  private readonly lastLooks = new WeakMap<Role, ReadonlyMap<Feature, Look>>();
  /** By level and number of heroes: many residents are alike. */
  private readonly grownParts = new Map<string, Partial<RoleParts>>();

  private constructor(all: readonly Feature[]) {
    this.all = all;
    this.strengths = all.filter(one => one.ownStrength || one.strength || one.strengthAt);
    this.beginner = Object.assign({}, ...all.map(({ beginner }) => beginner));
    this.veteran = Object.assign({}, ...all.map(({ beginner, veteran }) => ({ ...beginner, ...veteran })));
    this.requests = this.join('requests');
    this.entrance = this.join('entrance');
    this.battles = this.join('battles');
    this.sales = this.join('sales');
    this.questions = this.join('questions');
    this.orders = this.join('orders');
    this.due = this.join('due');
    this.regularly = all.flatMap(({ regularly = [] }) => regularly);
    this.habits = all.flatMap(({ habits = [] }) => habits);
    this.places = all.flatMap(({ place }) => place ?? []);
  }

  /** `more` are features that stand in no file of the server's. */
  static async load(more: readonly Feature[] = []): Promise<Features> {
    const files = featureFiles(HOME);
    const names = [...new Set([...FIRST, ...[...files.keys()].sort()])];
    const all = await Promise.all(names.map(name => loadFeature(name, files.get(name) ?? '')));
    checkNothingTwice(names, all);
    return new Features([...all, ...more]);
  }

  /** What a role begins with. Nobody plays residents, so they have it all from here. Others begin with the same records. */
  template({ account, veteran, player, heroes }: Beginning): Readonly<RoleParts> {
    const grown = account === '' && this.partsAt(player?.level ?? 1, heroes?.lineup?.length ?? 1);
    return { ...(veteran ? this.veteran : this.beginner), ...grown };
  }

  /** What those have who have come to a level by themselves, with so many heroes in their line-up. */
  grown(level: number, heroes: number): Partial<RoleParts> {
    return copyOf(this.partsAt(level, heroes));
  }

  private partsAt(level: number, heroes: number): Partial<RoleParts> {
    const key = `${level} ${heroes}`;
    const known = this.grownParts.get(key);
    if (known) return known;
    const parts = Object.assign({}, ...this.all.map(feature => feature.grown?.(level, heroes)));
    this.grownParts.set(key, parts);
    return parts;
  }

  /**
   * Tells what a hero gains by all of them. At place 0 it stands beside the line-up, and has only what is its own. What
   * all in the line-up gain alike is counted once.
   */
  strength(role: Role): (standing: Standing) => AttrPair[] {
    let shared: AttrPair[] | undefined;
    return standing => {
      const own = this.strengths.flatMap(({ ownStrength }) => ownStrength?.(standing.hero) ?? []);
      if (standing.place === 0) return own;
      shared ??= pairsOf(attrsOf(this.strengths.flatMap(({ strength }) => strength?.(role) ?? [])));
      return [
        ...own,
        ...shared,
        ...this.strengths.flatMap(({ strengthAt }) => strengthAt?.(role, standing) ?? []),
      ];
    };
  }

  company(role: Role): Company[] {
    return this.all.flatMap(feature => feature.company?.(role) ?? []);
  }

  /** Percent. */
  earnings(role: Role, moment: number): number {
    return this.all.reduce((sum, feature) => sum + (feature.earnings?.(role, moment) ?? 0), 0);
  }

  /** Only those features have something to do that would find anything else than the last time. */
  answered(role: Role): void {
    const { now } = role.world.clock;
    const known = this.lastLooks.get(role) ?? new Map<Feature, Look>();
    const looks = new Map<Feature, Look>();
    this.follow(role, feature => {
      const { answered } = feature;
      if (!answered) return;
      const last = known.get(feature);
      const isKnown = last && now - last.at < MOMENT && last.seen.isSame();
      looks.set(feature, isKnown ? last : { at: now, seen: Seen.by(() => answered(role)) });
    });
    this.lastLooks.set(role, looks);
  }

  /** What fails in one activity must not keep the goods from whoever has paid. */
  paid(role: Role, product: Product, at: number): void {
    this.follow(role, feature => feature.paid?.(role, product, at));
  }

  guildChanges(role: Role): void {
    for (const feature of this.all) feature.guildChanges?.(role);
  }

  guildChanged(role: Role): void {
    for (const feature of this.all) feature.guildChanged?.(role);
  }

  /** The failure of one feature must not keep the player out. */
  enter(role: Role): void {
    this.lastLooks.delete(role);
    for (const feature of this.all) role.world.attempt(() => feature.enter?.(role));
  }

  leave(role: Role): void {
    for (const feature of this.all) role.world.attempt(() => feature.leave?.(role));
  }

  /** By the ids of what has opened. */
  opened(role: Role, ids: readonly FeatureId[]): void {
    for (const { opened } of this.all) for (const id of ids) opened?.[id]?.(role);
  }

  newDay(role: Role): void {
    this.lastLooks.delete(role);
    for (const feature of this.all) role.world.attempt(() => feature.newDay?.(role));
  }

  /**
   * Each feature does its part whole or not at all, whatever becomes of the others'. They do it together, as hardly ever one
   * fails; then each does it again by itself.
   */
  private follow(role: Role, act: (feature: Feature) => void): void {
    try {
      wholeOrNot(() => this.all.forEach(act));
    } catch {
      for (const feature of this.all) role.world.attempt(() => wholeOrNot(() => act(feature)));
    }
  }

  private join<Key extends (typeof JOINED)[number]>(key: Key) {
    return Object.assign(Object.create(null), ...this.all.map(feature => feature[key])) as NonNullable<
      Feature[Key]
    >;
  }
}

/** Of two features that answer the same, one would never be asked; and what both keep of a role would be one. */
function checkNothingTwice(names: readonly string[], features: readonly Feature[]): void {
  const owners = new Map<string, string | undefined>();
  for (const [i, feature] of features.entries())
    for (const kind of [...JOINED, 'beginner'] as const)
      for (const key of Object.keys(feature[kind] ?? {})) {
        const what = `${kind}: ${key}`;
        if (owners.has(what))
          throw new Error(`The features ${owners.get(what)} and ${names[i]} both have ${what}`);
        owners.set(what, names[i]);
      }
}

async function loadFeature(name: string, file: string): Promise<Feature> {
  const exported: Record<string, Feature> = await import(pathToFileURL(join(HOME, file)).href);
  const feature = exported[name];
  if (!feature) throw new Error(`server/${file} does not export "${name}"`);
  return feature;
}
