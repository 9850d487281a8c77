/**
 * The god that fights beside a hero: it comes as the battle begins, and later takes the hero's place for one great skill.
 * The battle stands still from its call until the skill has struck. Also the other shape that a hero may take.
 */

import { MessageConst } from '#core/const/MessageConst';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { assets, tween } from '#engine';
import type { FrameEvent } from '#rules/battle/BattleFrame';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import { playClip } from './playClip.ts';
import type { AttrChanges } from './updating.ts';

const { EFFECT_ANIM_RATE, EVENT, FIGURE_ANIM_RATE } = BattleConst;
const { ACTION, DEITY, DEITY_CALL, MOMENT, SKELETON_DATA } = ArtConst;

type GodCall = Extract<FrameEvent, { type: typeof EVENT.USE_GOD_SKILL }>;

/** Real milliseconds after which it is looked again for a god that is on its way. */
const RETRY = 50;
/** Its name rises to its feet. */
const NAME = { from: 60, to: 10 };
/** Points from the upper edge of the screen to the lower one of the title, and what a god takes below it. */
const [TITLE, GOD_HEIGHT] = [275, 380];
/** Milliseconds. */
const CHANGE = 100;
const CHANGED = 500;

const nameOf = (god: number): string => ConfigUtil.getField('INCARNATION_FIG', god, 'name', '');

