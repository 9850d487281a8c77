/** Windows that open by themselves. */

/**
 * Why a window opens: it tells what the player has just reached; it reminds him of what waits; or it has something to sell.
 */
export type Occasion = 'news' | 'reminder' | 'offer';
