/** Shows a piece of a beast's equipment in a part of a skin that is made of the piece `BeastSlot`. */
import { BaseClass } from '#core/base/BaseClass';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { Shine } from '../Shine.ts';

interface ShownPiece {
  readonly cfg: RowOf<'GUARD_MONSTER_EQUIP_FIG'> | undefined;
  readonly icon: string | undefined;
  /** All six are of one high quality, and shine. */
  readonly isSame: boolean;
}

export type BeastSlotPart = Skin<'HeroBeastSkin'>['equip1'];

export class BeastEquip extends BaseClass {
  readonly part: BeastSlotPart;
  private readonly shine: Shine;

  constructor(part: BeastSlotPart) {
    super();
    this.part = part;
    this.shine = new Shine(part.glowGrp);
    this.setSelected(false);
  }

  override parseRecord({ cfg, icon, isSame }: ShownPiece): void {
    if (!cfg) return;
    this.part.frameImg.source = ArtConst.BEAST_RING + cfg.quality + ArtConst.IMAGE;
    this.part.iconImg.source = UIUtil.itemIconPath(icon);
    this.part.levelLbl.text = `${cfg.level}级`;
    if (isSame) this.shine.start();
    else this.shine.stop();
  }

  /** As it is, or as it would be at the end of its way. */
  show(beast: GuardMonsterData, slot: number, atMax = false): void {
    this.parseRecord({
      cfg: beast.equipEntry(beast.equipLevel(slot, atMax), slot),
      icon: beast.config?.equipIcons[slot],
      isSame: atMax ? beast.isTopQualityAtMax() : beast.isUniformSuit(),
    });
  }

  setSelected(isSelected: boolean): void {
    this.part.chosenImg.visible = isSelected;
  }

  destroy(): void {
    this.shine.stop();
  }
}

type SlotName = `equip${1 | 2 | 3 | 4 | 5 | 6}`;

/** All six of a beast. `onTap` hears which one was tapped, from 0. */
export function beastEquips(
  { equip1, equip2, equip3, equip4, equip5, equip6 }: Readonly<Record<SlotName, BeastSlotPart>>,
  onTap: (slot: number) => void,
): BeastEquip[] {
  return [equip1, equip2, equip3, equip4, equip5, equip6].map((part, slot) => {
    UIUtil.onTap(part, () => onTap(slot));
    return new BeastEquip(part);
  });
}
