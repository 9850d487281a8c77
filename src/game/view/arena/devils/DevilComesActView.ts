/** What the devils' coming is about, while it is not on: when they come, what it brings, and who did best last time. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { setShown } from '#core/utils/ui/setShown';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { RoleStand } from '#game/view/common/parts/RoleStand';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { dayNames, openHours } from '#game/view/main/act/eventHours';
import { figureOf, nameOf, settings } from './devils.ts';
import { setUpDevilButtons } from './setUpDevilButtons.ts';

/** Around the names, by side. */
const STROKES = [0x40538b, 0xbf7830, 0x4a2b50, 0x27591d, 0x9d4d31];

export interface DevilComesActView extends Skin<'DevilComesActSkin'> {}
export class DevilComesActView extends BaseView {
  private readonly boss = new HeroAnim();
  /**
   * Index 0 belongs to side 1, and so on up to index 4 for side 5.
   */
  private readonly champions: readonly RoleStand[];

  constructor() {
    super();
    this.skinName = 'DevilComesActSkin';
    this.bossGrp.figureGrp.addChild(this.boss);
    this.rewardList.itemRenderer = ItemIconRenderer;
    const { side1, side2, side3, side4, side5 } = this.championGrp;
    const slots = [side1, side2, side3, side4, side5].map(({ standGrp }) => standGrp);
    this.champions = slots.map((part, i) => {
      // The stroke depends on the side alone, so it is set once here and not at each refresh.
      part.nameLbl.strokeColor = STROKES[i] ?? 0;
      return new RoleStand(part, []);
    });
    setUpDevilButtons(this, this.buttonGrp);
    // The same refresh runs on opening and when the data changes, so it has to work from any state
    // and may not rely on what was shown before.
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    const row = settings();
    // Without settings the label keeps the text it had.
    if (row) this.timeLbl.text = `每${dayNames(row.days)} ${openHours(row)}，天魔来袭`;
    // The list wants pairs, so each item is joined with a 0. Missing settings leave the list
    // empty.
    this.rewardList.items = (row?.show ?? []).map(item => [item, 0] as const);
    this.refresh();
  }

  private refresh(): void {
    // Decides between two groups of which exactly one is shown. A single champion is enough to
    // hide the boss, even if the other four sides have none.
    const hasChampions = arena().devilComesBosses.length > 0;
    setShown(this.championGrp, hasChampions);
    setShown(this.bossGrp, !hasChampions);
    if (hasChampions) this.showSideChampions();
    else this.showBossPreview();
  }

  override onExit(): void {
    // The animation is let go on leaving. The next opening plays the figure again through refresh,
    // if the boss is still the one to show.
    this.boss.release();
  }

  /** Whoever did best for each of the sides last time. */
  private showSideChampions(): void {
    this.champions.forEach((stand, i) => {
      // Sides count from 1 and stands from 0, so the stand at index 2 looks for side 3. If a side
      // has no champion, the stand is given undefined and not an old entry.
      const best = arena().devilComesBosses.find(({ side }) => side === i + 1);
      stand.show(
        best && {
          role: best.roleId,
          server: best.serverId,
          name: best.name,
          value: `伤害 ${best.value}`,
        },
      );
    });
  }

  private showBossPreview(): void {
    const boss = settings()?.bossId;
    // No settings or no boss in them: figure and name stay as they are.
    if (!boss) return;
    // Level 1 stands in until the information about the devil has arrived. Figure and name use the
    // same level, so they fit together.
    const level = arena().devilComesInfo?.level ?? 1;
    this.boss.playFigure(figureOf(boss, level));
    this.bossGrp.nameLbl.text = nameOf(boss, level);
  }
}
