/** What the whole screen does for a moment: banners, the light on one hero, great skills, the coming of gods. */

import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { BattleConst } from '#data/const/BattleConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { assets, ease, Group, type Image, Rect, stopTweens, tween } from '#engine';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import type { BattleUI } from '../BattleUI.ts';
import { godPicture } from '../fighterLook.ts';

const { ACTION, MOMENT, SCENE, SKELETON_DATA } = ArtConst;

/** Milliseconds. */
const BANNER = 600;
const SITE_BANNER = 1000;
const POP = 120;
const SPOTLIGHT = 500;
const STEP = 20;

const SHADE = 0.6;
/** Where a great skill strikes: the middle of the enemies, or of the own side. */
const STRUCK = { own: 180, enemy: 580, y: 370 };

/** Points from the middle of the screen, and those that two gods draw nearer to each other. */
const OUTSIDE = 1000;
const APART = 135;
const NEARER = 15;
const NAME = 20;
/** Milliseconds: until the name follows, and between the pictures of a god. */
const [BEFORE_NAME, TRACE] = [100, 80];

export const presenting = {
  showBattleBanner(this: BattleUI): void {
    popUp(this.battleBanner, BANNER);
  },

  /** The battlefield itself has given somebody strength. */
  showSiteBanner(this: BattleUI): void {
    popUp(this.siteBanner, SITE_BANNER);
  },

  /** Those who stand further back are drawn first. */
  sortByDepth(this: BattleUI): void {
    [...this.combatantLayer.children]
      .sort((a, b) => a.y - b.y)
      .forEach((child, index) => {
        this.combatantLayer.setIndex(child, index);
      });
  },

  /** Heroes of other players bear the name and the looks of their owners. */
  onStateSync(this: BattleUI, { list }: Replies[typeof ServerConst.MESSAGE_ID.SC_BATTLE_DEF_HERO]): void {
    const { battleData: battle } = this;
    if (!battle) return;
    list.forEach(({ roleId, pos, name, appearanceId, extra: figure }, index) => {
      const { enemySide, ownSide } = battle;
      const isOf = ({ isEnemy }: BattleHeroUI) => roleId === (isEnemy ? enemySide : ownSide).roleId;
      const view = this.heroViews.find(one => one.pos === pos && isOf(one));
      if (index === 0) view?.setPlayerName(name);
      if (figure) view?.showFigure(figure);
      view?.setAura(appearanceId);
    });
  },

  /** The battle waits while one hero stands above the others. */
  spotlightHero(this: BattleUI, view: BattleHeroUI): void {
    const { battleData: battle, battleModel: model, combatantLayer } = this;
    if (!battle || battle.isFinished) return;
    const corner = combatantLayer.fromStage(0, 0);
    const shade = filled(new Rect(), {
      x: corner.x,
      y: corner.y,
      width: UIUtil.stageWidth,
      height: UIUtil.stageHeight,
      alpha: SHADE,
      touchable: false,
    });
    model.hold(shade);
    combatantLayer.addChild(shade);
    combatantLayer.addChild(view);
    tween(shade)
      .wait(SPOTLIGHT / model.playerSpeed)
      .call(() => {
        shade.vanish(() => this.sortByDepth());
        model.release(shade);
      });
  },

  shakeScreen(this: BattleUI, amplitude?: number, rounds?: number): void {
    UIUtil.shake(this.shakeGroup, amplitude, STEP, rounds);
  },

  /** Without a picture of it, the battle goes on at once. */
  playSkillAnimation(
    this: BattleUI,
    isEnemy: boolean,
    skillId: number,
    battleKey: number,
    onEnd: () => void,
  ): void {
    const { battleModel: model } = this;
    const force = ConfigUtil.getField('SKILL_FIG', skillId, 'scene', '');
    const scene = SCENE + force;
    if (this.battleData?.battleKey !== battleKey || !assets.has(scene + SKELETON_DATA)) {
      onEnd();
      return;
    }
    // What falls comes from the side of the caster.
    const place = { x: STRUCK[isEnemy ? 'own' : 'enemy'], y: STRUCK.y, scaleX: isEnemy ? -1 : 1 };
    const sight = this.skillLayer.addChild(Object.assign(new Group(), place));
    model.hold(sight);
    let hasStruck = false;
    Util.playSkeletonOnce(scene, ACTION.PLAY, sight, {
      onComplete: () => sight.vanish(),
      timeScale: model.playerSpeed * BattleConst.FIGURE_ANIM_RATE,
      onFrameEvent: moment => {
        if (moment === MOMENT.SHAKE) {
          this.shakeScreen();
          // The first blow brings the god's own voice.
          if (!hasStruck) GameGlobal.sound.playByName(AudioConst.MOMENT.GOD_STRIKE);
          hasStruck = true;
          GameGlobal.sound.playByName(ArtConst.BLOW_SOUND + force);
        }
        if (moment !== MOMENT.END) return;
        model.release(sight);
        const { effectId } = ConfigUtil.getRow('SKILL_FIG', skillId) ?? {};
        if (effectId)
          for (const view of isEnemy ? this.ownHeroViews : this.enemyHeroViews) view.beStruck(effectId);
        onEnd();
      },
    });
  },

  /** One god crosses the screen, or two meet in its middle. */
  showDeitySkillBanner(
    this: BattleUI,
    view: BattleHeroUI,
    gods: readonly number[],
    skillId: number,
    onDone: () => void,
  ): void {
    const { skillShowOverlay: overlay, battleModel: model } = this;
    this.combatantLayer.addChild(view);
    const [first, second] = gods;
    if (first === undefined || gods.length > 2) {
      onDone();
      return;
    }
    const speed = model.playerSpeed * BattleConst.FIGURE_ANIM_RATE;
    const [slide, hold] = [300 / speed, 800 / speed];
    const side = view.isEnemy ? 1 : -1;
    overlay.visible = true;
    overlay.skillNameText.text = ConfigUtil.getField('SKILL_FIG', skillId, 'name', '');

    const isAlone = second === undefined;
    const cross = (target: { centerX: number | null }, from: number, middle: number, wait = 0) => {
      stopTweens(target);
      target.centerX = from;
      return tween(target)
        .wait(wait)
        .to({ centerX: middle }, slide, ease.cubicOut)
        .to({ centerX: isAlone ? middle : middle - Math.sign(middle) * NEARER }, hold)
        .to({ centerX: isAlone ? -from : from }, slide, ease.cubicIn);
    };
    const come = (place: 'firstGrp' | 'secondGrp', god: number | undefined, from: number) => {
      const { portraitImg1, portraitImg2, portraitImg3 } = overlay[place];
      // Whoever comes from the right to meet another one leaves no trace.
      const trace = isAlone || from < 0 ? TRACE : 0;
      const [way] = [portraitImg1, portraitImg2, portraitImg3].map((image, i) => {
        image.source = god === undefined ? '' : godPicture(god);
        return cross(image, from, isAlone ? 0 : Math.sign(from) * APART, i * trace);
      });
      return way;
    };
    come('secondGrp', second, -side * OUTSIDE);
    come('firstGrp', first, side * OUTSIDE)?.call(() => {
      overlay.visible = false;
      this.sortByDepth();
      onDone();
    });
    cross(overlay.skillNameText, side * OUTSIDE, isAlone ? NAME : 0, BEFORE_NAME);
  },
};

function popUp(banner: Image, time: number): void {
  stopTweens(banner);
  banner.visible = true;
  banner.alpha = 0;
  banner.scaleX = 1.6;
  banner.scaleY = 1.6;
  tween(banner)
    .to({ alpha: 1, scaleX: 1, scaleY: 1 }, POP, ease.quadOut)
    .wait(time)
    .call(() => {
      banner.visible = false;
    });
}
