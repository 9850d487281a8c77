/** What a feature's file tells the server, in an export named like the file. */
import type { FeatureId } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import type { AttrPair } from '../../data/tables/Tables.ts';
import type { Orders, Questions } from '../../sdk/services.ts';
import type { Product, Sales } from '../activity/Sale.ts';
import type { BattleKinds } from '../battle/BattleKind.ts';
import type { Company } from '../battle/BattleSides.ts';
import type { HeroRecord, Standing } from '../hero/HeroRoster.ts';
import type { Client } from './Client.ts';
import type { Place } from './people/Place.ts';
import type { Role, RoleParts, StartingParts } from './Role.ts';
import type { Dues, Habit, Regular } from './time/Agenda.ts';
import type { World } from './World.ts';

type Answers<Asker> = {
  readonly [Id in keyof Requests]?: (asker: Asker, request: Requests[Id]) => void;
};

/** What came in over HTTP may be anything. */
type Unchecked<Ask> = { readonly [Field in keyof Ask]?: unknown };

/** Gives nothing when it was asked amiss. `host` is the address by which the page knows this server. */
type Services<Contracts extends { [Name in keyof Contracts]: { ask: unknown; answer: unknown } }> = {
  readonly [Name in keyof Contracts]?: (
    ask: Unchecked<Contracts[Name]['ask']>,
    world: World,
    host: URL,
  ) => Contracts[Name]['answer'] | undefined;
};

export interface Feature {
  /** By message id, for roles in the game. To refuse, throw a `Refusal` before anything has changed. */
  readonly requests?: Answers<Role>;
  /** By message id, for clients on their way into the game. */
  readonly entrance?: Answers<Client>;
  /**
   * After requests of the role that were not refused, for what follows from all that a role may do. It is left out where it
   * would find the same as the last time: what it looks at is noted, as far as it lies in records or in a `Memory`.
   */
  readonly answered?: (role: Role) => void;
  /** Sends what the role has of this feature; it happens at every entry into the game. */
  readonly enter?: (role: Role) => void;
  /** The role's client has gone. */
  readonly leave?: (role: Role) => void;
  /** Where several players are at once. */
  readonly place?: Place;
  /** The role is about to come into a guild or to leave one: what was gained until now counts as it was. */
  readonly guildChanges?: (role: Role) => void;
  /** Tells anew what depends on the guild: the player has come into one, or is in none any more. */
  readonly guildChanged?: (role: Role) => void;
  /** Sends the same as soon as a feature of the game has opened to the role, by its id. */
  readonly opened?: { readonly [Id in FeatureId]?: (role: Role) => void };
  /**
   * Counts anew what is counted by the day, and tells it. It happens at midnight while the role plays, and otherwise
   * before its next entry, once for each day that has begun since.
   */
  readonly newDay?: (role: Role) => void;

  /** What happens when something falls due that was put on `world.agenda`. */
  readonly due?: { readonly [Kind in keyof Dues]?: (world: World, about: Dues[Kind]) => void };
  readonly regularly?: readonly Regular[];
  readonly habits?: readonly Habit[];

  /** What a new role has of this feature. A saved role that lacks a part, or a field of it, gets it from here. */
  readonly beginner?: StartingParts;
  /** Likewise for roles that have everything. */
  readonly veteran?: StartingParts;

  /** What it sells for money, by the type of the product's row. */
  readonly sales?: Sales;
  /** Counts what was paid, whatever it was for, and whenever that is told: it was done as it was ordered, `at` that moment. */
  readonly paid?: (role: Role, product: Product, at: number) => void;

  /** Its battles by battle type. They begin with `begin` of `battle.ts`. */
  readonly battles?: BattleKinds;

  /** Likewise for residents, who have come to a level by themselves, with so many heroes in their line-up. */
  readonly grown?: (level: number, heroes: number) => Partial<RoleParts>;

  /** What a hero has by itself, wherever it stands. */
  readonly ownStrength?: (hero: HeroRecord) => readonly AttrPair[];
  /**
   * What all heroes of the line-up gain by this feature. Boosts of attributes raise all that a hero has of them.
   * Whoever changes it tells by `tellStrength` or `tellLineup`.
   */
  readonly strength?: (role: Role) => readonly AttrPair[];
  /** Likewise what only one of them gains; its `place` counts from 1. */
  readonly strengthAt?: (role: Role, standing: Standing) => readonly AttrPair[];
  /** Percent that it adds to what the heroes earn on their way at that moment. Each day is asked for once. */
  readonly earnings?: (role: Role, moment: number) => number;
  /** Who and what of this feature comes along into the battles of the line-up. */
  readonly company?: (role: Role) => Company;

  /** Services of the publisher, below `api/`: those read with GET, and those that take a posted record. */
  readonly questions?: Services<Questions>;
  readonly orders?: Services<Orders>;
}
