/** All that the client knows of the player's heroes, what they wear and who stands by them, and of the player's looks. */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { families } from '#families/HeroModel';
import type { HeroCtrl } from '../ctrl/HeroCtrl.ts';
import { HERO_SOURCES } from './hero/heroSources.ts';
import type { Reply } from './Reply.ts';

type LookState = Reply<'SC_HERO_DECORATE_UPDATE'>;
type Looks = LookState['figures'];

/** Type of look to the list that holds those of the player. */
const LOOK_LISTS = { 1: 'titles', 2: 'backdrops', 6: 'figures', 7: 'frames' } as const;

/** So many steps: few would only be a tap for next to nothing, and the next coins bring the next one. */
const WORTH_A_VISIT = 10;

export class HeroModel extends BaseModel<HeroCtrl> {
  constructor(ctrl: HeroCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }

  // ---- what the player looks like

  lookState: LookState | null = null;
  /** Of figures, frames, titles and backdrops: the one that is worn; 0 for none. */
  faceModelId = 0;
  lookPartId = 0;
  chModelId = 0;
  bkModelId = 0;
  /** How many figures and frames there were before the last news. */
  lastFaceCount = 0;
  lastPartCount = 0;
  /** A new figure or frame was won and not seen yet. */
  lookRedDot = false;

  /** The figure that others see: the one that is worn, else the player's own. */
  get shownFigure(): number {
    return this.faceModelId || player().mainHeroFigureId();
  }

  getLookConfig(id: number): RowOf<'DECORATE_FIG'> | undefined {
    return ConfigUtil.getRow('DECORATE_FIG', id);
  }

  hasLook(id: number, type: number): boolean {
    const list = LOOK_LISTS[type as keyof typeof LOOK_LISTS];
    return Boolean(this.lookState?.[list]?.some(look => look.id === id));
  }

  /** Of an item that unlocks a look. */
  getLookOfItem(item: number): [id: number, type: number] | undefined {
    const looks = Object.entries(ConfigUtil.getTable('DECORATE_FIG') ?? {});
    const [id, row] = looks.find(([, { need }]) => need?.[0] === item) ?? [];
    return row && [Number(id), row.type];
  }

  /** News of a figure or a frame only counts once the player has been told what there was before. */
  setLookState(state: LookState): void {
    const { messager } = GameGlobal;
    const { roleCards, roleId } = player();
    this.lookState = state;
    this.bkModelId = worn(state.backdrops, this.bkModelId);
    this.chModelId = worn(state.titles, this.chModelId);
    this.faceModelId = worn(state.figures, 0) || player().mainHeroFigureId();
    this.lookPartId = worn(state.frames, this.lookPartId);
    roleCards[roleId] = {
      ...roleCards[roleId],
      bk_model_id: this.bkModelId,
      ch_model_id: this.chModelId,
      face_model_id: this.faceModelId,
    };
    for (const hero of this.lineupHeroMap) hero.refreshBkModelId();
    messager.dispatch(MessageConst.DECORATE_INFO);

    const { figures, frames } = state;
    const hasGrown = figures.length > this.lastFaceCount || frames.length > this.lastPartCount;
    if (this.lastFaceCount > 0 && hasGrown) {
      this.lookRedDot = true;
      messager.dispatch(MessageConst.HEAD_RED);
    }
    this.lastFaceCount = figures.length;
    this.lastPartCount = frames.length;
  }

  // ---- how the player wants to train heroes

  /** With items that raise the chance of the next level, and up to which chance; -1 for any. */
  heroFlag = false;
  heroSetting = 0;
  /** Material that a level-up lacks is bought without asking. */
  autoBuyLevelMaterial = false;

  // ---- prayers for souls

  /** Of the next prayer, 1 to 4. */
  prayerTier = 1;
  prayerItems: Reply<'SC_XIANHUN_DRAWINFO'>['items'] = [];

  setPrayerInfo({ tier, items }: Reply<'SC_XIANHUN_DRAWINFO'>): void {
    this.prayerTier = tier;
    this.prayerItems = items;
  }

  // ---- all together

  /** Whether a visit to the heroes is worth it: something new can be done, or many steps in a row. */
  hasHeroTabRedDot(): boolean {
    return this.canGrow(WORTH_A_VISIT) || this.lineupHeroMap.some(hero => hero.hasBetterHero());
  }

  /** Whether anything can be done for a hero, or somebody could take a free place. */
  canGrow(steps = 1): boolean {
    return this.lineupHeroMap.some(hero => hero.canGrow(steps)) || this.canFillLineup();
  }

  /** Whether it costs nothing to make the line-up stronger. */
  canTakeMore(): boolean {
    return this.canFillLineup() || this.lineupHeroMap.some(hero => hero.canWearMore());
  }

  /** Leads to one of the places where heroes and their things are found. */
  runJumpAction(action: number): void {
    HERO_SOURCES[action]?.();
  }
}

/** A list without any look leaves things as they are. */
function worn(looks: Looks, before: number): number {
  return looks.length > 0 ? (looks.find(({ isuse }) => isuse === 1)?.id ?? 0) : before;
}
