/** The daily dungeons of one kind of material: what is fought for now, what it brings, and how often still. */

import { battleCtrl, battles, carbon, carbonCtrl, player } from '#core/features';
import { codeText, getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { RowOf } from '#data/tables/Tables';
import { type Button, ItemRenderer } from '#engine';
import { type Barrier, offering, unless } from '#game/model/common/Barrier';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';
import { buyAttempts } from '../common/parts/buyAttempts.ts';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { barrierToSweep } from './barrierToSweep.ts';

/**
 * Draws one row of the daily dungeons from the player's state for its kind and from the table row
 * of the dungeon now to be fought. `refresh` does all the drawing, both when data is set and when
 * the row is entered again, because leaving releases the figure. What bars a fight or a sweep is
 * handed over as functions, while the three taps start a battle, ask the server for a sweep, or
 * offer more attempts. All of them look the kind's state up anew instead of keeping a copy.
 */
type Kinds = typeof CarbonConst.MATERIAL_KIND;
type MaterialKind = Kinds[keyof Kinds];

const { CaiLiao } = BattleConst.BATTLE_TYPE;
const { SC_CARBON_MATERIAL } = ServerConst.MESSAGE_ID;

const { MATERIAL_ATTEMPTS: ATTEMPTS, MATERIAL_PRICES: PRICES } = PARAMETER;
/**
 * Each entry of these parameters begins with its kind. With [[1, 3], [2, 5]], kind 2 gives [2, 5],
 * so index 1 holds the first real value. An unknown kind gives an empty list, which lets the
 * callers' defaults of 0 apply.
 */
const ofKind = (parameter: typeof ATTEMPTS | typeof PRICES, kind: number): readonly number[] => {
  const entries = ConfigUtil.getParam(parameter);
  return entries.find(([of]) => of === kind) ?? [];
};

/** Codes of texts. */
const [NO_ATTEMPT, SOLD_OUT] = [110, 116];
const NEXT_IS_OPEN = '下一难度已开启，通关后即可挑战';
/** Between the name of the place and what it is known for. */
const DOT = '·';

export interface DailyMaterialItem extends Skin<'DailyMaterialItemSkin'>, ItemRenderer<MaterialKind> {}
export class DailyMaterialItem extends ItemRenderer<MaterialKind> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'DailyMaterialItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.challengeBtn, this.onChallengeTap, this);
    UIUtil.onTap(this.sweepBtn, this.onSweepTap, this);
    UIUtil.onTap(this.timesGrp.addBtn, this.onBuyTap, this);
  }

  protected override onEnter(): void {
    // On a first entry the data may not be set yet; `onData` draws the row then.
    if (this.data) this.refresh();
  }

  protected override onExit(): void {
    this.figure.release();
  }

  protected override onData(): void {
    this.refresh();
  }

  get kind(): MaterialKind {
    return this.data;
  }

  /**
   * Sweeping is preferred as long as its button is shown and not disabled; otherwise it is the
   * challenge button, even if that one is hidden.
   */
  get quickestBtn(): Button {
    const { challengeBtn, sweepBtn } = this;
    return sweepBtn.visible && sweepBtn.state !== 'disabled' ? sweepBtn : challengeBtn;
  }

  private refresh(): void {
    const { kind } = this;
    this.sceneImg.source = `daily_${kind}_png`;
    const info = carbon().dailyInfoA[kind];
    const row = info && ConfigUtil.getRow('DAILY_FIGHT_FIG', info.currentDungeonId);
    // Without state or table row just the scene is set, and the rest of the row stays as it was.
    if (!info || !row) return;

    // A name such as "A·B" splits into "A" and a smaller "·B"; without the dot the second part
    // stays empty.
    const [place = '', fame] = row.dungeonName.split(DOT);
    this.nameLbl.elements = [{ text: place }, { text: fame ? `${DOT}${fame}` : '', style: { size: 20 } }];
    this.levelLbl.text = getText('CARBON_DAILY_LEVEL', row.difficulty);
    // Attempts left over the number in the parameter: 2 left with an entry of [kind, 3] reads
    // "2/3".
    this.timesGrp.leftLbl.text = `${info.timesLeft}/${ofKind(ATTEMPTS, kind)[1] ?? 0}`;
    this.rewardList.items = row.dungeonRewards;

    // The second number of the requirement is the stage that the lock names.
    const [, stage] = row.requirement;
    const isOpen = carbon().isDailyOpen(kind);
    this.hintLbl.text = this.hintAt(row);
    setShown(this.hintLbl, isOpen);
    setShown(this.challengeBtn, isOpen);
    setShown(this.sweepBtn, carbon().isDailyCleared(kind));
    // The first barrier found wins, so a reason against any battle comes before the lack of
    // attempts. For the sweep, the rule for sweeping stands between the two, and a lack of
    // attempts also offers to buy some.
    showBarrier(this.challengeBtn, () => battles().barrierToBegin() ?? this.barrier);
    showBarrier(
      this.sweepBtn,
      () =>
        battles().barrierToBegin() ??
        barrierToSweep('daily') ??
        offering(this.barrier, () => this.onBuyTap()),
    );
    setShown(this.lockGrp, !isOpen);
    this.lockGrp.lockLbl.text = `通关第${stage}关\n后解锁`;

    // The figure is the boss of the dungeon's first battle; a missing battle or row falls back to
    // model 0.
    this.figure.playFigure(ConfigUtil.getGroupBossRow(row.battleIds[0] ?? 0)?.model ?? 0);
  }

  private get barrier(): Barrier | undefined {
    // Exactly 0 attempts is a barrier. While the state is unknown there is none, and
    // `onChallengeTap` does nothing by itself then.
    return unless(carbon().dailyInfoA[this.kind]?.timesLeft !== 0, codeText(NO_ATTEMPT));
  }

  /**
   * The stage has to be past the one required: if the next difficulty needs 20, the hint changes
   * at 21, not at 20. At the highest difficulty there is no next row, so the description stays.
   */
  private hintAt({ description, difficulty }: RowOf<'DAILY_FIGHT_FIG'>): string {
    const next = ConfigUtil.getTypedRow(this.kind, difficulty + 1);
    return next && next.cfg.requirement[1] < carbon().getCurrentStageId() ? NEXT_IS_OPEN : description;
  }

  private onChallengeTap(): void {
    const info = carbon().dailyInfoA[this.kind];
    if (!info) return;
    battleCtrl().challenge(CaiLiao, info.currentDungeonId, { back: ['CARBON_WIN', 'CARBON_DAILY'] });
  }

  private onSweepTap(): void {
    ask(this, {
      button: this.sweepBtn,
      send: () => carbonCtrl().sweepDungeon(CaiLiao, this.kind, 0),
      answer: SC_CARBON_MATERIAL,
    });
  }

  private onBuyTap(): void {
    const { kind } = this;
    // The entry reads kind, item, price; the kind is skipped.
    const [, item = 0, price = 0] = ofKind(PRICES, kind);
    const bought = carbon().dailyInfoA[kind]?.timesBought ?? 0;
    const limit = player().allowance(CarbonConst.MATERIAL_LIMIT[kind]);
    // The purchase is sent from the callback, with the count that it is given.
    buyAttempts({ item, price, bought, limit, soldOut: codeText(SOLD_OUT) }, count =>
      carbonCtrl().buyDungeonTimes(CaiLiao, kind, count),
    );
  }
}
