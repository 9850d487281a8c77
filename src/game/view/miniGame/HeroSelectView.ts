/** The base of windows in which the player takes another hero into a game. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { List } from '#engine';
import { MiniTowerHeroItem } from './MiniTowerHeroItem.ts';

/**
 * Lists the heroes that a subclass names and hands the chosen one to a callback. `onOpen` keeps
 * the callback and fills the list; a tap on the button reports the selection and closes the
 * window.
 */
export interface HeroSelectView extends Skin<'MiniHeroSelectSkin'> {}
export abstract class HeroSelectView extends BaseView {
  private choose: ((hero: number) => void) | null = null;

  constructor() {
    super();
    this.skinName = 'MiniHeroSelectSkin';
    this.heroList.itemRenderer = MiniTowerHeroItem;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
  }

  /** Who can be taken. */
  protected abstract heroIds(): readonly number[];

  override onOpen(current: number, choose: ((hero: number) => void) | null = null): void {
    this.choose = choose;
    const heroes = this.heroIds();
    this.heroList.items = heroes;
    // A current hero who is not in the list gives -1, which becomes 0, so the first one is
    // selected.
    this.heroList.selectedIndex = Math.max(0, heroes.indexOf(current));
  }

  private confirm(): void {
    const hero = (this.heroList as List<number>).selectedItem;
    if (hero) this.choose?.(hero);
    this.close();
  }
}
