/**
 * The way to every feature's model and controller: `heroes().lineupHeroMap`, `shopCtrl().requestGoods(3)`. Each call
 * asks anew, since a restart of the game replaces them; the types come from where the controllers are declared.
 */
import { SystemConst } from '#data/const/SystemConst';
import { GameGlobal } from './GameGlobal.ts';
import type { CtrlOf, ModelOf } from './GameSystem.ts';

/**
 * Read once, when the module loads, so the table of ids must be ready by then. `GameGlobal.system`
 * is touched only inside the functions below, so this module can be imported before there is a
 * system.
 */
const ID = SystemConst.SYSTEM_ID;
/**
 * Lets a return type name its entry by the same key as the call, as `Id['GAME']` beside `ID.GAME`.
 * It exists for the type checker alone and leaves nothing at run time.
 */
type Id = typeof ID;

/**
 * The key stands twice in each of these lines, in the return type and in the argument, and both
 * have to change together. Call the function where the model is needed: a result kept in a field
 * or a module constant would still be the old model after a restart.
 */
export const game = (): ModelOf<Id['GAME']> => GameGlobal.system.getModel(ID.GAME);
export const login = (): ModelOf<Id['LOGIN']> => GameGlobal.system.getModel(ID.LOGIN);
export const player = (): ModelOf<Id['PLAYER']> => GameGlobal.system.getModel(ID.PLAYER);
export const common = (): ModelOf<Id['COMMON']> => GameGlobal.system.getModel(ID.COMMON);
export const charge = (): ModelOf<Id['CHARGE']> => GameGlobal.system.getModel(ID.CHARGE);
export const heroes = (): ModelOf<Id['HERO']> => GameGlobal.system.getModel(ID.HERO);
export const battles = (): ModelOf<Id['BATTLE']> => GameGlobal.system.getModel(ID.BATTLE);
/**
 * The model of the item system, not the item numbers, which are plain constants in
 * `const/items.ts`.
 */
export const items = (): ModelOf<Id['ITEM']> => GameGlobal.system.getModel(ID.ITEM);
export const shop = (): ModelOf<Id['SHOP']> => GameGlobal.system.getModel(ID.SHOP);
export const ranks = (): ModelOf<Id['RANK']> => GameGlobal.system.getModel(ID.RANK);
export const house = (): ModelOf<Id['HOUSE']> => GameGlobal.system.getModel(ID.HOUSE);
export const carbon = (): ModelOf<Id['CARBON']> => GameGlobal.system.getModel(ID.CARBON);
export const arena = (): ModelOf<Id['ARENA']> => GameGlobal.system.getModel(ID.ARENA);
export const union = (): ModelOf<Id['UNION']> => GameGlobal.system.getModel(ID.UNION);
export const activities = (): ModelOf<Id['ACTIVITY']> => GameGlobal.system.getModel(ID.ACTIVITY);
export const tasks = (): ModelOf<Id['TASK']> => GameGlobal.system.getModel(ID.TASK);
export const chat = (): ModelOf<Id['CHAT']> => GameGlobal.system.getModel(ID.CHAT);
/**
 * Here the name departs from the key: the system is registered as `EMAIL`. Its controller has no
 * shortcut below.
 */
export const mail = (): ModelOf<Id['EMAIL']> => GameGlobal.system.getModel(ID.EMAIL);
export const recruit = (): ModelOf<Id['RECRUIT']> => GameGlobal.system.getModel(ID.RECRUIT);
export const maid = (): ModelOf<Id['MAID']> => GameGlobal.system.getModel(ID.MAID);
export const guide = (): ModelOf<Id['GUIDE']> => GameGlobal.system.getModel(ID.GUIDE);
/**
 * One system's model like the others, under the key `FEATURE`; it does not gather the models of
 * this list.
 */
export const features = (): ModelOf<Id['FEATURE']> => GameGlobal.system.getModel(ID.FEATURE);
export const horcrux = (): ModelOf<Id['HORCRUX']> => GameGlobal.system.getModel(ID.HORCRUX);
export const miniGames = (): ModelOf<Id['MINIGAME']> => GameGlobal.system.getModel(ID.MINIGAME);
export const garden = (): ModelOf<Id['GARDEN']> => GameGlobal.system.getModel(ID.GARDEN);

