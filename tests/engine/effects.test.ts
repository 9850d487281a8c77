/*
 * Puts the helpers of `Util` for clips, skeletons, particles, effects on display objects, curves,
 * copying and slow scripts through their paces in a simulated game. The usual course is to start
 * the game, give an order, let `game.loaded()` settle the files or `game.wait()` move the time on,
 * and then look at the display objects and callbacks. `ResUtil.counts` ties the loading tests
 * together: whatever is shown holds a count on its files, removal gives it back, and
 * `ResUtil.gc()` then drops files that nobody holds. That makes the order of loading, removing and
 * collecting part of what is tested.
 */
import { expect, test, vi } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import type { GameSettings } from '#core/HostPage';
import { ResUtil } from '#core/utils/ResUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { type Armature, assets, FrameClip, Group, type Particles, Rect } from '#engine';
import { files, jsonBytes } from '#tests/bench/files';
import { startGame } from '#tests/bench/game';

const { TAP_CLIP, EFFECT_CLIP, GUIDE_CLIP } = ArtConst;
const FIGURE = 'figure_52011';

/**
 * Gives the bare counts without their keys, so a test can tell `[]` from `[0]`: an entry whose
 * last holder has gone stays in the map with zero.
 */
const references = () => [...ResUtil.counts.values()];
/**
 * Asks for the data file only, which stands for the whole clip in these tests.
 */
const isLoaded = (name: string) => assets.get(name + ArtConst.DATA) !== undefined;

test('clips of the same files share them until both are gone', async () => {
  const game = startGame();
  const clips = [new FrameClip(), new FrameClip()];
  const loaded = vi.fn();
  for (const clip of clips) Util.loadMovieClip(game, clip, EFFECT_CLIP, loaded);
  await game.loaded();
  // The first argument of `loadMovieClip` becomes `this` of the callback, and the callback runs
  // once for each clip although both use the same files.
  expect(loaded.mock.contexts).toEqual([game, game]);
  expect(clips.every(clip => clip.has(ArtConst.ACTION.PLAY))).toBe(true);
  // One entry with a count of 2 shows that both clips share a single holding instead of having one
  // each.
  expect(references()).toEqual([2]);
  Util.removeMovieClip(clips[0]);
  // Removing the same clip again must not count twice. The count goes from 2 to 1 and stays there;
  // a second step down to 0 would let the collection below take the files from the clip that is
  // still shown.
  Util.removeMovieClip(clips[0]);
  ResUtil.gc();
  expect(isLoaded(EFFECT_CLIP)).toBe(true);
  expect(Util.removeMovieClip(clips[1])).toBeNull();
  ResUtil.gc();
  expect(isLoaded(EFFECT_CLIP)).toBe(false);
});

test('a clip that was removed before its files came leaves none behind', async () => {
  const game = startGame();
  const clip = new FrameClip();
  const loaded = vi.fn();
  Util.loadMovieClip(game, clip, EFFECT_CLIP, loaded);
  // The order matters here: the clip goes while its files are still on their way, so their arrival
  // has to find out that nobody wants them any more.
  Util.removeMovieClip(clip);
  ResUtil.gc();
  await game.loaded();
  // The first collection ran before the files had arrived, so a second one is needed to drop what
  // came in afterwards.
  ResUtil.gc();
  expect(loaded).not.toHaveBeenCalled();
  expect(clip.data).toBeNull();
  expect(isLoaded(EFFECT_CLIP)).toBe(false);
});

test('a clip shows what it was told last and lets the rest go', async () => {
  const game = startGame();
  const clip = new FrameClip();
  Util.loadMovieClip(game, clip, EFFECT_CLIP);
  // Both orders are pending at once. Whichever file arrives last, the clip has to end up with the
  // later order, and the earlier one must not keep its count.
  Util.loadMovieClip(game, clip, GUIDE_CLIP);
  await game.loaded();
  expect(clip.source).toBe(GUIDE_CLIP + ArtConst.IMAGE);
  ResUtil.gc();
  expect(isLoaded(EFFECT_CLIP)).toBe(false);
  // Only the guide clip is still held, once; the replaced effect clip has no entry left after the
  // collection.
  expect(references()).toEqual([1]);
});

