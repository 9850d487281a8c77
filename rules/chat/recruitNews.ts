/** The news that somebody has recruited a great hero, as the server writes it and clients know it. */

/** Its third part. */
export const RECRUITED = '招募到';

const PLAYER = '#b5f38d';
const HERO = '#f4d58a';

/** Six parts; the first is the player's name, which holds no markup, the fifth the hero's. */
export const recruitNews = (player: string, hero: string): string =>
  [
    `<font color="${PLAYER}">${player}</font>`,
    '<font>仙缘所至，</font>',
    `<font>${RECRUITED}</font>`,
    '<font>绝世英雄</font>',
    `<font color="${HERO}">${hero}</font>`,
    '<font>！</font>',
  ].join('');
