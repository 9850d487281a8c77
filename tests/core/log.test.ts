/*
 * Checks when LogUtil writes to the console, keeps a recording or hands a report to the publisher.
 * One silent spy stands in for `console.log` throughout, and its calls are cleared before each
 * test together with a new call of `provideServices`. A test that needs the debug platform sets
 * `host.debug` itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { hostPage } from '#core/HostPage';
import { LogUtil } from '#core/utils/LogUtil';
import { host, provideServices } from '#tests/bench/services';

const lines = vi.spyOn(console, 'log').mockImplementation(() => {});

beforeEach(() => {
  provideServices();
  lines.mockClear();
});

test('lines appear on the debug platform only, while the log is switched on', () => {
  LogUtil.error('Shop', 'hidden');
  host.debug = true;
  LogUtil.debug('Shop', 'sold', { id: 3 });
  expect(LogUtil.toggleLevel()).toBe(false);
  LogUtil.error('Shop', 'hidden');
  expect(LogUtil.toggleLevel()).toBe(true);
  LogUtil.info('Shop', 'open');
  expect(lines.mock.calls).toEqual([
    ['Shop', 'sold', { id: 3 }],
    ['Shop', 'open'],
  ]);
});

test('the recording holds what was written while it ran', () => {
  LogUtil.record('lost');
  LogUtil.recording = true;
  LogUtil.record('start');
  LogUtil.record('hit', 1, { hp: 5 });
  // 'lost' came before recording was on. Further arguments follow the text as one JSON array, and
  // an entry ends with a newline.
  expect(LogUtil.recordBuffer).toBe('start\nhit | [1,{"hp":5}]\n');
  LogUtil.printRecord();
  expect(lines).toHaveBeenCalledExactlyOnceWith(LogUtil.recordBuffer);
  GameGlobal.settings.logRecording = false;
  LogUtil.printRecord();
  expect(lines).toHaveBeenCalledTimes(1);
});

test('reports go to the publisher, on the debug platform to the console', () => {
  const reports: string[] = [];
  hostPage._base_func_ = { reportError: text => void reports.push(text) };
  LogUtil.report('odd battle');
  LogUtil.report('odd battle', 7);
  host.debug = true;
  LogUtil.report('odd battle', 7);
  // The third report is missing here because the debug platform sends it to the console instead,
  // with its arguments unjoined.
  expect(reports).toEqual(['odd battle', 'odd battle | [7]']);
  expect(lines.mock.calls).toEqual([['odd battle', 7]]);
});
