/** The chest of the idle earnings: it waits, and glows and hops a little once something lies in it. */
import { ArtConst } from '#data/const/ArtConst';
import type { Clips, Frame } from '../Clip.ts';
import { emblem } from '../draw/emblem.ts';
import { apart } from '../draw/paint.ts';
import { glow } from './light/light.ts';

const { ACTION, CHEST_CLIP } = ArtConst;
const GOLD = '#e0a030';
const SIZE = 78;

/** `hop` in points. */
const open =
  (light: number, hop = 0): Frame =>
  brush => {
    glow(brush, 48, '#ffc83a', light);
    apart(brush, () => {
      brush.translate(0, -hop);
      emblem(brush, 'open-treasure-chest', GOLD, 0, 0, SIZE);
    });
  };

const [REST, UP] = [open(0.75), open(0.75, 4.5)];
/** The light comes back as it went, through the same pictures: everybody loads them on the way into the game. */
const FADING = [0.69, 0.6, 0.5, 0.41, 0.35].map(light => open(light));

export const clips: Clips = {
  [CHEST_CLIP]: {
    room: [-50, -54, 50, 46],
    frameRate: 12,
    sequences: {
      [ACTION.IDLE]: [brush => emblem(brush, 'chest', GOLD, 0, 0, SIZE)],
      [ACTION.PLAY]: [REST, UP, UP, REST, REST, UP, REST, REST, ...FADING, ...FADING.toReversed()],
    },
  },
};
