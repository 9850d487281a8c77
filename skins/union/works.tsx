/** What members do for the guild and get from it: donations, skills, and the rebels whom they fight. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { TypedCount } from '../common/controls.tsx';
import { DungeonPage } from '../common/dungeons.tsx';
import { GrowthPanel } from '../common/growth.tsx';
import { Ground, Panel, Seal } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, SceneSheet, Window } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

// ---- donations

const GIFTS = 580;

/**
 * The sheet of gifts has a fixed height, and the building is centred in what remains between the
 * panel, which ends at 150, and `GIFTS`. On taller screens the extra room thus goes to the
 * picture. Unlike most lists of the guild this one stands without a scroller and spreads its rows
 * over the sheet: three rows of 170 take 510 plus their gaps, a fourth would need 680 and no
 * longer fit into 580.
 */
export const UnionBuildSkin = () => (
  <DungeonPage
    title={texts.GUILD_BUILDING}
    hasRules={false}
    ground="bg_guild_png"
    foot={
      <SceneSheet left={8} right={8} bottom={16} height={GIFTS}>
        <list
          id="giftList"
          left={0}
          right={0}
          top={0}
          bottom={0}
          layout={{ kind: 'column', gap: space.near, alignY: 'spread' }}
        />
      </SceneSheet>
    }
  >
    <Panel ground="ink" left={16} right={16} top={0} height={150}>
      <label id="levelLbl" {...text.lightName} left={28} top={16} />
      <label id="leftLbl" {...text.lightValue} size={24} right={28} top={20} />
      <progress id="expBar" skin="GoldBar" left={28} right={28} top={62} />
      <label id="meritLbl" {...text.lightNote} left={28} bottom={14} />
      <label {...text.lightNote} right={28} bottom={14} text="捐献次数每日零点恢复" />
    </Panel>
    <group left={0} right={0} top={150} bottom={GIFTS} touchable={false}>
      <image source="guild_build_png" scaleX={1.3} scaleY={1.3} centerX={0} centerY={0} />
    </group>
  </DungeonPage>
);

/**
 * Cost and button form one column centred in the height of the row, so the pair stays in the
 * middle whatever height the cost takes. The texts start at 170 to clear the picture, whose source
 * here is just the first gift's and has to be set for the others.
 */
export const UnionBuildItemSkin = () => (
  <skin percentWidth={100} height={170}>
    <Ground />
    <image id="giftImg" source="guild_gift_1_png" left={18} centerY={0} />
    <label id="nameLbl" {...text.name} left={170} top={18} />
    <label id="expLbl" {...text.body} left={170} top={66} />
    <label id="meritLbl" {...text.body} left={170} top={104} />
    <column right={18} width={200} top={0} bottom={0} gap={space.tight} alignX="center" alignY="center">
      <list id="costList" />
      <button id="donateBtn" skin="SmallGoldButton" label="捐献" width={150} />
    </column>
  </skin>
);

/**
 * The count controls sit in `countGrp`, so they can be hidden as one when there is nothing to
 * choose. Their outer buttons get the ids `minBtn` and `maxBtn` from here. The donate button
 * stands outside the column and is fixed to the bottom, so it keeps its place when the parts above
 * change height.
 */
export const UnionBuildAlertSkin = () => (
  <Dialog title="捐献" height={460}>
    <column left={0} right={0} top={4} gap={space.row} alignX="center">
      <label id="nameLbl" {...text.name} />
      <label id="leftLbl" {...text.note} />
      <row id="countGrp">
        <TypedCount least={{ id: 'minBtn', label: '最少' }} most={{ id: 'maxBtn', label: '最多' }} />
      </row>
      <list id="costList" />
    </column>
    <button id="donateBtn" skin="GoldButton" label="捐献" minWidth={220} centerX={0} bottom={0} />
  </Dialog>
);

// ---- skills

