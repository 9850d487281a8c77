/** The map of a chapter: the nodes on the way to its boss, and where the player stands. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { Component, clock, stopTweens, tween } from '#engine';
import { chapterPlace } from '#game/model/fuben/RogueState';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { ownHead, showHead } from '#game/view/common/rows/people';
import { WHOLE_GAUGE } from '#rules/run/runCourse';
import { MeatPigeonBattleFlagItemRender, type RunNode } from './MeatPigeonBattleFlagItemRender.ts';

/**
 * Draws the chapter that the run is in: a flag for each ordinary node, a separate group for the
 * boss, and a marker with the player's head at the next node. onOpen builds this from the run and
 * the config, while a run update only moves the marker. The marker is placed by searching flags
 * and boss, so build has to fill them first.
 */
const { CURRENCY_1: COIN, STAGE_KIND } = CarbonConst;
const RULES = 249;
const BEST_GRADE = 3;
/** Points from the lower edge of the screen to where the player stands. */
const BELOW = 450;
/** Points from the top of the map, where the tabs would cut the boss. */
const NEAR_TOP = 280;

export interface MeatPigeonBattleMapView extends Skin<'RogueMapSkin'> {}
export class MeatPigeonBattleMapView extends Component {
  private readonly head: HeadCircleItem;
  /**
   * Empty until a map is built, which placeMarker takes as the sign to do nothing.
   */
  private flags: MeatPigeonBattleFlagItemRender[] = [];
  private boss: RunNode | undefined;

