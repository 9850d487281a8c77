/** The name of a great skill on a stroke of ink, over whoever uses it. */
import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { Group, Label, tween } from '#engine';
import { playClip } from './playClip.ts';

export const BANNER = { width: 320, height: 100 };
const NAME = { size: 26, bold: true, color: 0xfaff65, stroke: 2, strokeColor: 0xd24000 };

/** Letters are drawn when they are first shown: those of skills that will be used come before the fight. */
export function prepareNames(names: readonly string[]): void {
  const letters = new Set(names.join(''));
  GameGlobal.stage.prepare(Object.assign(new Label([...letters].join('')), NAME));
}

/** It goes by itself. */
export function showSkillBanner(
  parent: Group,
  name: string,
  { speed = 1, ...place }: { x: number; y: number; scaleX?: number; scaleY?: number; speed?: number },
): Group {
  const banner = Object.assign(new Group(), BANNER, place);
  const label = Object.assign(new Label(name), NAME, { centerX: 0, centerY: 0, alpha: 0 });
  parent.addChild(banner);
  playClip(ArtConst.SKILL_NAME_CLIP, banner, {
    x: BANNER.width / 2,
    y: BANNER.height / 2,
    speed,
  });
  banner.addChild(label);
  tween(label)
    .wait(100 / speed)
    .to({ alpha: 1 }, 80 / speed)
    .wait(600 / speed)
    .to({ alpha: 0 }, 120 / speed)
    .call(() => banner.vanish());
  return banner;
}
