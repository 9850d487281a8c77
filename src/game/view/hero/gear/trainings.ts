/** What can be raised by many steps at once, and how the window for that speaks of it. */

import { heroCtrl } from '#core/features';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Gear } from '#game/model/hero/worn/gear';
import { HeroFateStarData } from '#game/model/hero/worn/HeroFateStarData';
import type { TalismanItemData } from '#game/model/hero/worn/TalismanItemData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import type { StepCost } from '#rules/growth/affordableSteps';
import type { GearStep } from '#rules/growth/gearSteps';
import { GEAR_ACT, type GearAct } from '#rules/growth/gearSteps';
import { GEAR_KINDS } from './gearKinds.ts';
import { WAYS } from './gearSections.ts';

/**
 * Turns an item and an operation into one Training record, through which its title, progress,
 * price and sending can be handled alike, whatever sort of item it is. Things with a `kind` take
 * their words, sender and answer from GEAR_KINDS and WAYS, while the two other sorts grow by level
 * alone and share a second branch. The record holds functions for progress and cost, so both are
 * read from the item at each call and are not frozen when the record is made.
 */
const { SC_ARTIFACT_UPDATE, SC_HERO_FATE_STAR_UPDATE, SC_HERO_TALISMAN_UPDATE, SC_MOUNT_UPDATE } =
  ServerConst.MESSAGE_ID;
const { REFINE, TRAIN, UPGRADE } = HeroConst.GEAR_OP;

export type Operation = ValueOf<typeof HeroConst.GEAR_OP>;
export type Trained = Gear | HeroFateStarData | TalismanItemData;

export interface Training {
  readonly title: string;
  /** What the button says. */
  readonly action: string;
  readonly item: BagPropItemData;
  /** How far it has come. */
  from(): number;
  costOf(): StepCost;
  send(steps: number): void;
  readonly answer:
    | typeof SC_ARTIFACT_UPDATE
    | typeof SC_HERO_FATE_STAR_UPDATE
    | typeof SC_HERO_TALISMAN_UPDATE
    | typeof SC_MOUNT_UPDATE;
}

/**
 * Each operation needs two keys: the one under which the item keeps its progress and cost, and the
 * act that is passed on when steps are sent. UPGRADE, for example, reads `equipInfo.level` and
 * sends GEAR_ACT.LEVEL. A new value in GEAR_OP does not compile until it has an entry here.
 */
const GEAR_WAYS: Readonly<Record<Operation, readonly [way: GearStep, act: GearAct]>> = {
  [UPGRADE]: ['level', GEAR_ACT.LEVEL],
  [REFINE]: ['refine', GEAR_ACT.REFINE],
  [TRAIN]: ['train', GEAR_ACT.TRAIN],
};
/** Charms have no other way to grow than by their levels. */
const LEVELS = 1;

export function trainingOf(operation: Operation, trained: Trained): Training {
  if ('kind' in trained) {
    const { act, answer, name } = GEAR_KINDS[trained.kind];
    const [way, type] = GEAR_WAYS[operation];
    return {
      title: name + WAYS[way].name,
      action: WAYS[way].name,
      item: trained.propInfo,
      from: () => trained.propInfo.equipInfo[way],
      costOf: () => trained.costOf(way),
      send: steps => act(steps, trained.lineupPosition, type),
      answer,
    };
  }

  // From here on `operation` plays no part.
  const { item } = trained;
  const isStar = trained instanceof HeroFateStarData;
  return {
    title: isStar ? '命星升级' : '法宝升级',
    action: '升级',
    item,
    from: () => item.equipInfo.level,
    // For these items the cost is a property and takes no way, unlike the method that gear has.
    costOf: () => trained.costOf,
    send: steps => {
      if (isStar) heroCtrl().sendFateWindowItemAction([item.uid], LEVELS, steps);
      else heroCtrl().sendFateWindowItemAction2([item.uid], LEVELS, steps);
    },
    answer: isStar ? SC_HERO_FATE_STAR_UPDATE : SC_HERO_TALISMAN_UPDATE,
  };
}
