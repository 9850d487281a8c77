/** What a step of the battle tells of a fighter, event by event. */
import { BattleConst } from '#data/const/BattleConst';
import type { CombatantSnapshot, FrameEvent } from '#rules/battle/BattleFrame';
import type { BattleHeroUI } from '../BattleHeroUI.ts';

const { EVENT } = BattleConst;

/** Real milliseconds after which an event that came in a pause is tried again. */
const RETRY = 10;
/** Points from its place; whoever is knocked back stays nearer. */
const AWAY = 40;

type Shown<Type extends FrameEvent['type']> = Extract<FrameEvent, { type: Type }>;
/** What buffs have changed of each attribute. */
export type AttrChanges = readonly number[] | undefined;

/** What flies is shown with the attack. */
const shows: {
  [Type in FrameEvent['type']]?: (view: BattleHeroUI, event: Shown<Type>, changes: AttrChanges) => void;
} = {
  [EVENT.START_ATTACK]: (view, event) => view.attack(event),
  [EVENT.SHOW_HERO_SKILL]: (view, event) => view.castSkill(event),
  [EVENT.DAMAGE]: (view, event) => view.showFloatText(event),
  [EVENT.DIE]: (view, { flag }) => view.die(flag === 1),
  [EVENT.ALIVE]: view => view.revive(),
  [EVENT.RESET]: (view, { info }) => view.setup(info, view.slot, view.sideKind, view.isEnemy),
  [EVENT.BLOOD_UPDATE]: (view, { value }) => view.showBloodShield(value),
  [EVENT.DUN_UPDATE]: (view, { value }) => view.showShields(value),
  [EVENT.ADD_BUFF](view, event, changes) {
    view.addBuff(event, changes);
    view.showEffect(event.buff);
  },
  [EVENT.REMOVE_BUFF]: (view, { buff }) => view.loseBuffs(buff),
  [EVENT.REMOVE_BUFF_BY_ID]: (view, { buffId }) => view.loseBuff(buffId),
};

export const updating = {
  /** Nothing of it is shown while the fighter's god takes the screen. */
  update(this: BattleHeroUI, snapshot: CombatantSnapshot | undefined): void {
    if (!snapshot || this.deityBusy) return;
    this.tints.update();
    // Beside a target, its name and its bars would cover those of the other.
    this.infoGroup.alpha = Math.hypot(this.x - this.homeX, this.y - this.homeY) > AWAY ? 0 : 1;
    this.maxEnergy = snapshot.skillMaxEnergy ?? 0;
    this.energy = snapshot.skillEnergy ?? 0;
    this.hp = snapshot.currHp;
    const { events, attrDelt } = snapshot;
    const call = events.find(event => event.type === EVENT.USE_GOD_SKILL);
    if (call)
      this.callGod(
        call,
        events.filter(event => event !== call),
        attrDelt,
      );
    else this.applyEvents(events, attrDelt);
  },

  /** What comes after a death is of no account. */
  applyEvents(this: BattleHeroUI, events: readonly FrameEvent[], changes: AttrChanges): void {
    for (const event of events) {
      this.applyEvent(event, changes);
      if (event.type === EVENT.DIE) return;
    }
  },

  applyEvent(this: BattleHeroUI, event: FrameEvent, changes: AttrChanges): void {
    if (this.battleModel.paused) {
      this.afterReal(RETRY, () => this.applyEvent(event, changes));
      return;
    }
    const show = shows[event.type] as
      | ((view: BattleHeroUI, event: FrameEvent, changes: AttrChanges) => void)
      | undefined;
    show?.(this, event, changes);
  },
};
