/** Chat, friends, mail and red envelopes. Nobody has written to the player yet. */
import { BaseModel } from '#core/base/BaseModel';

interface RedEnvelope {
  /** 0 while it can be grabbed, 1 when the player has done so, 2 when nothing is left. */
  state: number;
  /** Seconds. */
  expireTime: number;
}

interface Acquaintance {
  id: number;
  name: string;
}

export class ChatModel extends BaseModel {
  friends: readonly Acquaintance[] = [];
  /** Players whom the player does not want to hear. */
  blacklist: readonly Acquaintance[] = [];
  /** Ids of the players who want to be friends. */
  friendApplications: number[] = [];
  /** 1 for those of the world, 2 for those of the guild. */
  redEnvelopesByKind: Partial<Record<number, { envelopes: RedEnvelope[] }>> = {};

  hasUnreadMail(): boolean {
    return false;
  }
}
