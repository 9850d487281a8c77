/** What a line means to the player decides how it looks and sounds. */
import { AudioConst } from '#data/const/AudioConst';

export interface Meaning {
  readonly color: number;
  readonly sound?: string;
}

const { REFUSED } = AudioConst.MOMENT;
const YELLOW = 0xffed7a;

/** Also for the few lines that are red whatever they mean. */
export const TIP_RED = 0xb5393f;

export const MEANING = {
  REFUSED: { color: YELLOW, sound: REFUSED },
  WARNED: { color: TIP_RED, sound: REFUSED },
  TOLD: { color: YELLOW },
  GAINED: { color: 0xc4bfbf },
} as const satisfies Record<string, Meaning>;
