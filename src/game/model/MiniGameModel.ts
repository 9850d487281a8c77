/**
 * What the player has in the mini games, and the rules of the games. It never leaves the device: `miniGame/` holds it by
 * subject, from what is remembered to what can be won.
 */
import { MiniGamePrizes } from './miniGame/MiniGamePrizes.ts';

export class MiniGameModel extends MiniGamePrizes {}
