/** Why something that a player wants to do on a map does not take place; the client has a text for each answer. */
export const Answer = {
  DONE: 0,
  BUSY: 1,
  GONE: 2,
  NONE_LEFT: 3,
  SPARED: 4,
  OWN_CAMP: 5,
  TAKEN: 6,
  NOT_ALLOWED: 9,
  /** A core cannot be attacked again for so many seconds. */
  CORE_PAUSE: 13,
} as const;

export class Denial extends Error {
  readonly answer: number;
  readonly seconds: number;

  constructor(answer: number, seconds = 0) {
    super(`Denied with ${answer}`);
    this.answer = answer;
    this.seconds = seconds;
  }
}
