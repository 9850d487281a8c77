/** What has ended does not stay open: its windows say so, and go when the player has read it. */
import type { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { showNotice } from '../alert/showNotice.ts';

/** An activity may have several windows open, and says only once that it is over. */
const leaving = new Set<BaseView>();

function leave(): void {
  for (const view of leaving) view.close();
}

/** Once, in the window's constructor. */
export function leaveWhenOver(
  view: BaseView,
  isOver: () => boolean,
  text = getText('ACTIVITY_END_TIP'),
): void {
  view.on('removed', () => leaving.delete(view));
  const isNews = () => !leaving.has(view) && isOver();
  whenOver(view, isNews, () => {
    leaving.add(view);
    showNotice(text, leave);
  });
}

/** For windows that end in a way of their own. */
export function whenOver(view: BaseView, isOver: () => boolean, end: () => void): void {
  keepFresh(view, () => {
    // At midnight the old week has ended, and what the new day brings is still on its way.
    if (activities().isToldToday && isOver()) end();
  });
}
