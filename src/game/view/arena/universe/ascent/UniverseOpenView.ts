/** The gate of the universe, for those who have not risen yet: the story, what rising brings, and the first level. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { barrierToAscend, challengeAscent, hasWonAll } from './challengeAscent.ts';
import { floatImages } from './floatImages.ts';

/** Parameters: the lines before a challenge, and what rising brings. */
const [LINES, REWARDS] = [1864, 1865] as const;
/** The player wants to prepare, or goes. */
const [LATER, NOW] = [21_038, 21_039];

export interface UniverseOpenView extends Skin<'UniverseOpenSkin'> {}
export class UniverseOpenView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseOpenSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.challengeBtn, this.talk, this);
    keepBarrier(this.challengeBtn, barrierToAscend);
    UIUtil.onTap(this.helpBtn, () => GameGlobal.viewer.show('TRIAL_BEHELP_VIEW'));
    listen(this, { [MessageConst.IMMORTAL]: this.onUniverseState });
  }

  override onEnter(): void {
    super.onEnter();
    floatImages([this.islandImg1, this.islandImg2, this.islandImg3]);
  }

  override onOpen(): void {
    this.textLbl.elements = TextUtil.parseRichText(ConfigUtil.getField('IMMORTAL_FIG', 1, 'text', ''));
    this.rewardList.items = ConfigUtil.getParam(REWARDS).map(item => [item, 0] as const);
    const { universeLevel: level, universeLevelCount: count } = carbon();
    this.challengeBtn.label =
      level === 0 ? getText('CLIMB_HEAVEN') : level < count ? `继续登天 ${level}/${count}` : '回答守门人';
  }

  /** The gatekeeper asks before each climb whether the player is ready, until only the questions are left. */
  private talk(): void {
    const go = () => challengeAscent(['CARBON_WIN', 'UNIVERSE_OPEN_VIEW']);
    if (hasWonAll()) go();
    else
      GameGlobal.viewer.open('DIALOG', [...ConfigUtil.getParam(LINES)], null, {
        [LATER]: () => GameGlobal.viewer.open('UNIVERSE_OPEN_VIEW'),
        [NOW]: go,
      });
  }

  private onUniverseState(): void {
    if (carbon().universeState !== 1) return;
    this.close();
    // The questions lead there themselves, in their own time.
    if (!GameGlobal.viewer.getView('UNIVERSE_SELECT_ATTR_VIEW'))
      tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  }
}
