/** The chest of the idle earnings: it waits, and glows and hops a little once something lies in it. */
import { ArtConst } from '#core/const/ArtConst';
import { type Clips, frames } from '../Clip.ts';
import { emblem } from '../draw/emblem.ts';
import { apart } from '../draw/paint.ts';
import { glow } from './light/light.ts';

const { ACTION, CHEST_CLIP } = ArtConst;
const GOLD = '#e0a030';
const SIZE = 78;

export const clips: Clips = {
  [CHEST_CLIP]: {
    room: [-50, -54, 50, 46],
    frameRate: 12,
    sequences: {
      [ACTION.IDLE]: frames(1, brush => emblem(brush, 'chest', GOLD, 0, 0, SIZE)),
      [ACTION.PLAY]: frames(18, (brush, share) => {
        const beat = Math.sin(share * Math.PI * 2);
        const hop = Math.max(0, Math.sin(share * Math.PI * 6)) * (share < 1 / 3 ? 1 : 0);
        glow(brush, 48, '#ffc83a', 0.55 + 0.2 * beat);
        apart(brush, () => {
          brush.translate(0, -5 * hop);
          emblem(brush, 'open-treasure-chest', GOLD, 0, 0, SIZE);
        });
      }),
    },
  },
};
