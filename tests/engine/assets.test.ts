/*
 * Runs the shared `assets` store against an in-memory table of files and a faked clock. Before a
 * test, the table is filled and a small configuration is loaded from it. The tests then ask for
 * resources by name or address, and judge by `fetched`, the shared list of requested addresses,
 * and by the picture sheets still in memory. Time moves only when a test advances it, so pauses,
 * retries and the freeing of pictures can be checked to the millisecond. The last block puts
 * `fetchFile` behind `assets.fetch` and stubs the global `fetch` to act as a bad line.
 */
import { createCanvas } from '@napi-rs/canvas';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { assets, type Picture, usePicture } from '#engine';
import { bytesOf, fetched, files, jsonBytes, serveFiles } from '#tests/bench/files';
import { fetchFile } from '../../engine/net/download.ts';

/**
 * Encodes a real PNG, so that the store has to decode it and the sizes it reports can be compared
 * with true pixels.
 */
const png = (width: number, height: number) =>
  new Uint8Array(createCanvas(width, height).toBuffer('image/png'));

/** Lets all loads end that are under way. */
const settled = () => vi.advanceTimersByTimeAsync(0);
/**
 * Labels of the sheets now in memory: the resource name for a configured picture, the address for
 * one loaded by address. The tests compare the whole list, so a sheet too many fails them as well
 * as one too few.
 */
const sheets = () => assets.loadedSheets.map(sheet => sheet.source.label);

beforeEach(async () => {
  // The faked clock is in place before the store does any work. Nothing advances it in this hook,
  // so loading the configuration has to finish without waiting for a timer.
  vi.useFakeTimers();
  serveFiles();
  // `common` is a sheet with two pictures on it, given in pixels of the file. A scale of 2 halves
  // them for the game: `btn_go_png` is 80 by 40 pixels and shows as 40 by 20. The `info` of
  // `bg_png` is already in game units, 30 by 50 for a file of 60 by 100. `lost.json` is named here
  // but gets no file, which the tests of failing loads need.
  files.set(
    'res/game.json',
    jsonBytes({
      resources: [
        {
          name: 'common',
          type: 'picture',
          url: 'common.png',
          scale: 2,
          pictures: {
            btn_go_png: { x: 4, y: 6, width: 80, height: 40, slice: [10, 8, 10, 8] },
            icon_1_png: { x: 90, y: 6, width: 20, height: 20 },
          },
        },
        { name: 'bg_png', type: 'picture', url: 'bg.png', scale: 2, info: { width: 30, height: 50 } },
        { name: 'heroes_json', type: 'json', url: 'heroes.json' },
        { name: 'lost_json', type: 'json', url: 'lost.json' },
        { name: 'broken_json', type: 'json', url: 'broken.json' },
      ],
      groups: { start: ['btn_go_png', 'lost_json', 'heroes_json'], empty: [] },
    }),
  );
  files.set('res/common.png', png(200, 100));
  files.set('res/bg.png', png(60, 100));
  files.set('res/heroes.json', jsonBytes({ names: ['云'] }));
  // Cut off on purpose: the fetch succeeds and only the parsing fails.
  files.set('res/broken.json', bytesOf('{"names":'));
  // The second argument is the folder put before the configuration's own address and those of its
  // entries, hence the `res/` in the keys above.
  await assets.loadConfig('game.json', 'res/');
});

afterEach(() => {
  vi.useRealTimers();
});

// `has` tells whether there is an entry, `get` what is in memory. Destroying drops the data and
// keeps the entry, so the resource can be loaded again.
test('a resource is known before it is loaded, and again after it was destroyed', async () => {
  expect([assets.has('heroes_json'), assets.get('heroes_json')]).toEqual([true, undefined]);
  expect(await assets.load('heroes_json')).toEqual({ names: ['云'] });
  await assets.load('heroes_json');
  // Two loads have been awaited by now. A single request shows that the second was answered from
  // memory.
  expect(fetched.filter(address => address === 'res/heroes.json')).toHaveLength(1);
  assets.destroy('heroes_json');
  expect([assets.has('heroes_json'), assets.get('heroes_json')]).toEqual([true, undefined]);
  expect(assets.has('nothing_json')).toBe(false);
});

