/** What the six pieces of a beast give together: as much as the weakest of them allows. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { BeastSuit, GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { type BeastEquip, beastEquips } from './BeastEquip.ts';

/**
 * Compares the lowest level among a beast's pieces with the levels that its suits ask for. onOpen
 * draws the pieces, finds the suit in force and the one after it, and hands both to show, while
 * stepTexts writes a line for a suit in the list of steps. A tap on a piece opens its own window
 * for the beast kept from onOpen.
 */
const REACHED = { textColor: ON_PAPER.enough };
const AHEAD = { textColor: ON_PAPER.faint };
const COMPLETE = '已激活全部套装';

export interface BeastEquipSuitInfoView extends Skin<'BeastSuitSkin'> {}
export class BeastEquipSuitInfoView extends BaseView {
  private beast: GuardMonsterData | null = null;
  private readonly equips: readonly BeastEquip[];

  constructor() {
    super();
    this.skinName = 'BeastSuitSkin';
    this.equips = beastEquips(this.equipsGrp, slot =>
      GameGlobal.viewer.show('BEAST_EQUIP_INFO_VIEW', this.beast, slot),
    );
    for (const { attrList } of [this.nowGrp, this.nextGrp]) attrList.itemRenderer = HeroAttrItemRenderer;
  }

  override onOpen(beast?: GuardMonsterData | null): void {
    if (!beast?.config) return;
    this.beast = beast;
    for (const [slot, equip] of this.equips.entries()) equip.show(beast, slot);
    const suits = beast.suitList();
    const level = beast.minEquipLevel();
    // Relies on the suits being in rising order of level. With suits at 10, 20 and 30 and a
    // weakest piece of 20, this finds 20 and the next line finds 30; at 9 there is none yet and
    // the next is 10.
    const now = suits.findLast(({ lv }) => lv <= level);
    const next = suits.find(({ lv }) => lv > level);
    this.nextLbl.elements = [{ text: next ? `全部装备达到${next.lv}级，激活下一套装` : COMPLETE }];
    this.stepsLbl.elements = suits.flatMap((suit, i) => stepTexts(suit, level >= suit.lv, i > 0));
    show(this.nowGrp, '当前', now);
    show(this.nextGrp, '下一', next);
    // After the last suit there is no next one, so its part is hidden although show has just
    // filled it with level 0 and an empty list.
    setShown(this.nextGrp, next);
  }

  override onExit(): void {
    // Ends the shine timers that show may have started.
    for (const equip of this.equips) equip.destroy();
  }
}

function show(
  { attrList, levelLbl }: BeastEquipSuitInfoView['nowGrp'],
  which: string,
  suit: BeastSuit | undefined,
): void {
  levelLbl.text = `${which}套装 ${suit?.lv ?? 0}级`;
  attrList.items = suit?.allAttrs ?? [];
}

function stepTexts({ attrs, lv }: BeastSuit, isReached: boolean, isNext: boolean): TextElement[] {
  const gains = attrs.map(([attr, value]) => Util.attrLine(attr, value));
  // A suit that adds no attributes gets no line at all.
  if (gains.length === 0) return [];
  // The break stands before the text, not after it, so the list does not end in an empty line.
  const text = `${isNext ? '\n' : ''}${lv}级　${gains.join('　')}`;
  return [{ text, style: isReached ? REACHED : AHEAD }];
}
