/** What all windows share in which a player makes a role: the name, the request, and roles that make themselves. */

import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { LoginConst } from '#data/const/LoginConst';
import { isLongerThan, LONGEST_ROLE_NAME } from '#data/const/nameLengths';
import { ServerConst } from '#data/const/ServerConst';
import { clock } from '#engine';
import type { LoginCtrl } from '#game/ctrl/LoginCtrl';

/** What the game server asks about a new role, beside its name. */
export interface RoleRequest {
  readonly sex: number;
  readonly camp: number;
  readonly zhenying: number;
}

const { ERR_EXSITNAME, ERR_LENLIMIT, ERR_WORDS, ERR_WORDS2 } = LoginConst.CREATE_RESULT;
/** Another name may help. */
const NAME_REFUSALS: readonly unknown[] = [ERR_EXSITNAME, ERR_LENLIMIT, ERR_WORDS, ERR_WORDS2];
/** Milliseconds between two names that are tried without the player, and until the player has to do it. */
const NAME_PAUSE = 1000;
const PATIENCE = 10_000;

export interface CreateRoleView
  extends Pick<Skin<'CreateRole6Skin'>, 'createBtn' | 'diceBtn' | 'nameInput'> {}
export abstract class CreateRoleView extends BaseView {
  override closeOnMask = false;

  private nameTimer = 0;
  private patienceTimer = 0;

  constructor() {
    super();
    listen(this, { [MessageConst.CREATE_ROLE_RESULT]: this.onCreateResult });
  }

  /** Nothing before the first choice. */
  protected abstract get request(): RoleRequest | null;

  protected get ctrl(): LoginCtrl {
    return loginCtrl();
  }

  /** To be called when the skin is on. */
  protected bindParts(): void {
    UIUtil.onTap(this.diceBtn, this.randomName, this);
    // The name is there by chance: whoever has one of their own just types it.
    this.nameInput.on('focus', () => this.nameInput.selectAll());
    UIUtil.onTap(this.createBtn, this.onCreateTap, this);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
  }

  override onExit(): void {
    this.stopTimers();
  }

  override onOpen(): void {
    this.ctrl.model.loadNames(undefined, () => this.tryName());
  }

  // ---- the name

  /** The box keeps its name while there is no other. */
  protected randomName(): void {
    this.nameInput.text = this.ctrl.model.randomName(this.request?.sex ?? 1) ?? this.nameInput.text;
  }

  protected isTooLong(name: string): boolean {
    return isLongerThan(name, LONGEST_ROLE_NAME);
  }

  private faultOf(name: string): TextKey | null {
    if (!name.replaceAll(' ', '')) return 'ERROR_NAME_EMPTY';
    if (TextUtil.hasSensitive(name)) return 'NAME_ERROR';
    return this.isTooLong(name) ? 'ROLE_RESULT_LENLIMIT' : null;
  }

  // ---- the role

  onCreateTap(): void {
    const { request } = this;
    if (!request) return;
    const name = this.nameInput.text;
    const fault = this.faultOf(name);
    if (!fault) GameGlobal.platform.checkText(name, () => this.ask(name, request));
    else if (this.ctrl.autoCreateRole && fault !== 'ERROR_NAME_EMPTY') {
      GameGlobal.messager.dispatch(MessageConst.CREATE_ROLE_RESULT, false);
    } else GameGlobal.tips.refuseEntry(getText(fault));
  }

  /** A second tap would ask for a second role. */
  private ask(name: string, { sex, camp, zhenying }: RoleRequest): void {
    if (!this.stage) return;
    ask(this, {
      send: () => this.ctrl.createRole(name, sex, camp, zhenying),
      answer: ServerConst.MESSAGE_ID.SC_CREATE_ROLE,
      // A new role leads on, and out of this window.
      fits: ({ code }) => code !== LoginConst.CREATE_RESULT.SUCCESS,
      button: this.createBtn,
    });
  }

  /** Without a code, the name did not even reach the server. */
  protected onCreateResult(isCreated: boolean, code?: number): void {
    if (isCreated) return;
    if (!this.ctrl.autoCreateRole) return;
    if (code !== undefined && !NAME_REFUSALS.includes(code)) this.leaveToPlayer();
    else {
      clock.cancel(this.nameTimer);
      this.nameTimer = clock.after(NAME_PAUSE, this.tryName, this);
    }
  }

  /** The window may have left while the names were on their way. */
  private tryName(): void {
    if (!this.stage) return;
    this.randomName();
    this.createAutomatically();
  }

  /** Some hosts want a role without asking the player, who sees this window only when that fails. */
  protected createAutomatically(): void {
    if (!this.ctrl.autoCreateRole) return;
    this.patienceTimer ||= clock.after(PATIENCE, this.leaveToPlayer, this);
    if (this.nameInput.text) this.onCreateTap();
  }

  private leaveToPlayer(): void {
    this.stopTimers();
    this.ctrl.autoCreateRole = false;
    this.show();
  }

  private stopTimers(): void {
    clock.cancel(this.nameTimer);
    clock.cancel(this.patienceTimer);
  }
}
