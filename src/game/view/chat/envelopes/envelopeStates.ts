/** Whether the player can still grab a red envelope. */
import { Util } from '#core/utils/Util';
import type { RedEnvelope } from '#game/model/ChatModel';

export const ENVELOPE_STATE = { OPEN: 0, TAKEN: 1, EMPTY: 2 } as const;

export const canGrab = (envelope: RedEnvelope): boolean =>
  envelope.state === ENVELOPE_STATE.OPEN && !Util.isPast(envelope.expireTime);

/** Why not; also what the seal on the envelope says. */
export function obstacleTo(envelope: RedEnvelope): 'taken' | 'empty' | 'over' | null {
  if (envelope.state === ENVELOPE_STATE.TAKEN) return 'taken';
  if (envelope.state === ENVELOPE_STATE.EMPTY) return 'empty';
  return Util.isPast(envelope.expireTime) ? 'over' : null;
}
