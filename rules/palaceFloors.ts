/** The floors of the palace of silence, as players walk on them and the server watches over it. */

/** Both floors have this number. */
export const PALACE_MAP = 100_103;
/** Above there are boxes, and players fight each other. */
export const [LOWER_FLOOR, UPPER_FLOOR] = [1, 2];

/** Where one can stand: above there are the walls, and below the bars of the screen. */
export const PALACE_GROUND = { left: 130, right: 1918, top: 600, bottom: 1740 } as const;

/** Boxes that one can carry at a time. */
export const MOST_CARRIED = 4;
