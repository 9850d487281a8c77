/** The base of dialogs about somebody whom the player may rob; their skins are `PreyDialog`s. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { playerCtrl, union } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import type { Component, Label, List, RichLabel } from '#engine';
import { openProfile } from '#game/view/common/parts/openProfile';
import { levelTitle } from '#game/view/per/levelTitle';
import type { SkinWith } from '../common/bases/SkinWith.ts';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';
import { HeadCircleItem, type HeadPart } from '../common/parts/HeadCircleItem.ts';
import { StrengthNote } from '../common/parts/StrengthNote.ts';

/**
 * Fills the common part of a robbing dialog: who the prey is, how strong, what robbing brings and
 * how many attempts are left. Subclasses pass in a skin with these parts, call `showPrey` with
 * their data and say in `rob` what the button does. The head comes from the cache of player
 * profiles, which may be filled later, so it is drawn at once if possible and again whenever that
 * cache changes. `playerId` ties these together and has to be set before the head or the strength
 * is asked for.
 */
interface PreyParts {
  readonly headGrp: HeadPart;
  readonly nameLbl: Label;
  readonly levelLbl: Label;
  readonly unionLbl: RichLabel;
  readonly strengthLbl: Label;
  readonly rewardList: List;
  readonly robLbl: RichLabel;
  readonly robBtn: Component;
}

interface Prey {
  readonly playerId: number;
  readonly playerName: string;
  readonly level: number;
  readonly guild: string;
}

const OWN_GUILD = '（同盟）';
const OWN_GUILD_COLOUR = ON_PAPER.enough;

export abstract class PreyView extends BaseView {
  /**
   * The same object under another type: the parts belong to the skin, so they may be read only
   * after `skinName` is set.
   */
  private readonly parts = this as unknown as PreyParts;
  private readonly head: HeadCircleItem;
  private readonly strength: StrengthNote;
  /**
   * Stays 0 until the first `showPrey`.
   */
  private playerId = 0;

  constructor(skin: SkinWith<PreyParts>) {
    super();
    this.skinName = skin;
    const { headGrp, rewardList, robBtn, strengthLbl } = this.parts;
    // The id is read at the tap, so the head opens the profile of whoever is shown then.
    this.head = new HeadCircleItem(headGrp, () => openProfile(this.playerId));
    this.strength = new StrengthNote(strengthLbl);
    rewardList.itemRenderer = SmallItemRenderer;
    // `rob` is looked up while this constructor runs, so a subclass has to define it as a method;
    // an arrow function in a field would not exist yet.
    UIUtil.onTap(robBtn, this.rob, this);
    listen(this, { [MessageConst.PLAYER_CACHE_DATA_CHANGE]: this.showHead });
  }

  protected abstract rob(): void;

  protected showPrey(
    prey: Prey,
    rewards: readonly ItemCount[],
    attempts: readonly [caption: string, left: string],
  ): void {
    const { levelLbl, nameLbl, rewardList, robLbl, unionLbl } = this.parts;
    this.playerId = prey.playerId;
    // The profile that it asks for brings the head as well.
    this.strength.show(prey.playerId);
    this.showHead();
    nameLbl.text = prey.playerName;
    levelLbl.text = levelTitle(prey.level);
    const { ownUnion } = union();
    // Guilds are compared by name, as the prey carries no guild id. The player needs a union of
    // their own for a match.
    const isMate = ownUnion.id !== 0 && prey.guild !== '' && prey.guild === ownUnion.name;
    unionLbl.elements = [
      { text: prey.guild || getText('CARBON_BOAT_FIREBOAT_DES2') },
      ...(isMate ? [{ text: OWN_GUILD, style: { textColor: OWN_GUILD_COLOUR } }] : []),
    ];
    rewardList.items = rewards;
    // The caption is plain and the number left is bold, hence the pair.
    robLbl.elements = [{ text: attempts[0] }, { text: attempts[1], style: { bold: true } }];
  }

  /**
   * Without a cached profile the head is left as it is until the next change of the cache. Changes
   * that concern other players just draw the same head again.
   */
  private showHead(): void {
    const profile = playerCtrl().getOtherPlayer(this.playerId);
    if (profile)
      this.head.setHeadFrom(profile.faceModelId, profile.figureKind, profile.figureClass, profile.lookPartId);
  }
}