test.each<[GameSettings, string]>([
  [{}, '55215'],
  [{ restricted: true }, 'create_52011'],
  [{ altArt: true }, 'create_52011'],
])('with %j the clip of a hidden figure is that of %s', async (settings, expected) => {
  const game = startGame({ settings });
  // The picture is registered as JSON as well, so plain JSON bytes are enough to load it and no
  // real image is needed.
  for (const name of ['55215_png', '55215_json']) assets.add({ name, type: 'json', url: name });
  files.set('55215_png?v=', jsonBytes({}));
  files.set('55215_json?v=', jsonBytes({ frameRate: 1, pieces: {}, frames: [null], labels: {} }));
  const clip = new FrameClip();
  // The same name is asked for under each setting; only the settings decide whether the clip
  // itself or `create_52011` is shown. `null` is accepted as the receiver because there is no
  // callback.
  Util.loadMovieClip(null, clip, '55215');
  await game.loaded();
  expect(clip.source).toBe(expected + ArtConst.IMAGE);
});

test('files that cannot be had call nobody, except who only loads ahead', async () => {
  // One file of each set is missing, which is enough to make the whole clip or skeleton fail.
  const game = startGame({ lostFiles: [`${TAP_CLIP}_json`, `${FIGURE}_bones_json`] });
  const never = vi.fn();
  const ahead = vi.fn();
  Util.loadClip(TAP_CLIP, never);
  Util.loadSkeleton(FIGURE, never);
  const group = Util.preloadSkeleton(FIGURE, ahead);
  Util.preloadSkeleton('figure_0', ahead);
  await game.loaded();
  expect(never).not.toHaveBeenCalled();
  // Loading ahead reports the end even when it fails, and passes the name of the group. The
  // unknown `figure_0` is reported first although it was asked for second, so callers can't rely
  // on the order of their requests.
  expect(ahead.mock.calls).toEqual([['animation:figure_0'], [group]]);
});

test('a figure plays its part once, tells of its moments and goes', async () => {
  const game = startGame();
  const parent = game.stage.addChild(new Group());
  const onComplete = vi.fn();
  const onFrameEvent = vi.fn();
  const { SKILL } = ArtConst.ACTION;
  Util.playSkeletonOnce(FIGURE, SKILL, parent, { x: 5, scale: 2, onComplete, onFrameEvent });
  await game.loaded();
  const figure = parent.childAt(0) as Armature;
  // The figure is added to the parent only once its files are there, with `scale` applied to the
  // height too, and it holds its files while it plays.
  expect([figure.animation, figure.x, figure.scaleY, references()]).toEqual([SKILL, 5, 2, [1]]);
  // The extra 50 ms carry the clock past the end of the animation, so that the completion is
  // certain to have run.
  game.wait(figure.duration() + 50);
  expect(onComplete).toHaveBeenCalledOnce();
  expect([parent.numChildren, references()]).toEqual([0, [0]]);

  // An unknown animation completes at once and adds nothing, so a caller who waits for
  // `onComplete` is not left hanging. The call count goes from 1 to 2 without any time passing.
  Util.playSkeletonOnce(FIGURE, 'no such animation', parent, { onComplete });
  expect(onComplete).toHaveBeenCalledTimes(2);
  expect(parent.numChildren).toBe(0);

  Util.playSkeletonOnce(FIGURE, SKILL, parent, { times: -1, onComplete });
  // Taking the parent off the stage gives the files back but is not a completion: `onComplete`
  // stays at 2 calls.
  parent.removeFromParent();
  expect(references()).toEqual([0]);
  expect(onComplete).toHaveBeenCalledTimes(2);
});

test('a figure that comes after its window has closed goes at once', async () => {
  const game = startGame();
  const parent = game.stage.addChild(new Group());
  Util.playSkeletonOnce(FIGURE, ArtConst.ACTION.SKILL, parent);
  // The parent leaves before the files arrive, so the figure has no stage to play on. It must
  // neither stay in the parent nor keep its count.
  parent.removeFromParent();
  await game.loaded();
  expect([parent.numChildren, references()]).toEqual([0, [0]]);
});

test('a particle system holds its picture until it is removed', async () => {
  const game = startGame();
  assets.add({ name: 'petals_json', type: 'json', url: 'petals' });
  files.set('petals?v=', jsonBytes({ life: 100, rate: 10 }));
  const made: Particles[] = [];
  Util.loadParticle('dot_red_png', 'petals_json', system => made.push(system));
  await game.loaded();
  expect(ResUtil.counts.get('dot_red_png')).toBe(1);
  // Like `removeMovieClip`, this returns `null` and takes the object off its parent.
  expect(Util.removeParticle(game.stage.addChild(made[0] as Particles))).toBeNull();
  expect(game.stage.children).not.toContain(made[0]);
});

