/** What the maps and events of the universe share: the ways to an event's lists, and the seal of those in office. */
import { Ground, Heading } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

const OPENERS = [
  ['taskBtn', 'daily_task', '任务'],
  ['rankBtn', 'rank', '排行'],
  ['rewardBtn', 'treasure', '奖励'],
  ['logBtn', 'log', '战报'],
] as const;

/** To tasks, ranks, rewards, log and shop of a great event; in a row or a column. */
export const EventOpeners = ({ shop, onPaper }: { shop: string; onPaper?: boolean }) => (
  <>
    {[...OPENERS, ['shopBtn', 'shop', shop] as const].map(([id, icon, label]) => (
      <button
        id={id}
        skin={onPaper ? 'PaperFeatureButton' : 'FeatureButton'}
        icon={`act_${icon}_png`}
        label={label}
      />
    ))}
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
    <Ground of="pill" />
    <image source="post_1001_1_png" width={48} height={48} />
    <label id="numberLbl" {...text.lightValue} />
  </row>
);
