/** What names a row that can be claimed or bought among the others of its list: so it keeps its place under the finger. */
interface Named {
  readonly childId?: number;
  readonly rewardId?: number;
  readonly taskId?: number;
  readonly id?: number;
}

/** Some have the number of a product as well, which they share with others. */
export const rowKey = (row: unknown): number | undefined => {
  const { childId, id, rewardId, taskId } = row as Named;
  return childId ?? rewardId ?? taskId ?? id;
};
