/** The gallery of the run: its heroes, bonds and artifacts. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { ON_PAPER } from '#data/const/colours';
import { MeatPigeonArtifactItemRender } from '../artifacts/MeatPigeonArtifactItemRender.ts';
import { type HeroGroup, MeatPigeonHeroImageItemRender } from './MeatPigeonHeroImageItemRender.ts';
import { MeatPigeonHeroTramItemRender } from './MeatPigeonHeroTramItemRender.ts';
import { topBonds } from './runHero.ts';

/**
 * Shows heroes, bonds or artifacts, one tab at a time. showTab switches the scrollers and fills
 * the one in sight, so its list is built anew on each change of tab. Heroes are further narrowed
 * by the quality filter, whose bar is there for that tab only; artifacts depend on the chapter
 * given to onOpen.
 */
const TABS = ['英雄', '羁绊', '奇物'];
/**
 * Places in TABS; whatever lies beyond BONDS is the artifact tab.
 */
const [HEROES, BONDS] = [0, 1];
/**
 * Quality 0 stands for no filter, so no real quality may be 0.
 */
const ALL = { name: '全部', quality: 0 };
/** Of those that the filter for all shows, the best first. */
const SHOWN = [7, 6, 5, 4];
const OWNED = ON_PAPER.enough;

export interface MeatPigeonImageView extends Skin<'RogueGallerySkin'> {}
export class MeatPigeonImageView extends BaseView {
  /** Whose artifacts are shown; without one, all. */
  private chapterId = 0;
  /**
   * Built once, in the order of filterBar: qualities 5, 7, 5, 4 in the table give ALL, 7, 5, 4.
   */
  private readonly choices = [
    ALL,
    ...[...new Set(heroRows().map(([, { quality }]) => quality))]
      .sort((a, b) => b - a)
      .map(quality => ({ name: UIUtil.qualityName(quality), quality })),
  ];

  constructor() {
    super();
    this.skinName = 'RogueGallerySkin';
    this.tabBar.items = TABS.map(name => ({ name }));
    this.filterBar.items = this.choices;
    this.heroScroller.heroList.itemRenderer = MeatPigeonHeroImageItemRender;
    this.bondScroller.bondList.itemRenderer = MeatPigeonHeroTramItemRender;
    this.artifactScroller.artifactList.itemRenderer = MeatPigeonArtifactItemRender;
    UIUtil.onChange(this.tabBar, this.showTab, this);
    UIUtil.onChange(this.filterBar, this.showHeroes, this);
  }

  override onOpen(chapterId = 0): void {
    this.chapterId = chapterId;
    carbonCtrl().sendRogueRunOp(CarbonConst.BLESSING_ACT.ASK, 0);
    this.tabBar.selectedIndex = HEROES;
    // Called outright, so the view is filled even if the hero tab was selected already.
    this.showTab();
  }

  private showTab(): void {
    const tab = this.tabBar.selectedIndex;
    setShown(this.filterBar, tab === HEROES);
    this.heroScroller.visible = tab === HEROES;
    this.bondScroller.visible = tab === BONDS;
    this.artifactScroller.visible = tab > BONDS;
    this.countLbl.elements = [];
    if (tab === HEROES) {
      this.filterBar.selectedIndex = 0;
      this.showHeroes();
    } else if (tab === BONDS) {
      this.bondScroller.bondList.items = topBonds();
      this.countLbl.elements = [{ text: '同一羁绊的英雄并肩作战，效果逐级提升' }];
    } else this.showArtifacts();
  }

  private showHeroes(): void {
    const { quality = 0 } = this.choices[this.filterBar.selectedIndex] ?? ALL;
    // A quality missing from SHOWN does not appear under ALL, only under its own filter.
    const qualities = quality === ALL.quality ? SHOWN : [quality];
    // Titles are needed only where several qualities follow each other.
    this.heroScroller.heroList.items = qualities.flatMap(one => groupOfQuality(one, quality === ALL.quality));
    this.heroScroller.scrollY = 0;
  }

  private showArtifacts(): void {
    const owned = carbon().rogueArtifacts;
    const all = this.chapterId
      ? (ConfigUtil.getRow('ROUGE_REWARDS_SHOW_FIG', this.chapterId)?.artifacts ?? [])
      : Object.keys(ConfigUtil.getTable('ROUGE_ARTIFACT_FIG') ?? {}).map(Number);
    // Owned artifacts go first, and are left out here so that none is listed twice.
    const others = all.filter(id => !owned.includes(id));
    this.artifactScroller.artifactList.items = [
      ...owned.map(id => ({ id, isHave: true })),
      ...others.map(id => ({ id, isHave: false })),
    ];
    // The total covers both parts: with 3 owned and 17 others it reads 3/20. An owned artifact
    // from outside the chapter's list counts as well.
    this.countLbl.elements = [
      { text: '已获得奇物 ' },
      { text: String(owned.length), style: { textColor: OWNED, bold: true } },
      { text: `/${owned.length + others.length}` },
    ];
  }
}

function heroRows() {
  return Object.entries(ConfigUtil.getTable('ROUGE_HERO_FIG') ?? {});
}

/** Each hero once, with as many stars as it can have. */
function groupOfQuality(quality: number, needTitle: boolean): HeroGroup[] {
  // By hero, the row with the most stars so far: if row 11 has 1 star and row 12 has 3 for the
  // same hero, 12 stays. On equal stars the earlier row is kept.
  const best = new Map<number, { id: number; star: number }>();
  for (const [id, { hero, star, quality: own }] of heroRows())
    if (own === quality && star > (best.get(hero)?.star ?? 0)) best.set(hero, { id: Number(id), star });
  const heroes = [...best.values()].map(({ id }) => id);
  // A quality without heroes gives an empty array, which flatMap drops, so no bare title is left.
  return heroes.length > 0 ? [{ quality, heroes, needTitle }] : [];
}
