/** The base of dungeon pages, whose skins are `DungeonPage`s: it keeps away from notches and opens the rules. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { RuleId } from '#data/tables/Rules';
import type { Component } from '#engine';
import { standBetweenBars } from '#game/view/main/barInsets';
import type { SkinWith } from './SkinWith.ts';

interface DungeonParts {
  readonly ruleBtn: Component;
  readonly closeBtn: Component;
}

export abstract class DungeonView extends BaseView {
  override hasMask = false;

  private readonly parts = this as unknown as DungeonParts;

  constructor(skin: SkinWith<DungeonParts>, rule: RuleId, ruleTitle?: string) {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.parts.ruleBtn, () => Util.showRuleText(rule, ruleTitle));
  }

  /** It reaches down to the foot of the screen, where the chat's button would lie on it. */
  override get isFramed(): boolean {
    return true;
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }
}
