/** How residents come by what makes them strong: one thing after the other, as players do, so that no level is a leap. */

/** Of things that all rise every so many levels, each at its own: how often this one has by then. `place` counts from 0. */
export const risesAt = (level: number, every: number, place: number, things: number): number =>
  Math.max(0, Math.floor((level - Math.floor((every * place) / things)) / every));

/** How many levels ago the thing of that place came, when so many come with each level from one on; negative before. */
export const levelsSince = (level: number, from: number, place: number, aLevel: number): number =>
  level - from - Math.floor(place / aLevel);
