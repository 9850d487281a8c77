/** Fetches the themes that the kit asks for. */
import { reportError } from '../display/Emitter.ts';
import type { ThemeData } from '../skin/SkinData.ts';
import { assets } from './Assets.ts';

export class ThemeFinder {
  /** Calls exactly one of the two functions, never before it has returned itself. */
  getTheme(
    address: string,
    done: (theme: ThemeData) => void,
    failed: (error: Error) => void,
    receiver?: unknown,
  ): void {
    this.fetchTheme(address)
      .then(
        theme => done.call(receiver, theme),
        error => failed.call(receiver, error),
      )
      .catch(reportError);
  }

  protected async fetchTheme(address: string): Promise<ThemeData> {
    return (await assets.loadUrl(address, 'json')) as ThemeData;
  }
}