// The three names fail at different stages: the file is missing, its content does not parse, or
// there is no entry at all.
test.each([
  ['lost_json', 'no such file'],
  ['broken_json', 'JSON'],
  ['nothing_json', 'There is no resource'],
])('a load that fails tells why, and can be tried again: %s', async (name, reason) => {
  await expect(assets.load(name)).rejects.toThrow(reason);
  // Both files are mended here, so the next load succeeds only if the store has not kept the
  // earlier failure.
  files.set('res/lost.json', jsonBytes(1)).set('res/broken.json', jsonBytes(1));
  // `nothing_json` has no entry, and a file cannot mend that, so its second try is skipped.
  if (assets.has(name)) expect(await assets.load(name)).toBe(1);
});

// `loadGroup` does not reject when a member fails. It resolves with the errors it gathered, so a
// caller has to look at the result to notice a loss.
test('a group ends although a file is missing, tells its progress and names the failure', async () => {
  const progress: string[] = [];
  const errors = await assets.loadGroup('start', {
    progress: (done, total) => progress.push(`${done}/${total}`),
  });
  // The failed file counts as done too, otherwise a progress bar would stop at 2/3.
  expect(progress).toEqual(['1/3', '2/3', '3/3']);
  expect(errors.map(error => error.message)).toEqual([expect.stringContaining('lost_json')]);
  expect(assets.get('heroes_json')).toBeDefined();
  expect(await assets.loadGroup('empty')).toEqual([]);
  // An unknown group is told in the same way, as one error in the list, while the empty group
  // above gives none.
  expect(await assets.loadGroup('unheard of')).toHaveLength(1);
});

test('only so many files load at once, the urgent ones first, and those for later one by one while the line is free', async () => {
  const open: (() => void)[] = [];
  // Keeps the requests hanging: `open` collects a function for each one, and the test decides when
  // its answer comes.
  assets.fetch = address => {
    fetched.push(address);
    return new Promise(resolve => open.push(() => resolve(jsonBytes(address))));
  };
  assets.maxLoads = 2;
  // Empties the array in place, because `fetched` is an import and cannot be assigned.
  fetched.length = 0;
  const names = ['a', 'b', 'c', 'd', 'e'];
  for (const name of names) assets.add({ name, type: 'json', url: name });
  assets.setGroup('later', ['a', 'b', 'c', 'd']);
  const later = assets.loadGroup('later', { priority: -1 });
  // `d` is already waiting as a member of the group. Asking for it without the low priority moves
  // it ahead, and it is still fetched just once.
  const urgent = Promise.all([assets.load('d'), assets.load('e')]);
  await settled();
  // Of the two places, `a` has one for the group and `d` the other. `e` is urgent as well but
  // finds no free place.
  expect(fetched).toEqual(['a', 'd']);
  // Ending one load can start another, which adds to `open`, so the length is looked at anew in
  // each round.
  while (open.length > 0) {
    open.shift()?.();
    await settled();
  }
  // `e` comes before `b` and `c`, although the group was asked for first.
  expect(fetched).toEqual(['a', 'd', 'e', 'b', 'c']);
  await Promise.all([later, urgent]);
  // `assets` is one object for all these tests, so the limit is put back by hand.
  assets.maxLoads = 4;
});

test('files for later wait for a while, on a free line too, until nothing urgent has come', async () => {
  assets.loadPause = 300;
  for (const name of ['now', 'soon', 'later']) {
    assets.add({ name, type: 'json', url: name });
    files.set(name, jsonBytes(name));
  }
  // Lets time pass and hands back the live list, not a copy, so it has to be compared before
  // anything more is fetched.
  const fetchedAfter = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time);
    return fetched;
  };
  fetched.length = 0;
  await assets.load('now');
  // The line has been idle far longer than the pause when the low-priority request comes. That
  // idle time does not count for it, as the next check shows.
  await fetchedAfter(1000);
  const later = assets.load('later', -1);
  expect(await fetchedAfter(200)).toEqual(['now']);
  // An urgent load starts the pause anew. 200 ms after it, 400 ms have passed since `later` was
  // asked for, yet it still waits; it goes when 300 ms have passed since `soon`.
  await assets.load('soon');
  expect(await fetchedAfter(200)).toEqual(['now', 'soon']);
  expect(await fetchedAfter(100)).toEqual(['now', 'soon', 'later']);
  expect(await later).toBe('later');
  assets.loadPause = 0;
});

