/** The gods that could stand by a hero. */
import { BaseView } from '#core/base/BaseView';
import { LocalDataConst } from '#core/const/LocalDataConst';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroGodsReplaceRender } from './HeroGodsReplaceRender.ts';

/**
 * Lists the gods for one place in the line-up, with a box that narrows them to those who stand by
 * no hero. The state of the box is kept in the local data, and each change of it draws the list
 * anew.
 */
const { GODS_REPLACE_SELECTED } = LocalDataConst.CHECK_FIELD;

const remembered = () => LocalDataUtil.getRoleValue<Record<string, boolean>>('CHK_SELECTED', {});

export interface HeroGodsReplaceView extends Skin<'GodPlaceSkin'> {}
export class HeroGodsReplaceView extends BaseView {
  /** In the line-up. */
  private place = 0;

  constructor() {
    super();
    this.skinName = 'GodPlaceSkin';
    this.pickList.itemRenderer = HeroGodsReplaceRender;
    UIUtil.onChange(this.freeBox, this.onBoxChange, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(place = 0): void {
    this.place = place;
    this.freeBox.selected = remembered()[GODS_REPLACE_SELECTED] ?? this.freeBox.selected;
    this.onBoxChange();
  }

  private onBoxChange(): void {
    this.refresh();
    const { selected } = this.freeBox;
    // Other boxes may keep their state in the same record, so it is read again and spread; writing
    // this field alone would wipe out theirs.
    LocalDataUtil.setRoleValue('CHK_SELECTED', { ...remembered(), [GODS_REPLACE_SELECTED]: selected });
  }

  private refresh(): void {
    // Place 0 stands for no place at all and leaves the list empty.
    const owned = this.place ? heroes().getGodEntries() : [];
    const shown = owned.filter(({ templeSlot }) => !this.freeBox.selected || templeSlot === 0);
    this.pickList.items = shown.map(godData => ({ godData, pos: this.place }));
    this.emptyGrp.visible = shown.length === 0;
  }
}
