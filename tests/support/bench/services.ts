/** The core services that run without a page, for tests of single parts of the core. */
import { GameDirector } from '#core/GameDirector';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { GameMessager } from '#core/GameMessager';
import { GameSystem } from '#core/GameSystem';
import { hostPage } from '#core/HostPage';

const PLAIN_HOST = {
  debug: false,
  name: 'debug',
  miniGame: false,
  groupA: false,
  groupB: false,
  listedOs: false,
};

/** What the host is; tests set it before they start. */
export const host = { ...PLAIN_HOST };

class TestPlatform {
  init(): void {}
  isDebug = () => host.debug;
  isMiniGameHost = () => host.miniGame;
  isHostGroupA = () => host.groupA;
  isHostGroupB = () => host.groupB;
  isHostOnListedOs = () => host.listedOs;
  get platformName(): string {
    return host.name;
  }
}

/** Gives the registry its classes, and the page empty settings and an SDK without functions. */
export function provideServices(more: Partial<ServiceClasses> = {}): void {
  hostPage._game_const_ = {};
  hostPage._base_func_ = {};
  Object.assign(host, PLAIN_HOST);
  GameGlobal.provide({
    messager: GameMessager,
    system: GameSystem,
    director: GameDirector,
    platform: TestPlatform as unknown as ServiceClasses['platform'],
    ...more,
  });
  for (const service of [GameGlobal.messager, GameGlobal.system, GameGlobal.director]) service.init();
}
