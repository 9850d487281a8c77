/** What the game and the native app around its web view say to each other. Types only. */
import type { HostPage, PayResult } from '#core/HostPage';
import type { LoginAnswer, PayRecord } from './services.ts';

/** The object that the app puts into the page. */
export interface AppBridge {
  /** The app calls the handler with the JSON text of an `AppMessage`. */
  registerHandler(name: string, handler: (message: string) => void): void;
  callHandler(name: string, command: string, payload: string): void;
}

/** Payloads are JSON texts, plain texts or empty. */
export interface AppMessage {
  command: string;
  payload: string;
}

/** Commands to the app, and what their payloads hold. */
export interface AppCommands {
  getPackageInfo: '';
  getBackground: '';
  getLogo: '';
  login: '';
  pay: PayRecord;
  payResult: Required<PayResult>;
  reportRole: RoleRecord;
  /** The app takes its own start picture away. */
  loginScreenReady: '';
  notifyGameReady: '';
  notifyRestart: 'game';
  copyText: string;
  reportError: string;
  /** The address of a script that takes long. */
  onScriptTimeout: string;
}

/** Commands to the game, and what their payloads hold. */
export interface GameCommands {
  packageInfo: PackageInfo;
  loginResult: Partial<LoginAnswer>;
  /** Pictures as addresses or Base64 data; without one, the game shows its own. */
  background: string;
  logo: string;
  /** The app's payment has closed; what was paid, the game learns from its server. */
  payClosed: '';
}

export interface PackageInfo {
  channelId?: string | number;
  packageKey?: string;
  /** `pad` for tablets. */
  device?: string;
}

/** `type` tells why: 1 the role is new, 2 it has entered the game, 3 it has a new level. */
export interface RoleRecord {
  type: number;
  server_id: string;
  server_name: string;
  role_name: string;
  role_id: string;
  level: string;
  balance: string;
  vip: string;
  /** The guild. */
  party: string;
  party_id: string;
  /** Seconds. */
  create_time: string;
}

/** The page's global names for the two directions. */
export interface BridgedPage extends HostPage {
  _game_command_?: { receive(command: string, payload: string): void };
  _app_command_?: { send(command: string, payload?: string): void };
  /** The app calls it once, as soon as it is ready. */
  connectApp?: (bridge: AppBridge) => void;
}
