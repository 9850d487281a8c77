/** A band of monsters in the palace of silence, or its lord. */

import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { Component, type NodeEvent, type Touch } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { Reply } from '#game/model/Reply';
import type { MapPopup } from '#game/view/common/map/MapPopup';
import { FOOT } from '#game/view/common/map/WalkingMap';
import { HeroAnim } from '#game/view/hero/HeroAnim';

export type PalaceMonster = Reply<'SC_PALACE_BARRIER_INFO'>['monsters'][number];

const { PALACE_BOSS, PALACE_MON } = BattleConst.BATTLE_TYPE;
const { FIGHTING } = ArenaConst.PALACE_STATE;
const FIGHTS_ALREADY = '已有修士在与它交战';
/** Where nothing is known of whoever stands there. */
const UNKNOWN = 61_001;
const BOSS_SCALE = 2;

/** Who is seen of a band: its lord, or the first one. */
function leaderOf(group: number, isBoss: boolean) {
  const row = ConfigUtil.getRow('MONSTER_GROUP_FIG', group);
  const [, first = 0] = row?.members[0] ?? [];
  return ConfigUtil.getRow('MONSTER_FIG', (isBoss && row?.boss) || first);
}

const hasReward = (group: number): boolean => {
  const rows = Object.values(ConfigUtil.getTable('PUB_ZOM_MONSTER_BORN_FIG') ?? {});
  const row = rows.find(({ members }) => members.some(([member]) => member === group));
  return (row?.rewards.length ?? 0) > 0;
};

export interface DevilPalaceMonster extends Skin<'PalaceMonsterSkin'> {}
export class DevilPalaceMonster extends Component {
  private record: PalaceMonster | null = null;
  private readonly isBoss: boolean;
  private readonly popup: MapPopup;
  private readonly figure = new HeroAnim();

  /** The lord takes twice the room of others. */
  constructor(popup: MapPopup, isBoss = false) {
    super();
    this.popup = popup;
    this.isBoss = isBoss;
    this.skinName = isBoss ? 'PalaceBossSkin' : 'PalaceMonsterSkin';
    this.figureGrp.addChild(this.figure);
    this.figure.scaleX = this.figure.scaleY = isBoss ? BOSS_SCALE : 1;
    this.on('tap', this.onTap, this);
    this.on('removed', () => this.figure.release());
  }

  /** The selected one has a ring around it. */
  setMonster(record: PalaceMonster, selected: number): void {
    const { isBoss } = this;
    const size = isBoss ? BOSS_SCALE : 1;
    const leader = leaderOf(record.monsterId, isBoss);
    this.record = record;
    this.x = record.x - FOOT.x * size;
    this.y = record.y - FOOT.y * size;
    this.nameLbl.text = leader?.name ?? '';
    this.figure.playFigure(leader?.model ?? UNKNOWN);
    this.stateImg.visible = record.status === FIGHTING;
    this.rewardImg.visible = !isBoss && hasReward(record.monsterId);
    this.hpBar.visible = false;
    this.showSelected(selected);
  }

  showSelected(id: number): void {
    this.ringImg.visible = this.record?.id === id;
  }

  /** Of the lord, in per cent. */
  setHp(percent: number): void {
    if (!this.isBoss || percent < 0) return;
    this.hpBar.visible = true;
    this.hpBar.max = 100;
    this.hpBar.labelFunction = () => `${percent}%`;
    this.hpBar.value = percent;
  }

  private onTap(event: NodeEvent<Touch>): void {
    const { popup, record } = this;
    if (!record) return;
    // The map below would take it for a place to walk to.
    event.stopPropagation();
    GameGlobal.sound.playEffect();
    if (popup.isOpenFor(this)) {
      popup.close();
      return;
    }
    if (record.status === FIGHTING) {
      GameGlobal.tips.refuse(FIGHTS_ALREADY);
      return;
    }
    tell(MessageConst.DEVIL_PALACE_TOUCH, record.id);
    // Somebody else may begin meanwhile.
    const barrier = () => unless(this.record?.status !== FIGHTING, FIGHTS_ALREADY);
    popup.open(this, this.nameLbl.text, [
      { label: '攻击', barrier, run: () => this.attack() },
      { label: '取消', run: () => tell(MessageConst.DEVIL_PALACE_TOUCH, 0) },
    ]);
  }

  /** The player goes to monsters first; the lord is large enough to be reached from anywhere. */
  private attack(): void {
    const { isBoss, record } = this;
    if (!record) return;
    if (isBoss) {
      tell(MessageConst.DEVIL_PALACE_TOUCH, 0);
      battleCtrl().challenge(PALACE_BOSS, record.id, { isBoss, back: 'DEVIL_PALACE_UI' });
    } else tell(MessageConst.DEVIL_PALACE_FIGHT, record, record.id, PALACE_MON);
  }
}
