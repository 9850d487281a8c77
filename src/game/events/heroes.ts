/** What the heroes and those who stand by them tell. */
import type { ItemCount } from '#data/tables/Tables';
import type { Gain } from '../model/package/gainRoutes.ts';
import type { Reply } from '../model/Reply.ts';
import type { HeroPicked } from '../view/hero/bonds/BoundChangeItem.ts';
import type { HeadChoice } from '../view/per/HeadChangeItemRender.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** Heroes have come or gone. */
    HERO_LIST_CHANGE: [];
    /** Others are in the line-up, or in other places. */
    OUT_FIGHT_HERO_LIST_CHANGE: [];
    /** A hero of the line-up has grown. */
    OUT_FIGHT_HERO_ATTR_CHANGE: [];
    /** The hero page shall offer others in the place of the chosen hero. */
    HERO_CHANGE: [];
    /** There may be something else to do for heroes. */
    HERO_CHECK_SHINE: [];

    // what they wear has changed
    HERO_EQUIP_DATA_CHANGE: [];
    HERO_TALISMAN_DATA_CHANGE: [];
    HERO_FATE_STAR_DATA_CHANGE: [];
    ARTIFACT_DATA_CHANGE: [];
    MOUNT_DATA_CHANGE: [];
    HERO_XIAN_HUN_EQUIP_UPDATE: [];
    /** Something to feed to a soul was picked, or let go: its place among the food, or the unique id of a soul. */
    SOUL_BOXITEM_SELECT: [key: number, subtype: number];
    SOUL_BOXITEM_NOT_SELECT: [key: number, subtype: number];

    /** What comes back when the awakening is undone. */
    HERO_WAKE_RETURN_PREVIEW: [returns: readonly ItemCount[]];
    /** An awakening has shown the hero's true form, and brought this. */
    HERO_AWARK_SECCESS: [gains: readonly Gain[]];
    /** How a hero's awakening stands has changed. */
    HERO_JIEXIAN_UPDATE: [];
    /** The material of a breakthrough was bought. */
    AUTO_BUY_JIN_SHENG_LING: [];

    /** What a hero can become through its bonds. */
    HERO_JIEXIAN_INFO: [info: Reply<'SC_HERO_BOUND_INFO'>];
    /** A bond was made; `type` is that of the request. */
    HERO_JIEXIAN_SUCCESS: [type: number];
    /** A hero was ticked for a bond, or let go. */
    JIEXIAN_CHANGE_HERO_SELECT: [picked: HeroPicked];

    /** Prayers have brought something, or the player's looks have changed: both share the event. */
    HERO_DRAW_INFO: [];
    /** A new figure or frame waits to be seen. */
    HEAD_RED: [];
    /** The player wears another look. */
    HEAD_CHANGE: [];
    /** A look was tapped in the list. */
    HEAD_SELECT: [choice: HeadChoice];
    /** Figures, titles or backdrops have changed. */
    HERO_GH_UPDATE: [];

    // those who stand by them have changed: relics, totems, beasts, gods, shapes
    DEMON_WEAPON_UPDATE_INFO: [];
    HERO_STAGE_INFO_CHANGE: [];
    BEAST_INFO_UPDATE: [];
    HERO_GODS_UPDATE: [];
    /** A god was ticked to begin anew, or let go. */
    HERO_GODS_REBIRCH_CHANGE: [god: number, isPicked: boolean];
    HUASHEN_UPDATE: [];
  }
}
