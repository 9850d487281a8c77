/** The panel that sells a thing below what tells about it, for the class `ShopBuyNewView`. */
import type { Elements } from '../elements/elements.ts';
import { TypedCount } from './controls.tsx';
import { Ground } from './panels.tsx';
import { space } from './theme.ts';

export const BuyPanel = (column: Elements['column']) => (
  <column left={0} right={0} paddingX={20} paddingY={16} gap={space.near} alignX="center" {...column}>
    <Ground of="sunken" />
    <TypedCount least={{ id: 'zeroBtn', label: '清零' }} most={{ id: 'maxBtn', label: '最大' }} />
    <list id="costList" />
    <row gap={40}>
      <button id="cancelBtn" skin="QuietButton" label="取消" minWidth={190} />
      <button id="confirmBtn" skin="GoldButton" label="购买" minWidth={190} />
    </row>
  </column>
);
