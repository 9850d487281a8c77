/**
 * What the fight will show is fetched and drawn while its fighters come: a blow that has to wait for its picture is over before it
 * is seen.
 */
import { ArtConst } from '#core/const/ArtConst';
import { GameGlobal } from '#core/GameGlobal';
import { assets, sendPicture, usePicture } from '#engine';
import type { BattleHero } from '#game/model/battle/BattleHero';
import type { BattleUI } from '../BattleUI.ts';
import { missileOf } from '../fighter/attacking.ts';
import { prepareNames } from '../fighter/skillBanner.ts';

const { BLOW_SOUND, DATA, HIT_CLIP, IMAGE, SOUND } = ArtConst;
const GROUP = 'blows';

export const preparing = {
  async prepareBlows(this: BattleUI): Promise<void> {
    const { battleData: battle } = this;
    if (!battle) return;
    const { ownGroup, enemyGroup } = battle;
    const fighters = [...ownGroup.heros, ...enemyGroup.heros];
    prepareNames(
      this.floatTextLayer,
      fighters.map(({ energySkill }) => energySkill?.name ?? ''),
    );
    const files = [...new Set(fighters.flatMap(blowsOf))];
    const known = files.filter(name => assets.has(name));
    assets.setGroup(GROUP, known);
    await assets.loadGroup(GROUP, { priority: -1 });
    if (this.battleData !== battle) return;
    // A battle fills the room that there is for pictures: those that nobody shows yet would go again.
    const pictures = known.filter(name => name.endsWith(IMAGE));
    this.heldBlows = pictures.map(name => usePicture(name, picture => picture && sendPicture(picture)));
  },

  letGoOfBlows(this: BattleUI): void {
    for (const giveBack of this.heldBlows) giveBack();
    this.heldBlows = [];
  },
};

function blowsOf({ normalSkill, energySkill }: BattleHero): string[] {
  return [normalSkill, energySkill].flatMap(skill => {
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
