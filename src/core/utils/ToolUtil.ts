/** Tools for records and names, and those of developers: a console, a test of battle pairs, the export of logs. */

import { zip } from 'fflate';
import { AFTER_SERVER } from '#data/const/farName';
import { ServerConst } from '#data/const/ServerConst';
import { GameGlobal } from '../GameGlobal.ts';
import { debugCommand } from './debugCommand.ts';
import { numbers } from './general/numbers.ts';
import { LogUtil } from './LogUtil.ts';
import { lzwPack } from './lzwPack.ts';

const ARCHIVE = 'battle-log.zip';
const ARCHIVE_ENTRY = 'battle-log.txt';

function offerFile(name: string, address: string): void {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
}

export const ToolUtil = {
  // ---- records

  deepCopy<Value>(value: Value): Value {
    if (Array.isArray(value)) return value.map(ToolUtil.deepCopy) as Value;
    if (typeof value !== 'object' || value === null) return value;
    return Object.fromEntries(
      Object.entries(value).map(([name, part]) => [name, ToolUtil.deepCopy(part)]),
    ) as Value;
  },
  isArray: (value: unknown): value is unknown[] => Array.isArray(value),
  assignProps: <Target extends object, Source extends object>(target: Target, source: Source) =>
    Object.assign(target, source),

  // ---- numbers and names

  formatUnit: numbers.formatOneDecimal,
  formatUnit2: numbers.formatTenThousands,

  /** The player's own name in a name with its server. */
  namePart: (name = ''): string => name.split(AFTER_SERVER).pop() ?? '',
  /** The server's id in such a name; an empty text when the name has none. */
  serverPart: (name = ''): string => name.slice(0, Math.max(0, name.indexOf(AFTER_SERVER))),

  // ---- the test of battle pairs

  pairTestCommands: [] as string[],
  pairTestIndex: 0,
  pairTestRunning: false,
  pairTestIds: undefined as readonly number[] | undefined,

  /** Lets every two of the ids that a developer has set as a global `pairTestIds` fight each other, or stops that. */
  togglePairTest(): void {
    const { pairTestIds: ids } = globalThis as { pairTestIds?: readonly number[] };
    ToolUtil.pairTestIds = ids;
    ToolUtil.pairTestRunning = !ToolUtil.pairTestRunning;
    ToolUtil.pairTestIndex = 0;
    ToolUtil.pairTestCommands = [];
    if (!ToolUtil.pairTestRunning || !ids) return;
    ToolUtil.pairTestCommands = ids.flatMap((one, i) =>
      ids.slice(i + 1).map(other => `pair|${one}|${other}`),
    );
    ToolUtil.nextPairTest();
  },

  /** Runs after every battle of the test. */
  nextPairTest(): void {
    const { pairTestCommands: commands, pairTestIndex: index } = ToolUtil;
    const code = commands[index];
    console.log(`Battle pairs: ${commands.length}`);
    if (code === undefined) {
      ToolUtil.pairTestRunning = false;
      return;
    }
    console.log(`Battle pair ${index}`);
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_GET_CODE_REWARD, { code });
    ToolUtil.pairTestIndex++;
  },

  // ---- the console and the log

  /** The server's switch for the recording of battles. */
  battleLogSwitch: false,

  debugCommand,

  saveRecordFile(name: string): void {
    if (name) ToolUtil.downloadText(`battle-${name}.txt`, LogUtil.recordBuffer);
  },

  downloadText(name: string, text: string): void {
    offerFile(name, `data:text/plain;charset=utf-8,${encodeURIComponent(text)}`);
  },

  /** Hands the recording to the publisher, packed at once and as an archive once that is made. */
  uploadRecord(first: unknown, second: unknown): void {
    const text = new TextEncoder().encode(LogUtil.recordBuffer);
    zip({ [ARCHIVE_ENTRY]: text }, (error, archive) => {
      if (error) return LogUtil.error('ToolUtil', error.message);
      offerFile(ARCHIVE, URL.createObjectURL(new Blob([archive as Uint8Array<ArrayBuffer>])));
      console.log(ARCHIVE, archive);
      GameGlobal.callSdk('uploadRecord', first, second, archive);
    });
    GameGlobal.callSdk('uploadRecord', first, second, ToolUtil.lzwPack(LogUtil.recordBuffer));
  },

  /** Tells the developer how much shorter the text became. */
  lzwPack(text: string): string {
    alert(`Length before packing: ${text.length}`);
    const packed = lzwPack(text);
    alert(`Length after packing: ${packed.length}`);
    return packed;
  },
};
