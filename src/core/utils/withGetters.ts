/** Adds another object's members to an object; unlike a spread it does not read the getters. */
export function withGetters<Target extends object, Source extends object>(
  target: Target,
  source: Source,
): Target & Source {
  return Object.defineProperties(target, Object.getOwnPropertyDescriptors(source)) as Target & Source;
}
