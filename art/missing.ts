/**
 * Finds what the game asks for and does not get: pictures and sounds that code, skins and tables name, and animations and
 * moments that battles wait for. A missing moment would stop a battle.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { ArtConst } from '#data/const/ArtConst';
import { featureFiles } from '../data/featureFiles.ts';
import type { Tables } from '../data/tables/Tables.ts';
import type { ArmatureData } from '../engine/motion/ArmatureData.ts';
import type { ClipData } from '../engine/motion/ClipData.ts';
import type { ArtIndex } from './ArtIndex.ts';

const HOME = resolve(fileURLToPath(import.meta.url), '../..');
const ART_FOLDER = join(HOME, '.generated/art');

const { ACTION, MOMENT } = ArtConst;

/** A resource and who asks for it. */
export type Wish = readonly [name: string, by: string];

/** Looks without a picture of their own: figures and head frames. */
const LOOKS: Readonly<Partial<Record<number, (id: number) => string>>> = {
  6: id => ArtConst.ICON + id + ArtConst.IMAGE,
  7: id => ArtConst.HEAD_FRAME + (id - 70_000) + ArtConst.IMAGE,
};

/** What the rows of a table show, as the client forms the names. */
const shown: { [Name in keyof Tables]?: (row: Tables[Name], key: string) => string[] } = {
  ITEM: ({ icon }) => [ArtConst.ICON + icon + ArtConst.IMAGE],
  GUIDE: ({ speaker }) => (speaker ? [ArtConst.SPEAKER + speaker + ArtConst.IMAGE] : []),
  RECOMMENDED_LINE_UP: (_, camp) => [ArtConst.CAMP_ICON + camp + ArtConst.IMAGE],
  HERO: ({ icon, model, portrait, quality }) => [
    portrait + ArtConst.IMAGE,
    ArtConst.QUALITY_CARD + quality + ArtConst.IMAGE,
    ArtConst.ICON + icon + ArtConst.IMAGE,
    ArtConst.FIGURE + model + ArtConst.SKELETON_DATA,
    ArtConst.FIGURE + model + ArtConst.SHOWCASE + ArtConst.SKELETON_DATA,
  ],
  INCARNATION_FIG: (_, id) => [ArtConst.DEITY + id + ArtConst.SKELETON_DATA],
  GUARD_MONSTER_FIG: ({ model }) => [ArtConst.FIGURE + model + ArtConst.SKELETON_DATA],
  HERO_HUASHEN: ({ model }) => [ArtConst.FIGURE + model + ArtConst.SKELETON_DATA],
  SKILL_FIG: ({ icon }) => [ArtConst.SKILL_ICON + icon + ArtConst.IMAGE],
  TITLE_FIG: ({ image1, image2 }) => [image1 + ArtConst.IMAGE, image2 + ArtConst.IMAGE],
  DECORATE_FIG: ({ image, type }, id) => [image ?? LOOKS[type]?.(Number(id)) ?? ''],
  JT_FIG: (_, id) => [ArtConst.TOTEM + (Number(id) % 1000) + ArtConst.IMAGE],
  WEST_TOTAL_FIG: ({ figure, icon }) =>
    figure ? [ArtConst.ICON + icon + ArtConst.IMAGE, ArtConst.FIGURE + figure + ArtConst.SKELETON_DATA] : [],
  // Activities of festivals share a theme; their kind has the painting, and the sign of the tab.
  ACTIVITY_TIME_FIG: ({ kind, theme = '' }) =>
    theme.startsWith('theme_')
      ? [
          `${ArtConst.ACTIVITY_BANNER}${theme}_${kind}${ArtConst.IMAGE}`,
          `${ArtConst.ACTIVITY}holiday_${kind}${ArtConst.IMAGE}`,
        ]
      : [],
  BOAT_FIG: ({ icon }) => [icon + ArtConst.IMAGE],
  BARBARIAN_INVASION_FIG: ({ icon, model }) => [
    icon + ArtConst.IMAGE,
    ArtConst.FIGURE + model + ArtConst.SKELETON_DATA,
  ],
};

/** What each kind of skeleton must be able to do, with the moments that the game waits for, in their order. */
const abilities: readonly [kind: RegExp, animations: Readonly<Record<string, readonly string[]>>][] = [
  [
    new RegExp(`^${ArtConst.FIGURE}\\d+(?!.*${ArtConst.AURA})`),
    Object.fromEntries(
      [
        ACTION.IDLE,
        ACTION.STAND,
        ACTION.WALK,
        ACTION.RUN,
        ACTION.ATTACK,
        ACTION.SKILL,
        ACTION.HURT,
        ACTION.DIE,
      ].map(action => [action, []]),
    ),
  ],
  [new RegExp(`^${ArtConst.FIGURE}\\d+${ArtConst.AURA}`), { [ACTION.STAND]: [] }],
  [
    new RegExp(`^${ArtConst.DEITY}\\d+`),
    { [ACTION.IDLE]: [], [ACTION.ENTER]: [], [ACTION.STRIKE]: [MOMENT.HIT] },
  ],
  [new RegExp(`^${ArtConst.DEITY_CALL}`), { [ACTION.PLAY]: [MOMENT.HIDE, MOMENT.APPEAR] }],
  [new RegExp(`^${ArtConst.AIR}`), { [ACTION.PLAY]: [] }],
  [new RegExp(`^${ArtConst.SCENE}`), { [ACTION.PLAY]: [MOMENT.SHAKE, MOMENT.END] }],
];

