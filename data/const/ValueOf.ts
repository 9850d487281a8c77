/** One of the values of a table of constants, so that no bare number passes for it. */
export type ValueOf<T> = T[keyof T];
