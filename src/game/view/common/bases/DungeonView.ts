/** The base of dungeon pages, whose skins are `DungeonPage`s: it keeps away from notches and opens the rules. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { Component, Label } from '#engine';
import { standBetweenBars } from '#game/view/main/barInsets';
import type { SkinWith } from './SkinWith.ts';

interface DungeonParts {
  readonly titleLbl: Label;
  readonly ruleBtn: Component;
  readonly closeBtn: Component;
}

export abstract class DungeonView extends BaseView {
  override hasMask = false;

  private readonly parts = this as unknown as DungeonParts;

  /** `rule` is a row of the rule table. */
  constructor(skin: SkinWith<DungeonParts>, rule: number) {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.parts.ruleBtn, () => openRules(rule, this.parts.titleLbl.text));
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }
}

export const openRules = (rule: number, title: string): void => {
  GameGlobal.viewer.open('RULE_UI', ConfigUtil.getField('PLAY_RULE_FIG', rule, 'content', ''), title);
};
