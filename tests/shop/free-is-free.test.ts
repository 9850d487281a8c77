/** Whatever says that it costs nothing takes no jade: not twice, not a second too early, not when the free one has been used elsewhere. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { Button, type DisplayNode, Label, TabBar } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { seenBelow } from '#tests/players/below';
import { closeWindows, ids } from '#tests/players/openWindows';
import { sampleOf } from '#tests/records/sampleOf';

const { CS_CARBON_RELIC_REFRESH_CHOOSE, CS_GET_QUICK_GUAJI_REWARD, CS_HEART_BEAT } = ServerConst.MESSAGE_ID;
const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY } = ActivityConst.GROUP;

/** Neither a free draw that comes later, nor what is free for others. */
const FREE = /(?<!贵宾)免费/;
const LATER = /后免费/;
/** Only one button asks for each, and they say nothing: the client doesn't send the same twice at once. */
const ASKED_ONCE: readonly number[] = [
  CS_HEART_BEAT,
  CS_GET_QUICK_GUAJI_REWARD,
  CS_CARBON_RELIC_REFRESH_CHOOSE,
];

/** The button on which it stands, or the one beside it. */
function buttonOf(label: DisplayNode): Button | undefined {
  for (const node of label.lineage()) {
    if (node instanceof Button) return node;
    const beside = seenBelow(node).filter(one => one instanceof Button);
    if (beside.length > 0) return beside.length === 1 ? beside[0] : undefined;
  }
  return undefined;
}

const freeButtons = (view: DisplayNode): Button[] =>
  seenBelow(view).flatMap(node =>
    node instanceof Label && FREE.test(node.text) && !LATER.test(node.text) ? (buttonOf(node) ?? []) : [],
  );

test('whatever says so', async () => {
  const { game, role, settle, switches } = await startInWorld({ windows, frameTime: 250 });
  const { socket, viewer } = GameGlobal;
  const pass = async () => {
    for (let i = 0; i < 3; i++) {
      await new Promise(setImmediate);
      game.frames();
    }
  };
  const sent: [number, never][] = [];
  const { send } = socket;
  socket.send = ((id: number, record: never) => {
    if (!ASKED_ONCE.includes(id)) sent.push([id, record]);
    return send.call(socket, id as never, record);
  }) as typeof send;
  const jade = () => role.state.bag[JADE] ?? 0;
  const found = new Set<string>();
  const charged: string[] = [];

  const tryAll = async (id: string, view: DisplayNode) => {
    for (const button of freeButtons(view)) {
      role.state.bag[JADE] = 1_000_000;
      sent.length = 0;
      try {
        game.doubleTap(button);
      } catch {
        continue;
      }
      await pass();
      found.add(id);
      for (const [request, record] of sent.slice(0, 4))
        for (let times = 0; times < 6; times++) {
          send.call(socket, request as never, record);
          await pass();
        }
      if (jade() < 1_000_000) charged.push(id);
      viewer.close('GET_REWARDS', true);
    }
  };
  const open = async (id: ViewId, args: never[]) => {
    closeWindows();
    const view = viewer.open(id, ...args);
    await pass();
    if (!view?.stage) return;
    await tryAll(id, view);
    for (const bar of seenBelow(view).filter(node => node instanceof TabBar))
      for (let tab = 1; tab < bar.items.length && view.stage && bar.stage; tab++) {
        bar.selectedIndex = tab;
        bar.emit('change');
        await pass();
        await tryAll(`${id} ${tab}`, view);
      }
  };
  for (const id of ids) await open(id, sampleOf(id));
  // The other festival, and a week in which draws of the same kind stand in two windows.
  switches.clock({ weekday: 6 });
  await settle();
  for (const group of [HOLIDAY_ACTIVITY, COMBINED_ACTIVITY])
    await open('HOLIDAY_MAIN_VIEW', [group] as never[]);
  await open('LIMIT_GIFT', []);
  expect(charged).toEqual([]);
  expect(found.size).toBeGreaterThan(10);
});
