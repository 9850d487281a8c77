/** Ten or a hundred at once: as many as there are when there are fewer, and the whole of it as long as there is none. */
export const batchOf = (most: number, left: number): number => Math.min(most, left || most);
