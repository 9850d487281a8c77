/** A general in the field: fought by many, dead for a while, or too strong for the player yet. */

import { battleCtrl, battles, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { SECOND } from '#data/const/time';
import { ItemRenderer } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { BossData } from '#game/model/fuben/BossData';
import type { BossStatus } from '#game/model/fuben/bossStatusAsSeen';
import { openProfile } from '#game/view/common/parts/openProfile';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';

const { DOWN: DEAD, FOUGHT } = CarbonConst.BOSS_STATE;
/** Kinds of rules. */
const LEVEL = 1;
/** Codes of texts. */
const [NO_FIGHT, IS_DEAD] = [110, 114];
const NO_LIFE = '0%';

/**
 * A function, so that the number of attempts is read when the barrier is checked and not when this
 * module loads.
 */
const barrierToFight = () => unless(carbon().fieldBossTimesLeft > 0, codeText(NO_FIGHT));

export interface CarbonMonsterItem extends Skin<'CarbonMonsterItemSkin'>, ItemRenderer<BossData> {}
export class CarbonMonsterItem extends ItemRenderer<BossData> {
  private readonly figure = new HeroAnim();
  /**
   * The boss whose rewards are in the list now; 0 until the first one is shown.
   */
  private shownBossId = 0;

  constructor() {
    super();
    this.skinName = 'CarbonMonsterItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.figure.scaleX = this.figure.scaleY = 0.9;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTapScale(this.challengeBtn, this.challenge, this);
    UIUtil.onTap(this.rewardBtn, () => GameGlobal.viewer.open('BOSS_REWARD_UI', this.data.id, 1, true));
    UIUtil.onTap(this.lastGrp.lastLbl, this.openAttacker, this);
  }

  /**
   * Leaving released the figure, so a renderer that comes back with its data draws itself again.
   * On a first entry the data may not be set yet.
   */
  protected override onEnter(): void {
    if (this.data) this.onData();
  }

  protected override onExit(): void {
    this.figure.release();
  }

  protected override onData(): void {
    const { data: boss } = this;
    const monster = ConfigUtil.getRow('MONSTER_FIG', boss.bossId);
    this.nameLbl.text = monster?.name ?? '';
    UIUtil.showQuality(this.nameLbl, monster?.quality);
    this.figure.playFigure(monster?.model ?? 0);

    const status = carbon().getBossStatus(boss.id);
    const isFought = boss.state === FOUGHT;
    // Death is either stated outright or inferred from a life of 0 in the status. A boss marked as
    // fought is not inferred dead, and a missing status proves nothing, since undefined is not 0.
    const isDead = boss.state === DEAD || (!isFought && status?.currentHp === 0);
    const isOpen = boss.isUnlocked();
    setShown(this.challengeBtn, isOpen && !isDead);
    // Death is named before anything else, then what prevents battles in general, and the player's
    // own attempts come last.
    showBarrier(
      this.challengeBtn,
      () => unless(!isDead, codeText(IS_DEAD)) ?? battles().barrierToBegin() ?? barrierToFight(),
    );
    setShown(this.lockGrp, !isOpen);
    if (!isOpen) this.lockGrp.lockLbl.text = this.lockText();
    // A boss neither fought nor dead shows full life without asking the status. For the others a
    // missing status reads as 0.
    this.showHealth(isFought || isDead ? (status?.currentHp ?? 0) : boss.maxHp);
    // Passing undefined hides both the number of attackers and the last attacker once the boss is
    // no longer being fought.
    this.showAttackers(isFought ? status : undefined);
    this.showReturn(isDead);

    // Refreshes come often with the same boss, and its rewards need not be set again. Anything
    // that must follow each refresh belongs above this return.
    if (boss.id === this.shownBossId) return;
    this.shownBossId = boss.id;
    this.rewardList.items = boss.rewards;
  }

  private lockText(): string {
    // Only the first rule is looked at. A rule of [1, 30] asks for role level 30; any other kind
    // puts its number into the general text. Without rules both values are 0.
    const [[kind, from] = [0, 0]] = this.data.config?.unlockRule ?? [];
    return kind === LEVEL
      ? getText('ROLE_LEVEL', from) + getText('CARBON_MONSTER_LEVEL_OPEN')
      : getText('CARBON_MONSTER_OPEN', from);
  }

  /** Whoever lives has one per cent at least. */
  private showHealth(hp: number): void {
    // Life of 0.4 per cent would round down to 0 and look like death, so it is raised to 1. A life
    // of exactly 0 takes the other text below.
    const share = Math.max(1, Math.floor((hp / this.data.maxHp) * 100));
    this.hpLbl.text = getText('CARBON_MONSTER_HP') + (hp > 0 ? `${share}%` : NO_LIFE);
  }

  private showAttackers(status: BossStatus | undefined): void {
    const { attackerCount = 0, lastAttacker } = status ?? {};
    setShown(this.attackersGrp, attackerCount > 0);
    this.attackersGrp.attackersLbl.text = attackerCount + getText('CARBON_MONSTER_PLAYER_NUM');
    setShown(this.lastGrp, lastAttacker?.playerId);
    if (!lastAttacker?.playerId) return;
    // There is no minimum here, so a small hit may read 0%.
    const share = Math.floor((lastAttacker.damage / this.data.maxHp) * 100);
    this.lastGrp.lastLbl.elements = [
      { text: getText('CARBON_MONSTER_HARM_MAX') },
      { text: `${lastAttacker.name} ${share}%`, style: { underline: true } },
    ];
  }

  /** Once the time is up, the server says how it stands. */
  private showReturn(isDead: boolean): void {
    const { countdownLbl } = this.deadGrp;
    setShown(this.deadGrp, isDead);
    // The label may still carry a countdown from an earlier refresh or another boss, so that one
    // ends before the return below or before a new one starts.
    stopCountdown(countdownLbl);
    if (!isDead) return;
    countDown(countdownLbl, this.data.respawnTime / SECOND, {
      text: left => (left > 0 ? Util.formatCountdown(left) + getText('CARBON_MONSTER_REBIRTH') : ''),
      // The item does not revive the boss itself; it asks for the status and changes when new data
      // arrives.
      done: () => carbonCtrl().requestBossStatus(),
    });
  }

  private openAttacker(): void {
    // Looked up at the moment of the tap, so the profile is that of the latest attacker known,
    // even if the label was drawn earlier.
    const attacker = carbon().getBossStatus(this.data.id)?.lastAttacker;
    if (attacker?.playerId) openProfile(attacker.playerId);
  }

  private challenge(): void {
    battleCtrl().requestBossInfo(this.data.id, ['CARBON_WIN', 'MONSTER_VIEW']);
  }
}
