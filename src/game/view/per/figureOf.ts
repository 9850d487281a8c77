/** The player's own characters; their figures of the second kind are counted on from these. */
const LEADING: readonly number[] = [52011, 52021, 52031, 52041];
const KIND = 100;

/** The figure of a hero whose player is of that kind, 1 or 2. */
export const figureOf = ({ modelId }: { readonly modelId: number }, kind = 1): number =>
  LEADING.includes(modelId) ? modelId + KIND * (kind - 1) : modelId;
