/** What is learnt in the home base: the techniques of the hall, and the steps of the spirit gathering. */
import { texts as houseTexts } from '#data/texts/house';
import { texts } from '#data/texts/shared';
import { texts as shopTexts } from '#data/texts/shop';
import { ItemIcon } from '../common/cells.tsx';
import { AtTheEnd, Steps } from '../common/growth.tsx';
import { Empty, Ground, Panel, RowGround } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { BuildingHead } from './head.tsx';

/** Attributes in two columns under a caption. */
const Sum = ({ id, caption, ...group }: { id: string; caption: string } & Elements['group']) => (
  <group id={id} {...group}>
    <label {...text.heading} size={24} text={caption} />
    <richLabel id="attrLabel" {...text.note} top={34} left={0} lineSpacing={2} />
    <richLabel id="attrLabel2" {...text.note} top={34} left={150} lineSpacing={2} />
  </group>
);

/**
 * The rows are placed by hand under the head, which is 148 high: the currencies start at 152 and
 * end at 224, the tabs run from there to 304, and the list begins at 314. Whoever changes the
 * head's height must shift them all. The list stops 162 above the bottom, 10 clear of the sums.
 * Both sums hold parts with the same ids, `attrLabel` and `attrLabel2`, so only `groupSum` and
 * `totalSum` tell them apart. The tabs start without items and need filling.
 */
export const BuildGongfaSkin = () => (
  <Window title={texts.TECHNIQUE_HALL} height={1020} fits={false}>
    <BuildingHead />
    <row left={0} top={152} height={72} gap={space.near} alignY="center">
      <list id="currencyList" />
      <button id="shopButton" skin="SmallJadeButton" label={shopTexts.SHOP_STORE_NAME7} />
      <button id="helpBtn" skin="HelpButton" />
    </row>
    <group left={0} right={0} top={224} height={80}>
      <PageTabs id="tabBar" items={[]} />
    </group>
    <group left={0} right={0} top={314} bottom={162}>
      <scroller left={0} right={0} top={0} bottom={0}>
        <list id="list" layout={{ kind: 'column', gap: space.near }} />
      </scroller>
      <Empty text="还没有这类功法" />
    </group>
    <Panel ground="sunken" left={0} right={0} bottom={0} height={152}>
      <Sum id="groupSum" caption="本类加成" left={44} top={10} width={300} height={136} />
      <Sum id="totalSum" caption="全部加成" left={336} top={10} width={300} height={136} />
    </Panel>
  </Window>
);

/**
 * The upgrade group takes the right end, from 480 to 630 of the 642, and the use button ends at
 * 474, so both can show at once with 6 between them. The info text lies within the area of the
 * upgrade group and would cross its parts if both were visible. The attributes wrap at 270 and end
 * at 394, while the title stays on one line however long it is.
 */
export const BuildGongfaItemSkin = () => (
  <skin width={642} height={148}>
    <Ground />
    <ItemIcon id="icon" size={96} left={14} centerY={0} />
    <richLabel id="titleLabel" {...text.name} size={26} left={124} top={12} wrap={false} />
    <richLabel id="attrLabel" {...text.note} size={20} left={124} top={50} width={270} />
    <label id="infoLabel" {...text.short} size={22} right={18} bottom={50} />
    <group id="upgradeGroup" right={12} top={0} bottom={0} width={150}>
      <list id="costList" centerX={0} top={10} />
      <button id="upgradeButton" skin="SmallGoldButton" label="升级" centerX={0} bottom={10} />
    </group>
    <button id="useButton" skin="SmallJadeButton" label="研习" right={168} bottom={10} />
  </skin>
);

/**
 * The list has no scroller, so its rows must fit below 222. A row is 92 high with a gap of 6: six
 * rows take 6 × 92 + 5 × 6 = 582 and end at 804. More or taller rows need this sum done again.
 */
export const BuildJuLingSkin = () => (
  <Window title={texts.SPIRIT_ARRAY} height={1020} grows={false} fits={false}>
    <BuildingHead />
    <group left={0} right={0} top={152} height={64}>
      <richLabel id="heldLabel" {...text.value} left={10} centerY={0} />
      <button id="helpBtn" skin="HelpButton" right={0} centerY={0} />
    </group>
    <list id="list" layout={{ kind: 'column', gap: 6 }} left={0} top={222} />
  </Window>
);

/**
 * The info text, the end mark and the upgrade group all sit at the right end and overlap, and the
 * skin has no states to choose between them, so the code that fills a row must hide those that
 * don't apply. The name and level share a row, which lets the level move along when the name is
 * wider. The value does not wrap: from 92 it has 248 before it meets the upgrade group at 340.
 */
