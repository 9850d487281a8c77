/** The red envelopes of the world and of the guild. A tap grabs a share. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { chat, chatCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import type { RedEnvelope } from '#game/model/ChatModel';
import { canGrab, ENVELOPE_STATE, obstacleTo } from './envelopeStates.ts';
import { RedbagItem } from './RedbagItem.ts';

/**
 * Lists the red envelopes of the world and of the guild out of the chat model, and sends a grab
 * for the one that is tapped. Opening draws what the model already holds and requests the lists;
 * news of them, like a change of tab, leads to showEnvelopes. There shownTab still names the tab
 * being left, until its scroll place has been saved. Tabs count from 0, but the model and the
 * requests count kinds from 1, hence the + 1 at each crossing.
 */
const [WORLD, GUILD] = [0, 1];
const TABS = [{ name: '世界红包' }, { name: '仙盟红包' }];

const OBSTACLES = {
  taken: '你已经领过这个红包了',
  empty: '来晚一步，红包已经领完',
  // A getter, so the text is looked up when a grab is refused and not when the module loads.
  get over() {
    return getText('ENVELOPE_OVER');
  },
} as const;
/** The number of the text. */
const NEEDS_GUILD = 154;
/** So many lists come for the window itself; later ones leave the player where he is. */
const FIRST_LISTS = 2;

const hasGuild = () => player().unionId !== 0;
/** Kinds of envelopes are counted from 1. */
const envelopesOf = (tab: number): readonly RedEnvelope[] =>
  chat().redEnvelopesByKind[tab + 1]?.envelopes ?? [];

export interface RedbagPop extends Skin<'RedbagSkin'> {}
export class RedbagPop extends BaseView {
  private shownTab = WORLD;
  /** Where the list of each tab was left. */
  private readonly places: number[] = [];
  private arrivals = 0;

  constructor() {
    super();
    this.skinName = 'RedbagSkin';
    const { envelopeList } = this.envelopeScr;
    envelopeList.itemRenderer = RedbagItem;
    envelopeList.on('itemTap', ({ data }) => this.grab(data.item as RedEnvelope));
    this.tabBar.on('change', this.onTabChosen, this);
    // As silent as the others.
    UIUtil.onTap(this.closeBtn, this.close, this, null);
    listen(this, { [MessageConst.REDBAG_DATA_CHANGE]: this.onEnvelopes });
  }

  override onOpen(): void {
    this.tabBar.items = TABS;
    this.tabBar.selectedIndex = this.shownTab;
    this.showEnvelopes();
    chatCtrl().requestRedEnvelopes(WORLD + 1);
    if (hasGuild()) chatCtrl().requestRedEnvelopes(GUILD + 1);
  }

  private onTabChosen(): void {
    if (this.tabBar.selectedIndex === GUILD && !hasGuild()) {
      // shownTab has not moved yet, so it still names the tab to go back to.
      this.tabBar.selectedIndex = this.shownTab;
      GameGlobal.tips.warn(codeText(NEEDS_GUILD));
    } else this.showEnvelopes();
  }

  private onEnvelopes(): void {
    this.arrivals++;
    const isOpen = ({ state }: RedEnvelope) => state === ENVELOPE_STATE.OPEN;
    // Goes by the state alone: an envelope that has expired but is still marked OPEN counts here,
    // unlike in canGrab.
    const onlyGuild = !envelopesOf(WORLD).some(isOpen) && envelopesOf(GUILD).some(isOpen);
    if (this.arrivals <= FIRST_LISTS && onlyGuild && hasGuild()) this.tabBar.selectedIndex = GUILD;
    this.showEnvelopes();
  }

  private showEnvelopes(): void {
    const { envelopeScr } = this;
    const { envelopeList } = envelopeScr;
    envelopeScr.stop();
    // Has to come before shownTab changes. Leaving the world list at 300 stores places[0] = 300;
    // then places[1] is looked up, which gives 0 on the first visit to the guild.
    this.places[this.shownTab] = envelopeList.scrollY;
    this.shownTab = this.tabBar.selectedIndex;
    const envelopes = envelopesOf(this.shownTab);
    envelopeList.items = envelopes;
    envelopeList.scrollY = this.places[this.shownTab] ?? 0;
    this.emptyGrp.visible = envelopes.length === 0;
    UIUtil.setRedDot(this.tabBar.cellAt(WORLD), envelopesOf(WORLD).some(canGrab));
    UIUtil.setRedDot(this.tabBar.cellAt(GUILD), hasGuild() && envelopesOf(GUILD).some(canGrab));
  }

  private grab(envelope: RedEnvelope): void {
    // Worked out at the tap, since an envelope may have expired after its row was drawn.
    const obstacle = obstacleTo(envelope);
    if (obstacle) GameGlobal.tips.warn(OBSTACLES[obstacle]);
    else chatCtrl().grabRedEnvelope(this.shownTab + 1, envelope.index);
  }
}