  constructor() {
    super();
    this.skinName = 'RogueMapSkin';
    this.head = new HeadCircleItem(this.markerGrp.headGrp);
    this.coinBtn.iconImg.source = UIUtil.iconById(COIN);
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.fightBtn, () => viewer.show('MEAT_PIGEON_TEAM_BATTLE_VIEW', true));
    UIUtil.onTap(this.coinBtn, () => Util.showItemInfo(COIN));
    UIUtil.onTap(this.galleryBtn, () => {
      // The run is read at the tap, so the gallery opens on the chapter that is current then.
      const { rogueRun } = carbon();
      if (rogueRun) viewer.show('MEAT_PIGEON_IMAGE_VIEW', rogueRun.currentChapterId);
    });
    UIUtil.onTap(this.talentBtn, () => viewer.show('MEAT_PIGEON_TALENT_VIEW'));
    UIUtil.onTap(this.rulesBtn, () => Util.showRuleText(RULES));
    UIUtil.onTap(this.offerBtn, () =>
      viewer.show('MEAT_PIGEON_FIGHT_ARTIFACT_VIEW', carbon().rogueArtifactChoices),
    );
    listen(this, {
      [MessageConst.MEAT_PIGEON_INFO_UPDATE]: this.placeMarker,
      [MessageConst.MEAT_PIGEON_ZHUFU_UPDATE]: this.showOffer,
    });
  }

  onOpen(): void {
    showHead(this.head, ownHead());
    this.build();
    // onOpen runs again whenever the tab is shown, so the earlier endless tween is stopped before
    // a new one starts.
    stopTweens(this.offerBtn);
    tween(this.offerBtn, { loop: true }).to({ alpha: 0.6 }, 1000).to({ alpha: 1 }, 1000);
    this.showOffer();
  }

  dispose(): void {
    this.head.destroy();
  }

  private get map() {
    return this.mapScroller.mapGrp;
  }

  private showOffer(): void {
    setShown(this.offerBtn, carbon().rogueArtifactChoices.length > 0);
  }

  private build(): void {
    const { rogueCoin, rogueRun } = carbon();
    const { map } = this;
    // A chapter id of 0 counts as no chapter, and the map is left as it stands.
    if (!rogueRun?.currentChapterId) return;
    const { currentChapterId, gauge, levelGrades, passedLevels } = rogueRun;
    const { difficulty, index } = chapterPlace(currentChapterId);
    const nodes = Object.values(ConfigUtil.getTable('ROUGE_FIG') ?? {}).filter(
      node => node.difficulty === difficulty && node.chapter === index,
    );
    // Flags are made anew with each build, so the old ones must leave the map or they would pile
    // up.
    for (const flag of this.flags) flag.removeFromParent();
    const { aboveImg, belowImg } = this.mapScroller;
    for (const image of [aboveImg, map.groundImg, belowImg]) image.source = `bg_rogue_${index}_png`;
    this.boss = nodes.find(({ kind }) => kind === STAGE_KIND.BOSS);
    this.flags = nodes
      .filter(node => node !== this.boss)
      .map(node => {
        // Levels count from 1 and the grades from index 0: level 3 reads levelGrades[2]. A missing
        // grade becomes 0, which draws the node as not passed.
        const flag = new MeatPigeonBattleFlagItemRender(node, levelGrades[node.level - 1] ?? 0);
        const [x, y] = node.position;
        // The position is the middle of the flag's lower edge: a flag 80 wide and 100 high at
        // [300, 900] gets x 260 and y 800.
        map.nodeGrp.addChild(Object.assign(flag, { x: x - flag.width / 2, y: y - flag.height }));
        return flag;
      });
    if (this.boss) {
      const [x, y] = this.boss.position;
      map.bossGrp.x = x - map.bossGrp.width / 2;
      map.bossGrp.y = y - map.bossGrp.height;
      map.bossGrp.headImg.source = UIUtil.itemIconPath(ConfigUtil.getGroupBossRow(this.boss.group)?.model);
    }
    this.countLbl.text = `优评　${levelGrades.filter(grade => grade === BEST_GRADE).length}`;
    // A gauge of 0 is shown as full as long as no level is passed; after that, 0 means empty.
    const left = gauge === 0 && passedLevels === 0 ? WHOLE_GAUGE : gauge;
    this.gaugeBar.max = WHOLE_GAUGE;
    this.gaugeBar.value = left;
    this.coinBtn.countLbl.text = String(rogueCoin);
    this.placeMarker();
  }

  private scrollTo(y: number): void {
    const { height, viewport } = this.mapScroller;
    // With the map at 0, a height of 1200 and y 2000, wanted is 2000 - 1200 + 450 = 1250. A result
    // under NEAR_TOP, such as 200, scrolls to the very top instead, and one past the end is held
    // at lowest.
    const wanted = this.map.y + y - height + BELOW;
    const lowest = (viewport?.contentHeight ?? 0) - height;
    this.mapScroller.scrollY = wanted < NEAR_TOP ? 0 : Math.min(wanted, lowest);
  }

  /** On the next node; the player's eyes follow. */
  private placeMarker(): void {
    const { rogueRun } = carbon();
    if (!rogueRun || this.flags.length === 0) return;
    const next = rogueRun.passedLevels + 1;
    const flag = this.flags.find(({ node }) => node.level === next);
    // When no flag has the next level, the marker goes to the boss, which build keeps out of
    // flags.
    const [x, y] = (flag?.node ?? this.boss)?.position ?? [0, 0];
    const { markerGrp } = this;
    const height = flag ? flag.height : this.map.bossGrp.height;
    // The marker shares the group of the flags, so node positions hold for it unchanged.
    this.map.nodeGrp.addChild(markerGrp);
    // The old bobbing has to end first, or it would pull the marker back to its former height.
    stopTweens(markerGrp);
    markerGrp.x = x - markerGrp.width / 2;
    // The marker overlaps the node by 20: for y 900, a flag of 100 and a marker of 80, it lands at
    // 900 - 100 - 80 + 20 = 740.
    markerGrp.y = y - height - markerGrp.height + 20;
    const at = markerGrp.y;
    tween(markerGrp, { loop: true })
      .to({ y: at + 10 }, 300)
      .to({ y: at }, 300)
      .to({ y: at - 10 }, 300)
      .to({ y: at }, 300);
    // The map is laid out with the next frame.
    clock.later(() => this.scrollTo(y));
  }
}
