/** What a hero is worth in the boss game. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { toldAttrs } from '#rules/growth/wornAttrs';
import type { BossHero } from './bossLevels.ts';

/**
 * Shows a hero's attributes, attack interval and skill in a small window. onOpen gathers the facts
 * into pairs of name and value and spreads them over the four fixed rows; the text about the skill
 * is the same for all heroes.
 */
const SKILL = [
  { text: '怒气随时间恢复，满时的一击\n' },
  { text: '造成双倍伤害', style: { bold: true, textColor: 0x8a2419 } },
];

export interface MiniGameBossHeroInfoView extends Skin<'BossHeroInfoSkin'> {}
export class MiniGameBossHeroInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'BossHeroInfoSkin';
    this.skillLbl.elements = SKILL;
  }

  override onOpen(row: BossHero | null = null): void {
    const hero = ConfigUtil.getRow('HERO', row?.hero ?? 0);
    // Opened without a hero, the window closes again before anything is drawn.
    if (!row) {
      this.close();
      return;
    }
    this.frameImg.source = UIUtil.qualityValue4(hero?.quality);
    this.iconImg.source = UIUtil.itemIconPath(row.hero);
    this.countLbl.text = '';
    this.nameLbl.text = hero?.name ?? '';
    const attrs = toldAttrs(row.attrs);
    // The interval comes last: 1500 ms reads as 1.5.
    const facts = [
      ...attrs.map(([attr, value]) => [nameOf(attr), String(value)] as const),
      ['攻击间隔', `${(row.attackInterval / 1000).toFixed(1)}秒`] as const,
    ];
    // With two attributes there are three facts, and the fourth row is hidden. Facts beyond the
    // fourth are not shown.
    for (const [i, part] of [this.factGrp1, this.factGrp2, this.factGrp3, this.factGrp4].entries()) {
      const [name = '', value = ''] = facts[i] ?? [];
      setShown(part, facts[i]);
      part.nameLbl.text = name;
      part.valueLbl.text = value;
    }
    this.skillImg.source = UIUtil.skillIconPath(ConfigUtil.getRow('SKILL_FIG', row.skill)?.icon);
  }
}

/**
 * The boss game uses this attribute as the energy gained per second, so it gets its own name here.
 */
const nameOf = (attr: number) =>
  attr === MiniGameConst.ATTR.ATTACK_SPEED ? getText('ATTR_ENERGY_RECOVERY') : (Util.attrName(attr) ?? '');
