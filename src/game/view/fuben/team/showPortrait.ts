/** A member of a team: the head, in the frame of the quality of the level. */
import { UIUtil } from '#core/utils/UIUtil';
import type { Image } from '#engine';
import type { TeamMemberCard } from '#game/model/fuben/TeamState';
import { levelQuality } from '#game/view/per/levelTitle';

export function showPortrait(
  { frameImg, headImg }: { readonly frameImg: Image; readonly headImg: Image },
  { figureClass, figureKind, headId, level }: TeamMemberCard,
): void {
  frameImg.source = UIUtil.qualityFrame(levelQuality(level));
  headImg.source = UIUtil.headIconPath(headId, figureKind, figureClass);
}
