/** Covers the screen while the game is fetched: how far it is, what it is about, and something to read meanwhile. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { AudioConst } from '#data/const/AudioConst';
import { clock } from '#engine';
import { showBackground } from './hostPictures.ts';

export interface LoadingStep {
  /** Begins the step. When it is done, `LoadingUI.nextStep` has to be called. */
  readonly callback: (view: LoadingUI) => void;
  readonly obj: unknown;
  /** Percent at which the step begins at least, and that it reaches after its usual time, in milliseconds. */
  readonly from: number;
  readonly to: number;
  readonly time: number;
  /** What is being done. Nothing keeps the text of the step before. */
  readonly tips: string;
}

const USUAL_TIME = 1000;
const TIP_PAUSE = 2500;
/** Milliseconds in which a second tap on what has led here would lead back to the login. */
const SECOND_TAP = 1000;
/** Key of the first tip; the others follow without a gap. */
const FIRST_TIP = 10401;
/** Points: the bar needs room for its two ends. */
const BAR_START = 50;
const BAR_WAY = 501;

const LINK_COLOUR = 0x00e51b;

export interface LoadingUI extends Skin<'LoadingSkin'> {}
export class LoadingUI extends BaseView {
  override hasMask = false;

  private steps: LoadingStep[] = [];
  /** Percent, with fractions. */
  private progress = 0;
  /** Where the bar waits for the running step, and how fast it goes there, in percent a millisecond. */
  private target = 0;
  private speed = 0;
  private lastFrame = 0;

  private tips: readonly string[] = [];
  private tipTime = 0;
  private tapTimer = 0;

  constructor() {
    super();
    this.skinName = 'LoadingSkin';
    this.bottomUI.restartGrp.restartLbl.on('link', this.onLinkTap, this);
  }

  override applySafeArea(): void {
    const { bottomInset, hasBottomInset } = GameGlobal;
    if (hasBottomInset) this.bottomUI.bottom = (this.bottomUI.bottom ?? 0) + Math.max(0, bottomInset);
  }

  override onEnter(): void {
    super.onEnter();
    const { platform, settings } = GameGlobal;
    this.fitStage();
    showBackground(this.bgImg);
    this.bottomUI.footerLbl.text = settings.footerText || this.bottomUI.footerLbl.text;
    const { restartGrp } = this.bottomUI;
    restartGrp.visible = !platform.isMiniGameHost();
    restartGrp.restartLbl.touchable = false;
    this.tapTimer = clock.after(SECOND_TAP, () => {
      restartGrp.restartLbl.touchable = true;
    });
    restartGrp.restartLbl.elements = [
      { text: getText('LOADING_TIMEOUT_TIP1') },
      {
        text: getText('LOADING_TIMEOUT_TIP2'),
        style: { textColor: LINK_COLOUR, underline: true, href: 'restart' },
      },
    ];
    this.tips = readTips();
  }

  override onExit(): void {
    clock.cancel(this.tapTimer);
  }

  override onOpen(steps: readonly LoadingStep[]): void {
    this.steps = [...steps];
    this.lastFrame = clock.now;
    this.speed = 0;
    this.setProgress(0);
    this.nextStep();
    GameGlobal.sound.playMusic(AudioConst.MUSIC_ID.LOGIN);
  }

  /** Begins the next step. Loads that end after a restart find the window gone, and begin nothing. */
  nextStep(): void {
    const step = this.stage && this.steps.shift();
    if (!step) return;
    this.setRange(step.from, step.to, step.time, step.tips);
    step.callback.call(step.obj, this);
  }

  setRange(from: number, to = from, time = USUAL_TIME, tips = ''): void {
    if (this.progress < from) this.setProgress(from);
    const way = to - this.progress;
    if (way > 0) {
      this.target = to;
      this.speed = way / (time || USUAL_TIME);
    }
    if (tips) this.bottomUI.stepLbl.text = tips;
  }

  setProgress(value: number): void {
    this.progress = Math.min(value, 100);
    const shown = Math.floor(this.progress);
    this.bottomUI.barImg.width = BAR_START + (shown / 100) * BAR_WAY;
    this.bottomUI.percentLbl.text = `${shown}%`;
  }

  override update(): void {
    const elapsed = clock.now - this.lastFrame;
    this.lastFrame = clock.now;
    this.tipTime += elapsed;
    if (this.tipTime >= TIP_PAUSE) this.rotateTip();
    this.advance(elapsed);
  }

  private rotateTip(): void {
    this.tipTime = 0;
    this.bottomUI.tipLbl.text = this.tips[Math.floor(Math.random() * this.tips.length)] ?? '';
  }

  private advance(elapsed: number): void {
    if (this.progress < this.target) this.setProgress(this.progress + elapsed * this.speed);
  }

  onLinkTap(): void {
    GameGlobal.callSdk('beforeRestart');
    GameGlobal.platform.restart();
  }
}

function readTips(): string[] {
  const tips: string[] = [];
  for (let key = FIRST_TIP; ; key++) {
    const tip = getText(key);
    if (!tip) return tips;
    tips.push(tip);
  }
}
