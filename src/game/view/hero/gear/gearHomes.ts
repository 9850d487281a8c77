/**
 * Heroes wear divine weapons and mounts in the line-up and in the garrison of the home base, which have requests of
 * their own.
 */

import { heroes, house, houseCtrl } from '#core/features';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { Gear } from '#game/model/hero/worn/gear';
import { GEAR_ACT, type GearAct } from '#rules/growth/gearSteps';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import { GEAR_KINDS } from './gearKinds.ts';

/**
 * Gives both modes one interface for reading heroes and gear and for sending what is done with
 * them, so callers choose a home by mode and need no further cases. The normal home works through
 * `GEAR_KINDS` and addresses a hero by `gearKey`. The garrison finds its guard by hero id and
 * sends the piece along with the request.
 */
const { NORMAL, ZHANZHENG } = CommonConst.MODE;
const { SC_ARTIFACT_UPDATE, SC_MOUNT_UPDATE, SC_ZHANZHEN_HEROLIST_DATA } = ServerConst.MESSAGE_ID;

export type GearMode = ValueOf<typeof CommonConst.MODE>;

interface GearHome {
  /** In which gear grows. */
  readonly window: 'HERO_EQUIP_EX' | 'HERO_EQUIP_EX_TOP';
  heroes(): readonly FightHeroData[];
  gearOf(hero: FightHeroData, kind: GearKind): Gear | undefined;
  /** `uid` is that of a piece to wear. Growing takes one step. */
  act(hero: FightHeroData, kind: GearKind, act: GearAct, uid?: number): void;
  answerOf(
    kind: GearKind,
  ): typeof SC_ARTIFACT_UPDATE | typeof SC_MOUNT_UPDATE | typeof SC_ZHANZHEN_HEROLIST_DATA;
}

export const GEAR_HOMES: Readonly<Record<GearMode, GearHome>> = {
  [NORMAL]: {
    window: 'HERO_EQUIP_EX',
    heroes: () => heroes().getLineupHeroes(),
    gearOf: (hero, kind) => GEAR_KINDS[kind].wornBy(hero),
    act(hero, kind, act, uid = 0) {
      const isStep = act !== GEAR_ACT.WEAR && act !== GEAR_ACT.TAKE_OFF;
      // The first argument has two uses: growth sends 1, for one step, while wearing and taking
      // off send the uid.
      GEAR_KINDS[kind].act(isStep ? 1 : uid, hero.gearKey, act);
    },
    answerOf: kind => GEAR_KINDS[kind].answer,
  },

  [ZHANZHENG]: {
    window: 'HERO_EQUIP_EX_TOP',
    // Sorting works in place, so it runs on a copy and the house keeps its order. Places without a
    // hero drop out.
    heroes: () => [...house().heroes].sort((a, b) => a.pos - b.pos).flatMap(({ hero }) => hero ?? []),
    gearOf({ id }, kind) {
      const guard = house().garrisonHeroById(id);
      return kind === GEAR_KIND.ARTIFACT ? guard?.artifact : guard?.mount;
    },
    act(hero, kind, act, uid) {
      // Needs `this`, so `act` has to be called on its home and not pulled out of it.
      const worn = this.gearOf(hero, kind);
      // A given uid goes with key 0. Without one, or with 0, the worn piece and its position are
      // sent, and two zeros if nothing is worn.
      const [piece, key] = uid ? [uid, 0] : [worn?.propInfo.uid ?? 0, worn?.lineupPosition ?? 0];
      const { id, lineupPosition } = hero;
      if (kind === GEAR_KIND.ARTIFACT) houseCtrl().equipArtifact(id, lineupPosition, piece, key, act);
      else houseCtrl().equipMount(id, lineupPosition, piece, key, act);
    },
    answerOf: () => SC_ZHANZHEN_HEROLIST_DATA,
  },
};