test('every address goes through the hook, except one that holds its data', async () => {
  assets.setVersions({ init: async () => {}, getVirtualUrl: address => `${address}?v=3` });
  // `notice.txt` exists only under its address with `?v=3`, so its text arrives only if the answer
  // of the hook is what gets fetched.
  files.set('res/heroes.json?v=3', jsonBytes({})).set('notice.txt?v=3', bytesOf('公告'));
  // The data address is entered exactly as it is asked for. With `?v=3` added to it the lookup
  // would miss.
  files.set('data:image/png;base64,AA', png(8, 8));
  await assets.load('heroes_json');
  expect(await assets.loadUrl('notice.txt', 'text')).toBe('公告');
  expect((await assets.loadUrl('data:image/png;base64,AA', 'picture')).width).toBe(8);
});

test('game code adds entries, lets one stand for another, and loads types of its own', async () => {
  // A loader gets the store's side as `host` and the entry as `item`. It puts the folder before
  // the address itself, and what it returns is what `load` gives. Reversing bytes equals reversing
  // letters here because the text is plain ASCII.
  assets.setLoader('reversed', {
    load: async (host, item) => new TextDecoder().decode((await host.fetch(`res/${item.url}`)).toReversed()),
  });
  files.set('res/secret', bytesOf('olleh'));
  assets.add({ name: 'greeting', type: 'reversed', url: 'secret' });
  expect(await assets.load('greeting')).toBe('hello');
  await assets.load('bg_png');
  // `bg_png` is in memory at this point, and from now on its name has to give the other picture
  // and not the one already loaded.
  assets.repoint('bg_png', 'btn_go_png');
  // 80 by 40 pixels at scale 2 make 40 by 20, while the slice is passed on as it was written.
  expect(assets.pictureInfo('bg_png')).toEqual({ width: 40, height: 20, slice: [10, 8, 10, 8] });
  expect(await assets.load('bg_png')).toBe(await assets.load('btn_go_png'));
});

test('a configuration that is loaded again leaves its files in memory, but for those that changed', async () => {
  await Promise.all([assets.load('bg_png'), assets.load('heroes_json')]);
  const picture = assets.get('bg_png');
  await assets.loadConfig('game.json', 'res/');
  // The same object, not just an equal one: those who hold the picture keep a valid one when the
  // configuration comes again.
  expect(assets.get('bg_png')).toBe(picture);
  // The same name with another address: the data in memory belongs to the old file and has to go.
  assets.add({ name: 'heroes_json', type: 'json', url: 'others.json' });
  expect(assets.get('heroes_json')).toBeUndefined();
  // Nobody uses the old picture, so its sheet leaves memory as soon as the name points elsewhere.
  assets.repoint('bg_png', 'btn_go_png');
  expect(sheets()).toEqual([]);
  await assets.loadConfig('game.json', 'res/');
  // Loading the configuration once more also undoes the repointing: 30 is the width of the entry's
  // own picture, not the 40 of the button.
  expect(assets.pictureInfo('bg_png')?.width).toBe(30);
});

// Layout code may rely on `pictureInfo` before any file has come, so what it tells from the
// configuration must equal what the decoded picture says.
test('sizes are known before pictures are loaded, and agree with them', async () => {
  for (const name of ['btn_go_png', 'icon_1_png', 'bg_png']) {
    const known = assets.pictureInfo(name);
    const picture = (await assets.load(name)) as Picture;
    expect(known).toMatchObject({ width: picture.width, height: picture.height });
    expect(picture.texture.width).toBe(picture.width);
  }
  const { uvs } = ((await assets.load('btn_go_png')) as Picture).texture;
  // The texture coordinates are fractions of the sheet. Multiplied by its 200 by 100 pixels they
  // give the corners of the button: 4 and 6 at the start, 4 + 80 = 84 and 6 + 40 = 46 at the end.
  // Rounding removes floating-point noise.
  expect([uvs.x0 * 200, uvs.y0 * 100, uvs.x2 * 200, uvs.y2 * 100].map(Math.round)).toEqual([4, 6, 84, 46]);
});

