import { GameGlobal } from '#core/GameGlobal';

/** Tells the player something that there is nothing to refuse about. */
export function showNotice(text: string, onRead: (() => void) | null = null): void {
  GameGlobal.viewer.open('ALERT_UI', text, onRead, null, null, true);
}
