/** Ends a request that cannot be granted; the player is told why. */
export class Refusal extends Error {
  /** Key of a row of the error-code table. */
  readonly code: number;
  /** Fill the placeholders of the code's text. */
  readonly args: readonly string[];

  constructor(code: number, ...args: string[]) {
    super(`Refused with code ${code}`);
    this.code = code;
    this.args = args;
  }
}