// `usePicture` counts as a use until the function it returns is called. Both pictures lie on the
// sheet `common`, so a user of either one keeps the whole sheet alive.
test('a picture in use outlives its destruction by name and goes with its last user', async () => {
  const shown: (Picture | null)[] = [];
  const giveBack = usePicture('btn_go_png', picture => shown.push(picture));
  // The sheet is not in memory yet, so the callback cannot have run during the call.
  expect(shown).toEqual([]);
  await settled();
  // The second user gets it at once.
  const giveBackToo = usePicture('icon_1_png', picture => shown.push(picture));
  // No time was allowed to pass since the second call, so its callback ran within `usePicture`
  // itself.
  expect(shown.map(picture => picture?.width)).toEqual([40, 10]);
  giveBack();
  // Destroying the name and then the sheet takes neither from the user who is left, not even a
  // minute later.
  assets.destroy('btn_go_png');
  assets.destroy('common');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(shown[1]?.texture.source.destroyed).toBe(false);
  giveBackToo();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sheets()).toEqual([]);
  expect(shown[1]?.sheet.destroyed).toBe(true);
});

test('pictures stay while there is room, and then those go that were shown longest ago', async () => {
  // 500 by 500 pixels of four bytes are 1,000,000 bytes, the megabyte in which `pictureRoom` is
  // counted.
  const side = 500;
  const names = ['a', 'b', 'c', 'd'].map(name => `http://host/${name}.png`);
  for (const name of names) files.set(name, png(side, side));
  // Shows a picture and lets a second pass, so that its file arrives and no two pictures share the
  // time at which they were last shown.
  const show = async (name: string | undefined) => {
    const giveBack = usePicture(name as string, () => {});
    await vi.advanceTimersByTimeAsync(1000);
    return giveBack;
  };
  const [a, b, c, d] = names;
  // Each takes one megabyte.
  assets.pictureRoom = 3;
  const keepA = await show(a);
  (await show(b))();
  (await show(c))();
  // `b` is shown a second time, which leaves `c` as the free picture that was shown longest ago.
  (await show(b))();
  // Three pictures fit the room exactly, so even an hour without use removes none of them.
  await vi.advanceTimersByTimeAsync(3_600_000);
  // Three requests for four showings: the second one of `b` was served from memory.
  expect(fetched.filter(address => names.includes(address))).toEqual([a, b, c]);
  (await show(d))();
  // `d` is one too many. `a` is the oldest but still in use, so `c` goes.
  expect(sheets()).toEqual([a, b, d]);
  // One window follows the other at once, and so do their pictures.
  const keepB = await show(b);
  // Given back at the very moment `c` is asked for. `b` was on screen until now and `d` was not,
  // so `d` makes room.
  keepB();
  const giveBackC = usePicture(c as string, () => {});
  await settled();
  expect(sheets()).toEqual([a, b, c]);
  usePicture(b as string, () => {})();
  const giveBackD = usePicture(d as string, () => {});
  await settled();
  // `a` and `c` are both in use, so `b` has to go although it was shown a moment ago.
  expect(sheets()).toEqual([a, c, d]);
  giveBackC();
  giveBackD();
  // A figure's data stays with its picture.
  assets.setGroup('figure', ['heroes_json', 'bg_png']);
  await assets.loadGroup('figure');
  // `letGo` refuses while the group's picture is still in memory: it returns false and the data
  // stays.
  expect([assets.letGo('figure'), assets.get('heroes_json')]).toEqual([false, { names: ['云'] }]);
  assets.pictureRoom = 1;
  // With room for one megabyte and no user left, only `a`, the last one on screen, remains.
  // `bg_png` is gone too, so the group can now be let go together with its data.
  keepA();
  await vi.advanceTimersByTimeAsync(1000);
  expect(sheets()).toEqual([a]);
  expect([assets.letGo('figure'), assets.get('heroes_json')]).toEqual([true, undefined]);
});

