/** Names that the target does not have. */
type Strangers<Target, Values> = { readonly [Name in Exclude<keyof Values, keyof Target>]: never };

/**
 * Fills an object, in the expression that makes it or later on, and lets the compiler check the names, also those of a
 * record that the server has sent: `filled(new Label(), { size: 20 })`.
 */
export const filled = <Target extends object, Values extends Partial<Target>>(
  target: Target,
  values: Values & Strangers<Target, Values>,
): Target => Object.assign(target, values);
