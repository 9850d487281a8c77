/**
 * How names of pictures, clips, figures and sounds are made from ids: the client asks for these names and the art
 * build draws exactly them. An item's icon is `ICON + id + IMAGE`, as in `icon_1001_png`.
 */
export const ArtConst = {
  /** Ends the name of a picture; a clip `N` has the sheet `N + IMAGE`. */
  IMAGE: '_png',
  /** Ends the name of JSON data; a clip `N` has the frames `N + DATA`. */
  DATA: '_json',
  /** Ends the name of a sound. */
  SOUND: '_mp3',

  /** A skeleton `N` is `N + SKELETON_DATA`, drawn from the parts sheet `N + SKELETON_IMAGE` cut by `N + SKELETON_ATLAS`. */
  SKELETON_DATA: '_bones_json',
  SKELETON_IMAGE: '_parts_png',
  SKELETON_ATLAS: '_parts_json',

  /** Before the id of an item, a hero, a monster or a head. */
  ICON: 'icon_',
  SKILL_ICON: 'icon_skill_',
  ATTR_ICON: 'icon_attr_',
  /** Before a camp's number, 1 to 5. */
  CAMP_ICON: 'icon_camp_',
  CAMP_SEAL: 'img_camp_seal_',
  /** Before what an activity's row names as its picture: a round button at the edge of the main screen. */
  ACTIVITY: 'act_',
  /** Before the theme of an activity: the picture at the top of its panel, the painting behind it, its lettering. */
  ACTIVITY_BANNER: 'act_banner_',
  ACTIVITY_BACKGROUND: 'bg_act_',
  ACTIVITY_TITLE: 'act_title_',
  /** Before the number of a head frame, and of a totem. */
  HEAD_FRAME: 'img_head_frame_',
  TOTEM: 'totem_',
  TOTEM_POLE: 'totem_pole_',
  /** Before the name of an item's icon: the thing in large. */
  TREASURE: 'treasure_',
  /** Before an amount of jade that is sold: a heap of it. */
  CHARGE: 'charge_',
  /** Before the number of a sticker. */
  STICKER: 'sticker_',
  /** Before the numbers of a map and of a post there, joined by `_`. */
  POST: 'post_',
  /** Before the quality of the hero whose shape another one has taken. */
  TRANSFORM: 'transform_',
  /** Before a quality, 1 to 7: the frame around an item or a hero. */
  QUALITY_FRAME: 'img_quality_',
  /** The same for a card of the gallery. */
  QUALITY_CARD: 'card_quality_',

  /** Before a figure's id: the skeleton, the rising ghost of a fallen one, the speaker in a story. */
  FIGURE: 'figure_',
  DEATH: 'death_',
  SPEAKER: 'speaker_',

  /** Before a figure's id: its dance and its cry while a role is made. The clip plays `ACTION.STAND` and `ACTION.SKILL`. */
  CREATE_CLIP: 'create_',
  VOICE: 'voice_',
  /** Before what a skill's row names as its sound. */
  BLOW_SOUND: 'blow_',
  /** After a figure's id: drawn twice as large, for windows that show it off, and the light behind it there. */
  SHOWCASE: '_show',
  ALTERNATE: '_alt',
  AURA: '_aura',

  /** What every figure can do; `DASH` and `STRIKE` only the swift ones. */
  ACTION: {
    IDLE: 'idle',
    STAND: 'stand',
    WALK: 'walk',
    RUN: 'run',
    ATTACK: 'attack',
    SKILL: 'skill',
    DASH: 'dash',
    STRIKE: 'strike',
    HURT: 'hurt',
    DIE: 'die',
    /** Of effects and scenes. */
    PLAY: 'play',
    /** Of deities, who also have `IDLE` and `STRIKE`. */
    ENTER: 'enter',
  },
  /** Moments that animations announce; battles wait for them. */
  MOMENT: {
    /** A swift figure has struck and turns back. */
    RETURN: 'return',
    /** A deity's blow lands. */
    HIT: 'hit',
    /** The figure gives its place to the deity, and the deity comes out. */
    HIDE: 'hide',
    APPEAR: 'appear',
    /** The screen shakes; the effect of a skill is over. */
    SHAKE: 'shake',
    END: 'end',
    /** The victims of an effect flinch. */
    HURT: 'hurt',
  },

  DEFAULT_HEAD_ICON: 'icon_head_png',
  DEFAULT_HEAD_FRAME: 'img_head_frame_0_png',
  RED_DOT: 'dot_red_png',
  GUIDE_HAND: 'img_guide_hand_png',

  /** Clips that the whole game shares; each plays `ACTION.PLAY`. */
  GUIDE_CLIP: 'clip_guide',
  TAP_CLIP: 'clip_tap',
  EFFECT_CLIP: 'clip_burst',
  LOADING_CLIP: 'clip_loading',
  /** Around a reward that waits to be taken. */
  READY_CLIP: 'clip_ready',
  /** The chest of the idle earnings: `ACTION.PLAY` once something lies in it, else `ACTION.IDLE`. */
  CHEST_CLIP: 'clip_chest',
  /** In the gate to the universe on the map of the dungeons. */
  HEAVEN_GATE_CLIP: 'clip_heaven_gate',
  /** Before 1 to 4: what shines in the sky of the universe. */
  UNIVERSE_CLIP: 'clip_universe_',
  /** Around the cores of the invasion. */
  CORE_CLIP: 'clip_core',

  /** Before the name of a painting, `home` for `bg_home_png`: the skeleton of what moves in it, which plays `ACTION.PLAY`. */
  AIR: 'air_',

  /** Around guardian beasts: a fate star, which plays the number of its quality; before a quality, the ring of equipment. */
  FATE_STAR_CLIP: 'fate_stars',
  BEAST_RING: 'beast_ring_',

  /** The sparkle over what lies in the pet's garden, which plays `ACTION.PLAY`. */
  PET_FIND_CLIP: 'clip_pet_find',

  /** What the search for relics digs out, plain or great; each plays `ACTION.PLAY`. */
  RELIC_FIND_CLIP: 'clip_relic_find',
  RELIC_GREAT_FIND_CLIP: 'clip_relic_great_find',

  /** In the garden: before the kind of a chest, which plays `ACTION.IDLE` and opens with `ACTION.PLAY`. */
  GARDEN_CHEST: 'garden_chest_',
  /** Before the icon of a fish, the id of a rod and the number of a map. */
  GARDEN_FISH: 'garden_fish_',
  GARDEN_ROD: 'garden_rod_',
  GARDEN_GROUND: 'garden_ground_',
  /** What a rod does, the slot on which the fish hangs, and the moment in which it comes out of the water. */
  FISHING: {
    IDLE: 'idle',
    THROW: 'throw',
    WAIT: 'wait',
    REEL: 'reel',
    RESULT: 'result',
    HOOK: 'hook',
    FISH: 'fish',
  },

  /** In the home base: before the kind of a building, and before the kind of the player's figure for the way to the gods. */
  BUILDING_CLIP: 'build_clip_',
  GODS_CLIP: 'gods_clip_',
  /** Before the kind of a building and that of the player's figure; before the latter alone the map and its clouds. */
  BUILDING: 'build_',
  BASE_MAP: 'bg_base_',
  BASE_CLOUD: 'base_cloud_',

  /** What fills the life bars of both sides, and between it and `IMAGE` a kind of flash. */
  LIFE_FILL: { OWN: 'bar_thin_jade', ENEMY: 'bar_thin_red' },
  FLASH: '_flash_',

  /** Clips of battles, which play `ACTION.PLAY` too: before what a skill's row names as its hit, and before a buff's code. */
  HIT_CLIP: 'hit_',
  BUFF_CLIP: 'buff_',
  REVIVE_CLIP: 'clip_revive',
  /** On the road: the ground opens where a monster comes out, and blows fall. */
  AMBUSH_CLIP: 'clip_ambush',
  BRAWL_CLIP: 'clip_brawl',
  /** Before what moves beside the road, and before a place of it with the number of a tile. */
  ROADSIDE_CLIP: 'clip_road_',
  ROAD: 'bg_road_',
  ROAD_AIR: 'bg_road_air_',
  SKILL_NAME_CLIP: 'clip_skill_name',

  /** Skeletons: before a deity's id, and before what a skill's row names as its scene; the way a deity is called. */
  DEITY: 'deity_',
  SCENE: 'scene_',
  DEITY_CALL: 'deity_call',
  /**
   * Skeletons of the summoning: the gate, which rests or opens for plain or great heroes, and what flies in front of it
   * meanwhile. `AIR` drifts through the scene, and once more with the kind of the player's figure behind its name.
   */
  RECRUIT: {
    GATE: 'recruit_gate',
    FRONT: 'recruit_front',
    AIR: 'recruit_air',
    PLAIN: 'plain',
    GREAT: 'great',
  },

  /** Skeleton of the tree of prayers, which stands on its place. */
  PRAY_TREE: 'pray_tree',

  /** Skeletons of the eggs that are smashed at the celebration, from 0 to 2. */
  SMASH_EGG: 'smash_egg',
  EGG_ACTION: { WHOLE: 'idel', BREAK: 'open', BROKEN: 'opened' },
} as const;
