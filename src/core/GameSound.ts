/** Plays one music at a time and short effects, as long as the player has the sound switched on. */
import { game } from '#core/features';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst, type EffectId, type MusicId } from '#data/const/AudioConst';
import { GameConst } from '#data/const/GameConst';
import { assets, type Sound, type SoundChannel, sound } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import { GameGlobal } from './GameGlobal.ts';
import { deviceStorage } from './utils/deviceStorage.ts';
import { LogUtil } from './utils/LogUtil.ts';

/** Of music: its files are large, and nobody waits for them. */
const AFTER_PICTURES = -1;
const MUSIC_VOLUME = 0.4;
/** How the switch is stored. */
const OFF = '1';
const ON = '0';

export class GameSound extends SingletonClass {
  private musicChannel: SoundChannel | null = null;
  private effectChannel: SoundChannel | null = null;
  /** The music that was asked for last; it survives silence. */
  private requestedMusic: MusicId | null = null;
  private playingMusic: MusicId | null = null;
  /** The music that begins as soon as it is loaded. */
  private comingMusic: MusicId | null = null;
  /** The game is in the background. */
  private paused = false;
  private enabledFlag = true;

  init(): void {
    this.enabledFlag = deviceStorage.get(GameConst.STORAGE_KEY.SOUND_CLOSE) !== OFF;
    GameGlobal.stage.on('activate', this.onStageActivate, this);
    GameGlobal.stage.on('deactivate', this.onStageDeactivate, this);
  }

  private onStageActivate(): void {
    this.paused = false;
    this.resumeMusic();
  }

  private onStageDeactivate(): void {
    this.paused = true;
    this.stopMusic();
  }

  /** The player's switch; it is remembered on the device. */
  get enabled(): boolean {
    return this.enabledFlag;
  }
  set enabled(value: boolean) {
    this.enabledFlag = value;
    if (value) this.resumeMusic();
    else this.stopMusic();
    deviceStorage.set(GameConst.STORAGE_KEY.SOUND_CLOSE, value ? ON : OFF);
  }

  // ---- music

  get currentMusic(): MusicId | null {
    return this.requestedMusic;
  }

  /** What cannot be heard now begins when the sound comes back. */
  playMusic(id: MusicId): void {
    this.requestedMusic = id;
    this.comingMusic = id;
    if (id === this.playingMusic) return;
    const play = (music: Sound) => {
      if (this.comingMusic !== id) return;
      this.stopMusic();
      this.musicChannel = sound.playMusic(music);
      this.musicChannel.volume = MUSIC_VOLUME;
      this.playingMusic = id;
    };
    this.load(AudioConst.MUSIC_RES[id], play, AFTER_PICTURES);
  }

  stopMusic(): void {
    this.musicChannel?.stop();
    this.musicChannel = null;
    this.playingMusic = null;
    this.comingMusic = null;
  }

  resumeMusic(): void {
    if (this.requestedMusic !== null) this.playMusic(this.requestedMusic);
  }

  // ---- effects

  playEffect(id: EffectId = AudioConst.EFFECT_ID.CLICK_BTN): void {
    this.load(AudioConst.EFFECT_RES[id], effect => sound.playEffect(effect));
  }

  /** A voice or another sound by the name of its file. */
  playByName(name: string, stopPrevious = false): void {
    this.load(name + ArtConst.SOUND, effect => {
      if (stopPrevious) this.effectChannel?.stop();
      this.effectChannel = sound.playEffect(effect);
    });
  }

  /** Left out is a sound that does not load, and one that comes when silence has begun. */
  private load(name: string, play: (loaded: Sound) => void, priority = 0): void {
    if (!this.audible) return;
    assets.load(name, priority).then(
      loaded => this.audible && play(loaded as Sound),
      error => LogUtil.warn('GameSound', error.message),
    );
  }

  get audible(): boolean {
    return !this.paused && this.enabledFlag && Boolean(game());
  }
}