export const gods = {
  callGod(this: BattleHeroUI, call: GodCall, events: readonly FrameEvent[], changes: AttrChanges): void {
    const { skillId, godId, battleId } = call;
    const { battleModel } = this;
    const goOn = () => {
      battleModel.release(call);
      this.applyEvents(events, changes);
      battleModel.skillPause = false;
      this.deityBusy = false;
    };
    if (!this.hasGod()) {
      goOn();
      return;
    }
    this.deityBusy = true;
    const together = heroes().getGodsOfSkill(skillId) ?? [godId];
    battleModel.hold(call);
    battleModel.skillPause = true;
    this.startDeitySkill(together, skillId, battleId, goOn);
  },

  hasGod(this: BattleHeroUI): boolean {
    return this.godId > 0 && assets.has(DEITY + this.godId + SKELETON_DATA);
  },

  /** The screen shows who comes, and then lets it come. */
  startDeitySkill(
    this: BattleHeroUI,
    together: readonly number[],
    skillId: number,
    battleId: number,
    onDone: () => void,
  ): void {
    const next = () => this.playDeityIntro(skillId, battleId, onDone);
    GameGlobal.messager.dispatch(MessageConst.BATTLE_SHOW_GOD_SKILL_TIPS, this, together, skillId, next);
  },

  /** Light falls on the hero, and the god steps out of it. */
  playDeityIntro(this: BattleHeroUI, skillId: number, battleId: number, onDone: () => void): void {
    Util.playSkeletonOnce(DEITY_CALL, ACTION.PLAY, this, {
      y: -100,
      timeScale: this.playerSpeed * FIGURE_ANIM_RATE,
      onFrameEvent: moment => {
        if (moment === MOMENT.HIDE) this.showDeity(false);
        if (moment !== MOMENT.APPEAR) return;
        this.playDeityAnimation(() => this.playDeityStrike(skillId, battleId, onDone));
      },
    });
  },

  playDeityAnimation(this: BattleHeroUI, onDone: () => void): void {
    const stand = () => {
      const { deityArmature } = this;
      if (!deityArmature) return;
      this.showDeity(true);
      deityArmature.timeScale = this.playerSpeed * FIGURE_ANIM_RATE;
      deityArmature.once('complete', onDone);
      deityArmature.play(ACTION.IDLE, 1);
    };
    if (this.deityArmature) {
      stand();
      return;
    }
    const { godId, record } = this;
    Util.loadSkeleton(DEITY + godId, armature => {
      // Somebody else stands here by now.
      if (this.record !== record || !this.stage) {
        Util.removeSkeleton(armature);
        return;
      }
      armature.scaleX = this.facing;
      this.deityArmature = this.addChild(armature);
      stand();
    });
  },

  playDeityStrike(this: BattleHeroUI, skillId: number, battleId: number, onDone: () => void): void {
    const { deityArmature: god } = this;
    if (!god) {
      this.afterReal(RETRY, () => this.playDeityStrike(skillId, battleId, onDone));
      return;
    }
    const strike = ({ data }: { data: string }) => {
      const { messager } = GameGlobal;
      if (data === MOMENT.SHAKE) messager.dispatch(MessageConst.BATTLE_SHAKE_SCREEN);
      if (data !== MOMENT.HIT) return;
      god.off('frameEvent', strike);
      messager.dispatch(MessageConst.BATTLE_PLAY_GOD_SKILL, this.isEnemy, skillId, battleId, onDone);
    };
    god.on('frameEvent', strike);
    god.once('complete', () => {
      god.once('complete', () => this.showDeity(false));
      god.play(ACTION.IDLE, 1);
    });
    god.play(ACTION.STRIKE, 1);
  },

  /** In the place of its hero. */
  showDeity(this: BattleHeroUI, on: boolean): void {
    if (this.deityArmature) this.deityArmature.visible = on;
    this.figureGroup.visible = this.shadow.visible = !on;
  },

  /** Its name is there before it comes. */
  expectDeity(this: BattleHeroUI): void {
    if (this.hasGod()) this.deityName.expect(nameOf(this.godId));
  },

  /** In front of all others, in the place of its hero but clear of the title. Tells whether there is one to wait for. */
  playDeityEntrance(this: BattleHeroUI): boolean {
    if (!this.hasGod() || !this.record.god?.startSkillId) return false;
    this.parent?.setIndex(this, this.parent.numChildren - 1);
    this.showDeity(true);
    this.infoGroup.visible = false;
    const lower = Math.max(0, TITLE + GOD_HEIGHT - this.toStage(0, 0).y);
    this.deityAnchor.scaleX = this.facing;
    this.deityAnchor.y = lower;
    this.deityAnchor.x = this.deityName.centerX = 0;
    Util.playSkeletonOnce(DEITY + this.godId, ACTION.ENTER, this.deityAnchor, {
      timeScale: this.playerSpeed,
      onComplete: () => {
        this.showDeity(false);
        this.infoGroup.visible = true;
        this.deityName.text = '';
        GameGlobal.messager.dispatch(MessageConst.BATTLE_GOD_INIT_BUFF_END);
      },
    });
    this.deityName.text = nameOf(this.godId);
    this.deityName.y = lower + NAME.from;
    this.deityName.alpha = 0;
    tween(this.deityName)
      .wait(100)
      .to({ y: lower + NAME.to, alpha: 1 }, 200);
    return true;
  },

  /** Where a god rises that doesn't come alone, so that none hides another: points from the left edge of the screen. */
  placeDeity(this: BattleHeroUI, across: number): void {
    const { x } = this.fromStage(across, 0);
    this.deityAnchor.x = x;
    this.deityName.centerX = x;
  },

  /** The hero takes the shape of another one. Tells whether there is a change to wait for. */
  playTransform(this: BattleHeroUI): boolean {
    const { transformId } = this.record;
    const shape = transformId ? ConfigUtil.getRow('HERO_HUASHEN', transformId) : undefined;
    if (!shape) return false;
    this.configId = shape.hero;
    playClip(ArtConst.REVIVE_CLIP, this, { scaleX: 1.2, scaleY: 1.2, speed: this.playerSpeed });
    this.after(CHANGE, () => {
      this.figure.visible = false;
      this.figure.appear(shape.model, this.playerSpeed * EFFECT_ANIM_RATE, () => this.playIdle());
      this.figure.visible = false;
    });
    this.after(CHANGED, () => {
      this.figure.visible = true;
    });
    return true;
  },
};
