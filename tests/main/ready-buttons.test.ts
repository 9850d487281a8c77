/** Whoever has neither money nor attempts left is refused by no button that looks ready. */
import { expect, test, vi } from 'vitest';
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import { Button, type DisplayNode, TabBar } from '#engine';
import { startOnDay } from '#tests/newcomer';
import { tables } from '../../data/tables/main/jumps.ts';
import { BagChange } from '../../server/shop/BagChange.ts';
import { DayCount } from '../../server/world/time/DayCount.ts';

const { CS_HEART_BEAT, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** What the player has to say first. */
const TO_SAY = '请输入';
/** Of buttons that do something. */
const DOES = /(Gold|Jade)Button$/;

const below = (node: DisplayNode): DisplayNode[] =>
  node.visible && node.alpha > 0 ? [node, ...node.nodes.flatMap(below)] : [];

const looksReady = (node: DisplayNode): node is Button =>
  node instanceof Button &&
  DOES.test(node.skinName) &&
  node.enabled &&
  node.state !== 'disabled' &&
  !node.lineage().some(({ filters }) => filters?.length);

test.each([
  ['on the third day', 3, 80],
  ['on the ninth day', 9, 210],
  ['as the veteran', 0, 0],
])('%s', async (_, day, stage) => {
  const counts = DayCount.prototype as unknown as { today(): { used: number; bought: number } };
  vi.spyOn(counts, 'today').mockReturnValue({ used: 1000, bought: 0 });
  const { game, role, settle } = await startOnDay(day, stage);
  const things = Object.entries(role.state.bag).map(([id, count]) => [Number(id), Number(count)] as const);
  const change = new BagChange(role, CommonConst.ITEM_SOURCE.SOURCE_GM);
  change.take(things.filter(([, count]) => count > 0)).tell();
  await settle();
  const { socket, viewer } = GameGlobal;
  let [refusals, requests] = [0, 0];
  const receiver = {};
  socket.addListener(SC_SYS_ERROR, ({ code }) => code && refusals++, receiver);
  const { send } = socket;
  socket.send = ((id, record) => {
    if (id !== CS_HEART_BEAT) requests++;
    return send.call(socket, id, record);
  }) as typeof send;

  const go = async ({ param, type }: RowOf<'JUMP'>, page: number) => {
    for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
      viewer.close(top, true);
    if (!jumpCtrl().canJumpToSystem(type, false, param)) return undefined;
    jumpCtrl().jumpToSystem(type, '', undefined, param);
    await settle();
    const view = viewer.getView(viewer.topViewId() as 'BATTLE_UI');
    const bar = view && below(view).find(node => node instanceof TabBar && node.items.length > 1);
    if (bar instanceof TabBar && page < bar.items.length) {
      bar.selectedIndex = page;
      bar.emit('change');
      await settle();
    } else if (page > 0) return undefined;
    return view?.stage ? view : undefined;
  };

  const faults: string[] = [];
  const tried = new Set<string>();
  for (const jump of Object.values(tables.JUMP)) {
    let page = 0;
    for (let view = await go(jump, page); view; view = await go(jump, page)) {
      const id = viewer.topViewId();
      const nameOf = (button: Button) => `${id}.${button.name} ${button.label}`;
      const button = below(view)
        .filter(looksReady)
        .find(one => !tried.has(nameOf(one)));
      if (!button) {
        page++;
        continue;
      }
      const name = nameOf(button);
      tried.add(name);
      UIUtil.bringIntoSight(button);
      game.frames(2);
      const place = button.toStage(button.width / 2, button.height / 2);
      // Such as below a window that has opened by itself.
      if (!game.stage.nodeAt(place.x, place.y)?.lineage().includes(button)) continue;
      const [told, refused, asked] = [game.tips().length, refusals, requests];
      game.tap(button);
      await settle();
      const said = game.tips().slice(told).join(' ');
      const asks = viewer.getView('ALERT_UI')?.contentLab.text ?? '';
      if (
        refusals > refused ||
        (said && !said.startsWith(TO_SAY) && requests === asked && viewer.topViewId() === id) ||
        asks.includes('充值')
      )
        faults.push(`${name}: ${said}${asks}`);
    }
  }
  expect(faults).toEqual([]);
});
