/** An entry of the help centre that unfolds: the base of its four kinds. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { type Group, type Image, ItemRenderer } from '#engine';

/** What their skins have in common. */
interface Folding {
  readonly headerGrp: Group & { readonly arrowImg: Image };
  readonly detailGrp: Group;
}

export abstract class HelpEntry<Row = unknown> extends ItemRenderer<Row> {
  constructor(skin: keyof Skins) {
    super();
    this.skinName = skin;
    this.collapse();
    UIUtil.onTap(this.parts.headerGrp, this.onHeaderTap, this);
  }

  private get parts(): Folding {
    return this as unknown as Folding;
  }

  get isExpanded(): boolean {
    return this.parts.detailGrp.visible;
  }

  collapse(): void {
    this.unfold(false);
  }

  private onHeaderTap(): void {
    // Without an arrow there is nothing to unfold.
    if (!this.parts.headerGrp.arrowImg.visible) return;
    this.unfold(!this.isExpanded);
    GameGlobal.viewer.getView('HELP_WIN')?.keepInSight(this);
  }

  private unfold(on: boolean): void {
    const { detailGrp, headerGrp } = this.parts;
    setShown(detailGrp, on);
    headerGrp.arrowImg.rotation = on ? 180 : 0;
  }
}
