/** The tasks of the universe. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { setShown } from '#core/utils/ui/setShown';
import { UniverseTaskItem } from './UniverseTaskItem.ts';

/**
 * Lists the universe tasks held in the arena state, one UniverseTaskItem row for each, and fills
 * the list on opening and again whenever keepFresh calls refresh.
 */
export interface UniverseTaskView extends Skin<'UniverseTaskSkin'> {}
export class UniverseTaskView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseTaskSkin';
    this.taskList.itemRenderer = UniverseTaskItem;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { mapInfo } = arena();
    // Missing map info and an empty task list both bring up the empty group.
    setShown(this.emptyGrp, !mapInfo?.tasks.length);
    if (mapInfo) this.taskList.items = mapInfo.tasks;
  }
}
