/** Where the buildings of the home base lead. */

import { common, house } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BuildConst } from '#data/const/BuildConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';

/**
 * Turns a kind of building into the action that opens its view, with `enterFeature` as the
 * exported way in. Some entries pass through `behind`, which asks whether the feature is open
 * before it runs the action; the others open their view straight away.
 */
const { ACADEMY, ARCHAEOLOGY, HIRE, MAIN, PET, RANK, RECRUIT, RES_1, SHOP, TECHNOLOGY, WORKSHOP, WORLD_WAR } =
  BuildConst.BUILD_KIND;
const { BATTLE_FIELD, PET: PETS, RANK: RANKS, SHOP: SHOPS } = SystemConst.FEATURE_ID;

/** A closed feature tells what it waits for. */
const behind = (feature: FeatureId, open: () => void) => () => {
  if (common().isSystemOpen(feature, true)) open();
};

/**
 * The entries are functions, so the viewer is looked up when a building is entered, not when the
 * module loads.
 */
const ENTRANCES: Readonly<Partial<Record<number, () => void>>> = {
  [MAIN]: () => GameGlobal.viewer.open('BUILD_MAIN_VIEW'),
  [ACADEMY]: () => GameGlobal.viewer.open('BUILD_GONGFA_UI'),
  [TECHNOLOGY]: () => GameGlobal.viewer.open('BUILD_JULING_UP_STEP'),
  [ARCHAEOLOGY]: () => GameGlobal.viewer.open('FORMATION_VIEW'),
  [HIRE]: () => GameGlobal.viewer.open('SHANG_ZHEN_VIEW'),
  [RES_1]: () => GameGlobal.viewer.show('BUILD_MAIN_MINE'),
  [WORKSHOP]: () => GameGlobal.viewer.open('BUILD_WORKSHOP_VIEW'),
  [SHOP]: behind(SHOPS, () => GameGlobal.viewer.open('SHOP_WIN')),
  [RECRUIT]: () => GameGlobal.viewer.show('RECRUIT_VIEW'),
  [WORLD_WAR]: behind(BATTLE_FIELD, () => {
    // Cleared inside the gate: while the feature is closed, the notice stays pending.
    house().mineNoticePending = false;
    GameGlobal.viewer.show('STONE_VIEW');
  }),
  [RANK]: behind(RANKS, () => GameGlobal.viewer.open('RANK_UI')),
  [PET]: behind(PETS, () => GameGlobal.viewer.open('PET_MAIN_VIEW')),
};

/**
 * A kind without an entry does nothing.
 */
export function enterFeature(kind: number): void {
  ENTRANCES[kind]?.();
}
