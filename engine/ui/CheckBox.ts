/** A box that the player ticks. */
import { ToggleButton } from './ToggleButton.ts';

export class CheckBox extends ToggleButton {}
