/** The way beyond the last stage opens: a few words, and what the player gets for it. */

import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowFrame } from '../common/windows.tsx';

const WIDTH = 620;
/**
 * Kept free on every side of the story. The label places itself by it and loses it twice from its
 * width, after both edges of the window: 620 - 2 * space.edge - 60.
 */
const TEXT_MARGIN = 30;

/**
 * The states follow the course of the scene. In `story` only the text shows; `told` adds the rays
 * and the button to go on; `items` replaces text and button by the list of gains and the button
 * that leaves, and raises the least height from 420 to 460. A part that is added needs its own
 * `only`, or it shows in all three.
 */
export const BattleToYuanZhengSkin = () => (
  <skin states={['story', 'told', 'items']} left={0} right={0} top={0} bottom={0}>
    <image
      id="lightImg"
      source="img_reward_rays_png"
      centerX={0}
      centerY={0}
      touchable={false}
      states={{ story: { visible: false } }}
    />
    <FlowFrame
      id="panelGrp"
      closes={false}
      width={WIDTH}
      minHeight={420}
      states={{ items: { minHeight: 460 } }}
    >
      <Panel ground="note" id="storyGrp" width={WIDTH - 2 * space.edge} only={['story', 'told']}>
        <label
          id="textLbl"
          {...text.body}
          size={26}
          lineSpacing={12}
          x={TEXT_MARGIN}
          y={TEXT_MARGIN}
          width={WIDTH - 2 * space.edge - 2 * TEXT_MARGIN}
        />
      </Panel>
      <button
        id="nextBtn"
        skin="GoldButton"
        label="继续"
        only={['story', 'told']}
        states={{ story: { visible: false } }}
      />
      <Panel ground="sunken" height={280} percentWidth={100} only="items">
        <scroller left={25} right={25} top={14} bottom={14}>
          <list id="itemList" layout={{ kind: 'grid', columns: 4, gapX: 10, gapY: 12 }} />
        </scroller>
      </Panel>
      <button id="closeBtn" skin="GoldButton" label="启程" only="items" />
    </FlowFrame>
  </skin>
);
