/** Qualities at which something begins. The colours of all stand in `GameConst`. */

/** Heroes awaken and have a talent; equipment is identified and imprinted. */
export const RED = 6;
/** Equipment is cast in gold and forged further. */
export const GOLDEN = 7;
