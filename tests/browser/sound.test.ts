/** Sounds as the browser hears them. */
import { expect, test } from 'vitest';
import { drawSound } from '../../art/drawSounds.ts';
import { RATE } from '../../art/Sound.ts';
import { openBrowser } from '../../tools/browser.ts';

test('music goes round without a gap', async () => {
  // Ten whole swings, whose end leads on to their beginning.
  const length = RATE / 10;
  const { content } = drawSound('hum', {
    length: length / RATE,
    play: waves => waves.set(waves.map((_, i) => Math.cos((i / length) * 20 * Math.PI))),
  });
  const browser = await openBrowser();
  const page = await browser.newPage();
  const heard = await page.evaluate(
    async ([file, rate]) => {
      const bytes = await (await fetch(`data:audio/mpeg;base64,${file}`)).arrayBuffer();
      const sound = await new OfflineAudioContext(1, 1, rate).decodeAudioData(bytes);
      return [...sound.getChannelData(0)];
    },
    [content.toString('base64'), RATE] as const,
  );
  await browser.close();
  expect(heard).toHaveLength(length);
  expect([heard[0], heard[length / 2], heard.at(-1)].map(wave => (wave ?? 0) > 0.5)).toEqual([
    true,
    true,
    true,
  ]);
});
