/** News from a test, with what they change on the screen in the next frame. */
import { showChanged } from '#core/fresh';
import { tell as announce } from '#core/news';

export const tell: typeof announce = (event, ...news) => {
  announce(event, ...news);
  showChanged();
};
