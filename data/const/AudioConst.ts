/** The sounds of the game. Effects and music are counted apart. */
import type { ValueOf } from './ValueOf.ts';

/**
 * Names the sounds and ties numeric ids to resource names. Effects and music each go from a
 * constant to an id and from there through `EFFECT_RES` or `MUSIC_RES` to a name ending in `_mp3`,
 * while moments skip the number and hold a name without that ending.
 */
const EFFECT_ID = {
  CLICK_BTN: 0,
  GUAJIZHANDOU: 1,
  HECHENG: 2,
  HONGBAO: 3,
  SHOUHUO: 4,
  WIN: 5,
  LOSE: 6,
  GET_HERO_BEST: 7,
  GET_REWARD: 8,
  UPGRADE_SUCC: 9,
} as const;

/** Further moments that are heard, by the names of their sounds: `GameSound.playByName`. */
const MOMENT = {
  NEW_LINE: 'sound_line',
  NEW_MAIL: 'sound_mail',
  SUMMON: 'sound_summon',
  SUMMON_GREAT: 'sound_summon_great',
  GREAT_CARD: 'sound_great_card',
  BOSS_HORN: 'sound_boss_horn',
  RISE: 'sound_rise',
  REFUSED: 'sound_refused',
  PLAYER_LEVEL: 'sound_player_level',
  GOD_STRIKE: 'sound_god_strike',
} as const;

/**
 * These numbers overlap with those of `EFFECT_ID`: 0 is `COMMON` here and `CLICK_BTN` there, so an
 * id means nothing without its table.
 */
const MUSIC_ID = { COMMON: 0, BATTLE: 1, FIGHTING: 2, GONGHUI: 3, LILIAN: 4, LOGIN: 5 } as const;

export type EffectId = ValueOf<typeof EFFECT_ID>;
export type Moment = ValueOf<typeof MOMENT>;
export type MusicId = ValueOf<typeof MUSIC_ID>;

/**
 * `satisfies` makes a forgotten resource a compile error, yet keeps each name as a literal type.
 */
export const AudioConst = {
  EFFECT_ID,
  MOMENT,
  MUSIC_ID,

  EFFECT_RES: {
    [EFFECT_ID.CLICK_BTN]: 'sound_click_mp3',
    [EFFECT_ID.GUAJIZHANDOU]: 'sound_idle_fight_mp3',
    [EFFECT_ID.HECHENG]: 'sound_compose_mp3',
    [EFFECT_ID.HONGBAO]: 'sound_red_packet_mp3',
    [EFFECT_ID.SHOUHUO]: 'sound_harvest_mp3',
    [EFFECT_ID.WIN]: 'sound_win_mp3',
    [EFFECT_ID.LOSE]: 'sound_lose_mp3',
    [EFFECT_ID.GET_HERO_BEST]: 'sound_best_hero_mp3',
    [EFFECT_ID.GET_REWARD]: 'sound_reward_mp3',
    [EFFECT_ID.UPGRADE_SUCC]: 'sound_upgrade_mp3',
  } satisfies Record<EffectId, string>,

  MUSIC_RES: {
    [MUSIC_ID.COMMON]: 'music_common_mp3',
    [MUSIC_ID.BATTLE]: 'music_battle_mp3',
    [MUSIC_ID.FIGHTING]: 'music_fighting_mp3',
    [MUSIC_ID.GONGHUI]: 'music_guild_mp3',
    [MUSIC_ID.LILIAN]: 'music_dungeon_mp3',
    [MUSIC_ID.LOGIN]: 'music_login_mp3',
  } satisfies Record<MusicId, string>,
} as const;
