/** A text to read, under its title if it has one. */
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer, type TextElement } from '#engine';

export interface Article {
  readonly title: readonly TextElement[];
  readonly text: readonly TextElement[];
}

export interface ArticleCell extends Skin<'ArticleCell'> {}
export class ArticleCell extends ItemRenderer<Article> {
  constructor() {
    super();
    this.skinName = 'ArticleCell';
  }

  protected override onData(): void {
    this.titleLab.elements = this.data.title;
    setShown(this.titleLab, this.titleLab.text !== '');
    this.textLab.elements = this.data.text;
  }
}
