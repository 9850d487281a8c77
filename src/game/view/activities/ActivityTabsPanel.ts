/** Activities that share one tab of a hub: each has a tab of its own in a second row. */
import { BaseActView } from '#core/base/BaseActView';
import { activities } from '#core/features';
import { type PanelTab, PanelTabs } from '../common/parts/PanelTabs.ts';

/** Makes the panel of an activity. */
export type MakePanel = (activity: number) => BaseActView;

interface ActivityTab extends PanelTab {
  readonly kind: number;
}

export interface ActivityTabsPanel extends Skin<'ActivityTabsSkin'>, BaseActView {}
export class ActivityTabsPanel extends BaseActView {
  protected readonly tabs: PanelTabs<ActivityTab>;
  private readonly showType: number;
  private readonly panels: Readonly<Partial<Record<number, MakePanel>>>;

  /** `panels` by the kinds of the activities. */
  constructor(showType: number, panels: Readonly<Partial<Record<number, MakePanel>>>) {
    super();
    this.skinName = 'ActivityTabsSkin';
    this.showType = showType;
    this.panels = panels;
    this.tabs = new PanelTabs(this.tabBar, this.panelGrp);
  }

  /** It always begins with the first one. */
  override enter(): void {
    this.tabs.select(undefined);
  }

  private get currentTabs(): ActivityTab[] {
    return activities()
      .getShowTypeEntries(this.showType)
      .flatMap(({ actId, actType, name }) => {
        const makePanel = this.panels[actType];
        if (!makePanel) return [];
        const hasRedDot = () => activities().hasActivityRedDot(actId);
        return [{ key: actId, kind: actType, name, makePanel: () => makePanel(actId), hasRedDot }];
      });
  }

  override refresh(): void {
    this.tabs.update(this.currentTabs);
  }
}
