/** How a parent places and sizes a node; `null` leaves the axis to the node. */
export interface Constraints {
  left: number | null;
  right: number | null;
  top: number | null;
  bottom: number | null;
  /** Offset from the middle of the parent. */
  centerX: number | null;
  centerY: number | null;
  /** Share of the parent's size, 0 to 100. */
  percentWidth: number | null;
  percentHeight: number | null;
  minWidth: number;
  maxWidth: number;
  minHeight: number;
  maxHeight: number;
  /** A node out of the flow is skipped by rows, columns and grids and placed by its constraints alone. */
  inFlow: boolean;
}

/** A node that nothing holds. */
export const FREE: Readonly<Constraints> = {
  left: null,
  right: null,
  top: null,
  bottom: null,
  centerX: null,
  centerY: null,
  percentWidth: null,
  percentHeight: null,
  minWidth: 0,
  maxWidth: Number.POSITIVE_INFINITY,
  minHeight: 0,
  maxHeight: Number.POSITIVE_INFINITY,
  inFlow: true,
};

/** The parent's width, not the content, decides the node's. */
export function spansX(p: Readonly<Constraints>): boolean {
  return p.percentWidth !== null || (p.left !== null && p.right !== null);
}

export function spansY(p: Readonly<Constraints>): boolean {
  return p.percentHeight !== null || (p.top !== null && p.bottom !== null);
}

/** The parent's size plays a part in the node's size or place. */
export function needsParentSize(p: Readonly<Constraints>): boolean {
  return (
    p.right !== null ||
    p.bottom !== null ||
    p.centerX !== null ||
    p.centerY !== null ||
    p.percentWidth !== null ||
    p.percentHeight !== null
  );
}
