/** One icon for every kind of item. */
import { itemPictures } from '../draw/itemPictures.ts';
import { type ItemIcon, itemIcons } from '../itemIcons.ts';
import { currencies } from './currencies.ts';

const names = Object.keys(itemIcons) as ItemIcon[];

export const pictures = itemPictures(names.filter(name => !currencies.includes(name)));
