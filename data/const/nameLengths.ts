/** How many letters names may have that players give, as people count them: 𠮷 is one. */
export const LONGEST_ROLE_NAME = 5;
export const LONGEST_GUILD_NAME = 8;

export const isLongerThan = (name: string, most: number): boolean => [...name].length > most;
