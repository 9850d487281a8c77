/** Divine weapons and mounts: wearing them, their four ways to grow, and beginning anew with them. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Requests } from '#data/messages/Messages';
import { affordableSteps } from '#rules/growth/affordableSteps';
import { GEAR_ACT, type GearStep, gearBonuses, gearStepCost } from '#rules/growth/gearSteps';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { paidFor } from '#rules/growth/paidWork';
import type { AttrPair } from '../../data/tables/Tables.ts';
import { improve, takeOff, wear, wornAt, wornOf } from '../account/Wardrobe.ts';
import { BagChange, newPiece, type Piece, pieceRecord } from '../shop/BagChange.ts';
import { findPieces, showGains } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { AT_THE_END, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { HeroRecord } from './HeroRoster.ts';

/**
 * Handles everything asked of artifacts and mounts through one pair of functions, with the kind as
 * a parameter. `act` puts on, takes off or raises what is worn, and `reset` returns a piece from
 * the bag to its new state. `grow` works out gain and price without touching the role, and `act`
 * passes them to `improve`. `strengthAt` adds what worn pieces give their hero through
 * `bonusesOf`.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_FORGE_EQUIP, SOURCE_MOUNT_HERO_EQUIP } = CommonConst.ITEM_SOURCE;

type Kind = 'artifact' | 'mount';
/**
 * The mount's request serves for both kinds, since `act` reads the same three fields from either.
 */
type Training = Requests[typeof ID.CS_MOUNT_SEND];

/**
 * Names each kind as the growth rules know it. Its keys also serve `strengthAt` as the list of
 * kinds to go through.
 */
const KINDS: Record<Kind, ValueOf<typeof GEAR_KIND>> = {
  artifact: GEAR_KIND.ARTIFACT,
  mount: GEAR_KIND.MOUNT,
};

const { LEVEL, REFINE, STAR, TAKE_OFF, TRAIN, WEAR } = GEAR_ACT;
/**
 * Putting on and taking off are left out, so `grow` refuses these types like unknown ones.
 */
const WAYS: Partial<Record<number, GearStep>> = {
  [LEVEL]: 'level',
  [REFINE]: 'refine',
  [TRAIN]: 'train',
  [STAR]: 'star',
};

/**
 * `id` changes its meaning with `type`: the uid of the piece when putting on, the number of steps
 * when growing. When taking off it is not used, as `pos` finds the piece.
 */
function act(role: Role, kind: Kind, { id, pos, type }: Training): void {
  // Comes before the lookup, because the place may still be empty when something is put on.
  if (type === WEAR) {
    wear(role, kind, [{ uid: id, key: pos }]);
    return;
  }
  const piece = wornOf(role, kind)[pos];
  if (!piece) throw new Refusal(NOT_POSSIBLE);
  if (type === TAKE_OFF) {
    takeOff(role, kind, [piece.uid]);
    return;
  }

  // `id` goes in as the number of steps.
  const { costs, gained } = grow(kind, piece, type, id);
  improve(role, { kind, works: [{ piece, gained }], price: costs, reason: SOURCE_MOUNT_HERO_EQUIP });
}

/**
 * The level is read from the piece's record, so costs and bonuses start from the same number.
 */
const gearOf = (kind: Kind, piece: Piece) => ({
  kind: KINDS[kind],
  itemId: piece.itemId,
  level: pieceRecord(piece).equipInfo.level,
});

/** What so many steps make of it, and what they take; refused where its way ends. `type` is that of the requests. */
export function grow(kind: Kind, piece: Piece, type: number, steps: number) {
  const way = WAYS[type];
  // `steps` comes straight from a request, so it is checked before it is used in sums.
  if (!way || !isCount(steps)) throw new Refusal(NOT_POSSIBLE);
  const { equipInfo } = pieceRecord(piece);
  const costOf = gearStepCost(readRow, gearOf(kind, piece), way);
  const { count, costs } = affordableSteps(costOf, equipInfo[way], steps);
  // All or nothing: with ten steps asked at level 4 the result is level 14, but if the way ends
  // after six, nothing is gained. The role's means are not looked at here, so a caller has to see
  // to the payment.
  if (count < steps) throw new Refusal(AT_THE_END);
  return { gained: { [way]: equipInfo[way] + steps }, costs };
}

/** What the hero gains by it beyond its own attributes. */
export const bonusesOf = (kind: Kind, piece: Piece, hero: HeroRecord): AttrPair[] =>
  gearBonuses(readRow, gearOf(kind, piece), hero);

/** Of one that lies in the bag: all that was put into it comes back. */
function reset(role: Role, kind: Kind, uid: number): void {
  // Unlike `work` in forge.ts this asks no price and keeps nothing of the old `info`; the piece
  // stays the same only in item and uid.
  const [piece] = findPieces(role, [uid]);
  // The table depends on the kind, so a mount sent with the artifact request finds no row there
  // and is refused.
  const itsKind = piece && readRow(kind === 'mount' ? 'MOUNT_FIG' : 'ARTIFACT_FIG', piece.itemId);
  if (!piece || !itsKind) throw new Refusal(NOT_POSSIBLE);
  const gains = paidFor(readRow, piece.itemId, pieceRecord(piece).equipInfo);
  // Nothing to give back means nothing was put in, and there is nothing to undo.
  if (gains.length === 0) throw new Refusal(NOT_POSSIBLE);
  new BagChange(role, SOURCE_FORGE_EQUIP)
    .rework(piece, newPiece(piece.itemId, piece.uid).info)
    .add(gains)
    .tell();
  showGains(role, gains, SOURCE_FORGE_EQUIP);
}

export const gearTraining = {
  // Gives only the bonuses. The attributes of the same pieces come from `strengthAt` in gear.ts,
  // and adding them here would count them twice.
  strengthAt: (role, { hero, place }) =>
    (Object.keys(KINDS) as Kind[]).flatMap(kind =>
      wornAt(role.state.gear[kind], place).flatMap(piece => bonusesOf(kind, piece, hero)),
    ),

  requests: {
    [ID.CS_ARTIFACT_SENT]: (role, request) => act(role, 'artifact', request),
    [ID.CS_MOUNT_SEND]: (role, request) => act(role, 'mount', request),
    [ID.CS_ARTIFACT_REBORN]: (role, { id }) => reset(role, 'artifact', id),
    [ID.CS_MOUNT_REBORN]: (role, { id }) => reset(role, 'mount', id),
  },
} satisfies Feature;
