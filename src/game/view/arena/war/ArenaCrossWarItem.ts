/** One of the five best of the war, with figure and title. */
import { ToolUtil } from '#core/utils/ToolUtil';
import { clock } from '#engine';
import type { WarPlayer } from '#game/model/fuben/CrossWarState';
import { RoleStand, type StandPart } from '../../common/parts/RoleStand.ts';

/** Between two questions for players' looks, in ms. */
const CARD_PAUSE = 5;

export class ArenaCrossWarItem {
  private readonly stand: RoleStand;
  private readonly place: number;
  private timer: number | null = null;

  /** The place is 1 to 5. */
  constructor(part: StandPart, place: number) {
    this.place = place;
    this.stand = new RoleStand(part);
  }

  setData(player: WarPlayer | undefined): void {
    clock.cancel(this.timer);
    if (!player?.score) {
      this.stand.show(null);
      return;
    }
    const { name, roleId: role, score } = player;
    const server = Number(ToolUtil.serverPart(name));
    this.timer = clock.after(CARD_PAUSE * this.place, () =>
      this.stand.show({ role, server, name, value: `${score}战功` }),
    );
  }

  destroy(): void {
    clock.cancel(this.timer);
  }
}