export const BuildJuLingStepSkin = () => (
  <skin width={642} height={92}>
    <Ground />
    <image id="icon" width={56} height={56} left={20} centerY={0} />
    <label id="titleLabel" {...text.name} size={26} left={92} top={10} />
    <row left={190} top={12} gap={space.tight}>
      <label id="rowNameLabel" {...text.value} size={24} />
      <label id="levelLabel" {...text.body} />
    </row>
    <richLabel id="valueLabel" {...text.note} left={92} top={50} wrap={false} />
    <label id="infoLabel" {...text.short} size={22} right={22} centerY={0} />
    <label id="maxMark" {...text.heading} text={houseTexts.HAVE_MAXLEVEL} right={30} centerY={0} />
    <group id="upgradeGroup" right={12} top={0} bottom={0} width={290}>
      <list id="costList" right={140} centerY={0} />
      <button id="stepButton" skin="SmallGoldButton" label="修习" right={0} centerY={2} />
    </group>
  </skin>
);

/**
 * The grid is made for two rows: items of 138 with a gap of 6 take 282, so from 156 they end at
 * 438, 10 above the detail panel. A third row would run under it. The growth group comes after the
 * help button and covers part of it; being untouchable itself, it lets taps through to that
 * button, while its own buttons still take theirs. `useBtn` stands outside the group, so hiding
 * the group leaves it visible. The totals use three columns of 196 with gaps of 4, 596 in all.
 */
export const FormationSkin = () => (
  <Window title={texts.FORMATION_HALL} height={1020} grows={false}>
    <BuildingHead
      air={<custom is="Loop" of="clip_array" x={440} y={74} scaleX={0.9} scaleY={0.9} alpha={0.6} />}
    />
    <list id="formationList" layout={{ kind: 'grid', columns: 4, gapX: 6, gapY: 6 }} centerX={0} top={156} />
    <Panel id="detailGrp" left={0} right={0} top={448} height={340}>
      <button id="helpBtn" skin="HelpButton" right={6} top={4} />
      <group id="growthGrp" left={16} right={16} top={14} bottom={10} touchable={false}>
        <group left={0} right={0} top={0} bottom={94}>
          <group left={0} right={0} top={0} bottom={34}>
            <Steps centerY={0} />
          </group>
          <richLabel id="noteLbl" {...text.note} centerX={0} bottom={0} maxWidth={600} maxLines={1} />
        </group>
        {/* Its letters stand one below the other. */}
        <label id="nameLbl" {...text.heading} size={28} left={10} top={14} width={30} />
        <row id="buttonsGrp" right={0} bottom={0} height={84} gap={space.near}>
          <button id="manyBtn" skin="JadeButton" label="" />
          <button id="goBtn" skin="GoldButton" label="升级" />
        </row>
        <list id="costList" layout={{ kind: 'row', gap: space.near }} centerX={-30} bottom={24} />
        <AtTheEnd />
      </group>
      <button id="useBtn" skin="JadeButton" label="使用" left={16} bottom={14} />
    </Panel>
    <Panel ground="sunken" left={0} right={0} bottom={0} height={122}>
      <label {...text.heading} size={24} text="总加成" left={40} top={4} />
      <list
        id="totalList"
        layout={{ kind: 'grid', columns: 3, cellWidth: 196, gapX: 4 }}
        left={36}
        top={32}
      />
    </Panel>
  </Window>
);

/**
 * The lock text is centred on the icon, not on the item: the icon's middle is at 6 + 44 = 50, and
 * 19 above the item's middle of 69 is 50 as well. Moving or resizing the icon means changing that
 * offset. The badge behind the mark of use is out of the row's flow and tied to both its sides, so
 * it widens with the text instead of standing beside it.
 */
export const FormationItemSkin = () => (
  <skin states={['up', 'selected']} width={152} height={138}>
    <RowGround />
    <image id="iconImg" width={88} height={88} centerX={0} top={6} />
    <custom id="glints" is="Loop" of="build_clip_18" x={76} y={90} scaleX={0.5} scaleY={0.8} />
    <label id="nameLbl" {...text.value} size={24} centerX={0} bottom={8} />
    <label
      id="lockLbl"
      {...text.caption}
      size={20}
      color={colour.cream}
      centerX={0}
      centerY={-19}
      maxWidth={104}
      alignX="center"
    />
    <row id="usedGrp" height={36} paddingX={10} left={3} top={3} alignX="center">
      <image source="badge_jade_png" inFlow={false} left={0} right={0} />
      <label {...text.count} size={20} text={texts.IN_USE} centerY={-1} />
    </row>
  </skin>
);
