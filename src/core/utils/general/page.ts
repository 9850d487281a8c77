/** What the page does for the game: it copies texts and loads scripts, over which the game watches. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { clock } from '#engine';

/** Seconds that a script may take. */
const SCRIPT_TIME = 20;

/** Browsers copy only what is selected. Answers whether they did. */
function copyThroughPage(text: string): boolean {
  const input = document.createElement('textarea');
  input.value = text;
  document.body.append(input);
  input.select();
  const copied = document.execCommand('copy');
  input.remove();
  return copied;
}

export const page = {
  copyText(text: string): void {
    if (GameGlobal.hasSdkFunction('copyText')) {
      GameGlobal.callSdk('copyText', text);
      return;
    }
    const isCopied = copyThroughPage(text);
    console.log('Copy:', text);
    if (isCopied) GameGlobal.tips.say(getText('COPY_SUCCESS'));
    else GameGlobal.tips.warn('复制失败，请稍后再试');
  },

  /** Tells the host when a script has not come in time; the answer ends the watch. */
  startLoadWatchdog(file: string, seconds?: number): number {
    let ticks = 0;
    const id = clock.every(1000, () => {
      ticks++;
      if (ticks <= (seconds || SCRIPT_TIME)) return;
      clock.cancel(id);
      GameGlobal.callSdk('onScriptTimeout', file);
    });
    return id;
  },

  stopLoadWatchdog(id: number): void {
    clock.cancel(id);
  },
};
