/** The garrison of the home base: heroes who lend the line-up a share of their strength, and what they wear there. */
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { LENT, lentShare } from '#rules/gains/garrisonGains';
import { strongAttrs } from '#rules/growth/strength';
import type { AttrPair } from '../../data/tables/Tables.ts';
import { wornGains } from '../hero/equipment.ts';
import { bonusesOf, grow } from '../hero/gearTraining.ts';
import { handOn } from '../hero/HandedWork.ts';
import {
  findHero,
  type HeroRecord,
  isFree,
  lineupEntry,
  PLACE,
  sharesOf,
  tellHeroes,
  tellStrength,
} from '../hero/HeroRoster.ts';
import {
  awaken,
  awakeningCosts,
  breakOut,
  levelUp,
  starUp,
  type Trainee,
  undoAwakening,
} from '../hero/HeroSteps.ts';
import { BagChange, type Piece, pieceRecord } from '../shop/BagChange.ts';
import { checkPrice, findPieces } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_POSSIBLE, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { checkOpen, levelOf } from './buildings.ts';

const ID = ServerConst.MESSAGE_ID;
const { HIRE } = BuildConst.BUILD_KIND;
const { TYPE_RIDE, TYPE_SHENBING } = PackageConst.ITEM_TYPE;
const { RIDES, SHENGBING } = SystemConst.FEATURE_ID;
const { SOURCE_DEMOUNT_HERO_EQUIP, SOURCE_MOUNT_HERO_EQUIP } = CommonConst.ITEM_SOURCE;

/**
 * A worn piece is held here and not in the bag: putting it on drops it from there, and taking it
 * off puts it back. `hero` is the instance id, not the id of the hero's configuration.
 */
interface Post {
  hero: number;
  artifact?: Piece;
  mount?: Piece;
}
type Gear = 'artifact' | 'mount';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By place, from 1. */
    garrison: Record<number, Post>;
  }
}

const CANNOT_STAY = 4192;

/**
 * To be put on, a piece must have this item type, and the role must have opened this feature.
 */
const GEAR: Record<Gear, { type: number; feature: FeatureId }> = {
  artifact: { type: TYPE_SHENBING, feature: SHENGBING },
  mount: { type: TYPE_RIDE, feature: RIDES },
};

/** Copies of four heroes that a veteran has to spare. */
const VETERANS = [121, 124, 127, 130];

/** Older veterans may have used up some of those copies. */
const posts = ({ state }: Role): [place: number, post: Post][] =>
  Object.entries(state.garrison)
    .filter(([, { hero }]) => state.heroes.all.some(({ instanceId }) => instanceId === hero))
    .map(([place, post]) => [Number(place), post]);

/**
 * Each piece gives what it brings by itself and the bonuses of its training. Both the message to
 * clients and the strength of the garrison are built from this list, so a new source of attributes
 * belongs here.
 */
const sharesAt = (role: Role, hero: HeroRecord, { artifact, mount }: Post): AttrPair[] => [
  ...sharesOf(role, hero, 0),
  ...(artifact ? [...wornGains(artifact), ...bonusesOf('artifact', artifact, hero)] : []),
  ...(mount ? [...wornGains(mount), ...bonusesOf('mount', mount, hero)] : []),
];

function tellGarrison(role: Role): void {
  const gear = (place: number, piece?: Piece) =>
    piece ? [{ lineupPosition: PLACE * place + 1, propInfo: pieceRecord(piece) }] : [];
  role.send(ID.SC_ZHANZHEN_HEROLIST_DATA, {
    heroes: posts(role).map(([pos, post]) => {
      const hero = findHero(role, post.hero);
      return {
        id: post.hero,
        pos,
        heroes: [lineupEntry(hero, pos, pos, sharesAt(role, hero, post))],
        artifacts: gear(pos, post.artifact),
        mounts: gear(pos, post.mount),
      };
    }),
  });
}

/** The line-up is as strong as those who help it. */
function tellChange(role: Role): void {
  tellGarrison(role);
  tellStrength(role);
}

/**
 * Clients name both the hero and the place, and the two must agree. An empty place is refused as
 * well, since its missing hero equals no id.
 */
function postOf({ state }: Role, hero: number, place: number): Post {
  const post = state.garrison[place];
  if (post?.hero !== hero) throw new Refusal(NOT_POSSIBLE);
  return post;
}

/**
 * The steps shared with other heroes work on this record. Its `tell` reports the garrison and the
 * new strength, so a step taken here shows up at the post too.
 */
function trainee(role: Role, id: number, place: number): Trainee {
  const hero = findHero(role, postOf(role, id, place).hero);
  const config = readRow('HERO', hero.configId);
  if (!config) throw new Refusal(NOT_POSSIBLE);
  return { hero, config, tell: () => tellChange(role) };
}

/** Numbers of steps to what they do; `used` is the hero that is used up, or 1 for a break that uses some. */
const STEPS: Partial<Record<number, (role: Role, trainee: Trainee, used: number) => void>> = {
  1: starUp,
  // For a break the number is a flag: 1 passes true, anything else false.
  2: (role, trainee, used) => breakOut(role, trainee, used === 1),
  3: (role, trainee) => levelUp(role, trainee, ID.CS_HERO_SHANGZHENG_UPLEVEL_REQUEST),
  5: awaken,
  6: undoAwakening,
};

const WEAR = 1;
const TAKE_OFF = 6;

