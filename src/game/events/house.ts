/** What the home base tells. */
import type { BuildKind } from '#data/const/BuildConst';

declare module '#core/GameMessager' {
  interface Events {
    /** All buildings have come, or the work on one is done. */
    DONGFU_INIT_BUILD_INFO: [];
    /** Some have changed, by their kinds. */
    DONGFU_UPDATE_BUILD_INFO: [kinds: readonly number[]];
    /** The player enters a building. */
    BUILD_ITEM_CLICK: [kind: BuildKind];
  }
}
