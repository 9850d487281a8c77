/** The guild's grounds: a page with a place for everything that members do, and dots where something waits. */
import { BaseView } from '#core/base/BaseView';
import { union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { RankConst } from '#data/const/RankConst';
import { SHOP } from '#data/const/shops';
import { UnionConst } from '#data/const/UnionConst';
import { type DisplayNode, tween } from '#engine';
import { moveBetweenBars } from '../main/barInsets.ts';
import { swellWhilePressed } from './swellWhilePressed.ts';

/** Points and milliseconds in which the place of the skills rises. */
const RISE = { by: 60, time: 1500 };

export interface UnionNewWin extends Skin<'UnionNewSkin'> {}
export class UnionNewWin extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'UnionNewSkin';
    const { viewer } = GameGlobal;
    const { battleGrp, buildGrp, infoGrp, rankGrp, rebelGrp, shopGrp, skillGrp } = this.placeGrp;
    // Pairs each place with what a tap on it does, so the loop below can give all of them the same
    // tap and press handling.
    const entries: readonly (readonly [DisplayNode, () => void])[] = [
      [buildGrp, () => this.openBuildView()],
      [infoGrp, () => viewer.open('UNION_BASEINFO_VIEW')],
      [battleGrp, () => this.openBattleView()],
      [shopGrp, () => viewer.open('SHOP_WIN', SHOP.GUILD)],
      [skillGrp, () => this.openSkillView()],
      [rebelGrp, () => viewer.open('UNION_REBEL_VIEW')],
      [rankGrp, () => viewer.open('RANK_UI', RankConst.RANK_KIND.UNION)],
    ];
    for (const [entry, enter] of entries) {
      entry.on('tap', enter);
      swellWhilePressed(entry);
    }
  }

  override applySafeArea(): void {
    moveBetweenBars([this.placeGrp], [this.placeGrp]);
  }

  override onEnter(): void {
    this.startIdleMotion();
    this.refreshMarkers();
  }

  /**
   * The dots are worked out anew on each tick, so a change in the guild's state shows here without
   * a message of its own.
   */
  override tick(): void {
    this.refreshMarkers();
  }

  // ---- also for jumps and battles

  openBuildView(): void {
    GameGlobal.viewer.open('UNION_BUILD_VIEW');
  }

  openSkillView(): void {
    GameGlobal.viewer.open('UNION_SKILL_VIEW');
  }

  openBattleView(): void {
    GameGlobal.viewer.open('UNION_BATTLE_VIEW');
  }

  private refreshMarkers(): void {
    const guild = union();
    const { battleData, ownPosition } = guild;
    const { battleGrp, buildGrp, infoGrp, rebelGrp, skillGrp } = this.placeGrp;
    const isCaptain = ownPosition === UnionConst.POSITION.LEGION_CAPTAIN;
    // Applicants put a dot here for the captain alone; other members see none, whatever
    // `hasApplicantRedDot` says.
    UIUtil.setRedDot(infoGrp.dotGrp, isCaptain && guild.hasApplicantRedDot());
    // Either a running battle or a waiting score reward is enough.
    UIUtil.setRedDot(battleGrp.dotGrp, battleData.battleActive || battleData.hasScoreRewardRedDot());
    UIUtil.setRedDot(buildGrp.dotGrp, guild.hasBuildRedDot());
    UIUtil.setRedDot(rebelGrp.dotGrp, guild.hasRebelRedDot());
    UIUtil.setRedDot(skillGrp.dotGrp, guild.hasSkillRedDot());
  }

  private startIdleMotion(): void {
    // The rest pattern copies only own enumerable properties, so the lights have to be such
    // properties of `placeGrp`.
    const { haloImg, skillGrp, ...parts } = this.placeGrp;
    // The resting height is read before the motion starts, as the second leg returns to it: from
    // 400 up to 340 and back in three seconds.
    const { y } = skillGrp;
    tween(skillGrp, { loop: true })
      .to({ y: y - RISE.by }, RISE.time)
      .to({ y }, RISE.time);
    // A full turn looks the same as none, so the jump back to 0 goes unseen and lets the next loop
    // turn again.
    tween(haloImg, { loop: true }).to({ rotation: -360 }, 5000).set({ rotation: 0 });
    blink(haloImg, 0, 2000);
    blink(parts.lightImg1, 0.1, 1000);
    blink(parts.lightImg2, 0.5, 500);
    // These three share one tempo, a full blink in 600 ms, while the two lights above go slower.
    for (const light of [parts.lightImg3, parts.lightImg4, parts.lightImg5]) blink(light, 0.5, 300);
  }
}

/**
 * Fades to `alpha` and back to 1, each in `time` milliseconds, so a full blink takes twice that.
 * The first fade starts from whatever alpha the light has, the later ones from 1.
 */
function blink(light: DisplayNode, alpha: number, time: number): void {
  tween(light, { loop: true }).to({ alpha }, time).to({ alpha: 1 }, time);
}
