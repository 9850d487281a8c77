/** The way to everything that exists once: the core services, the page's settings and the SDK's functions. */
import type { Stage } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import type { GameConfig } from './GameConfig.ts';
import type { GameDirector } from './GameDirector.ts';
import type { GameEngine } from './GameEngine.ts';
import type { GameLanguage } from './GameLanguage.ts';
import type { GameMessager } from './GameMessager.ts';
import type { GamePlatform } from './GamePlatform.ts';
import type { GameResource } from './GameResource.ts';
import type { GameResUpdate } from './GameResUpdate.ts';
import type { GameSocket } from './GameSocket.ts';
import type { GameSound } from './GameSound.ts';
import type { GameSystem } from './GameSystem.ts';
import type { GameTips } from './GameTips.ts';
import type { GameViewer } from './GameViewer.ts';
import { type GameSettings, hostPage, type SdkFunctions } from './HostPage.ts';

export interface Services {
  engine: GameEngine;
  config: GameConfig;
  language: GameLanguage;
  messager: GameMessager;
  platform: GamePlatform;
  resource: GameResource;
  socket: GameSocket;
  sound: GameSound;
  viewer: GameViewer;
  system: GameSystem;
  director: GameDirector;
  tips: GameTips;
  resUpdate: GameResUpdate;
}

/** A class for each service. */
export type ServiceClasses = { [Name in keyof Services]: new () => Services[Name] };

type SdkArguments<Name extends keyof SdkFunctions> = Parameters<NonNullable<SdkFunctions[Name]>>;
type SdkResult<Name extends keyof SdkFunctions> = ReturnType<NonNullable<SdkFunctions[Name]>>;

/** The classes behind the getters. */
const classes: Partial<ServiceClasses> = {};

function service<Name extends keyof Services>(name: Name): Services[Name] {
  const serviceClass = classes[name];
  if (!serviceClass) throw new Error(`GameGlobal.${name} was asked for before its class was provided`);
  return SingletonClass.getInstance.call(serviceClass) as Services[Name];
}

/**
 * Nearly every module imports this one, so it imports no service: `provide` names their classes before anything
 * runs, and no chain of imports can meet a base class that does not exist yet.
 */
export const GameGlobal = {
  /** Names the classes behind the getters; instances follow on first use. */
  provide(given: Partial<ServiceClasses>): void {
    Object.assign(classes, given);
  },

  get engine(): GameEngine {
    return service('engine');
  },
  get config(): GameConfig {
    return service('config');
  },
  get messager(): GameMessager {
    return service('messager');
  },
  get platform(): GamePlatform {
    return service('platform');
  },
  get socket(): GameSocket {
    return service('socket');
  },
  get sound(): GameSound {
    return service('sound');
  },
  get viewer(): GameViewer {
    return service('viewer');
  },
  get director(): GameDirector {
    return service('director');
  },
  get resource(): GameResource {
    return service('resource');
  },
  get language(): GameLanguage {
    return service('language');
  },
  get system(): GameSystem {
    return service('system');
  },
  get tips(): GameTips {
    return service('tips');
  },
  get resUpdate(): GameResUpdate {
    return service('resUpdate');
  },

  /** How pictures from other hosts are asked for. */
  get crossOriginSetting(): string {
    return hostPage._cross_origin_ ?? 'anonymous';
  },

  /** The page's own object; what is written to it lasts only if the page defines one. */
  get settings(): GameSettings {
    return hostPage._game_const_ ?? {};
  },

  /** The plainest edition, for apps under review: a still picture in place of the road, and the heart of the game alone. */
  get isPlain(): boolean {
    const { restricted, restrictBattleView } = GameGlobal.settings;
    return Boolean(restricted && restrictBattleView);
  },

  get sdk(): SdkFunctions {
    return hostPage._base_func_ ?? {};
  },

  hasSdkFunction(name: keyof SdkFunctions): boolean {
    return Boolean(GameGlobal.sdk[name]);
  },

  /** Calls a function of the SDK, or does nothing when the host offers none of that name. */
  callSdk<Name extends keyof SdkFunctions>(
    name: Name,
    ...args: SdkArguments<Name>
  ): SdkResult<Name> | undefined {
    const { sdk } = GameGlobal;
    const call = sdk[name] as ((...args: SdkArguments<Name>) => SdkResult<Name>) | undefined;
    return call ? call.apply(sdk, args) : undefined;
  },

  /** The root of everything shown; `Main` sets it before it starts the engine. */
  stage: undefined as unknown as Stage,

  /** Stage points that windows keep clear at the top when `hasTopInset` is set, and likewise at the bottom. */
  topInset: 60,
  hasTopInset: false,
  bottomInset: 0,
  hasBottomInset: false,

  /** Uncaught errors since the start; only the first ones are reported. */
  errorReportCount: 0,

  /** The result window of a campaign battle is open. */
  campaignResultOpen: false,
};
