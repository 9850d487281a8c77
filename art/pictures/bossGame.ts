/** Who guards the levels of the boss game, from head to foot; the heads rise above the cards of their levels. */
import { guards } from '../../data/tables/miniGame/miniGames.ts';
import { fade } from '../draw/colour.ts';
import { circle, outward, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { figureAt } from './banners/cast.ts';

const [WIDTH, HEIGHT] = [270, 218];

const LIGHTS = { tough: '#8fd0a0', fierce: '#ff9a5a', swift: '#9fc4ff' } as const;

const portrait = (figure: number, light: string): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    const glow = outward(brush, WIDTH / 2, 124, 88, fade(light, 0.5), fade(light, 0));
    shape(brush, circle(WIDTH / 2, 124, 88), glow);
    figureAt(brush, figure, WIDTH / 2, HEIGHT - 12, 0.75);
  },
});

export const pictures: Pictures = Object.fromEntries(
  guards.map(([figure, , , , kind]) => [`boss_game_${figure}_png`, portrait(figure, LIGHTS[kind])]),
);
