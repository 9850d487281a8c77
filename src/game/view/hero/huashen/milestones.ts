/** How windows tell of the levels that bring more to whoever wears a shape. */
import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { TextElement } from '#engine';

const levelOf = (id: number): number => heroes().getTransformRecord(id)?.level ?? 0;

/** The next one, or the last. */
export function milestoneLine(id: number): TextElement[] {
  const milestones = heroes().getTransformMilestones(id);
  const next = milestones.find(({ level }) => level > levelOf(id)) ?? milestones.at(-1);
  return next ? [{ text: `${next.level}级加成　${next.text}+${next.value}%` }] : [];
}

/** One line each; those that were reached stand out. */
export const milestoneList = (id: number): string =>
  heroes()
    .getTransformMilestones(id)
    .map(({ level, text, value }) =>
      UIUtil.colorMarkup(`${level}级　${text}+${value}%`, levelOf(id) >= level),
    )
    .join('\n');
