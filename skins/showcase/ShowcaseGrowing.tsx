/**
 * The windows in which things grow, as they come from the shared pieces. `tools/skins/growingWindows.ts` gives them their
 * classes, which are also the shortest example of each.
 */
import { DetailPopup } from '../common/details.tsx';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage } from '../common/lineup.tsx';
import { Panel } from '../common/panels.tsx';
import { PickWindow } from '../common/picks.tsx';
import { PageTabs } from '../common/tabs.tsx';

import { EquipSlot } from '../hero/slots.tsx';

export const ShowcaseLineup = () => (
  <LineupPage
    title="装备"
    empty="这个位置还没有装备"
    left={
      <>
        <EquipSlot id="slot1" />
        <EquipSlot id="slot2" />
      </>
    }
    right={
      <>
        <EquipSlot id="slot3" />
        <EquipSlot id="slot4" />
      </>
    }
    side={<button id="totalBtn" skin="ActButton" icon="hero_bonus_png" label="总览" />}
  >
    <GrowthPanel id="growthGrp" step="强化" many="连升{1}级" />
  </LineupPage>
);

/** A panel that can be paid for, one that can't, and one at the end of the way. */
export const ShowcaseGrowth = () => (
  <skin width={750} height={1334}>
    <rect color={0x0b1413} left={0} right={0} top={0} bottom={0} />
    <column left={53} top={12} gap={12}>
      {[1, 2, 3].map(state => (
        <Panel width={644} height={428}>
          <group left={16} right={16} top={14} bottom={14}>
            <GrowthPanel id={`growth${state}`} step="升级" many="连升{1}级" />
          </group>
        </Panel>
      ))}
    </column>
  </skin>
);

export const ShowcasePicks = () => (
  <PickWindow title="选择装备" empty="背包里没有可以穿戴的装备" tabs={<PageTabs id="tabBar" />} />
);
export const ShowcaseNoPicks = () => <PickWindow title="选择装备" empty="背包里没有可以穿戴的装备" />;

export const ShowcaseDetails = () => (
  <DetailPopup title="装备">
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
    <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
    <button id="growBtn" skin="SmallGoldButton" label="强化" />
  </DetailPopup>
);
/** As a shop opens it. */
export const ShowcaseOffer = () => <DetailPopup title="法宝" />;
