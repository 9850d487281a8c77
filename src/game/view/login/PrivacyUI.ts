/** Shows the agreement or the privacy policy, loaded from an address. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { LogUtil } from '#core/utils/LogUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ValueOf } from '#data/const/ValueOf';
import { assets } from '#engine';
import { type Article, ArticleCell } from './ArticleCell.ts';

/** One text, or a record whose `data` lists its parts. */
export const DOCUMENT_FORMAT = { PLAIN: 'plain', JSON: 'json' } as const;
type DocumentFormat = ValueOf<typeof DOCUMENT_FORMAT>;

interface DocumentPart {
  title: string;
  content: string;
}

export interface PrivacyUI extends Skin<'PrivacySkin'> {}
export class PrivacyUI extends BaseView {
  private address = '';

  constructor() {
    super();
    this.skinName = 'PrivacySkin';
    this.articleList.itemRenderer = ArticleCell;
    UIUtil.onTap(this.closeBtn, this.onMaskTap, this);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
  }

  /**
   * Without an address there is nothing to load, and the window closes again at once. A caller
   * that names no format gets `JSON`.
   */
  override onOpen(address = '', title = '', format: DocumentFormat = DOCUMENT_FORMAT.JSON): void {
    if (!address) {
      this.close();
      return;
    }
    this.titleLbl.text = title;
    // Emptied before loading, so that the articles of an earlier document do not stand under the
    // new title.
    this.articleList.items = [];
    // Marks the latest request: `load` compares its own address with this one and drops a text
    // that arrives too late.
    this.address = address;
    void this.load(address, format);
  }

  private async load(address: string, format: DocumentFormat): Promise<void> {
    // Covers the parsing as well as the loading: broken JSON, or a record without a `data` list,
    // also ends in the message below and leaves the list empty.
    try {
      const text = await assets.loadUrl(address, 'text');
      // The player may have asked for the other document meanwhile.
      if (address === this.address) this.articleList.items = articlesOf(text, format);
    } catch (error) {
      LogUtil.warn('PrivacyUI', error);
      GameGlobal.tips.refuse('内容加载失败，请稍后再试');
    }
  }
}

/**
 * A plain text becomes one article with an empty title. A record such as
 * {"data":[{"title":"A","content":"B"}]} gives one article with title A and text B, both read as
 * rich text.
 */
function articlesOf(text: string, format: DocumentFormat): Article[] {
  const parts: DocumentPart[] =
    format === DOCUMENT_FORMAT.JSON ? JSON.parse(text).data : [{ title: '', content: text }];
  return parts.map(({ title, content }) => ({
    title: TextUtil.parseRichText(title),
    text: TextUtil.parseRichText(content),
  }));
}
