/** The player goes along all totems, wakes them, and makes them stronger for the whole line-up. */

import { heroCtrl, heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import { type Button, tween } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { totemNotices } from '#game/model/hero/companions/totems';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { GrowthPanel, times } from '#game/view/common/parts/GrowthPanel';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { showStars } from '#game/view/per/showStars';
import {
  totemAttrs,
  totemLevelCost,
  totemLevelRow,
  totemStageCost,
  totemStageRow,
} from '#rules/gains/totemGains';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import {
  HeroTotemItemRenderer,
  type TotemEntry,
  totemNumber,
  totemPicture,
} from './HeroTotemItemRenderer.ts';

/**
 * Shows the totems in a row with pages to read about, level and stage the chosen one, and opens
 * the windows for bonds and training. LineupView holds the chosen entry and the tab; this class
 * supplies the entries, the notices, the barriers and the drawing. Entries are built anew from the
 * table and the totem data, so they are snapshots and not the state itself. All changes go through
 * request, which waits for one answer message. grow sets isGrowing before it sends, and request
 * clears it whether the step succeeds or fails.
 */
const { SC_HERO_STAGE_INFO_CHANGE } = ServerConst.MESSAGE_ID;

/** Training has a window of its own. */
const Tab = { INFO: 1, UPGRADE: 2, UPSTAR: 3, TRAIN: 4 } as const;
type TabType = ValueOf<typeof Tab>;
/**
 * TRAIN has no page here: it opens from its own button, and its value only serves to ask
 * barrierToTab.
 */
const TABS: readonly PageTab<TabType>[] = [
  { type: Tab.INFO, name: '信息' },
  { type: Tab.UPGRADE, name: '升级' },
  { type: Tab.UPSTAR, name: '升阶' },
];

const RULE = 253;
const PENDING = '上一次培养尚未完成，请稍候';
/**
 * The status of the one totem that fights along; 1 means owned but not in use, 0 not owned.
 */
const IN_USE = 2;
const STAGE = { textColor: ON_PAPER.enough };
/** Milliseconds, for each way. */
const PULSE = 1500;

export interface HeroTotemWin extends Skin<'HeroTotemSkin'> {}
export class HeroTotemWin extends LineupView<TotemEntry, TabType> {
  static readonly Tab = Tab;

  /**
   * Field initialisers run right after super returns and before the rest of the constructor, so
   * the groups of the skin have to exist by then.
   */
  private readonly levelPanel = new GrowthPanel(this.pagesGrp.levelGrp, (steps, button) =>
    this.grow(Tab.UPGRADE, button, steps),
  );
  /**
   * The number of steps is ignored, since a stage is raised one at a time.
   */
  private readonly stagePanel = new GrowthPanel(this.pagesGrp.stageGrp, (_, button) =>
    this.grow(Tab.UPSTAR, button),
  );

  /** The answer to the last step is still to come. */
  private isGrowing = false;

  constructor() {
    super('HeroTotemSkin', HeroTotemItemRenderer);
    const { infoGrp } = this.pagesGrp;
    infoGrp.attrList.itemRenderer = HeroAttrItemRenderer;
    infoGrp.wakeGrp.costList.itemRenderer = CostItem3Renderer;
    for (const part of [this.totemGrp, infoGrp.skillBtn]) UIUtil.onTap(part, this.onSkillTap, this);
    UIUtil.onTap(infoGrp.wakeGrp.wakeBtn, this.onActivateTap, this);
    UIUtil.onTap(infoGrp.useBtn, this.onSelectTap, this);
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, this.titleLbl.text));
    UIUtil.onTap(this.bondBtn, () => GameGlobal.viewer.open('HERO_TOTEM_RESTRAIN'));
    UIUtil.onTap(this.trainBtn, () => {
      // Training needs a chosen totem that is awake, by the same rule as the pages for level and
      // stage.
      if (this.chosen && isFree(this.barrierToTab(Tab.TRAIN, this.chosen)))
        GameGlobal.viewer.open('HERO_TOTEM_TRAIN_VIEW');
    });
  }

  override onEnter(): void {
    // The light fades to half and back without end, 3 seconds for a full round.
    tween(this.totemGrp.lightImg, { loop: true }).to({ alpha: 0.5 }, PULSE).to({ alpha: 1 }, PULSE);
  }

  /** The first one that the player has. */
  override onOpen(): void {
    // When the player has none, find gives undefined and start is left to deal with having no
    // preference.
    this.start(this.entries().find(({ status }) => status > 0));
  }

  // ---- the totems

  protected entries(): readonly TotemEntry[] {
    const { totems } = heroes().totemData;
    // Keys of an object are strings, so they become numbers before they are compared with the ids
    // of the player's totems. Without a table the row is empty.
    return Object.entries(ConfigUtil.getTable('JT_FIG') ?? {}).map(([key, cfg]) => {
      const id = Number(key);
      const item = totems.find(totem => totem.id === id);
      // item stays undefined for a totem the player lacks, and the rest of this class takes that
      // as asleep. The 1 asks for the state of a totem.
      return { id, cfg, item, status: heroes().getTotemState(id, 1), ...totemNotices(id, item) };
    });
  }

  protected entryWaits({ active, train, uplevel, upstar }: TotemEntry): boolean {
    return active || train || uplevel || upstar;
  }

  protected tabsOf(): readonly PageTab<TabType>[] {
    return TABS;
  }

  protected override tabWaits(tab: TabType, { uplevel, upstar }: TotemEntry): boolean {
    // Only levels and stages are marked on a tab. What waits for waking shows on its button, and
    // training on trainBtn.
    return tab === Tab.UPGRADE ? uplevel : tab === Tab.UPSTAR && upstar;
  }

  /** One that sleeps has nothing but its description. */
  protected override barrierToTab(tab: TabType, { item }: TotemEntry): Barrier | undefined {
    return unless(item !== undefined || tab === Tab.INFO, getText('HERO_STAGE_NOT_ACTIVE'));
  }

  protected showChosen(totem: TotemEntry): void {
    const { cfg, id, item, train } = totem;
    // Going from an awake totem on the level page to one that sleeps would leave a page open that
    // it may not have, so the tab falls back to the description. The tabs count from 1, so the
    // first check fails only while none is set.
    if (this.tab && !isFree(this.barrierToTab(this.tab, totem))) this.tab = Tab.INFO;
    const { pictureImg, starGrp } = this.totemGrp;
    this.nameLbl.elements = [
      { text: cfg.name, style: UIUtil.qualityStyle(cfg.quality) },
      { text: ` ${item?.level ?? 0}级` },
    ];
    // The pictures are numbered by the end of the id: 2,000,003 takes picture 3.
    pictureImg.source = ArtConst.TOTEM_POLE + totemNumber(id) + ArtConst.IMAGE;
    UIUtil.setGray(pictureImg, !item);
    showStars(starGrp, item?.stage ?? 0, 0);
    UIUtil.setRedDot(this.trainBtn, train);
    UIUtil.setRedDot(this.bondBtn, heroes().totemWinNotice());
  }

  // ---- the pages

  protected showPage(tab: TabType, totem: TotemEntry): boolean {
    const { infoGrp, levelGrp, stageGrp } = this.pagesGrp;
    infoGrp.visible = tab === Tab.INFO;
    levelGrp.visible = tab === Tab.UPGRADE;
    stageGrp.visible = tab === Tab.UPSTAR;
    // Only the visible page is filled, and each tab other than the two for growth ends at the
    // description.
    if (tab === Tab.UPGRADE) this.showUpgrade(totem);
    else if (tab === Tab.UPSTAR) this.showUpstar(totem);
    else this.showInfo(totem);
    return true;
  }

  /** A totem that sleeps shows what it begins with. */
  private showInfo({ active, cfg, id, item, status }: TotemEntry): void {
    const { attrList, descLbl, skillImg, skillLbl, useBtn, useLbl, wakeGrp } = this.pagesGrp.infoGrp;
    // Level 0 counts like no totem at all, hence || here; a stage of 0 is a real one and stays. A
    // sleeping totem is thus told with level 1 and stage 0.
    const level = item?.level || 1;
    const stage = item?.stage ?? 0;
    const { description, name = '' } = totemStageRow(ConfigUtil.getRow, { id, stage }) ?? {};
    skillImg.source = totemPicture(id);
    skillLbl.elements = [{ text: name }, { text: ` ${stage}阶`, style: STAGE }];
    descLbl.elements = TextUtil.parseRichText(description);
    useLbl.text = status === IN_USE ? '已上阵，战斗中对全体英雄生效' : '上阵后，在战斗中对全体英雄生效';
    attrList.items = toldAttrs(totemAttrs(ConfigUtil.getRow, { id, level, stage }));
    // Waking and using exclude each other: the costs show at status 0, the button for use from 1
    // on.
    wakeGrp.visible = status === 0;
    wakeGrp.costList.items = cfg.cost;
    showBarrier(wakeGrp.wakeBtn, () => barrierToSpend(...cfg.cost));
    UIUtil.setRedDot(wakeGrp.wakeBtn, active);
    useBtn.visible = status > 0;
    // The label has to agree with onSelectTap, which takes the totem out of use at this same
    // status.
    useBtn.label = status === IN_USE ? '卸下' : '上阵';
  }

  private showUpgrade({ id, item }: TotemEntry): void {
    const from = item?.level ?? 0;
    // The rule gives a single cost while the panel wants a list. A level without a cost passes on
    // undefined instead of a list.
    const costOf = (level: number) => {
      const cost = totemLevelCost(ConfigUtil.getRow, { id, level });
      return cost && [cost];
    };
    const step = (level: number) => ({
      name: `${level}级`,
      attrs: toldAttrs(totemLevelRow(ConfigUtil.getRow, { id, level })?.attrs),
    });
    this.levelPanel.show({ told: { at: step }, price: { from, costOf } });
  }

  private showUpstar({ id, item }: TotemEntry): void {
    const from = item?.stage ?? 0;
    const ownedOf = (thing: number) => player().getResourceAmount(thing);
    // This cost depends on what the player owns, so it is worked out for the present stage only.
    // costOf answers undefined for every other stage.
    const cost = totemStageCost(ConfigUtil.getRow, { id, stage: from }, ownedOf);
    const rowOf = (stage: number) => totemStageRow(ConfigUtil.getRow, { id, stage });
    const step = (stage: number) => ({ name: `${stage}阶`, attrs: toldAttrs(rowOf(stage)?.attrs) });
    // The note tells of the skill at the next stage: at stage 2 it reads the row of 3. Past the
    // last row there is none, and the note stays empty.
    const skill = rowOf(from + 1);
    this.stagePanel.show({
      told: {
        at: step,
        note: skill ? [{ text: `${from + 1}阶　${skill.name}：${skill.description}` }] : [],
      },
      price: { from, costOf: stage => (stage === from ? cost : undefined) },
    });
  }

  // ---- what can be done

  private onSkillTap(): void {
    if (this.chosen) GameGlobal.viewer.open('HERO_STAGE_SKILL_POP_VIEW', this.chosen.id);
  }

  private onActivateTap(): void {
    const { chosen: totem } = this;
    if (!totem) return;
    const { wakeBtn } = this.pagesGrp.infoGrp.wakeGrp;
    // Waking counts as growth of the level, because a sleeping totem is not in the list and its
    // level reads as undefined until then.
    this.request(() => heroCtrl().sendTotemActivate(totem.id), wakeBtn, 'level');
  }

  private onSelectTap(): void {
    const { chosen: totem } = this;
    if (!totem) return;
    // Sending 0 takes the totem out of use, so one button serves both ways.
    const chosen = totem.status === IN_USE ? 0 : totem.id;
    this.request(() => heroCtrl().sendTotemSelect(chosen), this.pagesGrp.infoGrp.useBtn);
  }

  private grow(tab: typeof Tab.UPGRADE | typeof Tab.UPSTAR, button: Button, steps = 1): void {
    const { id = 0 } = this.chosen ?? {};
    // A second tap before the answer is refused with a tip. The flag covers both panels, so a
    // stage cannot be raised while a level is pending either.
    if (this.isGrowing) {
      GameGlobal.tips.refuse(PENDING);
      return;
    }
    this.isGrowing = true;
    if (tab === Tab.UPGRADE) {
      // Each message asks for one level, and the steps are left to times. All of them run under a
      // single ask, so the flag is set once for the whole series.
      this.request(() => times(steps, () => heroCtrl().sendTotemUpgrade(id, 1)), button, 'level');
    } else this.request(() => heroCtrl().sendTotemStep(id), button, 'stage');
  }

  /** What grows is celebrated. */
  private request(send: () => void, button: Button, grown?: 'level' | 'stage'): void {
    // The id is kept from the moment of the request, as the player may choose another totem before
    // the answer comes.
    const { id } = this.chosen ?? {};
    // Looks the totem up anew on each call, so it sees the totems as they are after the answer.
    // The fallback to level only satisfies the lookup: without grown the function is not passed on
    // at all.
    const reached = () => heroes().totemData.totems.find(totem => totem.id === id)?.[grown ?? 'level'];
    ask(this, {
      send,
      answer: SC_HERO_STAGE_INFO_CHANGE,
      button,
      ...(grown && { grows: reached }),
      // Without this a failed step would leave the flag set, and each later tap would be refused
      // as pending.
      failed: () => {
        this.isGrowing = false;
      },
      done: () => {
        this.isGrowing = false;
        // The effect plays on the large picture, so it is left out when that now shows another
        // totem than the one that grew.
        if (grown && id === this.chosen?.id) UIUtil.celebrate(this.totemGrp);
      },
    });
  }
}
