/** Somebody on a map: who it is, and what can be done. */
import { BaseView } from '#core/base/BaseView';
import { arena, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_PAPER } from '#data/const/colours';
import { GameConst } from '#data/const/GameConst';
import type { MapUnit } from '#game/model/arena/WorldMapState';
import { StrengthNote } from '#game/view/common/parts/StrengthNote';
import { captioned } from '#game/view/common/rows/captioned';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { levelTitle } from '#game/view/per/levelTitle';
import { OperateItem, type OperationEntry } from './OperateItem.ts';
import { Operation, type OperationId, operations } from './operations.ts';

/**
 * Members of UniverseWin's sibling ids are compared by value: this one marks units that came from
 * outside, and isStranger tests it.
 */
const { FOREIGNER } = ArenaConst.ORIGIN;
const { MO_JIE, SHEN_JIE, YAO_JIE } = GameConst.REALM;
/**
 * The order here is the order of the buttons, since showOperations filters this list and cuts the
 * result into two rows.
 */
const ALL: readonly OperationId[] = [
  Operation.TALK,
  Operation.VIEW,
  Operation.LEARN,
  Operation.ROB,
  Operation.EXPEL,
];
/** Of the upper row. */
const ROOM = 3;
const NO_MOTTO = '此人惜字如金，未留只言片语。';

const line = captioned({ textColor: ON_PAPER.enough, bold: true });

export interface UniverseOperateView extends Skin<'UniverseOperateSkin'> {}
/**
 * One MapUnit, handed to onOpen, fills the whole window. What may be done with it comes from
 * isStranger and the operations table; the counters come from arena().mapInfo instead, so
 * refreshCounters can run by itself.
 */
export class UniverseOperateView extends BaseView {
  /**
   * Null until the first onOpen. It has to be set before showOperations and refreshCounters run,
   * because isStranger reads it from here and not from an argument.
   */
  private unit: MapUnit | null = null;
  private readonly figure = new HeroAnim();
  private readonly strength: StrengthNote;

  constructor() {
    super();
    this.skinName = 'UniverseOperateSkin';
    this.strength = new StrengthNote(this.strengthLbl);
    this.figureGrp.addChild(this.figure);
    this.upperList.itemRenderer = this.lowerList.itemRenderer = OperateItem;
    keepFresh(this, this.refreshCounters);
  }

  override onExit(): void {
    this.figure.release();
  }

  override onOpen(unit: MapUnit): void {
    const { figureKind, level, motto, name, roleId, serverId } = unit;
    this.unit = unit;
    this.titleLbl.text = name;
    this.gradeLbl.text = levelTitle(level, figureKind);
    this.serverLbl.text = `${serverId}服`;
    this.mottoLbl.elements = [{ text: motto ? `“${TextUtil.escape(motto)}”` : NO_MOTTO }];
    this.showLook(unit.lookId);
    this.showFigure(unit);
    this.strength.show(roleId, serverId);
    this.showOperations(unit);
    this.refreshCounters();
  }

  private showFigure({ figureClass, figureKind, modelId }: MapUnit): void {
    // A modelId of 0 falls back to the model that belongs to the kind and class. Without a
    // figureKind the figure is not touched.
    if (figureKind) this.figure.playFigure(modelId || Number(UIUtil.roleModelId(figureKind, figureClass)));
  }

  private showLook(id: number): void {
    const look = heroes().getLookConfig(id);
    const { lookImg, lookLbl } = this.lookGrp;
    // Exactly one of image and label is visible: the label stands in when the id has no config
    // row.
    lookImg.visible = look !== undefined;
    lookLbl.visible = !look;
    if (!look) return;
    lookImg.source = look.image ?? null;
    lookImg.scaleX = lookImg.scaleY = look.scale ?? 1;
  }

  /** Whom the player may only look at: invaders, and during an invasion everybody. */
  private get isStranger(): boolean {
    return this.unit?.side === FOREIGNER || arena().isInInvasion;
  }

  private showOperations(unit: MapUnit): void {
    const mapId = arena().mapInfo?.mapId ?? 0;
    const { isStranger } = this;
    // Strangers get VIEW without isOffered being asked. For others, a mapId of 0 means that there
    // is no map info yet.
    const ids = isStranger ? [Operation.VIEW] : ALL.filter(id => operations[id].isOffered(unit, mapId));
    const entries = ids.map((id): OperationEntry => ({ id, ob: unit, removeBtn: isStranger }));
    // Four entries are split 2 and 2, so that no button stands alone below. Any other number fills
    // the upper row first: five give 3 and 2, three give 3 and 0.
    const upper = entries.length === ROOM + 1 ? 2 : ROOM;
    this.upperList.items = entries.slice(0, upper);
    this.lowerList.items = entries.slice(upper);
  }

  refreshCounters(): void {
    const { mapInfo } = arena();
    const row = ConfigUtil.getRow('UNIVERSE_OPERATE_FIG', 1);
    const { countGrp } = this;
    // This comes before the early return, so the group is hidden when there is no map info instead
    // of keeping old counts.
    setShown(countGrp, mapInfo && !this.isStranger);
    if (!mapInfo || !row) return;
    const { mapId, timesType3, timesType5, timesType6 } = mapInfo;
    countGrp.countLbl1.elements = line('今日论道 ', `${timesType3}/${row.type3Max}`);
    countGrp.countLbl2.elements = line('今日请教 ', `${timesType5}/${row.type5Max}`);
    countGrp.countLbl3.elements = line('今日掠夺 ', `${timesType6}/${row.type6Max}`);
    // The first counter has no condition of its own. SHEN_JIE adds the second, YAO_JIE the third,
    // and MO_JIE has both.
    setShown(countGrp.countLbl2, mapId === SHEN_JIE || mapId === MO_JIE);
    setShown(countGrp.countLbl3, mapId === YAO_JIE || mapId === MO_JIE);
  }
}
