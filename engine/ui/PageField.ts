/** The page's own input element, which lies over a text input while the player types. */
import type { Stage } from '../display/Stage.ts';
import type { TextInput } from './TextInput.ts';
import { FontFace } from './text/FontFace.ts';
import { LINE_HEIGHT } from './text/TextBlock.ts';

export class PageField {
  private readonly element: HTMLInputElement | HTMLTextAreaElement;

  constructor(input: TextInput, stage: Stage) {
    const element = document.createElement(input.multiline ? 'textarea' : 'input');
    this.element = element;
    if (element instanceof HTMLInputElement && input.password) element.type = 'password';
    element.value = input.text;
    element.placeholder = input.placeholder;
    element.autocomplete = 'off';
    Object.assign(element.style, {
      boxSizing: 'border-box',
      margin: '0',
      padding: '0',
      border: '0',
      outline: '0',
      resize: 'none',
      background: 'none',
      color: `#${input.color.toString(16).padStart(6, '0')}`,
      font: FontFace.of(input.font, input.bold).css(input.size),
      lineHeight: `${Math.round(input.size * LINE_HEIGHT) + input.lineSpacing}px`,
      letterSpacing: `${input.letterSpacing}px`,
      textAlign: input.alignX,
    });
    // Chinese input methods first write Latin letters, which are not the player's text yet.
    let isComposing = false;
    const tell = () => {
      if (!isComposing) input.type(element.value);
    };
    element.addEventListener('input', tell);
    element.addEventListener('compositionstart', () => {
      isComposing = true;
    });
    element.addEventListener('compositionend', () => {
      isComposing = false;
      tell();
    });
    element.addEventListener('blur', () => input.blur());
    element.addEventListener('keydown', event => {
      const { key, isComposing } = event as KeyboardEvent;
      if (key === 'Enter' && !isComposing && !input.multiline) input.blur();
    });
    stage.cover(input, element);
    element.focus();
  }

  /** Also while the player types, which leaves the caret where it is. */
  write(text: string): void {
    if (this.element.value !== text) this.element.value = text;
  }

  selectAll(): void {
    this.element.select();
  }

  close(): void {
    this.element.remove();
    // Phones push the page up to show the field above their keyboard, and leave it there.
    scrollTo(0, 0);
  }
}
