/** The names of what the sale at the turn of the year is about, in gilt brush letters. */
import { ActivityConst } from '#data/const/ActivityConst';
import { gilt, write } from '../draw/lettering.ts';
import type { Picture, Pictures } from '../Picture.ts';

const lettered = (name: string): Picture => ({
  width: 300,
  height: 60,
  package: 'game',
  draw: brush => write(brush, name, 150, 30, gilt(54)),
});

export const pictures: Pictures = Object.fromEntries(
  ActivityConst.NEW_YEAR_THEMES.map((name, i) => [`new_year_theme_${i + 1}_png`, lettered(name)]),
);
