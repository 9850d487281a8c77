/** Asks which fish the player wants to keep before the fishing goes on by itself. */
import { BaseView } from '#core/base/BaseView';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { type AutoSettings, QUALITIES, qualityFloorOf } from './catches.ts';
import { QualityCell, qualityNames } from './QualityCell.ts';

/**
 * Collects the rules for automatic fishing: a lowest quality and three tick boxes. onOpen() loads
 * the stored settings into the controls, each control writes its change back into the same object,
 * and start() stores that object and hands it to the caller's callback. Nothing is stored or
 * started before that tap.
 */
export interface GardenFishAutoSetView extends Skin<'GardenFishAutoSetSkin'> {}
export class GardenFishAutoSetView extends BaseView {
  private settings: AutoSettings = {};
  private onStart: ((settings: AutoSettings) => void) | null = null;

  constructor() {
    super();
    this.skinName = 'GardenFishAutoSetSkin';
    this.qualityGrp.visible = false;
    this.qualityGrp.qualityList.itemRenderer = QualityCell;
    this.qualityGrp.qualityList.items = QUALITIES;
    // The list hands over the quality itself, not its position, so it can go straight to choose().
    this.qualityGrp.qualityList.on('itemTap', ({ data }) => this.choose(data.item as number));
    UIUtil.onTap(this.qualityBtn, () => {
      this.qualityGrp.visible = !this.qualityGrp.visible;
    });
    UIUtil.onTap(this.startBtn, this.start, this);
    UIUtil.onChange(this.qualityBox, () => {
      // The settings are reached through the field at the time of the change, because onOpen()
      // puts a new object there. The boxes are kept as 1 or 0.
      this.settings.useQuality = this.qualityBox.selected ? 1 : 0;
    });
    UIUtil.onChange(this.heavierBox, () => {
      this.settings.useHeavier = this.heavierBox.selected ? 1 : 0;
    });
    UIUtil.onChange(this.newBox, () => {
      this.settings.useNew = this.newBox.selected ? 1 : 0;
    });
  }

  override onOpen(onStart: (settings: AutoSettings) => void): void {
    this.onStart = onStart;
    this.settings = LocalDataUtil.getRoleValue<AutoSettings>('GD_FISH_SET', {});
    // Comparing with 1 leaves a box unticked when nothing has been stored for it yet.
    this.qualityBox.selected = this.settings.useQuality === 1;
    this.heavierBox.selected = this.settings.useHeavier === 1;
    this.newBox.selected = this.settings.useNew === 1;
    // Going through choose() sets label and colour, and also writes the floor into the settings,
    // so it is stored even if the player never touches the list.
    this.choose(qualityFloorOf(this.settings));
  }

  private choose(quality: number): void {
    this.settings.qualityFloor = quality;
    this.qualityBtn.label = qualityNames[quality] ?? '';
    const { textLbl } = this.qualityBtn as unknown as Skin<'GardenQualityButton'>;
    textLbl.color = UIUtil.qualityValue3(quality);
  }

  private start(): void {
    // Storing comes before closing, so the choice is already kept when the callback runs.
    LocalDataUtil.setRoleValue('GD_FISH_SET', this.settings);
    this.closeThen(() => this.onStart?.(this.settings));
  }
}
