/** The prologue: the story that leads a new player to the choice of a role. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, tween } from '#engine';

/** On the scroll, and on the dark when the scroll has gone. */
const STORY = [
  { part: 'upLbl', text: '混沌初开，天分九霄。\n人、妖、仙、魔四族，\n共争一线仙缘。' },
  {
    part: 'endLbl',
    text: '千年之后，九霄之门的封印将破，\n一叶孤舟穿云而来，停在你面前。\n渡舟之人，请留下你的名字……',
  },
] as const;

const FADE_TIME = 1000;
const LETTER_TIME = 140;
/** The time of so many letters is left to read the end. */
const REST = 14;

/** What the player sees next comes while the story is told. */
const NEXT_PAINTINGS = ['bg_create_png', 'bg_loading_png'];

export interface CreateDialogUI extends Skin<'CreateDialogSkin'> {}
export class CreateDialogUI extends BaseView {
  override hasMask = false;

  private callback: (() => void) | null = null;
  private typingTimer = 0;

  constructor() {
    super();
    this.skinName = 'CreateDialogSkin';
    UIUtil.onTap(this.grp.skipBtn, this.finish, this);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    const { imgBg, skipBtn } = this.grp;
    imgBg.visible = true;
    imgBg.alpha = 0;
    tween(imgBg)
      .to({ alpha: 1 }, FADE_TIME)
      .call(() => {
        skipBtn.visible = true;
        // On a slow line, the story's own pictures are still on their way until now.
        GameGlobal.resource.preloadList('CREATE_DIALOG_UI', NEXT_PAINTINGS);
        this.showText(0);
      });
  }

  /** The callback leads on. After a lost connection the window opens again, and the story goes on. */
  override onOpen(callback: () => void): void {
    this.callback = callback;
    GameGlobal.callSdk('onCreateDialogOpen');
    GameGlobal.sound.stopMusic();
  }

  override onExit(): void {
    clock.cancel(this.typingTimer);
  }

  /** Some hosts do not want the story. */
  override tick(): void {
    if (GameGlobal.settings.autoCreate) this.finish();
  }

  /** Letter by letter; the end of the last text ends the prologue. */
  private showText(index: number): void {
    const chapter = STORY[index];
    if (!chapter) {
      this.finish();
      return;
    }
    const { text } = chapter;
    const label = this.grp[chapter.part];
    label.text = text;
    // It would move with every letter.
    const { width } = label;
    label.width = width;
    label.visible = true;
    let typed = 0;
    const type = () => {
      const linesToCome = text.slice(typed).replace(/[^\n]/g, '');
      label.text = text.slice(0, typed) + linesToCome;
      typed++;
      if (typed < text.length + REST) return;
      clock.cancel(this.typingTimer);
      label.visible = this.grp.imgBg.visible = false;
      this.showText(index + 1);
    };
    type();
    this.typingTimer = clock.every(LETTER_TIME, type);
  }

  finish(): void {
    const { callback } = this;
    this.callback = null;
    callback?.();
    GameGlobal.sound.resumeMusic();
    this.close();
  }
}
