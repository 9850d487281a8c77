/** A talent: what its levels give, and what the next one takes. */

import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { ON_PAPER } from '#data/const/colours';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { canLearn } from '#rules/run/runTalents';
import { runIcon } from '../heroes/runHero.ts';
import { MeatPigeonShowTalentItemRender } from './MeatPigeonShowTalentItemRender.ts';
import { learnedLevel, type Talent, talentRow } from './talentRows.ts';

/**
 * Shows one kind of talent and lets the player learn its next level. The window keeps only the
 * kind; the learned level, the next row and its cost are worked out anew from the shared state
 * whenever they are needed. Row ids are 100 times the kind plus the level, and the methods here
 * build on that. Learning only sends a request, and refresh redraws from the state.
 */
const { CURRENCY_3: POINTS } = CarbonConst;
const [REACHED, AHEAD] = [ON_PAPER.enough, ON_PAPER.faint];

export interface TalentInfoView extends Skin<'RogueTalentInfoSkin'> {}
export class TalentInfoView extends BaseView {
  private kind = 0;

  constructor() {
    super();
    this.skinName = 'RogueTalentInfoSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    this.neededGrp.neededList.itemRenderer = MeatPigeonShowTalentItemRender;
    UIUtil.onTap(this.iconImg, () => Util.showItemInfo(POINTS));
    UIUtil.onTap(this.learnBtn, this.onLearnTap, this);
    // Without a next row the cost counts as 0.
    keepBarrier(this.learnBtn, () => barrierToSpend([POINTS, talentRow(this.nextId)?.cost ?? 0]));
    keepFresh(this, this.refresh);
  }

  /**
   * Icon and name are set once from the row passed in; what depends on the level is left to
   * refresh, which needs the kind to be set first.
   */
  override onOpen({ data }: Talent): void {
    this.kind = data.kind;
    this.iconImg.source = runIcon(data.icon);
    this.nameLbl.text = data.name;
    this.refresh();
  }

  /**
   * Kind 3 learned to level 4 gives 305. After the last level no row has this id, which refresh
   * takes to mean that the talent is complete.
   */
  private get nextId(): number {
    return 100 * this.kind + learnedLevel(this.kind) + 1;
  }

  private refresh(): void {
    const { rogueRun, rogueTalents } = carbon();
    // Read from the first level's row, which can be looked up even when nothing is learned;
    // without it the list of levels is empty.
    const maxLevel = talentRow(100 * this.kind + 1)?.maxLevel ?? 0;
    const level = learnedLevel(this.kind);
    const next = talentRow(this.nextId);
    this.levelLbl.text = `${level}/${maxLevel}`;
    // Index 0 is level 1, so with level 2 learned the entries 0 and 1 are coloured as reached and
    // the rest as ahead.
    this.levelList.items = Array.from({ length: maxLevel }, (_, i) => ({
      text: [
        {
          text: `${i + 1}级　${talentRow(100 * this.kind + i + 1)?.desc ?? ''}`,
          style: { textColor: level > i ? REACHED : AHEAD },
        },
      ],
    }));
    // No run and chapter 0 both count as not running.
    const isRunning = Boolean(rogueRun?.currentChapterId);
    const isMet = canLearn(ConfigUtil.getRow, rogueTalents, this.nextId);
    const isForSale = !isRunning && isMet;
    this.costList.items = next ? [[POINTS, next.cost]] : [];
    this.neededGrp.neededList.items = next?.prerequisites ?? [];
    // A run under way hides everything below this label: the note on the highest level, the
    // prerequisites, the button and the cost.
    setShown(this.runningLbl, isRunning);
    setShown(this.highestLbl, !isRunning && !next);
    setShown(this.neededGrp, !isRunning && next && !isMet);
    setShown(this.learnBtn, isForSale);
    setShown(this.costList, isForSale);
  }

  private onLearnTap(): void {
    carbonCtrl().sendRogueHeroOp(CarbonConst.TALENT_ACT.LEARN, this.nextId);
  }
}
