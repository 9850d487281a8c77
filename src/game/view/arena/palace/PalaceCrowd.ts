/** The other players on a floor of the palace of silence, as many as the screen can bear. */
import { arena, player, playerCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { clock, type Group } from '#engine';
import type { PalaceUnit } from '#game/model/arena/DevilPalaceState';
import type { Reply } from '#game/model/Reply';
import type { MapPopup } from '#game/view/common/map/MapPopup';
import { UnitPool } from '#game/view/common/map/UnitPool';
import { DevilPalacePlayer } from './DevilPalacePlayer.ts';

/** Milliseconds from one question for somebody's figure to the next. */
const CARD_PAUSE = 150;

export class PalaceCrowd {
  /** On the upper floor players may attack each other. */
  isHostile = false;

  private readonly pool: UnitPool<number, PalaceUnit, DevilPalacePlayer>;
  private readonly playerCap: number;
  private readonly asked = new Set<number>();
  private timer = 0;

  constructor(holder: Group, popup: MapPopup, playerCap: number) {
    this.playerCap = playerCap;
    this.pool = new UnitPool(holder, {
      idOf: (unit: PalaceUnit) => unit.roleId,
      make: () => new DevilPalacePlayer(popup),
      draw: (figure, unit, isNew) => {
        figure.setUnit(unit, this.isHostile, !isNew);
        figure.setTouchable(this.isHostile);
      },
    });
  }

  begin(): void {
    this.timer = clock.every(CARD_PAUSE, this.askForCard, this);
  }

  end(): void {
    clock.cancel(this.timer);
  }

  /** All who are there. */
  show(): void {
    const units = Object.values(arena().palaceUnits?.units ?? {}).flatMap(unit => unit ?? []);
    this.pool.show(units.slice(0, this.playerCap));
  }

  join(unit: PalaceUnit): void {
    if (this.pool.get(unit.roleId) || this.pool.all.length < this.playerCap) this.pool.put(unit);
  }

  /** His place is free for whoever comes next. */
  leave(role: number): void {
    this.pool.remove(role);
  }

  update({ roleId, unit }: Reply<'SC_MAP_OTHER_UPDATE'>): void {
    this.pool.get(roleId)?.setStatus(unit);
  }

  move(moves: Reply<'SC_MAP_OTHER_MOVE'>['moves'], floor: number): void {
    for (const move of moves) if (move.floor === floor) this.pool.get(move.roleId)?.walkTo(move.x, move.y);
  }

  /** One after the other: a whole floor at once would hold up everything else. */
  private askForCard(): void {
    if (!GameGlobal.socket.isHeard()) return;
    const known = player().roleCards;
    const units = arena().palaceUnits?.units ?? {};
    const unit = Object.values(units).find(
      one => one && !known[one.roleId] && !this.asked.has(one.roleId) && this.pool.get(one.roleId),
    );
    if (!unit) return;
    this.asked.add(unit.roleId);
    playerCtrl().fetchRoleCard(unit.roleId, unit.serverId);
  }
}
