/**
 * The road on which the heroes walk: a loop through open country. The game walks it, and the art paints the country
 * around it. Places are points of the country.
 */

/** Of the grid in which the road lies, in cells, and of a cell. */
export const ROAD_GRID = { columns: 75, rows: 75 } as const;
export const CELL = { width: 30, height: 20 } as const;
/** Points above the first row. */
const TOP = 540;

/** What the largest screen can show of the country while the heroes walk, in three by three pictures. */
export const COUNTRY = { left: -34, top: 416, tileWidth: 812, tileHeight: 800, side: 3 } as const;

/** Column and row of each cell of the road, in walking order; the last lies beside the first. */
export const WAYPOINTS: readonly (readonly [column: number, row: number])[] = `
  12,15 13,15 14,14 15,14 16,14 17,13 18,14 19,14 20,15 21,15 22,16 22,17 22,18 23,19 23,20 23,21
  23,22 24,23 24,24 24,25 25,26 26,26 27,26 28,25 29,25 30,24 31,23 31,22 32,21 32,20 33,19 33,18
  34,17 35,16 36,15 37,14 38,14 39,13 40,13 41,13 42,13 43,13 44,14 45,14 46,14 47,15 48,15 49,15
  50,14 51,14 52,14 53,15 54,15 55,15 56,16 57,16 58,16 59,17 60,18 61,19 61,20 62,21 62,22 63,23
  62,24 62,25 62,26 61,27 61,28 62,29 63,30 63,31 64,32 65,33 66,34 66,35 67,36 67,37 67,38 67,39
  67,40 67,41 67,42 67,43 66,44 65,45 64,46 64,47 64,48 64,49 64,50 65,51 65,52 64,53 64,54 64,55
  64,56 64,57 64,58 64,59 64,60 64,61 65,62 65,63 65,64 64,65 63,66 62,67 61,67 60,68 59,68 58,68
  57,68 56,68 55,68 54,68 53,68 52,68 51,67 50,66 49,66 48,66 47,66 46,66 45,66 44,66 43,66 42,66
  41,67 40,67 39,68 38,69 37,70 36,70 35,70 34,70 33,70 32,71 31,71 30,72 29,72 28,71 27,70 26,71
  25,71 24,71 23,71 22,72 21,72 20,72 19,71 18,71 17,71 16,70 15,69 14,68 14,67 13,66 13,65 13,64
  13,63 13,62 12,61 12,60 12,59 11,58 11,57 11,56 11,55 11,54 11,53 11,52 11,51 12,50 12,49 12,48
  12,47 12,46 12,45 12,44 12,43 12,42 11,41 12,40 12,39 13,38 13,37 13,36 13,35 14,34 14,33 13,32
  12,31 12,30 12,29 11,28 11,27 11,26 11,25 12,24 12,23 12,22 11,21 11,20 11,19 11,18 11,17 11,16
`
  .trim()
  .split(/\s+/)
  .map(cell => cell.split(',').map(Number) as [number, number]);

export interface RoadPlace {
  readonly x: number;
  readonly y: number;
}

/** The loop goes on beyond both of its ends. */
export const waypointAt = (index: number): number => (index + WAYPOINTS.length) % WAYPOINTS.length;

export const cellCentre = (column: number, row: number): RoadPlace => ({
  x: (column + 0.5) * CELL.width,
  y: (row + 0.5) * CELL.height + TOP,
});

export function placeOfWaypoint(index: number): RoadPlace {
  const [column, row] = WAYPOINTS[waypointAt(index)] as readonly [number, number];
  return cellCentre(column, row);
}

/** So many points from the road: outside of the loop, or within it where they are negative. */
export function besideRoad(waypoint: number, points: number): RoadPlace {
  const [from, to] = [placeOfWaypoint(waypoint - 3), placeOfWaypoint(waypoint + 3)];
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const { x, y } = placeOfWaypoint(waypoint);
  return { x: x + ((to.y - from.y) / length) * points, y: y - ((to.x - from.x) / length) * points };
}

/** Ponds beside the road: where, how far off their middle lies, and half their width. */
export const PONDS: readonly (readonly [waypoint: number, points: number, size: number])[] = [
  [8, -190, 120],
  [31, 170, 105],
  [52, -180, 130],
  [80, -210, 125],
  [104, -200, 120],
  [131, 175, 125],
  [152, 190, 115],
  [178, -200, 125],
];
