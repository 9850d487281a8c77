/** Tells on a main screen which feature comes next, or whose reward waits. */
import { carbon, features } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { Button } from '#engine';

/** New players have enough to look at. */
export function showNextFeature(button: Button & Skin<'NextFeatureSkin'>): void {
  const { platform } = GameGlobal;
  const next = features().nextFeaturePreview();
  button.visible = next !== undefined && carbon().hasAnyDungeonNotice() && !platform.isRestrictedLevel;
  if (!next) return;
  button.iconImg.source = UIUtil.itemIconPath(next.icon);
  button.nameLbl.text = next.name;
  button.conditionLbl.text = next.isOpen ? getText('CAN_GET') : next.condition;
  UIUtil.setRedDot(button, next.isOpen, -6, -2);
}
