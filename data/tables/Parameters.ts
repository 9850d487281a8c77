/** What the compiler knows of each parameter: the shape that its values have in the data. */
import type { parameters } from './main/parameters.ts';

type Parameters = typeof parameters;
export type ParameterId = keyof Parameters;

/** Numbers may change with the next version; how many there are, and in what order, may not. */
type Shape<Value> = Value extends number
  ? number
  : Value extends string
    ? string
    : { readonly [Key in keyof Value]: Shape<Value[Key]> };

export type Parameter<Id extends ParameterId> = Shape<Parameters[Id]['value']>;

/** Parameters whose values are all numbers. */
export type NumbersId = {
  [Id in ParameterId]: Parameter<Id> extends readonly number[] ? Id : never;
}[ParameterId];