test('a glow comes and goes, and keeps other effects away until it is stopped', () => {
  const game = startGame();
  const target = game.stage.addChild(new Rect());
  const done = vi.fn();
  Util.glowEffect(target, true, done);
  const glows: boolean[] = [];
  for (let i = 0; i < 4; i++) {
    game.wait(250);
    game.wait(250);
    glows.push(target.filters !== null);
  }
  // The glow is read every 500 ms: on at 500, off at 1000, on at 1500, off at 2000. Each round
  // thus takes 1000 ms, and `done` is called at the end of each, twice in all.
  expect(glows).toEqual([true, false, true, false]);
  expect(done).toHaveBeenCalledTimes(2);
  Util.scalePulse(target);
  expect(target.scaleX).toBe(1);
  // Stopping sets the scale that is handed in, removes the filter and frees the target for the
  // pulse that follows.
  Util.stopEffect(target, 1.2, 1.2);
  expect([target.scaleX, target.filters]).toEqual([1.2, null]);

  // The two ranges are for width and height. After 300 ms both are at their maximum, 1.3 and 1.4,
  // and by 620 ms both are back at 1.2.
  Util.scalePulse(target, false, { min: 1.2, max: 1.3 }, { min: 1.2, max: 1.4 });
  game.wait(300);
  expect([target.scaleX, target.scaleY]).toEqual([1.3, 1.4]);
  game.wait(320);
  expect([target.scaleX, target.scaleY]).toEqual([1.2, 1.2]);
  Util.glowEffect2(target);
  game.wait(400);
  expect(target.filters).toBeNull();
});

test('curves are cut into equal steps without their end', () => {
  const line = Util.bezierPoints(
    [
      { x: 0, y: 0 },
      { x: 8, y: 4 },
    ],
    4,
  );
  // Four steps give t = 0, 0.25, 0.5 and 0.75, so x = 8t is 0, 2, 4 and 6. The end point (8, 4) is
  // left out.
  expect(line.map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [2, 1],
    [4, 2],
    [6, 3],
  ]);
  const arc = [
    { x: 0, y: 0 },
    { x: 10, y: 20 },
    { x: 20, y: 0 },
  ];
  // At t = 0.5 the three points weigh 1/4, 1/2 and 1/4: x = 10/2 + 20/4 = 10 and y = 20/2 = 10.
  expect(Util.bezierPoint(arc, 0.5)).toEqual({ x: 10, y: 10 });
  expect([Util.binomial(5, 2), Util.binomial(7, 0), Util.binomial(4, 4)]).toEqual([10, 1, 1]);
});

test.each([
  [true, '复制成功'],
  [false, '复制失败，请稍后再试'],
])('when the page answers %s to a copy, the player reads %s', (copies, tip) => {
  const game = startGame();
  const input = { value: '', select: vi.fn(), remove: vi.fn() };
  // Stands in for the page, with just what copying through a temporary input needs.
  vi.stubGlobal('document', {
    createElement: () => input,
    body: { append: vi.fn() },
    execCommand: (command: string) => command === 'copy' && copies,
  });
  Util.copyText('K8-2024');
  expect(input.value).toBe('K8-2024');
  // The input has to leave the page whether the copy worked or not, so this is checked for both
  // answers.
  expect(input.remove).toHaveBeenCalledOnce();
  expect(game.tips()).toEqual([tip]);
});

test('the host copies if it can, and hears of a script that takes too long', () => {
  const sdk = { copyText: vi.fn(), onScriptTimeout: vi.fn() };
  const game = startGame({ sdk });
  Util.copyText('gift');
  expect(sdk.copyText).toHaveBeenCalledWith('gift');
  Util.startLoadWatchdog('slow.js', 3);
  // Starting returns the handle that stopping takes. This watchdog has the shorter limit, so it
  // would be the first to report if stopping failed.
  Util.stopLoadWatchdog(Util.startLoadWatchdog('quick.js', 1));
  game.wait(3900);
  expect(sdk.onScriptTimeout).not.toHaveBeenCalled();
  game.wait(10_000);
  // The limit of 3 has not led to a report after 3900 ms, but has by 13,900 ms, and exactly once.
  expect(sdk.onScriptTimeout.mock.calls).toEqual([['slow.js']]);
  expect(GameGlobal.settings.restricted).toBeUndefined();
});
