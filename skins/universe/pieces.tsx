/** What the maps and events of the universe share: the ways to an event's lists, and the seal of those in office. */
import { Heading } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

const Opener = ({ id, icon, label }: { id: string; icon: string; label: string }) => (
  <button id={id} skin="FeatureButton" icon={`act_${icon}_png`} label={label} />
);

/** To tasks, ranks, rewards, log and shop of a great event; in a row or a column. */
export const EventOpeners = ({ shop }: { shop: string }) => (
  <>
    <Opener id="taskBtn" icon="daily_task" label="任务" />
    <Opener id="rankBtn" icon="rank" label="排行" />
    <Opener id="rewardBtn" icon="treasure" label="奖励" />
    <Opener id="logBtn" icon="log" label="战报" />
    <Opener id="shopBtn" icon="shop" label={shop} />
  </>
);

/** What a great event may bring: part `rewardList`, of which five are seen at once. */
export const EventPrizes = ({ top }: { top: number }) => (
  <>
    <Heading text="可能获得" left={0} right={0} top={top} alignX="center" />
    <scroller left={0} right={0} top={top + 48} height={122} direction="horizontal">
      <list id="rewardList" layout={{ kind: 'row', gap: 10 }} />
    </scroller>
  </>
);

/** Part `numberLbl`. */
export const OfficialBadge = (row: Elements['row']) => (
  <row id="officialGrp" height={56} paddingLeft={8} paddingRight={20} gap={8} alignY="center" {...row}>
    <image source="panel_pill_png" inFlow={false} left={0} right={0} top={0} bottom={0} />
    <image source="post_1001_1_png" width={48} height={48} />
    <label id="numberLbl" {...text.lightValue} />
  </row>
);
