/** What boats and relic sites share: the dialog about somebody to rob, and the one about what has come home. */
import { Head } from '../common/cells.tsx';
import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Dialog } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

/** Its class is a `PreyView`. */
export const PreyDialog = ({
  title,
  caption,
  action,
}: {
  /**
   * Title, caption and action are fixed when the skin is built. The labels with an id carry no
   * text here and are left for the class to fill.
   */
  title: string;
  /**
   * Stands above the rewards in the sunken panel. Its label has no id, so the class cannot look it
   * up by one to change it later.
   */
  caption: string;
  /**
   * Only the word on the button changes; the id stays `robBtn`, so that one class can serve boats
   * and relic sites alike.
   */
  action: string;
}) => (
  <Dialog title={title} height={590}>
    <row left={0} top={0} gap={space.row} alignY="center">
      <Head id="headGrp" />
      <column gap={space.tight}>
        <label id="nameLbl" {...text.name} />
        <label id="levelLbl" {...text.note} />
        <richLabel id="unionLbl" {...text.note} />
        <label id="strengthLbl" {...text.note} />
      </column>
    </row>
    <Panel ground="sunken" left={0} right={0} top={170} height={170}>
      <column left={0} right={0} top={10} gap={space.tight} alignX="center">
        <label {...text.note} text={caption} />
        <list id="rewardList" layout={{ kind: 'row', gap: 10 }} />
      </column>
    </Panel>
    <richLabel id="robLbl" {...text.body} centerX={0} bottom={100} />
    <button id="robBtn" skin="RedButton" label={action} width={240} centerX={0} bottom={0} />
  </Dialog>
);

/** `logList` tells, line by line, who came by meanwhile. */
export const HaulDialog = ({ title, caption }: { title: string; caption: string }) => (
  <Dialog title={title} height={620}>
    <column left={0} right={0} top={0} gap={space.row} alignX="center">
      <label id="nameLbl" {...text.heading} />
      <label {...text.note} text={caption} />
      <list id="rewardList" layout={{ kind: 'row', gap: 10 }} />
    </column>
    <Panel ground="sunken" left={0} right={0} top={240} bottom={110}>
      <scroller left={16} right={16} top={12} bottom={12}>
        <list
          id="logList"
          itemSkin="HaulLogCell"
          percentWidth={100}
          layout={{ kind: 'column', gap: space.tight }}
        />
      </scroller>
    </Panel>
    <button id="confirmBtn" skin="GoldButton" label="收下" width={240} centerX={0} bottom={0} />
  </Dialog>
);

/**
 * `HaulDialog` refers to this by name in `itemSkin`, so a new name has to be entered there too.
 * Each entry of `logList` needs a `text` property, which the label is bound to. The cell takes the
 * full width of the list so that the lines are centred in the panel.
 */
export const HaulLogCell = () => (
  <skin percentWidth={100}>
    <label {...text.body} text={field('text')} alignX="center" left={0} right={0} />
  </skin>
);
