/** What the gallery shows: heroes, equipment, talismans and fate stars, in groups. */

import { game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { GameConst } from '#data/const/GameConst';
import { HERO } from '#data/const/heroes';
import { PackageConst } from '#data/const/PackageConst';
import type { GalleryRow, HeroRow, ItemRow } from '#data/tables/Tables';
import { once } from './maxima.ts';
import { getTable } from './rows.ts';

/** What every entry of the gallery has. */
interface Shown {
  bgImg: string;
  backImg: string;
  name: string;
  nameColor: number;
  quality: number;
  /** Whether it is a hero. */
  hero: boolean;
}

export interface GalleryHero extends Shown {
  id: number;
  heroImg: string;
  rk: number;
  isImage: boolean;
}

export interface GalleryItem extends Shown {
  id: string;
  sub_heads: number;
  lv: number;
}

export interface GalleryPiece extends Shown {
  id: number;
}

/** A list of groups. */
type Groups<Entry> = Entry[][];

/** All heroes, then a list for each camp, in the order of the camps' numbers. */
const HERO_LISTS = ['all', 'tk', 'sc', 'fz', 'zs', 'zl'] as const;
export type HeroGallery = Record<(typeof HERO_LISTS)[number], Groups<GalleryHero>>;

/** All pieces by quality, then a list for each quality from 2 on. */
const PIECE_LISTS = ['sec', 'thr', 'fth', 'fiv', 'six', 'seven'] as const;
export type PieceGallery = Record<'all' | (typeof PIECE_LISTS)[number], Groups<GalleryPiece>>;

const BACK_IMAGE = 'img_gallery_back_png';
/** A hero whose figure restricted mode does not show. */
const HIDDEN_HERO = HERO.MEIYING;
/** Whole days for which the heroes of the highest quality, and the best equipment, stay a surprise. */
const HERO_SECRET_DAYS = 8;
const ITEM_SECRET_DAYS = 50;

/** Whole days since the server opened; the model counts the opening day as day 1. */
const openDays = (): number => game().daysSinceOpen - 1;

const shown = (row: { name: string; quality: number }, hero: boolean): Shown => ({
  bgImg: GameConst.QUALITY_FRAME[row.quality] ?? '',
  backImg: BACK_IMAGE,
  name: row.name,
  nameColor: GameConst.QUALITY_COLOR[row.quality] ?? 0,
  quality: row.quality,
  hero,
});

function put<Entry>(groups: Groups<Entry>, index: number, entry: Entry): void {
  groups[index] ??= [];
  groups[index].push(entry);
}

/** Leaves out the empty groups and puts the highest first. */
const highestFirst = <Entry>(groups: Groups<Entry>, order: (entry: Entry) => number): Groups<Entry> =>
  groups
    .filter(Boolean)
    .reverse()
    .map(group => group.sort((a, b) => order(a) - order(b)));

/** Hero table to what was made of it. */
const heroGalleries = new WeakMap<object, { lists: HeroGallery; total: number }>();

function heroes(table: Record<string, HeroRow>, isImage: boolean): { lists: HeroGallery; total: number } {
  const { altArt, restricted } = GameGlobal.settings;
  const lists = Object.fromEntries(HERO_LISTS.map(name => [name, []])) as unknown as HeroGallery;
  let total = 0;
  for (const [key, row] of Object.entries(table)) {
    if (!row.gallery) continue;
    total++;
    const id = Number.parseInt(key, 10);
    if (id === HIDDEN_HERO && (altArt || restricted)) continue;
    const heroImg = row.portrait + ArtConst.IMAGE;
    const hero = { ...shown(row, true), id, heroImg, rk: row.rank ?? 0, isImage };
    put(lists.all, row.quality, hero);
    const camp = HERO_LISTS[row.camp];
    if (camp && row.camp > 0) put(lists[camp], row.quality, hero);
  }
  const firstKnown = openDays() < HERO_SECRET_DAYS ? 1 : 0;
  for (const name of HERO_LISTS) {
    lists[name] = highestFirst(lists[name], hero => hero.rk).slice(firstKnown);
  }
  return { lists, total };
}

function items(table: Record<string, ItemRow>): { all: Groups<GalleryItem> } {
  const all: Groups<GalleryItem> = [];
  const isEarly = openDays() <= ITEM_SECRET_DAYS;
  for (const [id, row] of Object.entries(table)) {
    if (row.type !== PackageConst.ITEM_TYPE.TYPE_EQUIP || !row.galleryLevel) continue;
    if (isEarly && row.quality > 6) continue;
    const lv = row.galleryLevel;
    put(all, lv, { ...shown(row, false), id, sub_heads: row.galleryHead ?? 0, lv });
  }
  return { all: highestFirst(all, item => item.sub_heads) };
}

function pieces(table: Record<string, GalleryRow>): PieceGallery {
  const lists = Object.fromEntries(
    ['all', ...PIECE_LISTS].map(name => [name, []]),
  ) as unknown as PieceGallery;
  for (const [key, row] of Object.entries(table)) {
    if (!row.show) continue;
    const piece = { ...shown(row, false), id: Number.parseInt(key, 10) };
    put(lists.all, row.quality, piece);
    const list = PIECE_LISTS[row.quality - 2];
    if (list) put(lists[list], 0, piece);
  }
  return lists;
}

export const gallery = {
  /** Built once; `isImage`, which entries carry along, is that of the first call. */
  galleryHeroes(isImage = false): HeroGallery {
    const table = getTable('HERO') ?? {};
    const made = heroGalleries.get(table) ?? heroes(table, isImage);
    heroGalleries.set(table, made);
    return made.lists;
  },
  /** Heroes of the gallery, the hidden one among them; 0 until the gallery is made. */
  get galleryHeroTotal(): number {
    return heroGalleries.get(getTable('HERO') ?? {})?.total ?? 0;
  },
  galleryItems: (): { all: Groups<GalleryItem> } => once('ITEM', items),
  galleryTab3: (): PieceGallery => once('CIMELIA_FIG', pieces),
  galleryTab4: (): Omit<PieceGallery, 'seven'> => once('LIFE_STAR_FIG', pieces),
};
