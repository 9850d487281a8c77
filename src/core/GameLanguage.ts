/** Holds the game's texts and gives them with their places filled. */
import { SingletonClass } from './base/SingletonClass.ts';
import { LanguageConst, type TextKey } from './const/LanguageConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import { parsed, takeData } from './res/decipher.ts';
import { endLoad, type LoadEnd } from './res/endLoad.ts';
import { TextUtil } from './utils/TextUtil.ts';

export class GameLanguage extends SingletonClass {
  language: string = LanguageConst.LANGUAGE.ZH_CN;
  texts: Record<string, string> = {};

  init(): void {
    this.language = GameGlobal.settings.language || LanguageConst.LANGUAGE.ZH_CN;
    this.texts = {};
  }

  /** Adds the texts of a resource. */
  load(name: string, ...end: LoadEnd): void {
    const load = takeData(name).then(data => this.merge(data));
    endLoad(load, 'GameLanguage', name, ...end);
  }

  /** A text replaces the one that stood under its key. */
  merge(data: unknown): void {
    Object.assign(this.texts, parsed(data));
  }

  /** An empty text when there is none under the key. Some keys are numbers. */
  getText(key: TextKey | number, ...args: readonly unknown[]): string {
    return TextUtil.format(this.texts[key] ?? '', ...args);
  }
}
