/** Before the first attack the player joins one of the five sides. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { ArenaConst } from '#data/const/ArenaConst';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { figureOf, nameOf, RULES, settings, sideName } from './devils.ts';

/**
 * Also assumed below when no information about the devil is there yet.
 */
const { CLOSED } = ArenaConst.DEVIL_STATE;
const GOLD = { textColor: 0xffc845 };

export interface DevilComesFirstUI extends Skin<'DevilComesFirstSkin'> {}
export class DevilComesFirstUI extends BaseView {
  private readonly boss = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'DevilComesFirstSkin';
    this.figureGrp.addChild(this.boss);
    const { side1, side2, side3, side4, side5 } = this.sideGrp;
    // The parts are listed by side, so index 0 is side 1. Label and tap both use i + 1 and have to
    // stay in step.
    [side1, side2, side3, side4, side5].forEach((part, i) => {
      part.nameLbl.elements = [{ text: sideName(i + 1) }, { text: '\n加入', style: GOLD }];
      part.on('tap', () => this.onSideTap(i + 1));
    });
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES));
    keepFresh(this, this.showStart);
  }

  private showStart(): void {
    // The current server time is in milliseconds and the wait in seconds. At 1,000,000 ms with 90
    // seconds to go, the start is at second 1090.
    const start = Util.serverNow() / 1000 + arena().secondsToDevilStart();
    // Once nothing is left, the countdown gives way to the sentence that the devil has come.
    const text = (left: number) => (left > 0 ? `天魔来袭 ${Util.formatCountdown(left)}` : '天魔已经来袭');
    countDown(this.startLbl, start, { text });
  }

  override onOpen(): void {
    // Comes before the check for a boss, so the countdown is there even when the settings name
    // none and the rest is skipped.
    this.showStart();
    const boss = settings()?.bossId;
    if (!boss) return;
    // Falls back to level 1 without information. The figure, the name and the number in the title
    // all take this one value.
    const level = arena().devilComesInfo?.level ?? 1;
    this.boss.playFigure(figureOf(boss, level));
    this.titleGrp.bossLbl.elements = [
      { text: `${level}级${nameOf(boss, level)}`, style: GOLD },
      { text: ' 已撕开天幕，选择你的阵营' },
    ];
  }

  override onExit(): void {
    // Counterpart of playFigure in onOpen, which starts the figure again at the next opening.
    this.boss.release();
  }

  private onSideTap(side: number): void {
    const { tips, viewer } = GameGlobal;
    // A missing state counts as closed, and the tap ends in a hint. Otherwise text, side and
    // callback go to the question, in the order in which DevilComesChooseAletrUI takes them in its
    // onOpen. Nothing is sent before the player has agreed there.
    if ((arena().devilComesInfo?.state ?? CLOSED) === CLOSED) tips.refuse(getText('NO_DEVIL_YET'));
    else
      viewer.show(
        'DEVIL_COMES_CHOOSE_ALETR',
        `确定要加入${sideName(side)}阵营吗？本次来袭期间不能更换。`,
        side,
        () => this.join(side),
      );
  }

  /** The devil itself is seen there once the server has answered. */
  private join(side: number): void {
    // Reached only through the callback of the question. The change to the main view is announced
    // first and the request for the side follows.
    this.sendAndClose(() => {
      tell(MessageConst.CHANGE_MODULE, 'DEVIL_COMES_MAIN');
      arenaCtrl().requestDevilChooseGroup(side);
    });
  }
}
