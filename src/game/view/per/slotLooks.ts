/** What the cells of a hero's places show, by what kind of place it is. */

import { common } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { TextElement } from '#engine';
import { TALISMANS } from '#game/model/hero/FightHeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { GROWN } from '../hero/nameWith.ts';
import {
  type CharmSlot,
  type EquipmentSlot,
  type ExtraSlot,
  type ProfileSlot,
  type SkillSlot,
  SLOT_TYPE,
} from './ProfileSlot.ts';

/**
 * `lookOf` sends each slot to the function for its type, which turns table rows and the item's
 * data into a `SlotLook`. Equipment, artifact, mount and charms meet in `itemLook`, which falls
 * back to the shade of the empty place; relics, guards and gods go through `companionLook`. Places
 * bound to a feature ask `isOpen` first, so a closed one shows its shade and lock and not its
 * item.
 */
const { FEATURE_ID } = SystemConst;

export interface SlotLook {
  readonly icon?: string;
  readonly frame?: string;
  readonly name: readonly TextElement[];
  /** Both are shown from 1 on. */
  readonly star?: number;
  readonly level?: number;
  /** A shade of what belongs into the empty place. */
  readonly place?: string;
  readonly badge?: string;
  readonly locked?: boolean;
  /** The rarest things shine. */
  readonly shines?: boolean;
}

const NAME_LENGTH = 5;
const CLOSED = 0x3a3a3a;
const REFINED = { ...GROWN, size: 19 };
const SHINING_QUALITY = 7;

const EQUIPMENT_PLACES = ['icon_sword_png', 'icon_pendant_png', 'icon_robe_png', 'icon_boots_png'];

const emptySlot = (): readonly TextElement[] => [{ text: getText('SOUL_NOT_EQUIP') }];
const closedSlot = (): readonly TextElement[] => [
  { text: getText('NOT_OPEN'), style: { textColor: CLOSED } },
];

const nameOf = (name: string, quality: number): TextElement => ({
  text: TextUtil.beginning(name, NAME_LENGTH),
  style: UIUtil.qualityStyle(quality),
});

/** The first level is not worth telling. */
const grown = (level: number): number => (level > 1 ? level : 0);

/**
 * Another player's places count as open without a look at the features, so his heroes are not
 * drawn with locks.
 */
const isOpen = ({ is_other }: ProfileSlot, feature: FeatureId): boolean =>
  is_other || common().isSystemOpen(feature);

/** What the place looks like with that item in it. */
function itemLook(item: BagPropItemData | undefined, place: string): SlotLook {
  const row = item && ConfigUtil.getItem(item.itemId);
  // An empty place and an item without a table row end alike: only the shade and the text for
  // nothing worn, with neither icon nor frame.
  if (!row) return { place, name: emptySlot() };
  const { level, refine, star } = item.equipInfo;
  return {
    icon: UIUtil.itemIconPath(row.icon),
    frame: UIUtil.qualityFrame(row.quality),
    name: [nameOf(row.name, row.quality), ...(refine > 0 ? [{ text: `+${refine}`, style: REFINED }] : [])],
    star,
    level: grown(level),
    shines: row.quality >= SHINING_QUALITY,
  };
}

function skillLook({ id, skillType, hs_id = 0, heroData: { heroData } }: SkillSlot): SlotLook {
  // The talent's icon and name come ready from the hero, so its icon is used as it is. The other
  // skills are looked up by id, and their icon still has to be made into a path.
  if (skillType === 2) {
    const { skill_icon = '', skill_name = '' } = heroData.talentSkillInfo;
    return { icon: skill_icon, name: [{ text: skill_name }] };
  }
  const row = ConfigUtil.getRow('SKILL_FIG', id);
  // Where no hero is given for `hs_id`, `shape` is 0, and spreading 0 adds no key, so the look has
  // no badge. Otherwise the badge's file name is built from the quality of that hero.
  const shape = ConfigUtil.getField('HERO_HUASHEN', hs_id, 'hero', 0);
  return {
    icon: UIUtil.skillIconPath(row?.icon),
    name: [{ text: row?.name ?? '' }],
    ...(shape && { badge: ArtConst.TRANSFORM + ConfigUtil.getHero(shape)?.quality + ArtConst.IMAGE }),
  };
}

