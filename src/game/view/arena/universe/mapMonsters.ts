/** Which monsters walk on a map. The map makes them itself, and the server only knows their groups. */
import { arena } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Point } from '#game/view/common/map/steps';
import type { MapMonster } from './UniverseItem.ts';

const MOST_GROUPS = 4;
/** Of an invasion: at least so many, and up to so many more. */
const [LEAST_INVADERS, MORE_INVADERS] = [4, 8];

type Kind = Omit<MapMonster, 'index'>;

const draw = (count: number): number => Math.floor(count * Math.random());

function kindOf(id: number, monster: number): Kind[] {
  const row = ConfigUtil.getRow('MONSTER_FIG', monster);
  return row ? [{ id, name: row.name, model: row.model, sjqModelId: row.model }] : [];
}

/** Against whom invaders can prove themselves. */
function kindsAbroad(mapId: number): Kind[] {
  const rows = Object.entries(ConfigUtil.getTable('CROSS_INVADE_MONSTER_FIG') ?? {});
  return rows.flatMap(([id, row]) => (row.mapId === mapId ? kindOf(Number(id), row.monsterId) : []));
}

/** What lives on the map where the player is. */
function kindsOn(mapId: number): { kind: Kind; range: readonly [number, number] }[] {
  const rows = Object.entries(ConfigUtil.getTable('SHIKONG_MONSTER') ?? {}).filter(
    ([, row]) => row.mapId === mapId,
  );
  return rows.flatMap(([id, { modelId, range }]) =>
    kindOf(Number(id), modelId).map(kind => ({ kind, range })),
  );
}

const numbered = (kinds: readonly Kind[]): MapMonster[] => kinds.map((kind, index) => ({ ...kind, index }));

export function monstersOn(mapId: number): MapMonster[] {
  if (arena().isInInvasion) {
    const abroad = kindsAbroad(mapId);
    const count = abroad.length > 0 ? LEAST_INVADERS + draw(MORE_INVADERS) : 0;
    return numbered(Array.from({ length: count }, (_, i) => abroad[i % abroad.length] as Kind));
  }
  const kinds = kindsOn(mapId);
  while (kinds.length > MOST_GROUPS) kinds.splice(draw(kinds.length), 1);
  return numbered(
    kinds.flatMap(({ kind, range: [least, most] }) =>
      Array.from({ length: 1 + Math.floor(Math.random() * (most - least) + least) }, () => kind),
    ),
  );
}

/** In place of a beaten one. */
export function anotherMonster(mapId: number, index: number): MapMonster | undefined {
  const kinds = kindsOn(mapId);
  const next = kinds[draw(kinds.length)]?.kind;
  return next && { ...next, index };
}

/** The first four stand around the player: left, right, above, below. */
export function placesAround({ x, y, width, height }: Point & { width: number; height: number }): Point[] {
  const away = () => 220 + 380 * Math.random();
  const beside = () => 400 * Math.random() - 200;
  return [
    { x: x - away(), y: y + beside() },
    { x: x + width + away(), y: y + beside() },
    { x: x + beside(), y: y - away() },
    { x: x + beside(), y: y + height + away() },
  ];
}