/**
 * `fresh.ts` takes the server's time through this on each use, so its timers follow the controller
 * of the current run. At a server time of 125,000 the next full minute is 180,000, and the timer
 * waits 55,000 ms.
 */
export const gameCtrl = (): CtrlOf<Id['GAME']> => GameGlobal.system.getCtrl(ID.GAME);
export const loginCtrl = (): CtrlOf<Id['LOGIN']> => GameGlobal.system.getCtrl(ID.LOGIN);
export const playerCtrl = (): CtrlOf<Id['PLAYER']> => GameGlobal.system.getCtrl(ID.PLAYER);
export const commonCtrl = (): CtrlOf<Id['COMMON']> => GameGlobal.system.getCtrl(ID.COMMON);
export const chargeCtrl = (): CtrlOf<Id['CHARGE']> => GameGlobal.system.getCtrl(ID.CHARGE);
export const heroCtrl = (): CtrlOf<Id['HERO']> => GameGlobal.system.getCtrl(ID.HERO);
export const battleCtrl = (): CtrlOf<Id['BATTLE']> => GameGlobal.system.getCtrl(ID.BATTLE);
export const itemCtrl = (): CtrlOf<Id['ITEM']> => GameGlobal.system.getCtrl(ID.ITEM);
export const shopCtrl = (): CtrlOf<Id['SHOP']> => GameGlobal.system.getCtrl(ID.SHOP);
export const rankCtrl = (): CtrlOf<Id['RANK']> => GameGlobal.system.getCtrl(ID.RANK);
export const houseCtrl = (): CtrlOf<Id['HOUSE']> => GameGlobal.system.getCtrl(ID.HOUSE);
export const carbonCtrl = (): CtrlOf<Id['CARBON']> => GameGlobal.system.getCtrl(ID.CARBON);
export const arenaCtrl = (): CtrlOf<Id['ARENA']> => GameGlobal.system.getCtrl(ID.ARENA);
export const unionCtrl = (): CtrlOf<Id['UNION']> => GameGlobal.system.getCtrl(ID.UNION);
export const activityCtrl = (): CtrlOf<Id['ACTIVITY']> => GameGlobal.system.getCtrl(ID.ACTIVITY);
export const taskCtrl = (): CtrlOf<Id['TASK']> => GameGlobal.system.getCtrl(ID.TASK);
export const chatCtrl = (): CtrlOf<Id['CHAT']> => GameGlobal.system.getCtrl(ID.CHAT);
export const recruitCtrl = (): CtrlOf<Id['RECRUIT']> => GameGlobal.system.getCtrl(ID.RECRUIT);
export const maidCtrl = (): CtrlOf<Id['MAID']> => GameGlobal.system.getCtrl(ID.MAID);
export const guideCtrl = (): CtrlOf<Id['GUIDE']> => GameGlobal.system.getCtrl(ID.GUIDE);
/**
 * Reached by its controller only; the list of models above has no counterpart for `JUMP`.
 */
export const jumpCtrl = (): CtrlOf<Id['JUMP']> => GameGlobal.system.getCtrl(ID.JUMP);
export const featureCtrl = (): CtrlOf<Id['FEATURE']> => GameGlobal.system.getCtrl(ID.FEATURE);
export const horcruxCtrl = (): CtrlOf<Id['HORCRUX']> => GameGlobal.system.getCtrl(ID.HORCRUX);
export const miniGameCtrl = (): CtrlOf<Id['MINIGAME']> => GameGlobal.system.getCtrl(ID.MINIGAME);
/**
 * Controllers are named in the singular with `Ctrl` at the end, even where the model's name is a
 * plural, as with `heroes` and `heroCtrl`. The ending keeps the two apart in callers that import
 * both.
 */
export const gardenCtrl = (): CtrlOf<Id['GARDEN']> => GameGlobal.system.getCtrl(ID.GARDEN);
