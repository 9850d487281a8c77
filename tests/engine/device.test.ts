/*
 * Checks what `device` reads from the browser and what the sound player tells it, with both sides
 * of the browser replaced by stubbed globals. The audio classes are fakes that write each start,
 * stop, suspend and resume into `heard`, and the tests compare that log in order. The globals are
 * stubbed before each test and the player is loaded afterwards by `freshSound`, so the player
 * meets the fakes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { device, Sound } from '#engine';

afterEach(() => {
  vi.unstubAllGlobals();
});

// ---- device

const WEBKIT = 'AppleWebKit/605.1.15 (KHTML, like Gecko)';

// The second and third rows have the same user agent and differ in their touch points alone: 5
// make it iOS, 0 macOS. Touch points do not make a Windows machine mobile, and Android has to win
// over the word Linux in its user agent.
test.each([
  ['iOS', true, 5, `Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) ${WEBKIT} Mobile/15E148`],
  ['iOS', true, 5, `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) ${WEBKIT} Version/17.5 Safari/605.1.15`],
  [
    'macOS',
    false,
    0,
    `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) ${WEBKIT} Version/17.5 Safari/605.1.15`,
  ],
  [
    'Android',
    true,
    5,
    `Mozilla/5.0 (Linux; Android 14; Pixel 8) ${WEBKIT} Chrome/126.0 Mobile Safari/537.36`,
  ],
  ['Windows', false, 10, `Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${WEBKIT} Chrome/126.0 Safari/537.36`],
  ['Linux', false, 0, `Mozilla/5.0 (X11; Linux x86_64) ${WEBKIT} Chrome/126.0 Safari/537.36`],
])('tells %s, mobile %s, with %i touch points', (system, mobile, maxTouchPoints, userAgent) => {
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints, language: 'zh-CN' });
  expect([device.system, device.mobile, device.language]).toEqual([system, mobile, 'zh-CN']);
});

// ---- sound

/** What the browser's sound output was told, in order. */
let heard: string[];
let page: EventTarget & { hidden: boolean };

class FakeNode {
  readonly gain = { value: 1, setTargetAtTime() {} };
  readonly context = { currentTime: 0 };
  readonly name: string;
  constructor(_context: unknown, options: { buffer?: { name: string }; loop?: boolean } = {}) {
    this.name = `${options.loop ? 'music ' : ''}${options.buffer?.name}`;
  }
  /**
   * Gives back the next node, as the browser's `connect` does, so that calls can be chained.
   */
  connect = (next: unknown) => next;
  disconnect() {}
  start: (time?: number, from?: number) => number = () => heard.push(`start ${this.name}`);
  stop: (end?: number) => number = () => heard.push(`stop ${this.name}`);
}

/** Like a browser, it stays suspended until the player has touched the page. */
class FakeContext {
  readonly destination = null;
  currentTime = 0;
  state = 'suspended';
  async suspend() {
    this.state = 'suspended';
    heard.push('silence');
  }
  async resume() {
    this.state = 'running';
    heard.push('sound');
  }
}

const soundOf = (name: string) => new Sound(name, { name } as unknown as AudioBuffer);

/** A player of its own for each test, as a fresh page has. */
async function freshSound() {
  // Clearing the module cache makes the import below run the player's module again, so no music or
  // unlocked context is carried over from an earlier test.
  vi.resetModules();
  return (await import('../../engine/device/SoundPlayer.ts')).sound;
}

beforeEach(() => {
  heard = [];
  page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('document', page);
  vi.stubGlobal('window', new EventTarget());
  vi.stubGlobal('AudioContext', FakeContext);
  vi.stubGlobal('DynamicsCompressorNode', FakeNode);
  vi.stubGlobal('GainNode', FakeNode);
  vi.stubGlobal('AudioBufferSourceNode', FakeNode);
});

test('music waits for the first touch, effects before it are never heard', async () => {
  const sound = await freshSound();
  sound.playMusic(soundOf('theme'));
  sound.playEffect(soundOf('early'));
  window.dispatchEvent(new Event('pointerdown'));
  sound.playEffect(soundOf('click'));
  // `sound` is written by `resume`, which the touch brings about. The early effect is dropped, not
  // kept for later.
  expect(heard).toEqual(['start music theme', 'sound', 'start click']);
});

test('one music plays at a time, and a hidden page is silent', async () => {
  const sound = await freshSound();
  sound.playMusic(soundOf('theme'));
  window.dispatchEvent(new Event('pointerdown'));
  sound.playMusic(soundOf('battle')).volume = 0.4;
  page.hidden = true;
  page.dispatchEvent(new Event('visibilitychange'));
  // Asked for while the page is hidden, this effect is lost. The music is not started again on
  // return; resuming the context is enough.
  sound.playEffect(soundOf('click'));
  page.hidden = false;
  page.dispatchEvent(new Event('visibilitychange'));
  expect(heard).toEqual([
    'start music theme',
    'sound',
    'stop music theme',
    'start music battle',
    'silence',
    'sound',
  ]);
});

test('a browser without sound plays everything in silence', async () => {
  // This has to come before the player is loaded. The channel must still work and remember its
  // volume.
  vi.stubGlobal('AudioContext', undefined);
  const sound = await freshSound();
  const channel = sound.playMusic(soundOf('theme'));
  channel.volume = 0.4;
  channel.stop();
  sound.playEffect(soundOf('click'));
  expect([heard, channel.volume]).toEqual([[], 0.4]);
});
