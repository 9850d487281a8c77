/** What the sky arena and the war of the camps sell. Who has the right to more attempts stands in the privileges. */
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';

export const SKY_REFRESH: ItemCount = [JADE, 20];
/** Further challenges of a day. */
export const SKY_CHALLENGES = { item: JADE, price: 50, limit: 5 } as const;

export const WAR_FIGHT = { item: JADE, price: 100 } as const;
