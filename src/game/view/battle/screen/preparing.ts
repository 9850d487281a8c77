/**
 * All that a fight will show is fetched here: its ground and its fighters before it begins, and while they come their blows, what
 * works on them, and the look of the result. A blow that has to wait for its picture is over before it is seen.
 */

import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { skeletonFiles } from '#core/utils/general/animationFiles';
import { UIUtil } from '#core/utils/UIUtil';
import { beginWaiting } from '#core/utils/ui/showTaken';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { assets, clock, reportError, usePicture } from '#engine';
import type { Battle } from '#rules/battle/Battle';
import type { BattleHero } from '#rules/battle/BattleHero';
import { effectOf } from '#rules/battle/effects';
import type { BattleUI } from '../BattleUI.ts';
import { buffIcon } from '../buffs/buffLook.ts';
import { missileOf } from '../fighter/attacking.ts';
import { prepareNames } from '../fighter/skillBanner.ts';
import { godPicture } from '../fighterLook.ts';
import { tellingResult } from '../result/CampaignResultUI.ts';
import { groundOf, grounds } from './backdrop.ts';

const { BLOW_SOUND, BUFF_CLIP, DATA, FIGURE, HIT_CLIP, IMAGE, SOUND } = ArtConst;
const FIELD = 'field';
const BLOWS = 'blows';
const GODS = 'gods';
const RESULT = ['img_victory_png', 'img_reward_rays_png', 'img_result_band_png'];
const DEFEAT = 'img_defeat_png';
const { EFFECT_ID, EFFECT_RES } = AudioConst;
const RESULT_SOUNDS = [EFFECT_RES[EFFECT_ID.WIN], EFFECT_RES[EFFECT_ID.LOSE]];

/** Milliseconds. What cannot be had keeps nobody from fighting. */
const LONGEST_WAIT = 6000;
const LONGEST_WRITING = 600;
const LOOK_AGAIN = 15;
/** Of a frame, for those who take their places behind the road. */
const PLACING = 8;
/** Until the first piece that fights are shown with, and between two. */
const [SETTLED, BETWEEN_PIECES] = [3000, 60];
const COMES = '正在入场…';

export const preparing = {
  /** The heroes are on their way, and may fight at any moment. */
  prepareRoad(this: BattleUI): void {
    GameGlobal.resource.preloadList('grounds', grounds());
    this.piecesTimer = clock.after(SETTLED, () => this.preparePieces(BETWEEN_PIECES));
  },

  /** `enter` runs once the place and those who fight there can be shown, which is at once when they have been seen before. */
  prepareField(this: BattleUI, battle: Battle, enter: () => void): void {
    const files = [groundOf(battle).picture, ...figuresOf(battle)].filter(name => assets.has(name));
    let hasCome = files.every(name => assets.get(name) !== undefined);
    // Written now, the texts of the field have their letters when it is shown.
    this.refreshBattleTitle();
    this.applySpeed(this.battleModel.playerSpeed);
    this.prepareFloatTexts();
    if (this.placeFighters(battle) && hasCome) {
      enter();
      return;
    }
    // The road is still there, and its button would be tapped again.
    this.challengeButton.state = 'disabled';
    this.challengeButton.label = COMES;
    this.endFieldWait = beginWaiting();
    assets.setGroup(FIELD, files);
    assets.loadGroup(FIELD, { priority: 1 }).then(() => {
      hasCome = true;
    }, reportError);
    const since = clock.now;
    let stand = 0;
    const isReady = () => {
      if (!this.placeFighters(battle) || !hasCome) return false;
      stand ||= clock.now;
      // Names and title are still being written.
      return !GameGlobal.stage.isPreparing || clock.now - stand >= LONGEST_WRITING;
    };
    const look = () => {
      if (isReady() || clock.now - since >= LONGEST_WAIT) {
        this.endFieldWait?.();
        this.fieldTimer = clock.after(0, enter);
      } else this.fieldTimer = clock.after(LOOK_AGAIN, look);
    };
    this.fieldTimer = clock.after(LOOK_AGAIN, look);
  },

  /**
   * Those who stand there as it begins take their places while the field can't be seen: all in one frame would hold it up. Tells whether
   * they stand there.
   */
  placeFighters(this: BattleUI, { enemySide, ownSide }: Battle): boolean {
    const end = performance.now() + PLACING;
    for (const side of [ownSide, enemySide]) {
      for (const record of side.waves[0]?.heros ?? []) {
        if (this.placed.has(record)) continue;
        if (performance.now() >= end) return false;
        const view = this.placeFighter(record, side, side === enemySide);
        view.alpha = 0;
        this.placed.set(record, view);
      }
    }
    return true;
  },

  /** One of each at a time, and last the window that tells how a fight ends: on the road, or while both sides come. */
  preparePieces(this: BattleUI, pause = 0): void {
    const ctrl = battleCtrl();
    const areThere = [this.prepareFloatLine(), ctrl.prepareHeadBuffItem(), ctrl.prepareHeroView()];
    clock.cancel(this.piecesTimer);
    this.piecesTimer = clock.after(pause, () => {
      // Most of what it writes is the same after each fight.
      if (areThere.every(Boolean))
        GameGlobal.viewer.prepare('CAMP_RESULT_UI')?.expect(...tellingResult({ code: 0 }));
      else this.preparePieces(pause);
    });
  },

  /** One frame for the names, the next to find what they need, and a third to fetch it: a cheap phone has no time for all in one. */
  prepareSkills(this: BattleUI, battle: Battle): void {
    if (this.battleData !== battle) return;
    const fighters = [...battle.ownGroup.heros, ...battle.enemyGroup.heros];
    prepareNames(fighters.map(({ energySkill }) => energySkill?.name ?? ''));
    this.skillShowOverlay.skillNameText.expect(...fighters.map(godSkillName));
    clock.after(0, () => {
      const gods = fighters.flatMap(godsOf);
      const blows = filesOf(fighters, gods);
      clock.after(0, () => this.fetchBlows(battle, gods, blows));
    });
  },

  async fetchBlows(
    this: BattleUI,
    battle: Battle,
    gods: readonly string[],
    blows: readonly string[],
  ): Promise<void> {
    if (this.battleData !== battle) return;
    // They are called before anybody strikes.
    assets.setGroup(GODS, gods);
    void assets.loadGroup(GODS);
    assets.setGroup(BLOWS, blows);
    await assets.loadGroup(BLOWS, { priority: -1 });
    if (this.battleData !== battle) return;
    // A battle fills the room that there is for pictures: those that nobody shows yet would go again.
    const pictures = blows.filter(name => name.endsWith(IMAGE));
    this.heldBlows = pictures.map(name => usePicture(name, () => {}));
  },

  /** Many a player never needs it: it comes between the end and its result. */
  prepareDefeat(): void {
    assets.setGroup(DEFEAT, [DEFEAT]);
    void assets.loadGroup(DEFEAT);
  },

  letGoOfBlows(this: BattleUI): void {
    for (const giveBack of this.heldBlows) giveBack();
    this.heldBlows = [];
  },
};