export const UnionSkillSkin = () => (
  <DungeonPage
    title={texts.GUILD_SKILLS}
    hasRules={false}
    ground="bg_guild_png"
    foot={
      <SceneSheet left={8} right={8} bottom={16} height={484}>
        <label id="titleLbl2" {...text.heading} centerX={0} top={0} />
        <group left={0} right={0} top={44} bottom={38}>
          <GrowthPanel id="growthGrp" step="修习" />
        </group>
        <label id="capLbl" {...text.note} centerX={0} bottom={0} />
      </SceneSheet>
    }
  >
    <tabBar
      id="skillBar"
      itemSkin="UnionSkillTabSkin"
      centerX={0}
      top={6}
      layout={{ kind: 'row', gap: space.near }}
    />
    <image
      id="bookImg"
      source="guild_skill_png"
      scaleX={1.3}
      scaleY={1.3}
      centerX={0}
      top={190}
      touchable={false}
    />
  </DungeonPage>
);

/**
 * `UnionSkillSkin` refers to this skin by name in `itemSkin`, so rename both together. Both labels
 * read from the data of the tab, which must therefore carry `name` and `level`. Being selected
 * changes just the picture behind them. The colour of the level is given after the spread of
 * `text.lightNote`; before it, a colour in that style would win.
 */
export const UnionSkillTabSkin = () => (
  <skin states={['up', 'selected']} width={170} height={104}>
    <image
      source="tab_side_png"
      left={0}
      right={0}
      top={0}
      bottom={0}
      states={{ selected: { source: 'tab_side_on_png' } }}
    />
    <label text={field('name')} {...text.lightValue} centerX={0} top={18} />
    <label text={field('level')} {...text.lightNote} color={colour.enoughLight} centerX={0} bottom={20} />
  </skin>
);

// ---- rebels

const Tab = ({ id }: { id: string }) => (
  <group id={id} width={206} height={166} childrenTouchable={false}>
    <Ground of="paper" />
    <Ground of="chosen" id="chosenImg" />
    <group id="figureGrp" width={96} height={96} left={10} top={14}>
      <ItemIcon size={96} />
    </group>
    <label id="kindLbl" {...text.value} size={24} color={colour.heading} left={116} top={48} />
    <richLabel id="nameLbl" {...text.value} size={24} centerX={0} bottom={14} wrap={false} />
  </group>
);

/**
 * The panel stretches with the window, while the parts under it are stacked from the bottom: the
 * button, the counts from 92 to 136, the rewards from 142 to 304, and the panel's lower edge at
 * 316. Making one of them taller means moving those above it. The ids `figureGrp` and `nameLbl`
 * also occur within the tabs, so look up a tab's parts from `tabGrp1` to `tabGrp3`. The panel's
 * own `figureGrp` is a single point to stand the rebel on, 76 above the edge and so above the
 * health bar.
 */
export const UnionRebelSkin = () => (
  <Window title={texts.REBELS} height={1130}>
    <row id="tabsGrp" left={0} right={0} top={0} gap={space.near}>
      <Tab id="tabGrp1" />
      <Tab id="tabGrp2" />
      <Tab id="tabGrp3" />
    </row>
    <Panel ground="ink" left={0} right={0} top={174} bottom={316}>
      <PanelScene source="bg_panel_pass_png" />
      <group id="figureGrp" width={1} height={1} centerX={0} bottom={76} touchable={false} />
      <progress id="healthBar" skin="RedBar" left={40} right={40} bottom={18} />
      <Seal id="awayGrp" text="重整中" centerX={0} centerY={0} />
      <richLabel id="countdownLbl" {...text.sceneValue} centerX={0} top={18} />
    </Panel>
    <column left={0} right={0} bottom={142} height={162} gap={space.tight} alignX="center">
      <label {...text.note} text="击败叛军可得" />
      <list id="rewardList" layout={{ kind: 'row', gap: space.near }} />
    </column>
    <row left={0} right={0} bottom={92} height={44} gap={space.edge} alignX="center" alignY="center">
      <label id="todayLbl" {...text.body} />
      <label id="everLbl" {...text.body} />
    </row>
    <column centerX={0} bottom={0} gap={2} alignX="center">
      <button id="challengeBtn" skin="GoldButton" label="挑战" minWidth={220} />
    </column>
    <label id="leftLbl" {...text.note} right={10} bottom={30} />
  </Window>
);
