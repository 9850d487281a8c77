/** The client's log: console lines for developers, a recording of battles, and error reports to the publisher. */
import type { ValueOf } from '#data/const/ValueOf';
import { GameGlobal } from '../GameGlobal.ts';

export const LogLevel = { DEBUG: 0, INFO: 1, WARN: 2, ERROR: 3, OFF: 9 } as const;
export type LogLevel = ValueOf<typeof LogLevel>;

const SEPARATOR = ' | ';
/** Ends an entry of the recording, and parts an error report's message from its stack. */
export const END_OF_ENTRY = '\n';

export const LogUtil = {
  /** Console lines below it are left out. */
  level: LogLevel.DEBUG as LogLevel,

  /** What `record` has written since the last battle began. */
  recordBuffer: '',

  get recording(): boolean {
    return Boolean(GameGlobal.settings.logRecording);
  },
  set recording(value: boolean) {
    GameGlobal.settings.logRecording = value;
  },

  /** Writes a console line, on the debug platform only; the tag is the caller's class. */
  log(level: LogLevel, tag: string, ...values: unknown[]): void {
    if (level >= LogUtil.level && GameGlobal.platform.isDebug()) console.log(tag, ...values);
  },

  debug(tag: string, ...values: unknown[]): void {
    LogUtil.log(LogLevel.DEBUG, tag, ...values);
  },

  info(tag: string, ...values: unknown[]): void {
    LogUtil.log(LogLevel.INFO, tag, ...values);
  },

  warn(tag: string, ...values: unknown[]): void {
    LogUtil.log(LogLevel.WARN, tag, ...values);
  },

  error(tag: string, ...values: unknown[]): void {
    LogUtil.log(LogLevel.ERROR, tag, ...values);
  },

  /** Adds an entry to the recording while it is switched on. */
  record(text: string, ...values: unknown[]): void {
    if (LogUtil.recording) LogUtil.recordBuffer += withValues(text, values) + END_OF_ENTRY;
  },

  printRecord(): void {
    if (LogUtil.recording) console.log(LogUtil.recordBuffer);
  },

  /** Switches all console lines off or on again; tells whether they are on now. */
  toggleLevel(): boolean {
    if (LogUtil.level === LogLevel.DEBUG) LogUtil.level = LogLevel.OFF;
    else if (LogUtil.level === LogLevel.OFF) LogUtil.level = LogLevel.DEBUG;
    return LogUtil.level !== LogLevel.OFF;
  },

  /** Tells the publisher of an error; on the debug platform it goes to the console instead. */
  report(message: string, ...values: unknown[]): void {
    if (GameGlobal.platform.isDebug()) console.log(message, ...values);
    else GameGlobal.callSdk('reportError', withValues(message, values));
  },
};

function withValues(text: string, values: readonly unknown[]): string {
  return values.length > 0 ? text + SEPARATOR + JSON.stringify(values) : text;
}