/** Those who stand there as it begins. */
function figuresOf({ enemySide, ownSide }: Battle): string[] {
  const fighters = [ownSide, enemySide].flatMap(({ waves }) => waves[0]?.heros ?? []);
  return fighters.flatMap(({ id }) => {
    const { model } = ConfigUtil.getRow('HERO', id) ?? ConfigUtil.getRow('MONSTER_FIG', id) ?? {};
    return skeletonFiles(FIGURE + model);
  });
}

/** All that is seen and heard of their skills, and then of the result. */
function filesOf(fighters: readonly BattleHero[], gods: readonly string[]): string[] {
  const files = new Set([...gods, ...fighters.flatMap(blowsOf), ...fighters.flatMap(statesOf), ...RESULT]);
  if (GameGlobal.sound.audible) {
    for (const sound of RESULT_SOUNDS) files.add(sound);
    if (fighters.some(({ record }) => record.god?.actionSkillId))
      files.add(AudioConst.MOMENT.GOD_STRIKE + SOUND);
  }
  return [...files].filter(name => assets.has(name));
}

function godsOf({ record: { god } }: BattleHero): string[] {
  const skill = god && ConfigUtil.getRow('SKILL_FIG', god.actionSkillId);
  return skill ? (skill.gods ?? [god.id]).map(godPicture) : [];
}

const godSkillName = ({ record: { god } }: BattleHero): string =>
  ConfigUtil.getField('SKILL_FIG', god?.actionSkillId ?? 0, 'name', '');

function blowsOf({ normalSkill, energySkill, record }: BattleHero): string[] {
  const godSkill = ConfigUtil.getRow('SKILL_FIG', record.god?.actionSkillId ?? 0);
  const ofGod = godSkill && { id: 0, effectId: godSkill.effectId, sound: godSkill.scene };
  return [normalSkill, energySkill, ofGod].flatMap(skill => {
    if (!skill) return [];
    const { effectId, id, sound } = skill;
    const hit = HIT_CLIP + effectId;
    const missile = missileOf({ skillid: id, effectid: effectId }) ?? [];
    return [hit + DATA, hit + IMAGE].concat(
      missile,
      sound && GameGlobal.sound.audible ? BLOW_SOUND + sound + SOUND : [],
    );
  });
}

/** What its skills put on others and on itself: icons, and what surrounds a figure. */
function statesOf({ energySkill, normalSkill, record }: BattleHero): string[] {
  const { buffIds, buffListA = [], buffListB = [] } = record;
  const brought = [normalSkill, energySkill].flatMap(skill => skill?.buffIds ?? []);
  return [...brought, ...buffIds, ...buffListA, ...buffListB].flatMap(id => {
    const row = ConfigUtil.getRow('BUFF_FIG', id);
    const icon = buffIcon(row);
    const clip = `${BUFF_CLIP}${effectOf(Number(row?.param[0]?.[0] ?? 0))?.look.glow}`;
    return [clip + DATA, clip + IMAGE].concat(icon ? UIUtil.skillIconPath(icon) : []);
  });
}
