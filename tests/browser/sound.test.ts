/** Sounds as the browser hears them. */
import { expect, test } from 'vitest';
import { AudioConst } from '#data/const/AudioConst';
import { drawSound } from '../../art/drawSounds.ts';
import { RATE, type Sound } from '../../art/Sound.ts';
import { sounds } from '../../art/sounds/effects.ts';
import type { sound } from '../../engine/device/SoundPlayer.ts';
import { openBrowser, openScript } from '../../tools/browser.ts';

// The last sample must lead straight back to the first, or a loop would click or pause. Cosine
// makes this easy to check: it is 1 at the start, in the middle (after five swings) and again
// where the eleventh swing would begin.
test('music goes round without a gap', async () => {
  // Ten whole swings, whose end leads on to their beginning.
  const length = RATE / 10;
  const { content } = await drawSound('hum', {
    length: length / RATE,
    play: waves => waves.set(waves.map((_, i) => Math.cos((i / length) * 20 * Math.PI))),
  });
  const browser = await openBrowser();
  const page = await browser.newPage();
  const heard = await page.evaluate(
    async ([file, rate]) => {
      const bytes = await (await fetch(`data:audio/mpeg;base64,${file}`)).arrayBuffer();
      // Decoding converts a sound to the rate of its context. With the same rate as the drawing,
      // the samples can be counted one to one.
      const sound = await new OfflineAudioContext(1, 1, rate).decodeAudioData(bytes);
      return [...sound.getChannelData(0)];
    },
    [content.toString('base64'), RATE] as const,
  );
  await browser.close();
  // MP3 encoders pad a sound with silence. The exact length shows that none of it is left, and the
  // loud first and last samples show that the sound wasn't shifted. The bound of 0.5 leaves room
  // for what compression changes.
  expect(heard).toHaveLength(length);
  expect([heard[0], heard[length / 2], heard.at(-1)].map(wave => (wave ?? 0) > 0.5)).toEqual([
    true,
    true,
    true,
  ]);
});

declare const page: { sound: typeof sound };

test('a hero who grows as long as the button is held is heard without a crack', async () => {
  const name = AudioConst.EFFECT_RES[AudioConst.EFFECT_ID.UPGRADE_SUCC];
  const { content } = await drawSound(name, sounds[name] as Sound);
  const browser = await openBrowser();
  const game = await openScript(browser, 'engine/device/SoundPlayer.ts');
  const [peak = 0, alone = 0] = await game.evaluate(
    async ([file, rate, every, times]) => {
      const bytes = await (await fetch(`data:audio/mpeg;base64,${file}`)).arrayBuffer();
      const output = new OfflineAudioContext(1, rate * 3, rate);
      const buffer = await output.decodeAudioData(bytes);
      const loudest = (waves: Float32Array) =>
        waves.reduce((most, wave) => Math.max(most, Math.abs(wave)), 0);
      // The game's own player, on an output that is written down.
      Object.assign(globalThis, {
        // A constructor that returns an object makes "new" give that object, so a player that asks
        // for an AudioContext gets the offline one. This must be in place before the first effect
        // is played.
        AudioContext: function Recorded() {
          return output;
        },
      });
      Object.defineProperty(navigator, 'userActivation', { value: { hasBeenActive: true } });
      for (let i = 0; i < times; i++) {
        // Offline rendering doesn't run in real time, so timers can't place the effects. Rendering
        // halts at 0, 0.3 and so on up to 2.4 seconds, starts an effect and goes on; the stops are
        // set before rendering begins.
        output.suspend(i * every).then(() => {
          page.sound.playEffect({ name: 'upgrade', buffer });
          output.resume();
        });
      }
      const heard = await output.startRendering();
      return [loudest(heard.getChannelData(0)), loudest(buffer.getChannelData(0))];
    },
    [content.toString('base64'), 44_100, 0.3, 9] as const,
  );
  await browser.close();
  expect(peak).toBeGreaterThan(alone / 2);
  // Samples beyond 1 are cut off at the loudspeaker, which is heard as a crack. The lower bound
  // before this keeps silence from passing.
  expect(peak).toBeLessThan(1);
});
