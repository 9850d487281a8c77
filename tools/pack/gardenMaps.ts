/** Writes the garden's maps as tile maps, after the plans by which their ground was painted. */

import { XXTEA } from '#core/utils/crypt/XXTEA';
import { GardenConst } from '#data/const/GardenConst';
import { ResConst } from '#data/const/ResConst';
import type { ArtIndex } from '../../art/ArtIndex.ts';
import {
  CELL,
  edgeOf,
  type GardenPlan,
  GROUND,
  gardenPlans,
  THINGS,
  type ThingPicture,
  thingsOf,
} from '../../data/tables/garden/GardenPlans.ts';
import type { ResourceRoot } from './ResourceRoot.ts';

/** Points that stay free below a thing in its cell. */
const FOOT = 14;

/**
 * Column and row count cells from zero; `mapDocument` turns them into pixels.
 */
interface Placed {
  readonly picture: ThingPicture;
  readonly column: number;
  readonly row: number;
  /** Its event; scenery has none. */
  readonly event?: number;
}

/** Trees where the woods end. */
const scenery = (plan: GardenPlan): Placed[] =>
  plan.rows.flatMap((line, row) =>
    [...line].flatMap((_, column): Placed[] => {
      const edge = edgeOf(plan, column, row);
      const pictures = edge === 'tree' ? plan.trees : plan.shrubs;
      // The choice hangs on the cell alone, so each build places the same pictures and an
      // unchanged plan gives unchanged text. With three pictures, column 2 and row 1 give 19 % 3 =
      // 1, the second one. An empty list gives no index, and the cell stays bare.
      const picture = pictures[(column * 7 + row * 5) % pictures.length];
      return edge && picture ? [{ picture, column, row }] : [];
    }),
  );

function mapDocument(map: number, plan: GardenPlan, fileOf: (picture: string) => string): string {
  // The first line sets the width for all, so the lines of a plan must be equally long.
  const [columns, rows] = [plan.rows[0]?.length ?? 0, plan.rows.length];
  const cells = plan.rows.flatMap(line => [...line]);
  const names = Object.keys(THINGS) as ThingPicture[];
  // Tile numbers run on through both tile sets, and 0 means no tile. A plan of 4 by 3 cells has
  // ground tiles 1 to 12, so things begin at 13.
  const firstThing = cells.length + 1;
  // Any number but 0 fills a cell of this layer; the 1 serves as a mark.
  const blocked = cells.map(sign => Number(sign === GROUND.WOODS || sign === GROUND.WATER));
  const things = thingsOf(map);
  const placed: Placed[] = [
    // A person stands in for the picture of the event, and the stall behind him stays.
    ...things.flatMap(({ column, row, thing: { figure, picture } }) =>
      figure ? [{ column, row, picture }] : [],
    ),
    ...things.map(({ id, thing, ...cell }) => ({ ...cell, picture: thing.picture, event: id })),
    ...scenery(plan),
  ];
  // An array in a template string joins with commas, which is the CSV that the layer declares.
  const layer = (name: string, tiles: readonly number[]) =>
    `<layer name="${name}" width="${columns}" height="${rows}"><data encoding="csv">${tiles}</data></layer>`;
  const pictures = names.map((name, i) => {
    const { height, width } = THINGS[name];
    return `<tile id="${i}"><image source="${fileOf(`garden_${name}_png`)}" width="${width}" height="${height}"/></tile>`;
  });
  const objects = placed.map(({ column, event, picture, row }, i) => {
    const { height, width } = THINGS[picture];
    // Tile objects are anchored at their lower left corner. Were CELL 100, a thing 60 wide in
    // column 2, row 1 would get x = 250 - 30 = 220 and y = 200 - 14 = 186.
    const place = `x="${CELL * (column + 0.5) - width / 2}" y="${CELL * (row + 1) - FOOT}"`;
    const type = event ? ` type="${event}"` : '';
    // The offset in `names` must match the tile ids given above, so both use the same list.
    return `<object id="${i + 1}"${type} gid="${firstThing + names.indexOf(picture)}" ${place} width="${width}" height="${height}"/>`;
  });
  // Ground tiles are numbered cell by cell, so the layer puts the painted picture together again.
  return [
    '<?xml version="1.0" encoding="UTF-8"?>',
    `<map version="1.10" orientation="orthogonal" renderorder="right-down" width="${columns}" height="${rows}" tilewidth="${CELL}" tileheight="${CELL}">`,
    `<tileset firstgid="1" name="ground" tilewidth="${CELL}" tileheight="${CELL}" columns="${columns}" tilecount="${cells.length}">`,
    `<image source="${fileOf(`garden_ground_${map}_png`)}" width="${columns * CELL}" height="${rows * CELL}"/></tileset>`,
    `<tileset firstgid="${firstThing}" name="things" columns="0" tilecount="${names.length}">`,
    ...pictures,
    '</tileset>',
    layer(
      'ground',
      cells.map((_, i) => i + 1),
    ),
    layer(GardenConst.LAYER.BLOCKED, blocked),
    `<objectgroup name="${GardenConst.LAYER.EVENTS}">`,
    ...objects,
    '</objectgroup>',
    '</map>',
  ].join('\n');
}

export function addGardenMaps(root: ResourceRoot, { files }: ArtIndex, key: string): void {
  const fileOf = (picture: string): string => {
    // Pictures that lie in an atlas are not found here, and the build stops.
    const found = files.find(({ name }) => name === picture);
    if (!found) throw new Error(`The garden's maps need ${picture} as a file of its own`);
    return found.file;
  };
  const [before, after] = ResConst.GARDEN_MAP;
  for (const [map, plan] of Object.entries(gardenPlans)) {
    const text = mapDocument(Number(map), plan, fileOf);
    // Maps enter the version list only, not the declared resources, so this must run before
    // `root.finish`.
    root.write('game', `${before}${map}${after}`, text, () => XXTEA.encrypt(text, key));
  }
}
