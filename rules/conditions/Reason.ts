/** Why something can't be done now: the code of the text that says so, and what fills the places of that text. */
export type Reason = readonly [code: number, ...places: string[]];
