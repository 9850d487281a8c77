/** The figures on a map by whom they stand for. Those whose people have left serve for the next who come. */
import type { DisplayNode, Group } from '#engine';

interface Drawing<Id, Record, Unit> {
  readonly idOf: (record: Record) => Id;
  readonly make: () => Unit;
  /** `isNew` for somebody who was not there: the figure may have shown another one. */
  readonly draw: (unit: Unit, record: Record, isNew: boolean) => void;
}

export class UnitPool<Id, Record, Unit extends DisplayNode> {
  private readonly holder: Group;
  private readonly drawing: Drawing<Id, Record, Unit>;
  private readonly units = new Map<Id, Unit>();
  private readonly free: Unit[] = [];

  constructor(holder: Group, drawing: Drawing<Id, Record, Unit>) {
    this.holder = holder;
    this.drawing = drawing;
  }

  /** All who are there now; the others leave. */
  show(records: readonly Record[]): void {
    const ids = new Set(records.map(this.drawing.idOf));
    for (const id of [...this.units.keys()]) if (!ids.has(id)) this.remove(id);
    for (const record of records) this.put(record);
  }

  /** Somebody who comes, or of whom there is news. */
  put(record: Record): Unit {
    const id = this.drawing.idOf(record);
    const known = this.units.get(id);
    const unit = known ?? this.free.pop() ?? this.holder.addChild(this.drawing.make());
    this.units.set(id, unit);
    unit.visible = true;
    this.drawing.draw(unit, record, !known);
    return unit;
  }

  remove(id: Id): void {
    const unit = this.units.get(id);
    if (!unit) return;
    this.units.delete(id);
    unit.visible = false;
    this.free.push(unit);
  }

  get(id: Id): Unit | undefined {
    return this.units.get(id);
  }

  get all(): readonly Unit[] {
    return [...this.units.values()];
  }
}
