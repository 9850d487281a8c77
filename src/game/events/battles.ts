/** What battles tell, and the screen that shows them. */
import type { Battle } from '#rules/battle/Battle';
import type { BuffTimer } from '#rules/battle/BattleFrame';
import type { BattleRecord, CombatantRecord } from '#rules/battle/BattleRecord';
import type { Reply } from '../model/Reply.ts';
import type { BattleHeroUI } from '../view/battle/BattleHeroUI.ts';

type Result = Reply<'SC_BATTLE_RESULT'>;

declare module '#core/GameMessager' {
  interface Events {
    /** The server has begun a battle. */
    BATTLE_GET_DATA: [record: BattleRecord];
    /** A battle wants the screen. */
    SHOW_BATTLE_UI: [battle: { type: number }];
    /** The windows that a battle has covered come back. */
    RETURN_MODULE: [];
    /** The screen goes on after a pause. */
    BATTLE_RESUME: [];
    /** Another round of the battle begins. */
    BATTLE_NEXT_ROUND: [];
    /** What the server makes of the battle. */
    BATTLE_CHECK_SUCCESS: [
      result: Result['result'],
      rewards: Result['rewards'],
      type: number,
      extras?: Result['extraRewards'],
      values?: Result['extraValues'],
    ];
    /** The player has seen the battle and its result. */
    BATTLE_END: [battle: Battle, code?: number, isIdle?: boolean];
    /** The opponents' names and looks have come. */
    BATTLE_CHANGE_DEF_NAME: [reply: Reply<'SC_BATTLE_DEF_HERO'>];
    /** Somebody outside has changed the battle that runs. */
    BATTLE_ACTION_UPDATE: [action: Reply<'SC_BATTLE_UPDATE_ACTION'>];
    /** The player wants another speed. */
    BATTLE_CHANGE_SPEED: [speed: number];
    /** Bosses are challenged by themselves, or no more. */
    FIGHT_AUTO_CHANGE: [];
    /** The battle on the screen has lost its aim. */
    NORTH_ROB_END: [];
    /** The first battle of a new player is over. */
    FIRST_ENTER_GAME_BATTLE_COMPLETE: [];

    // ---- what the fighters do

    /** A number or a word rises above the fighter. */
    SHOW_DAMAGE_TEXT: [fighter: BattleHeroUI, text: string, kind: number];
    /** A fighter comes to the front for its skill. */
    BATTLE_HERO_USE_SKILL: [fighter: BattleHeroUI];
    /** A fighter has fallen. */
    BATTLE_HERO_DATA: [position: number, isEnemy: boolean];
    /** Something works on the fighter from now on, so many times. */
    BATTLE_ADD_HERO_BUFF: [buff: number, count: number, fighter: CombatantRecord, isEnemy: boolean];
    /** It works no more. */
    BATTLE_REMOVE_HERO_BUFF: [buff: number, fighter: CombatantRecord, isEnemy: boolean];
    /** How long the buffs of one fighter still last. */
    BUFF_COUNT_DOWN: [timers: readonly BuffTimer[]];
    /** The overview of buffs has changed. */
    BUFF_UPDATE: [];
    /** The ground works on everybody. */
    BATTLE_SITE_BUFFS: [];
    /** Fighters have changed places, and are drawn anew from back to front. */
    RESET_HERO_LAYER: [];

    /** Gods come together for a skill; the screen names them, and then lets them come. */
    BATTLE_SHOW_GOD_SKILL_TIPS: [
      fighter: BattleHeroUI,
      gods: readonly number[],
      skill: number,
      next: () => void,
    ];
    /** A god strikes. */
    BATTLE_PLAY_GOD_SKILL: [isEnemy: boolean, skill: number, battleId: number, onDone: () => void];
    /** The gods have given their blessings, and the fight can begin. */
    BATTLE_GOD_INIT_BUFF_END: [];
    BATTLE_SHAKE_SCREEN: [amplitude?: number, rounds?: number];

    // ---- on the way through the campaign

    /** The earnings of the way have changed. */
    GUAJI_INFO_CHANGE: [];
    /** A monster by the way has fallen, at this point of the map. */
    GUAJI_MON_DEAD: [x: number, y: number];
    /** A window would like to open by itself. */
    AUTO_POPUP_FUNC: [open: () => void];
  }
}
