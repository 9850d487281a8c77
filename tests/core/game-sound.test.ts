/*
 * Checks which sounds play, which are held back and which come back, with the playing itself
 * replaced by a list of names. GameSound runs on served files and a stubbed localStorage, and the
 * fake play adds a name to playing until its channel is stopped. Sounds load asynchronously, so a
 * test awaits loaded before it looks at the list. Calling start again gives a new service over the
 * same storage, which is how the remembered switch is tested.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BaseModel } from '#core/base/BaseModel';
import { GameGlobal } from '#core/GameGlobal';
import { GameSound } from '#core/GameSound';
import { AudioConst } from '#data/const/AudioConst';
import { GameConst } from '#data/const/GameConst';
import { SystemConst } from '#data/const/SystemConst';
import { assets, type Sound, type SoundChannel, Stage, sound } from '#engine';
import { files, serveFiles } from '#tests/bench/files';
import { provideServices } from '#tests/bench/services';

const { COMMON, BATTLE, LOGIN } = AudioConst.MUSIC_ID;
const KEY = GameConst.STORAGE_KEY.SOUND_CLOSE;

/**
 * As little of a controller as the registration needs; sounds stay silent while the system has
 * none for GAME.
 */
class GameCtrl extends BaseCtrl {
  override init(): void {
    this.initModel(BaseModel);
  }
}

/** Names of the sounds that play now, in the order they began. */
let playing: string[];
let stored: Map<string, string>;

function play({ name }: Sound): SoundChannel {
  playing.push(name);
  const stop = () => {
    // Takes out one entry, so a name that plays twice stays in the list once.
    playing.splice(playing.indexOf(name), 1);
  };
  return { volume: 1, stop } as SoundChannel;
}

/** Starts the service anew, as on the next day. */
function start(): GameSound {
  class Today extends GameSound {}
  GameGlobal.provide({ sound: Today });
  // The stage is set before init, and the tests later emit activate and deactivate on this same
  // stage.
  GameGlobal.stage = new Stage(750, 1334);
  GameGlobal.sound.init();
  return GameGlobal.sound;
}

/**
 * Real time, not a fake clock: a few milliseconds let the pending loads finish.
 */
const loaded = () => new Promise(resolve => setTimeout(resolve, 5));

beforeEach(() => {
  playing = [];
  stored = new Map();
  vi.stubGlobal('localStorage', {
    // A real storage answers null for an unknown key, where a Map gives undefined.
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
  });
  vi.spyOn(sound, 'playMusic').mockImplementation(play);
  vi.spyOn(sound, 'playEffect').mockImplementation(play);
  serveFiles();
  const names = [
    ...Object.values(AudioConst.MUSIC_RES),
    AudioConst.EFFECT_RES[0],
    'voice_1_mp3',
    'voice_2_mp3',
  ];
  // Each name serves as asset name, address and file. One byte is enough, since nothing decodes
  // it.
  for (const name of names) {
    assets.add({ name, type: 'sound', url: name });
    files.set(name, new Uint8Array(1));
  }
  provideServices();
  GameGlobal.system.register(SystemConst.SYSTEM_ID.GAME, GameCtrl, true);
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('of several requests the last one plays, and the playing music is not begun again', async () => {
  const game = start();
  // Both requests are made before anything has loaded, so COMMON is given up without having begun.
  game.playMusic(COMMON);
  game.playMusic(BATTLE);
  await loaded();
  game.playMusic(BATTLE);
  await loaded();
  expect(playing).toEqual([AudioConst.MUSIC_RES[BATTLE]]);
  expect(sound.playMusic).toHaveBeenCalledTimes(1);

  game.playMusic(COMMON);
  game.playMusic(BATTLE);
  await loaded();
  expect(playing).toEqual([AudioConst.MUSIC_RES[BATTLE]]);
  game.stopMusic();
  game.playMusic(BATTLE);
  await loaded();
  // The two calls are the first start and the one after stopMusic. The detour through COMMON and
  // back has therefore neither stopped BATTLE nor begun it again.
  expect(sound.playMusic).toHaveBeenCalledTimes(2);
});

test.each([
  ['the background', () => GameGlobal.stage.emit('deactivate'), () => GameGlobal.stage.emit('activate')],
  ['the switch', () => (GameGlobal.sound.enabled = false), () => (GameGlobal.sound.enabled = true)],
])('%s silences everything, and the music asked for last comes back', async (_, off, on) => {
  const game = start();
  game.playMusic(BATTLE);
  game.playEffect();
  // Comes before the files have loaded, so the requests under way must stay silent too.
  off();
  await loaded();
  game.playMusic(COMMON);
  game.playEffect();
  await loaded();
  // A request made in silence is not played, but it is remembered as the current music. The
  // effects are lost: after on() the music alone is heard.
  expect([playing, game.currentMusic]).toEqual([[], COMMON]);
  on();
  await loaded();
  expect(playing).toEqual([AudioConst.MUSIC_RES[COMMON]]);
});

test('the switch is remembered', () => {
  start().enabled = false;
  expect(start().enabled).toBe(false);
  GameGlobal.sound.enabled = true;
  expect(start().enabled).toBe(true);
  // An unexpected stored text must not silence the game; it reads as switched on.
  stored.set(KEY, 'anything');
  expect(start().enabled).toBe(true);
});

test('a voice cuts the one before only when asked to', async () => {
  const game = start();
  game.playByName('voice_1');
  await loaded();
  game.playByName('voice_2');
  await loaded();
  expect(playing).toEqual(['voice_1_mp3', 'voice_2_mp3']);
  // Cuts voice_2, the latest voice, and leaves the earlier voice_1 playing, so that name stands in
  // the list twice. The unknown name after it is passed over without an error.
  game.playByName('voice_1', true);
  game.playByName('no_such_voice');
  await loaded();
  expect(playing).toEqual(['voice_1_mp3', 'voice_1_mp3']);
});

test('nothing is heard before the game controller exists', async () => {
  // Undoes the registration made in beforeEach, so the service starts without a controller.
  GameGlobal.system.init();
  const game = start();
  game.playMusic(LOGIN);
  game.playEffect();
  await loaded();
  expect(playing).toEqual([]);
});
