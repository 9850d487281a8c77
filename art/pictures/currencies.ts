/** The icons of what players own, and others that the main screen shows at once: they come before those of all items. */
import { itemPictures } from '../draw/itemPictures.ts';
import type { ItemIcon } from '../itemIcons.ts';

export const currencies: readonly ItemIcon[] = [
  ...(['coin', 'coins', 'diamond', 'hero_exp', 'water', 'guild_merit'] as const),
  ...(['scroll', 'chest_gold', 'recruit_token', 'red_packet'] as const),
];

export const pictures = itemPictures(currencies);
