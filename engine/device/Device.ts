/** What the game may know of the phone or computer that it runs on. */

export type SystemName = 'iOS' | 'Android' | 'Windows' | 'macOS' | 'Linux' | '';

/** In this order: every Android calls itself a Linux too. */
const SYSTEMS: readonly (readonly [RegExp, SystemName])[] = [
  [/iPhone|iPad|iPod/, 'iOS'],
  [/Android/, 'Android'],
  [/Windows/, 'Windows'],
  [/Macintosh/, 'macOS'],
  [/Linux/, 'Linux'],
];

/** Everything is read from the browser when it is asked for. */
class Device {
  get userAgent(): string {
    return navigator.userAgent;
  }

  get system(): SystemName {
    const name = SYSTEMS.find(([sign]) => sign.test(this.userAgent))?.[1] ?? '';
    // Tablets of this maker present themselves as computers, which have no touch screen.
    return name === 'macOS' && navigator.maxTouchPoints > 1 ? 'iOS' : name;
  }

  /** A phone or a tablet. */
  get mobile(): boolean {
    return this.system === 'iOS' || this.system === 'Android' || /Mobile/.test(this.userAgent);
  }

  /** The player's language, such as `zh-CN`. */
  get language(): string {
    return navigator.language;
  }

  /** The game was started from the home screen and runs without the browser's bars. */
  get standalone(): boolean {
    const { standalone } = navigator as { standalone?: boolean };
    return standalone ?? globalThis.matchMedia?.('(display-mode: standalone)').matches ?? false;
  }
}

export const device = new Device();
