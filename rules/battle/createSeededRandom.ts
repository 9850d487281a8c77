/** The dice of a battle: the same seed gives the same draws on every machine. */

/** A number from 0 up to, but not including, 1. The label names the question in the battle's trace. */
export type Draw = (label: string) => number;

export type Trace = (text: string, ...values: readonly unknown[]) => void;

const MODULUS = 233_280;

export function createSeededRandom(seed: number, trace?: Trace): Draw {
  // A negative state would give negative draws, which choose nobody.
  let state = Math.abs(seed);
  trace?.('seed', seed);
  return label => {
    state = (9301 * state + 49_297) % MODULUS;
    const drawn = state / MODULUS;
    trace?.(label, drawn);
    return drawn;
  };
}