interface GearOrder {
  readonly id: number;
  readonly heroPos: number;
  /** What is done with the piece. */
  readonly type: number;
}

/**
 * Three ways lead through here: put on, take off, or train what is worn, where any other operation
 * number goes to `grow`. Each way settles the bag before it touches the post, and all end by
 * telling the garrison and the strength.
 */
function changeGear(role: Role, kind: Gear, uid: number, { heroPos, id, type: operation }: GearOrder): void {
  const post = postOf(role, id, heroPos);
  const worn = post[kind];
  if (operation === WEAR) {
    const [piece] = findPieces(role, [uid]);
    const { feature, type } = GEAR[kind];
    if (!role.state.features.open.includes(feature)) throw new Refusal(NOT_YET);
    if (!piece || readRow('ITEM', piece.itemId)?.type !== type) throw new Refusal(NOT_POSSIBLE);
    // The new piece leaves the bag. A piece worn before goes back in, along with whatever `handOn`
    // returns for the pair. It is all one change, told once.
    const change = new BagChange(role, SOURCE_MOUNT_HERO_EQUIP).drop(piece);
    if (worn) change.add(handOn(worn, piece)).put(worn);
    change.tell();
    post[kind] = piece;
  } else if (operation === TAKE_OFF && worn) {
    new BagChange(role, SOURCE_DEMOUNT_HERO_EQUIP).put(worn).tell();
    delete post[kind];
  } else if (worn) {
    // The price is checked before anything is taken. What was gained is then laid over the old
    // `info`, so fields that training does not touch keep their values.
    const { costs, gained } = grow(kind, worn, operation, 1);
    checkPrice(role, costs);
    new BagChange(role, SOURCE_MOUNT_HERO_EQUIP).take(costs).tell();
    worn.info = { ...worn.info, ...gained };
  } else throw new Refusal(NOT_POSSIBLE);
  tellChange(role);
}

export const garrison = {
  beginner: { garrison: {} },
  veteran: { garrison: Object.fromEntries(VETERANS.map((hero, i) => [i + 1, { hero }])) },

  strength(role) {
    const share = lentShare(readRow, levelOf(role, HIRE));
    // `posts` has already left out heroes who are gone, so the lookup below meets only those the
    // role still has.
    return posts(role).flatMap(([, post]) => {
      const hero = findHero(role, post.hero);
      const attrs = strongAttrs(readRow, hero, sharesAt(role, hero, post));
      // Rounding down happens for each hero and attribute, before anything is summed. With a share
      // of 0.1, two heroes with 15 each lend 1 + 1 = 2, not 3.
      return LENT.map((attr): AttrPair => [attr, Math.floor((attrs[attr] ?? 0) * share)]);
    });
  },

  enter: tellGarrison,
  requests: {
    [ID.CS_ZHAN_ZHEN_REQUEST]: tellGarrison,

    [ID.CS_HERO_SHANG_ZHEN](role, { id, pos }) {
      checkOpen(role, HIRE);
      const hero = findHero(role, id);
      // A post whose hero is gone does not count as taken; the new hero simply replaces it, and
      // gear still recorded there goes with the old entry.
      const isTaken = posts(role).some(([place]) => place === pos);
      // The level of the building is also the number of places: at level 3, places 1 to 3 can be
      // filled.
      const isPlace = pos >= 1 && pos <= levelOf(role, HIRE) && !isTaken;
      // Configurations are compared, not instances, so a second copy of a hero already posted is
      // refused.
      const isThere = posts(role).some(([, post]) => findHero(role, post.hero).configId === hero.configId);
      if (!isPlace || isThere || !isFree(role, hero) || hero.talentLevel > 0) throw new Refusal(CANNOT_STAY);
      role.state.garrison[pos] = { hero: id };
      // The hero is named in the second list here and in the first when leaving the post, so the
      // two requests mirror each other.
      tellHeroes(role, [], [id]);
      tellChange(role);
    },

    /** What it wore there goes back into the bag. */
    [ID.CS_HERO_XIAZHEN](role, { id, pos }) {
      const { artifact, mount } = postOf(role, id, pos);
      const change = new BagChange(role, SOURCE_DEMOUNT_HERO_EQUIP);
      for (const piece of [artifact, mount]) if (piece) change.put(piece);
      change.tell();
      delete role.state.garrison[pos];
      tellHeroes(role, [findHero(role, id)], []);
      tellChange(role);
    },

    [ID.CS_HERO_SHANGZHENG_UPLEVEL_REQUEST](role, { id, pos, costId, type }) {
      // An unknown step is refused before the post is looked up. `costId` goes to every step, and
      // those without a use for it ignore it.
      const step = STEPS[type];
      if (!step) throw new Refusal(NOT_POSSIBLE);
      step(role, trainee(role, id, pos), costId);
    },

    [ID.CS_HERO_SHANGZHENG_WAKE_RESTORE_PREVIEW](role, { id, pos }) {
      // This only reads the costs and sends them; the awakening itself is undone by step 6 of the
      // request above.
      const items = awakeningCosts(trainee(role, id, pos).hero).map(([item, count]) => ({ id: item, count }));
      role.send(ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO, { items });
    },

    // Artifacts and mounts share one path; their orders differ only in the field that names the
    // piece.
    [ID.CS_HERO_SHANGZHENG_ARTIFACT_REQUEST]: (role, order) =>
      changeGear(role, 'artifact', order.artifactId, order),
    [ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST]: (role, order) => changeGear(role, 'mount', order.mountId, order),
  },
} satisfies Feature;
