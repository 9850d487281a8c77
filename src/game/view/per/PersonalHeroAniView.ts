/** Lets the player take on another figure: all that the player has, by quality, and the chosen one at large. */

import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl, heroes, house, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ServerConst } from '#data/const/ServerConst';
import { Component } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { isHiddenFigure } from '#game/view/common/parts/speakerPicture';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { LOOK_TYPE, lookLines, ownedLooks } from './lookLines.ts';
import { type FigureEntry, PersonalHeroAniChooseItemRender } from './PersonalHeroAniChooseItemRender.ts';

/**
 * Builds a list of figures from the looks the player owns plus one entry for the starting figure,
 * splits it by quality tabs and lets the player put one on. Control runs one way: init or a
 * DECORATE_INFO message rebuilds the entries, filter picks those of the current tab, and
 * showChosen draws the selected one and stores its id in selectedId. That id is what use sends and
 * what isWorn checks. The owner has to call init to fill the window and dispose to release the
 * animated figure.
 */
const { SC_HERO_DECORATE_UPDATE } = ServerConst.MESSAGE_ID;

const QUALITIES = [3, 4, 5, 6, 7];

const OWN_NAME = '本相';
const OWN_SOURCE = '初始形象';
const IN_USE = '这个形象正在使用中';

export interface PersonalHeroAniView extends Skin<'PersonalHeroAniSkin'> {}
export class PersonalHeroAniView extends Component {
  private entries: readonly FigureEntry[] = [];
  private selectedId = 0;
  private figure: HeroAnim | null = null;

  constructor() {
    super();
    this.skinName = 'PersonalHeroAniSkin';
    this.qualityBar.items = QUALITIES.map(quality => ({ name: UIUtil.qualityName(quality) }));
    this.figureList.itemRenderer = PersonalHeroAniChooseItemRender;
    UIUtil.onChange(this.qualityBar, this.filter, this);
    UIUtil.onChange(this.figureList, this.showChosen, this);
    UIUtil.onTap(this.useBtn, this.use, this);
    listen(this, { [MessageConst.DECORATE_INFO]: this.onLookChanged });
  }

  /** Opens on the quality of the figure that the player wears. */
  init(): void {
    this.buildEntries();
    const worn = this.entries.find(({ isuse }) => isuse === 1);
    // With no worn entry the quality is 0, indexOf gives -1 and the first tab opens. That happens
    // when a hidden figure is in use: the starting entry then has isuse 0, and the hidden one is
    // left out of the list.
    const index = QUALITIES.indexOf(worn?.quality ?? 0);
    this.qualityBar.selectedIndex = Math.max(0, index);
    this.filter();
  }

  dispose(): void {
    this.figure = HeroAnim.disposeOf(this.figure);
  }

  /** The one in use first, then the one with which the player began. */
  private buildEntries(): void {
    const [first, last] = [QUALITIES[0] ?? 0, QUALITIES.at(-1) ?? 0];
    const houseQuality = house().mainBuildingFigure() ?? first;
    // The starting figure has no look of its own, so it counts as in use when no owned look with
    // another id does. Its quality is clamped to the tabs: 2 becomes 3 and 9 becomes 7, since
    // filter would otherwise never match it.
    const own: FigureEntry = {
      id: 0,
      isHave: 1,
      get: OWN_SOURCE,
      name: OWN_NAME,
      isuse: ownedLooks(LOOK_TYPE.FIGURE).some(({ id, isuse }) => id !== 0 && isuse === 1) ? 0 : 1,
      // There is a tab for it in any case.
      quality: Math.min(Math.max(houseQuality, first), last),
    };
    const others = lookLines(LOOK_TYPE.FIGURE)
      .filter(({ id, isHave }) => isHave && !isHiddenFigure(id))
      .map(
        ({ id, get, isuse, name, quality }): FigureEntry => ({
          id,
          get,
          isuse,
          name,
          quality,
          isHave: 1,
        }),
      );
    // The sort is stable, so entries with equal isuse keep their order and the starting figure
    // stays ahead of the others that are not in use.
    this.entries = [own, ...others].sort((a, b) => b.isuse - a.isuse);
  }

  private filter(): void {
    const quality = QUALITIES[this.qualityBar.selectedIndex];
    const figures = this.entries.filter(entry => entry.quality === quality);
    this.figureList.items = figures;
    // Every filtering drops the earlier choice for the first entry, or for -1 in an empty tab, so
    // showChosen has to follow it.
    this.figureList.selectedIndex = figures.length > 0 ? 0 : -1;
    this.noneLbl.visible = figures.length === 0;
    this.showChosen();
  }

  /** A tab without figures leaves the last one in sight. */
  private showChosen(): void {
    const chosen = this.figureList.selectedItem as FigureEntry | undefined;
    this.useBtn.visible = chosen?.isHave === 1;
    if (!chosen) return;
    this.selectedId = chosen.id;
    showBarrier(this.useBtn, () => unless(heroes().faceModelId !== this.selectedId, IN_USE));
    this.nameLbl.text = chosen.name;
    this.figure ??= this.figureGrp.addChild(new HeroAnim());
    // Id 0 is falsy and gives way to the figure of the main hero. The same HeroAnim plays each
    // choice until dispose.
    this.figure.playFigure(chosen.id || player().mainHeroFigureId(), null, true);
  }

  private get isWorn(): boolean {
    // The same replacement of 0 as in showChosen, so that putting the starting figure back on is
    // recognised too.
    return heroes().faceModelId === (this.selectedId || player().mainHeroFigureId());
  }

  private use(): void {
    const { tips } = GameGlobal;
    ask(this, {
      send: () => heroCtrl().sendChooseLook(this.selectedId),
      answer: SC_HERO_DECORATE_UPDATE,
      // An update message can concern another look, so the answer counts once the chosen figure is
      // really worn.
      fits: () => this.isWorn,
      button: this.useBtn,
      done: () => tips.say(getText('CHANGED')),
    });
  }

  /** The player may also have won something new. */
  private onLookChanged(): void {
    this.buildEntries();
    this.filter();
  }
}
