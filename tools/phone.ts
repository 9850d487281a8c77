/** A telephone as most players have it, emulated by the browser. */

/** Its processor is six times slower than that of a computer, and all frames are drawn. */
export const PHONE = { slowdown: 6, framesPerSecond: 0 };
/** Megabits a second, and the milliseconds until an answer begins. */
export const PHONE_LINE = { megabits: 4, latency: 80 };
/** Of such a telephone, in milliseconds. */
export const PHONE_FRAME = 1000 / 60;
