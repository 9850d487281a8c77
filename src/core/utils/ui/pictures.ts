/** Names of the pictures that belong to items, skills, attributes, heads and figures. */
import { ArtConst } from '#data/const/ArtConst';
import { getField, type RowKey } from '../config/rows.ts';

type Id = RowKey | null | undefined;

const { ACTIVITY, ATTR_ICON, DEFAULT_HEAD_FRAME, DEFAULT_HEAD_ICON, HEAD_FRAME, ICON, IMAGE, SKILL_ICON } =
  ArtConst;

/** Some tables name the whole picture. */
const picture = (prefix: string, id: Id): string =>
  id ? prefix + (String(id).includes(IMAGE) ? id : id + IMAGE) : '';

/** Head frames are items whose ids begin here. */
const FIRST_HEAD_FRAME = 70_000;

/** Attributes that share an icon with another one. */
const ATTR_ICONS: Partial<Record<RowKey, number>> = { 1: 1, 2: 1, 6: 1, 7: 1, 8: 3, 9: 4, 10: 5 };

const defaultLook = (kind: number, figureClass: number) => 52_001 + 100 * (kind - 1) + 10 * figureClass;

const itemIconPath = (id: Id): string => picture(ICON, id);

export const pictures = {
  itemIconPath,
  /** Of an activity's button or tab. */
  activityIcon: (name: string): string => picture(ACTIVITY, name),
  /** Of an item or a currency by its id. */
  iconById: (id: RowKey): string => itemIconPath(getField('ITEM', id, 'icon', '')),
  skillIconPath: (id: Id): string => picture(SKILL_ICON, id),
  /** Head 0 is that of the player's own figure. */
  headIconPath(head: Id, kind?: number, figureClass?: number): string {
    if (Number(head ?? 0) !== 0) return ICON + head + IMAGE;
    return kind && figureClass ? ICON + defaultLook(kind, figureClass) + IMAGE : DEFAULT_HEAD_ICON;
  },
  headFrameImage(id?: number | null): string {
    return id && id > FIRST_HEAD_FRAME ? HEAD_FRAME + (id - FIRST_HEAD_FRAME) + IMAGE : DEFAULT_HEAD_FRAME;
  },
  /** The figure that a player of this kind and class begins with; empty while either is unknown. */
  roleModelId: (kind?: number | null, figureClass?: number | null): string =>
    kind && figureClass ? String(defaultLook(kind, figureClass)) : '',
  attrIconPath: (id: RowKey): string => ATTR_ICON + (ATTR_ICONS[id] ?? id) + IMAGE,
};