/**
 * `index` counts from 0, so 0 to 3 find a shade; a place beyond them gets an empty name instead.
 */
const equipmentLook = ({ data }: EquipmentSlot, index: number): SlotLook =>
  itemLook(data?.propInfo, EQUIPMENT_PLACES[index] ?? '');

function extraLook(slot: ExtraSlot): SlotLook {
  if ('relics' in slot) {
    const row = ConfigUtil.getRow('DEMON_WEAPON_LIST_FIG', slot.id);
    // A relic borrows icon, frame and quality from the first item of its cost, but keeps the name
    // of its own row. That is why `name` must follow the spread, which would otherwise put the
    // item's name back. Without an item the quality is 1.
    const item = row?.cost[0] && ConfigUtil.getItem(row.cost[0][0]);
    const { level, star } = slot.data;
    return { ...companionLook(item), name: [nameOf(row?.name ?? '', item?.quality ?? 1)], level, star };
  }
  if ('shouhus' in slot) return companionLook(slot.data.config);
  if ('god' in slot) {
    const { config, level, star } = slot.data;
    // A god's level goes through `grown`, so level 1 becomes 0 and is not shown, while level 2
    // stays 2. A relic's level above is passed on as it is.
    return { ...companionLook(config), level: grown(level), star };
  }
  const [feature, place] =
    'sq' in slot
      ? ([FEATURE_ID.SHENGBING, 'icon_halberd_png'] as const)
      : ([FEATURE_ID.RIDES, 'icon_saddle_png'] as const);
  if (!isOpen(slot, feature)) return { place, locked: true, name: closedSlot() };
  // `shines` must follow the spread, as it overrules what `itemLook` found for a rare item.
  return { ...itemLook(slot.data?.propInfo, place), shines: false };
}

/**
 * Without a row the name is an empty list, not the text for nothing worn. This constant stands
 * below `extraLook`, which works because that function runs only after the module has loaded.
 */
const companionLook = (
  row: { name: string; quality: number; icon: string | number } | undefined,
): SlotLook =>
  row
    ? {
        icon: UIUtil.itemIconPath(row.icon),
        frame: UIUtil.qualityFrame(row.quality),
        name: [nameOf(row.name, row.quality)],
      }
    : { name: [] };

/** Talismans open together with gems. */
const CHARMS = {
  [SLOT_TYPE.TALISMAN]: [TALISMANS, 'icon_bell_png'],
  [SLOT_TYPE.FATE_STAR]: [FEATURE_ID.FATE_STAR, 'icon_star_stone_png'],
  [SLOT_TYPE.SOUL]: [FEATURE_ID.SOUL, 'icon_soul_png'],
} as const;

function charmLook(slot: CharmSlot): SlotLook {
  const [feature, place] = CHARMS[slot.type];
  if (!isOpen(slot, feature)) return { place, locked: true, name: closedSlot() };
  const look = itemLook(slot.data?.item, place);
  // Star 0 hides the stars, which are shown from 1 on. Of the charms only talismans may shine: at
  // quality 7 a talisman does, a fate star or a soul does not.
  return { ...look, star: 0, shines: Boolean(look.shines) && slot.type === SLOT_TYPE.TALISMAN };
}

/** `index` is the place's own among those of its kind. */
export function lookOf(slot: ProfileSlot, index: number): SlotLook {
  switch (slot.type) {
    case SLOT_TYPE.SKILL:
      return skillLook(slot);
    case SLOT_TYPE.EQUIPMENT:
      return equipmentLook(slot, index);
    case SLOT_TYPE.EXTRA:
      return extraLook(slot);
    // Talismans, fate stars and souls are left here, the very keys of `CHARMS`. A further slot
    // type that is not a charm would fail the type check at this call.
    default:
      return charmLook(slot);
  }
}