test('a file that was fetched ahead serves the first who asks, and a lost one is asked for again', async () => {
  const address = 'res/heroes.json';
  const asked = () => fetched.filter(other => other === address).length;
  // Kept so that the file can be put back after it was deleted below.
  const file = files.get(address) as Uint8Array;
  const opened = () => assets.open(address, bytes => bytes.length);
  // Two calls for the same address share one request.
  await Promise.all([assets.fetchAhead(address), assets.fetchAhead(address)]);
  // The elements of the array are worked out in order, so the requests are counted after the file
  // was opened.
  expect([await opened(), asked()]).toEqual([file.length, 1]);
  // What was fetched ahead is handed out once and not kept, so the second opening asks again.
  expect([await opened(), asked()]).toEqual([file.length, 2]);
  files.delete(address);
  // Fetching ahead resolves even when the file is missing. That was the third request, and the
  // opening below makes the fourth instead of repeating the failure.
  await assets.fetchAhead(address);
  files.set(address, file);
  expect([await opened(), asked()]).toEqual([file.length, 4]);
});

test('a file that is opened ahead is opened once, and again where that went wrong', async () => {
  // Any file will do, since the reader only counts bytes.
  const address = [...files.keys()][0] as string;
  const read = vi.fn((bytes: Uint8Array) => bytes.length);
  const [length] = [files.get(address)?.length];
  await assets.fetchAhead(address, read);
  // The same reader is given to both calls, and its result from the first is used by the second:
  // one call in all.
  expect([await assets.open(address, read), read.mock.calls.length]).toEqual([length, 1]);
  expect([await assets.open(address, read), read.mock.calls.length]).toEqual([length, 2]);
  // Fails the third call only. The error does not come out of `fetchAhead`, and the opening gets
  // its length from a fourth call.
  read.mockImplementationOnce(() => {
    throw new Error('not yet');
  });
  await assets.fetchAhead(address, read);
  expect([await assets.open(address, read), read.mock.calls.length]).toEqual([length, 4]);
});

test('an unused picture is freed at once when game code destroys it', async () => {
  await assets.load('bg_png');
  expect(sheets()).toEqual(['bg_png']);
  assets.destroy('bg_png');
  // No time passes between destroying and looking, so the sheet has to be freed within `destroy`.
  expect(sheets()).toEqual([]);
});

test('a picture given back before it came is not shown, and a missing one shows nothing', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const show = vi.fn();
  // Given back at once, while the file is still on its way. The load is not broken off: the sheet
  // arrives and, having no user, is gone within a minute.
  usePicture('bg_png', show)();
  await settled();
  expect([sheets(), show.mock.calls]).toEqual([['bg_png'], []]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sheets()).toEqual([]);
  // The first address has no file, the second source is an entry that is no picture. Both end in a
  // call with null and one warning, never in an error for the caller.
  for (const source of ['http://host/face.png', 'heroes_json']) {
    usePicture(source, show);
    await settled();
    expect(show).toHaveBeenLastCalledWith(null);
  }
  expect(warn).toHaveBeenCalledTimes(2);
  warn.mockRestore();
});

test('a picture that is destroyed on its way to the screen comes again', async () => {
  const show = vi.fn();
  usePicture('bg_png', show);
  await assets.load('bg_png');
  // Falls between the end of the load and the call of `show`. The store has to load the picture
  // again and must not hand over the dead one.
  assets.destroy('bg_png');
  await settled();
  // The flag is read at the end, so this also fails if the picture was destroyed after it was
  // shown.
  expect(show.mock.calls.map(([picture]) => picture.sheet.destroyed)).toEqual([false]);
});

