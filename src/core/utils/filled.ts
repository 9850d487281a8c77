/** Fills a new object in the expression that makes it, and checks the names: `filled(new Label(), { size: 20 })`. */
export const filled = <Target extends object>(target: Target, values: Partial<Target>): Target =>
  Object.assign(target, values);
