/** The icons of what players own. The bars of the main screen show them at once, so they come before those of all items. */
import { itemPictures } from '../draw/itemPictures.ts';
import type { ItemIcon } from '../itemIcons.ts';

export const currencies: readonly ItemIcon[] = ['coin', 'diamond', 'hero_exp', 'water', 'guild_merit'];

export const pictures = itemPictures(currencies);
