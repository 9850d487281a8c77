/** The cloud dungeon: how far it is open, and the layer on which the player walks. */
import { Family } from '#core/base/Family';
import { isSame, type Place, START } from '#rules/cloudGrid';
import type { Reply } from '../Reply.ts';
import { GridUnit } from './GridUnit.ts';

type Cells = Pick<Reply<'SC_CARBON_CLOUD_GRID'>, 'cells'>;

export class CloudState extends Family {
  /** The layer in progress; 0 for none. */
  cloudLayer = 0;
  /** The highest open one; 0 until the server has told it. */
  cloudTopLayer = 0;
  /** Today. */
  cloudStaminaBought = 0;
  /** Empty outside of the layers. */
  cloudGrid: readonly GridUnit[] = [];
  cloudPosition: Reply<'SC_CARBON_CLOUD_GRID_POS'> | null = null;

  onCloudGrid({ cells }: Cells): void {
    this.cloudGrid = cells.map(cell => new GridUnit(cell));
  }

  onCloudCells({ cells }: Cells): void {
    const changed = cells.map(cell => new GridUnit(cell));
    const others = this.cloudGrid.filter(unit => !changed.some(cell => isSame(cell, unit)));
    this.cloudGrid = [...others, ...changed];
  }

  cloudCell(place: Place): GridUnit | undefined {
    return this.cloudGrid.find(unit => isSame(unit, place));
  }

  get cloudPlace(): Place {
    return this.cloudPosition ?? START;
  }
}
