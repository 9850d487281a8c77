/** All servers by groups; the one that the player picks is shown on the screen behind. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import type { ItemTap, NodeEvent } from '#engine';
import type { ServerEntry, ServerGroup } from '#game/model/ServerEntry';
import { ServerCell } from './ServerCell.ts';

export interface ServerListWin extends Skin<'ServerListSkin'> {}
export class ServerListWin extends BaseView {
  private currentServer = 0;
  private groups: readonly ServerGroup[] = [];

  constructor() {
    super();
    this.skinName = 'ServerListSkin';
    this.serverList.itemRenderer = ServerCell;
    this.groupList.on('itemTap', this.onGroupTap, this);
    this.serverList.on('itemTap', this.onServerTap, this);
    listen(this, {
      [MessageConst.GET_SERVER_LIST]: this.refresh,
    });
  }

  override onOpen(currentServer = 0): void {
    this.currentServer = currentServer;
    this.refresh();
    this.scrollToCurrent();
  }

  override onMaskTap(): void {
    this.hide();
  }

  /** The open group stays so, unless a new list is shorter. */
  private refresh(): void {
    const { model } = loginCtrl();
    // Players look for their own servers first, then for new ones.
    this.groups = [...model.specialGroups().reverse(), ...model.rangeGroups()];
    if (!this.groups[this.groupList.selectedIndex]) this.groupList.selectedIndex = 0;
    this.groupList.items = this.groups;
    this.showServers();
  }

  private showServers(): void {
    const servers = this.groups[this.groupList.selectedIndex]?.servers ?? [];
    this.serverList.selectedIndex = servers.findIndex(({ number }) => number === this.currentServer);
    this.serverList.items = servers;
    this.emptyLab.visible = servers.length === 0;
  }

  /** Brings its cell to the middle, as far as the ends of the list allow. */
  private scrollToCurrent(): void {
    const { serverList } = this;
    const cell = serverList.cellAt(serverList.selectedIndex);
    const top = cell ? cell.y - (serverList.height - cell.height) / 2 : 0;
    serverList.scrollY = Math.max(0, Math.min(top, serverList.contentHeight - serverList.height));
  }

  private onGroupTap(): void {
    GameGlobal.sound.playEffect();
    this.showServers();
    this.scrollToCurrent();
  }

  private onServerTap({ data }: NodeEvent<ItemTap>): void {
    GameGlobal.sound.playEffect();
    GameGlobal.messager.dispatch(MessageConst.SELECT_SERVER, (data.item as ServerEntry).number);
    this.hide();
  }
}
