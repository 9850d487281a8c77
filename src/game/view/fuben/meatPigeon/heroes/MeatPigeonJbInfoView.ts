/** A bond of the run: what its levels give, and who belongs to it. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { MeatPigeonHeroItemRender } from './MeatPigeonHeroItemRender.ts';
import { bondRows, runIcon } from './runHero.ts';

/**
 * Fills the window from the level rows of one bond: the level texts go to one list, the members of
 * the first row to the other. Name, icon and text come from the first row too, while the frame
 * takes the quality of the last. Members that the run lacks are greyed once the list is filled.
 */
export interface MeatPigeonJbInfoView extends Skin<'RogueBondInfoSkin'> {}
export class MeatPigeonJbInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueBondInfoSkin';
    this.memberList.itemRenderer = MeatPigeonHeroItemRender;
    this.memberList.on('itemTap', ({ data }) => {
      GameGlobal.viewer.open('MEAT_PIGEON_HERO_INFO_VIEW', Number(data.item));
    });
  }

  override onOpen(bond: number): void {
    const levels = bondRows(bond);
    const [first] = levels;
    this.levelList.items = levels.map(({ levelText }) => ({ text: levelText }));
    // Both lists are set before the early return, so a bond without rows leaves them empty.
    this.memberList.items = (first?.members ?? []).map(id => carbon().ownVersionOf(id) ?? id);
    if (!first) return;
    this.nameLbl.text = first.name;
    this.iconImg.source = runIcon(first.icon);
    this.frameImg.source = UIUtil.qualityFrame(levels.at(-1)?.quality ?? 0);
    this.textLbl.elements = TextUtil.parseRichText(first.desc);
    this.greyAbsentMembers();
  }

  /** Any version of the hero counts as there. */
  private greyAbsentMembers(): void {
    for (const [i, id] of this.memberList.items.entries()) {
      const cell = this.memberList.cellAt(i);
      // The item may already be the owned version, so this relies on ownVersionOf taking the id of
      // any version.
      if (cell) UIUtil.setGray(cell, carbon().ownVersionOf(Number(id)) === undefined);
    }
  }
}
