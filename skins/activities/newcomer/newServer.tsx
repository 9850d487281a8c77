/** The treasure boxes among the offers of a server's first weeks. */
import { texts } from '#data/texts/shared';
import { TimePill } from '../../common/activities.tsx';
import { Panel, Seal } from '../../common/panels.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { space, text } from '../../common/theme.ts';

/**
 * Everything is placed by its distance from the top, so a change of one height moves nothing else:
 * the picture ends at 92 + 210 = 302 and the panel starts at 316. TimePill comes after the picture
 * and lies over its lower left. buyBtn and soldGrp share one place, so one of them must be hidden
 * while the other shows.
 */
export const ShowCaseSkin = () => (
  <skin>
    <PageTabs id="tabBar" />
    <image id="pictureImg" left={0} right={0} top={92} height={210} />
    <TimePill left={14} top={250} />
    <Panel ground="sunken" left={0} right={0} top={316} height={160}>
      <list id="rewardList" centerX={0} centerY={0} layout={{ kind: 'row', gap: space.row }} />
    </Panel>
    <row centerX={0} top={494} height={44} gap={space.section} alignY="center">
      <list id="priceList" />
      <label id="fullPriceLbl" {...text.note} />
    </row>
    <richLabel id="limitLbl" {...text.body} centerX={0} top={546} />
    <button id="buyBtn" skin="GoldButton" label="购买" minWidth={240} centerX={0} top={594} />
    <Seal id="soldGrp" text={texts.SOLD_OUT} centerX={0} top={594} />
  </skin>
);