test('a picture loaded by address is shared, and forgotten with its last user', async () => {
  files.set('http://host/face.png', png(12, 12));
  const pictures: (Picture | null)[] = [];
  // Both users ask before the file has come, and they have to end up with one request and one
  // picture object.
  const ends = [1, 2].map(() => usePicture('http://host/face.png', picture => pictures.push(picture)));
  await settled();
  expect(pictures[0]?.width).toBe(12);
  expect(pictures[0]).toBe(pictures[1]);
  expect(fetched.filter(address => address.includes('face'))).toHaveLength(1);
  for (const end of ends) end();
  await vi.advanceTimersByTimeAsync(60_000);
  // An address gets its entry only through use, so it is unknown again afterwards, unlike a
  // configured name, which stays known.
  expect([sheets(), assets.has('http://host/face.png')]).toEqual([[], false]);
});

// Each case brings whole bytes, bytes that its reader cannot make sense of, and a way to load. The
// hook's second argument says whether the file must be fetched past the browser's store.
test.each([
  ['picture', () => png(60, 100), new Uint8Array([1, 2]), () => assets.load('bg_png')],
  ['JSON file', () => jsonBytes({ names: [] }), bytesOf('{'), () => assets.load('heroes_json')],
  [
    'file opened by others',
    () => jsonBytes(1),
    bytesOf('?'),
    () => assets.open('res/a', bytes => parse(bytes)),
  ],
])('a %s that lies damaged in the browser is fetched past it, once', async (_, whole, damaged, load) => {
  const asked: boolean[] = [];
  const serve = (fresh: () => Uint8Array) => {
    asked.length = 0;
    assets.fetch = async (_address, isFresh = false) => {
      asked.push(isFresh);
      return isFresh ? fresh() : damaged;
    };
  };
  // The fresh copy is damaged too. Exactly two requests show that the store gives up then and does
  // not go on in a loop.
  serve(() => damaged);
  await expect(load()).rejects.toThrow();
  expect(asked).toEqual([false, true]);
  // Now only the stored copy is bad, so the second request has to bring the load to a good end.
  serve(whole);
  await load();
  expect(asked).toEqual([false, true]);
});

/**
 * Stands below its first use, which works because the tests call it only after the whole module
 * has run.
 */
const parse = (bytes: Uint8Array) => JSON.parse(new TextDecoder().decode(bytes));

