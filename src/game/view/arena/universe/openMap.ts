/** The window of the world map on which the player stands. */
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';

const MAPS: readonly ViewId[] = ['UNIVERSE_WIN', 'PLANES_INVASION_MAP_VIEW'];

export const openMap = (): ViewId | undefined => MAPS.find(id => GameGlobal.viewer.getView(id));
