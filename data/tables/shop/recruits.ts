/** Whom recruiting brings, and how likely. */
import { HERO } from '#data/const/heroes';
import { BOND } from '#data/const/items';
import { heroes } from '../hero/heroes.ts';
import { numbered, rule } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';

interface PoolRow extends Row {
  hero: number;
  /** Of the pool; 2 is that of the recruiting window. */
  kind: number;
  /** 0 for heroes who do not come at present. */
  active: number;
  /** The day of a server on which the hero joins the pool; there from the start without it. */
  from?: number;
}

declare module '../Tables.ts' {
  interface Tables {
    RECRUIT_HERO_FIG: PoolRow;
  }
}

/** The pool that players draw from. */
export const POOL = 2;

/**
 * The day of a server on which great heroes come, to the pool and to the shop: there is a next one to look forward to through
 * the first two weeks.
 */
export const ARRIVALS: Partial<Record<number, number>> = {
  [HERO.CANGWU]: 2,
  [HERO.MEIYING]: 4,
  [HERO.JIUYOU]: 6,
  [HERO.GUSHE]: 9,
};

/** Comes with each hero: players choose heroes for it. */
export const BONDS_OF_A_DRAW: ItemCount = [BOND, 20];

/** Percent, by quality; heroes of one quality are equally likely. */
export const RECRUIT_RATES = { 4: 62, 5: 31, 6: 6.5, 7: 0.5 } as const;

/** What players read of it. */
export const recruitOdds = `招募概率　紫色${RECRUIT_RATES[4]}%，橙色${RECRUIT_RATES[5]}%，红色${RECRUIT_RATES[6]}%，金色${RECRUIT_RATES[7]}%；每招募30次必得红色英雄。`;

const ofQuality = (wanted: number) => heroes.filter(({ quality }) => quality === wanted).map(({ id }) => id);

/** Whom players may wish for: three times the lower ones, once a great one. */
export const wishes = { low: ofQuality(5), high: ofQuality(6) };

export const tables = {
  PLAY_RULE_FIG: { 256: rule(recruitOdds) },
  RECRUIT_HERO_FIG: numbered(
    heroes.map(
      ({ id }): Omit<PoolRow, 'id'> => ({
        hero: id,
        kind: POOL,
        active: 1,
        ...(ARRIVALS[id] && { from: ARRIVALS[id] }),
      }),
    ),
  ),
} satisfies TableData;