describe('a file on a bad line', () => {
  // The sending end of the latest answer. Through it a test feeds bytes piece by piece or leaves
  // the reader waiting.
  let line: ReadableStreamDefaultController<Uint8Array>;
  const load = (address = 'big') => {
    vi.stubGlobal('fetch', async (_: string, { signal }: RequestInit) => {
      const body = new ReadableStream<Uint8Array>({
        start(controller) {
          line = controller;
          // A real `fetch` breaks its body off when the signal is aborted. The stub has to do so
          // itself, or a load that is given up would wait for its stream without end.
          signal?.addEventListener('abort', () => controller.error(signal.reason));
        },
      });
      return new Response(body);
    });
    assets.fetch = address => fetchFile(address);
    const end = vi.fn();
    // One spy takes both outcomes, the text or the message of the error.
    assets.loadUrl(address, 'text').then(end, (error: Error) => end(error.message));
    return end;
  };
  afterEach(() => vi.unstubAllGlobals());

  test('may take its time, as long as something comes', async () => {
    const end = load();
    // Five letters at 14 s each take 70 s, far beyond the 15 s a silent request is given. The
    // limit therefore counts from the last piece and not from the start.
    for (const letter of 'cloud') {
      await vi.advanceTimersByTimeAsync(14_000);
      line.enqueue(bytesOf(letter));
    }
    line.close();
    await settled();
    expect(end).toHaveBeenCalledWith('cloud');
  });

  /** Milliseconds after which the file was asked for. */
  const triesOf = async (answer: () => Promise<Response>) => {
    // `performance.now()` follows the faked clock, which makes the times below exact.
    const begin = performance.now();
    const tries: number[] = [];
    vi.stubGlobal('fetch', () => {
      tries.push(performance.now() - begin);
      return answer();
    });
    assets.fetch = address => fetchFile(address);
    const end = vi.fn();
    assets.loadUrl('lost', 'text').then(
      () => end('there'),
      () => end('given up'),
    );
    // Steps of 500 ms meet the moment of each try, since the pauses between them are multiples of
    // that.
    while (end.mock.calls.length === 0) await vi.advanceTimersByTimeAsync(500);
    return [end.mock.calls[0]?.[0], tries];
  };

  test.each([
    ['breaks', () => Promise.reject(new TypeError('Failed to fetch'))],
    ['has a server that is overwhelmed', async () => new Response('', { status: 503 })],
  ])('that %s is asked for again by itself, as long as there is hope', async (_, answer) => {
    // The pauses double: 500, 1000, 2000, 4000 and 8000 ms add up to these times. After the sixth
    // try the load is given up.
    expect(await triesOf(answer)).toEqual(['given up', [0, 500, 1500, 3500, 7500, 15_500]]);
    // Three tries fail and the fourth brings the file. The pauses begin at 500 ms again, although
    // the same address was given up just before.
    let lost = 3;
    const later = () => (lost-- > 0 ? answer() : Promise.resolve(new Response('cloud')));
    expect(await triesOf(later)).toEqual(['there', [0, 500, 1500, 3500]]);
  });

  test('that the server does not have is asked for once', async () => {
    // A 404 is a final answer, so waiting and asking again would gain nothing.
    expect(await triesOf(async () => new Response('', { status: 404 }))).toEqual(['given up', [0]]);
  });

  test('while a lost file waits for its next try, others have its place on the line', async () => {
    vi.stubGlobal('fetch', async (address: string) => {
      if (address === 'lost') throw new TypeError('Failed to fetch');
      return new Response('1');
    });
    assets.fetch = address => fetchFile(address);
    assets.maxLoads = 1;
    // The failure is turned into a value at once, so that it is never an unhandled rejection while
    // the test waits for the other file.
    const lost = assets.loadUrl('lost', 'text').catch(() => 'lost');
    // The clock stands still during this wait. With a single place on the line, `other` can only
    // arrive if `lost` gives its place up between tries.
    expect(await assets.loadUrl('other', 'text')).toBe('1');
    // Longer than the 15.5 s that all tries of a lost file take.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await lost).toBe('lost');
    assets.maxLoads = 4;
  });

  test('that stands still gets twice as long at each further try', async () => {
    const tries: number[] = [];
    vi.stubGlobal('fetch', (_: string, { signal }: RequestInit) => {
      // Taken for each request, so the recorded times leave out any pause between tries.
      const begin = performance.now();
      return new Promise((_, fail) =>
        signal?.addEventListener('abort', () => {
          tries.push(performance.now() - begin);
          fail(signal.reason);
        }),
      );
    });
    assets.fetch = address => fetchFile(address);
    for (let i = 0; i < 3; i++) {
      assets.loadUrl('slow', 'text').catch(() => {});
      // Longer than the longest limit expected, so a request of 120 s can run out within one
      // round.
      await vi.advanceTimersByTimeAsync(300_000);
    }
    expect(tries).toEqual([15_000, 30_000, 60_000, 120_000]);
  });

  test('is fetched past what the browser keeps when that is damaged', async () => {
    // The stored copy is broken and only a request with `reload` gets a readable one. `parse`
    // fails on the first, which makes the store ask again with the fresh flag set.
    const ask = vi.fn(
      async (_: string, { cache }: RequestInit) => new Response(cache === 'reload' ? '1' : '?'),
    );
    vi.stubGlobal('fetch', ask);
    assets.fetch = (address, fresh) => fetchFile(address, { cache: fresh ? 'reload' : 'default' });
    await assets.open('res/a', parse);
    expect(ask).toHaveBeenCalledTimes(2);
  });

  test('is lost when nothing more comes, or the game starts anew, and makes room for others', async () => {
    const end = load();
    await settled();
    line.enqueue(bytesOf('c'));
    // One piece came and then silence, so the load must end by itself with a message that says so.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(end).toHaveBeenCalledWith(expect.stringContaining('nothing more of it came'));
    const ends = [1, 2, 3, 4].map(() => load());
    await settled();
    // No time passes after this, so the four loads end because they were dropped and not because a
    // limit ran out.
    assets.dropLoads();
    await settled();
    expect(ends.map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1, 1]);
  });
});