const filesBelow = (folder: string, ending: RegExp) =>
  existsSync(join(HOME, folder))
    ? readdirSync(join(HOME, folder), { recursive: true, encoding: 'utf8' })
        .filter(file => ending.test(file))
        .map(file => `${folder}/${file}`)
    : [];

/** Names written out in code and skins; those that are put together from parts have their rules above. */
function* wishesInFiles(): Generator<Wish> {
  for (const file of [
    ...['src', 'rules', 'data/const'].flatMap(folder => filesBelow(folder, /\.ts$/)),
    ...filesBelow('.generated/themes', /\.json$/),
  ]) {
    const text = readFileSync(join(HOME, file), 'utf8');
    for (const [, name = ''] of text.matchAll(/['"]([a-z]\w*_(?:png|mp3))['"]/g)) yield [name, file];
  }
  for (const [name, clip] of Object.entries(ArtConst)) {
    // What ends with a `_` is the beginning of names.
    if (!name.endsWith('_CLIP') || typeof clip !== 'string' || clip.endsWith('_')) continue;
    yield [clip + ArtConst.IMAGE, 'ArtConst'];
    yield [clip + ArtConst.DATA, 'ArtConst'];
  }
}

async function wishesInTables(): Promise<Wish[]> {
  const wishes: Wish[] = [];
  for (const file of featureFiles(join(HOME, 'data/tables')).values()) {
    const { tables } = (await import(pathToFileURL(join(HOME, 'data/tables', file)).href)) as {
      tables: Partial<Tables>;
    };
    for (const [name, rows] of Object.entries(tables)) {
      const names = shown[name as keyof Tables] as ((row: unknown, key: string) => string[]) | undefined;
      for (const [key, row] of Object.entries(names ? rows : {})) {
        for (const wish of names?.(row, key) ?? []) wishes.push([wish, `${name} ${key}`]);
      }
    }
  }
  return wishes;
}

/** Complaints about one skeleton: animations that it lacks, moments that do not come or come too late. */
export function weaknesses(name: string, { animations }: Pick<ArmatureData, 'animations'>): string[] {
  const needs = abilities.find(([kind]) => kind.test(name))?.[1] ?? {};
  // Whoever dashes at an enemy has to strike there and come back.
  const swift = ACTION.DASH in animations && { [ACTION.STRIKE]: [MOMENT.RETURN] };
  const all: Record<string, readonly string[]> = { ...needs, ...swift };
  return Object.entries(all).flatMap(([action, moments]) => {
    const animation = animations[action];
    if (!animation) return [`${name} cannot ${action}`];
    const raised = (animation.events ?? [])
      .filter(([time]) => time <= animation.duration)
      .map(([, moment]) => moment);
    const order = moments.map(moment => raised.indexOf(moment));
    const sound = order.every((place, index) => place >= 0 && place >= (order[index - 1] ?? 0));
    return sound ? [] : [`${name} does not announce ${moments.join(', then ')} when it plays ${action}`];
  });
}

/** Some look different for each quality, and play that. */
const canPlay = ({ labels }: ClipData): boolean =>
  ACTION.PLAY in labels || Object.keys(labels).every(label => Number(label) > 0);

export async function missingArt({ atlases, files }: ArtIndex): Promise<string[]> {
  const drawn = new Set([
    ...atlases.flatMap(({ pictures }) => Object.keys(pictures)),
    ...files.map(({ name }) => name),
  ]);
  const missing = new Map<string, Set<string>>();
  for (const [name, by] of [...wishesInFiles(), ...(await wishesInTables())]) {
    if (!drawn.has(name)) missing.set(name, (missing.get(name) ?? new Set()).add(by));
  }
  const complaints = [...missing].map(
    ([name, by]) => `${name} is not drawn; ${[...by].slice(0, 3).join(', ')} asks for it`,
  );

  const read = <T>(file: string): T => JSON.parse(readFileSync(join(ART_FOLDER, file), 'utf8'));
  for (const { name, file } of files) {
    if (name.endsWith(ArtConst.SKELETON_DATA)) complaints.push(...weaknesses(name, read<ArmatureData>(file)));
    else if (/^(clip|hit|buff)_\w+_json$/.test(name) && !canPlay(read<ClipData>(file))) {
      complaints.push(`${name} cannot ${ACTION.PLAY}`);
    }
  }
  return complaints;
}
