/**
 * A player's figure with title and halo, on a part of a skin that is made of the shared piece `Stand`. It asks for the
 * player's card itself, gives the figure back when the part leaves the stage, and a tap on it opens the player's profile.
 */
import { MessageConst } from '#core/const/MessageConst';
import { player } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { type Group, type Image, type Label, stopTweens, tween } from '#engine';
import type { RoleCard } from '#game/model/PlayerModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { HeroAnim } from '#game/view/hero/HeroAnim';

export type StandPart = Group & {
  readonly haloImg: Image;
  readonly titleImg: Image;
  readonly flagImg: Image;
  readonly figureGrp: Group;
  readonly emptyLbl: Label;
  readonly nameLbl: Label;
  readonly valueLbl: Label;
};

/** What is seen of a player's card beside the figure. */
type Adornment = 'title' | 'halo';

export interface StandRecord {
  readonly role: number;
  /** 0 for the player's own. */
  readonly server?: number;
  readonly name: string;
  readonly value?: string;
  /** A guild's picture in place of a figure. */
  readonly flag?: string;
}

const TURN_TIME = 2000;

export class RoleStand {
  private readonly part: StandPart;
  private record: StandRecord | null = null;
  private readonly figure = new HeroAnim();
  private readonly adornments: readonly Adornment[];

  constructor(part: StandPart, adornments: readonly Adornment[] = ['title', 'halo']) {
    this.part = part;
    this.adornments = adornments;
    part.figureGrp.addChild(this.figure);
    UIUtil.onTap(part, this.openProfile, this);
    listen(part, { [MessageConst.PLAYER_SPECIA_UPDATE]: this.onCard }, this);
    part.on('added', this.start, this);
    part.on('removed', this.end, this);
    this.show(null);
    if (part.stage) this.start();
  }

  /** Nothing for a place that nobody holds. Who stands there already keeps his figure and what adorns it. */
  show(record: StandRecord | null | undefined): void {
    const { nameLbl, valueLbl, emptyLbl, flagImg, haloImg, titleImg } = this.part;
    const isAnother = record?.role !== this.record?.role;
    if (isAnother) this.figure.release();
    this.record = record ?? null;
    emptyLbl.visible = !record;
    if (isAnother) haloImg.visible = titleImg.visible = false;
    flagImg.source = record?.flag ?? '';
    nameLbl.text = record?.name ?? '';
    valueLbl.text = record?.value ?? '';
    setShown(valueLbl, record?.value);
    if (isAnother && this.part.stage) this.askForCard();
  }

  private openProfile(): void {
    const { role, server } = this.record ?? {};
    if (role) openProfile(role, server);
  }

  private start(): void {
    tween(this.part.haloImg, { loop: true }).to({ rotation: 360 }, TURN_TIME);
    this.askForCard();
  }

  private end(): void {
    stopTweens(this.part.haloImg);
    this.figure.release();
  }

  private askForCard(): void {
    if (!this.record || this.record.flag) return;
    const { role, server = 0 } = this.record;
    player().requestRoleCard(role, server);
  }

  private onCard({ rid }: Partial<RoleCard>): void {
    if (!this.record || this.record.flag || rid !== this.record.role) return;
    const { haloImg, titleImg } = this.part;
    const seen = <Part>(kind: Adornment, part: Part) => (this.adornments.includes(kind) ? part : null);
    player().showRole(rid, {
      title: seen('title', titleImg),
      halo: seen('halo', haloImg),
      figure: this.figure,
    });
  }
}
