/** Runs in a browser: opens a ranking again and again, with few players and with many. */
import { assets, Component, type List, Stage, type ThemeData, themes } from '#engine';
import { median } from '../../median.ts';

/** Edge, title, and a list whose cells show the fields of its records. */
const theme: ThemeData = {
  RankWin: {
    props: { width: 700, height: 1000 },
    children: [
      { kind: 'image', props: { source: 'frame_png', left: 0, right: 0, top: 0, bottom: 0 } },
      { kind: 'label', props: { text: '排行榜', size: 42, centerX: 0, top: 20 } },
      {
        kind: 'scroller',
        props: { left: 30, right: 30, top: 100, bottom: 30 },
        children: [{ kind: 'list', id: 'rankList', props: { itemSkin: 'RankRow', virtual: true } }],
      },
    ],
  },
  RankRow: {
    props: { percentWidth: 100, height: 112 },
    children: [
      { kind: 'image', props: { source: 'row_png', left: 0, right: 0, top: 0, bottom: 0 } },
      { kind: 'image', props: { source: 'head_png', left: 20, centerY: 0, width: 80, height: 80 } },
      { kind: 'label', props: { text: { $data: 'name' }, size: 30, left: 120, top: 20 } },
      { kind: 'label', props: { text: { $data: 'power' }, size: 22, left: 120, bottom: 20 } },
      {
        kind: 'button',
        props: { label: '查看', right: 20, centerY: 0 },
        skin: {
          props: { width: 120, height: 72 },
          children: [{ kind: 'label', id: 'textLbl', props: { centerX: 0, centerY: 0 } }],
        },
      },
    ],
  },
};

/** Rounds that count, after some to warm up: with 200, two lists of 20 still differed by up to 4 percent. */
const ROUNDS = 1200;
const WARM_UP = 40;

export async function measure(): Promise<{ ours: number; theirs: number }> {
  // Any picture will do.
  const dot = Object.assign(document.createElement('canvas'), { width: 8, height: 8 });
  assets.fetch = async () => new Uint8Array();
  assets.decode = async () => dot;
  themes.add(theme);
  // A machine without a graphics card would do little else, and for both the same.
  const nothing = () => {};
  Object.assign(WebGL2RenderingContext.prototype, { drawElements: nothing, drawArrays: nothing });
  const stage = await Stage.mount(document.body);
  // The stage draws when it is told to, not by itself.
  stage.frameRate = 1e-6;
  const [many, few] = [5000, 20].map(length =>
    Array.from({ length }, (_, i) => ({ name: `第${i + 1}名`, power: `战力 ${9_000_000 - i * 37}` })),
  );
  const times: { many: number[]; few: number[] } = { many: [], few: [] };
  for (let round = -WARM_UP; round < ROUNDS; round++) {
    // In turns, each as often first as second: the second finds the processor warm.
    const order = round % 2 ? (['many', 'few'] as const) : (['few', 'many'] as const);
    for (const which of order) {
      // Pictures come meanwhile.
      await new Promise(resolve => setTimeout(resolve));
      const time = timeToOpen(stage, which === 'many' ? many : few);
      if (round >= 0) times[which].push(time);
    }
  }
  return { ours: median(times.many), theirs: median(times.few) };
}

/** Milliseconds until the first frame is drawn. */
function timeToOpen(stage: Stage, players: readonly object[] = []): number {
  const start = performance.now();
  const window = new Component() as Component & { rankList: List };
  window.skinName = 'RankWin';
  window.rankList.items = players;
  stage.addChild(window);
  stage.runFrame();
  const time = performance.now() - start;
  window.removeFromParent();
  return time;
}
