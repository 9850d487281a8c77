/**
 * The base of windows with two logs, such as what happens around the player and what has happened to the player. Their
 * skins are made by `LogWindow`.
 */
import { BaseView } from '#core/base/BaseView';
import { setShown } from '#core/utils/ui/setShown';
import type { Group, ItemRenderer, List, TabBar } from '#engine';
import type { SkinWith } from './SkinWith.ts';

interface LogParts {
  readonly tabBar: TabBar;
  readonly logList: List;
  readonly emptyGrp: Group;
}

export abstract class LogView<Line> extends BaseView {
  private readonly parts = this as unknown as LogParts;

  constructor(skin: SkinWith<LogParts>, cell: new () => ItemRenderer<Line>, tabs: readonly [string, string]) {
    super();
    this.skinName = skin;
    const { logList, tabBar } = this.parts;
    logList.itemRenderer = cell;
    tabBar.items = tabs.map(name => ({ name }));
    tabBar.on('change', this.fill, this);
  }

  override onOpen(): void {
    this.parts.tabBar.selectedIndex = 0;
    this.fill();
  }

  /** In the order of the tabs; nothing until they have come. */
  protected abstract logs(): readonly [readonly Line[], readonly Line[]] | null;

  /** Also when something new has come. The tab stays. */
  protected fill(): void {
    const { emptyGrp, logList, tabBar } = this.parts;
    const lines = this.logs()?.[tabBar.selectedIndex === 0 ? 0 : 1] ?? [];
    logList.items = lines;
    setShown(emptyGrp, lines.length === 0);
  }
}
