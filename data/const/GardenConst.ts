/** The garden: its power, the events of its maps and the states of fishing. */
export const GardenConst = {
  /** Item id. */
  POWER_ITEM: 40362,
  FIGURE_SCALE: 0.7,
  CELL_KIND: { BOX: 1, ITEM: 2, FISHING: 3, SHOP: 4, OPEN_FOG: 5, ENTER_MAP: 6 },
  BOX: { BOX_1: 1, BOX_2: 2, BOX_3: 3 },
  KIND: { TYPE_1: 1, TYPE_2: 2, TYPE_3: 3, TYPE_4: 4 },
  KIND_NAME: ['', '溪涧', '莲塘', '寒潭', '云海'],
  FISHING_STATE: { NONE: 0, THROW: 1, WAIT: 2, GET: 3, RESULT: 4 },
  FISHING_ACT: { CAST: 1, KEEP: 2, SELL: 3, SELL_FROM_BOWL: 4, CLAIM: 5, RAISE_BOWLS: 6, TAKE_ROD: 7 },
  /** Why a cast has brought nothing. */
  FISHING_FAIL: { NONE: 1, EXCEED: 2 },
  TASK_ACT: { CLAIM: 1, CLAIM_LEVEL: 2 },
  /** Below it a task is not claimed. */
  TASK_COMPLETE: 2,
  TASK_CLAIMED: 4,
  /** Of the map files: what stands there, and the cells on which nobody can walk. */
  LAYER: { EVENTS: 'events', BLOCKED: 'blocked' },
  ITEM_KIND: { KEY: 1, POTION: 2, POWER: 3 },
} as const;
