/** Prayers for souls: a lantern for each tier, and below them what the prayers have brought. */
import { texts } from '#data/texts/shared';
import { Ground, Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { Costs, Medal } from './scene.tsx';

/**
 * The place in this array counts: entry 0 becomes tierBtn1 with soul_tier_1_png, entry 3 becomes
 * tierBtn4. Reordering changes which name stands under which lantern, and a fifth tier needs a
 * picture of its own.
 */
const TIERS = ['黄魂', '玄魂', '地魂', '天魂'];

/**
 * Only the backdrop is in the clipped group, so the round corners cut the picture and not the
 * buttons. The empty group in the lower row takes all spare width and so pushes the first two
 * medals to the left and the last two to the right.
 */
const Lanterns = () => (
  <group left={0} right={0} height={330}>
    <group left={0} right={0} top={0} bottom={0} clipped clipRadius={16}>
      <image source="bg_hero_awaking_png" centerX={0} y={-60} />
    </group>
    <row id="tierGrp" centerX={0} top={14} gap={18}>
      {TIERS.map((name, i) => (
        <column id={`tierBtn${i + 1}`} alignX="center" gap={2}>
          <image source={`soul_tier_${i + 1}_png`} />
          <label {...text.sceneName} size={26} text={name} />
        </column>
      ))}
    </row>
    <row left={12} right={12} bottom={8}>
      <Medal id="helpBtn" icon="act_help_png" label="规则" />
      <Medal id="rateBtn" icon="act_wheel_png" label="概率" />
      <group percentWidth={100} />
      <Medal id="soulBtn" icon="hero_soul_png" label="仙魂" />
      <Medal id="shopBtn" icon="act_shop_png" label="商店" />
    </row>
  </group>
);

/**
 * The parts below the panel are placed from the bottom up: the draw buttons at 0, the costs from
 * 104 to 152, the sell and take buttons from 176 to 248, and the panel ends at 270. A higher row
 * needs the ones above it moved too. The panel's top at 346 leaves 16 below the lanterns. The note
 * for an empty list lies over the list and is not hidden here, so code has to switch it.
 */
export const PrayerSkin = () => (
  <Window title="寻魂" height={1150}>
    <Lanterns />
    <Panel ground="sunken" left={0} right={0} top={346} bottom={270}>
      <scroller left={10} right={10} top={10} bottom={10}>
        <list
          id="itemList"
          virtual
          layout={{ kind: 'grid', columns: 5, gapX: 4, gapY: 8, alignX: 'center' }}
        />
      </scroller>
      <column id="emptyGrp" centerX={0} centerY={0}>
        <label {...text.note} text="寻得的物品会先放在这里" />
      </column>
    </Panel>
    <row left={0} right={0} bottom={176} height={72} gap={space.near} alignY="center">
      <group percentWidth={100} />
      <button id="sellBtn" skin="SmallQuietButton" label="全部出售" />
      <button id="takeBtn" skin="SmallJadeButton" label="全部收取" />
    </row>
    <row centerX={0} bottom={104} height={48} gap={space.section} alignY="center">
      <Costs />
      <row height={48} paddingX={18} alignY="center">
        <Ground of="pill" />
        <richLabel id="ticketLbl" {...text.lightBody} size={24} wrap={false} />
      </row>
    </row>
    <row centerX={0} bottom={0} gap={40}>
      <button id="autoBtn" skin="JadeButton" label={texts.AUTO_SOUL_SEARCH} minWidth={220} />
      <button id="drawBtn" skin="GoldButton" label="寻魂" minWidth={220} />
    </row>
  </Window>
);
