/** Recruits heroes. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { skeletonFiles } from '#core/utils/general/animationFiles';
import { ArtConst } from '#data/const/ArtConst';
import type { DrawType } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { assets } from '#engine';
import { isGreatHero } from '../model/hero/isGreatHero.ts';
import { RecruitModel } from '../model/RecruitModel.ts';
import type { Reply } from '../model/Reply.ts';

/**
 * Sends draws and wish lists to the server and brings its replies into the model. State and
 * updates go through `keep`, which is given the news that belongs to them. The result of a draw
 * takes a longer way: the model first, then the loading of the heroes' figures, then either the
 * animation or the window with the cards.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.RECRUIT]: RecruitCtrl;
  }
}

const { CS_HERO_RECRUIT, CS_HERO_RECRUIT_INFO, CS_HERO_RECRUIT_SET_WISH } = ServerConst.MESSAGE_ID;
const { SC_HERO_RECRUIT_GET, SC_HERO_RECRUIT_INFO, SC_HERO_RECRUIT_UPDATE } = ServerConst.MESSAGE_ID;

export class RecruitCtrl extends BaseCtrl<RecruitModel> {
  onInfo = this.keep(SC_HERO_RECRUIT_INFO, info => this.model.applyInfo(info), MessageConst.RECRUIT_UPDATE);
  onUpdate = this.keep(
    SC_HERO_RECRUIT_UPDATE,
    update => this.model.applyUpdate(update),
    MessageConst.RECRUIT_ATK_FOR_TIME,
    MessageConst.RECRUIT_UPDATE,
  );

  override init(): void {
    this.initModel(RecruitModel);
    const { socket } = GameGlobal;
    // The method is handed over unbound, so `this` goes along as its context.
    socket.addListener(SC_HERO_RECRUIT_GET, this.onDrawResult, this);
  }

  requestInfo(): void {
    GameGlobal.socket.send(CS_HERO_RECRUIT_INFO, {});
  }

  draw(type: DrawType): void {
    GameGlobal.socket.send(CS_HERO_RECRUIT, { type });
  }

  saveWishList(lowList: number[], highHero: number): void {
    GameGlobal.socket.send(CS_HERO_RECRUIT_SET_WISH, { lowList, highHero });
  }

  /** The summoning is shown by the recruiting window; without it, the cards turn up at once. */
  private onDrawResult(result: Reply<'SC_HERO_RECRUIT_GET'>): void {
    // The model takes the result before anything is shown, and also when no hero came with it.
    this.model.applyDrawResult(result);
    const { heroes } = result;
    if (heroes.length === 0) return;
    // While they are summoned, they come: a great one is presented in her larger form.
    const figures = heroes.flatMap(id => {
      // An id without a hero row puts the text "undefined" into the name; the filter on
      // `assets.has` below decides whether such a name is loaded.
      const figure = ArtConst.FIGURE + ConfigUtil.getHero(id)?.model;
      // A great hero gives two figures, another one a single figure, and `skeletonFiles` turns
      // each into its files. One great and one other hero make three figures, flattened into one
      // list.
      return [figure, ...(isGreatHero(id) ? [figure + ArtConst.SHOWCASE] : [])].flatMap(skeletonFiles);
    });
    // Nothing here waits for the loading: the animation or the cards are started right after it
    // has been asked for.
    GameGlobal.resource.loadNamedList(
      'summoned',
      figures.filter(name => assets.has(name)),
    );
    const isShown = GameGlobal.messager.hears(MessageConst.RECRUIT_GET_HERO_ANIM);
    // The news goes out only if somebody hears it and the player does not skip animations. In both
    // other cases the cards open with the same heroes.
    if (isShown && !this.model.skipAnimation) tell(MessageConst.RECRUIT_GET_HERO_ANIM, heroes);
    else GameGlobal.viewer.open('RECRUIT_GET_HERO_CARD_UI', heroes);
  }
}
