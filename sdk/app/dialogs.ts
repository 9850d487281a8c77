/** The app's own dialogs: plain, as a phone's system shows them, so that nobody takes them for the game's. */

const STYLE = `
.app { width: min(300px, 80vw); padding: 0; border: 0; border-radius: 14px; overflow: hidden; color: #111; background: #fff; font: 16px/1.5 system-ui, sans-serif }
.app::backdrop { background: #0008 }
.app h2 { margin: 20px 20px 6px; font-size: 17px; text-align: center }
.app p { width: fit-content; max-height: 60vh; margin: 0 auto 18px; padding: 0 20px; outline: none; overflow: auto; white-space: pre-line }
.app input { display: block; box-sizing: border-box; width: 260px; margin: 0 auto 18px; padding: 8px; border: 1px solid #bbb; border-radius: 8px; outline-color: #1467d6; font: inherit }
.app input[hidden] { display: none }
.app div { display: flex; border-top: 1px solid #ddd }
.app button { flex: 1; height: 48px; border: 0; background: none; color: #1467d6; font: inherit }
.app button + button { border-left: 1px solid #ddd; font-weight: 600 }
.app.toast { top: 70%; width: fit-content; padding: 10px 18px; color: #fff; background: #333c }
`;

function open(className: string, parts: HTMLElement[]): HTMLDialogElement {
  const dialog = element('dialog', { className });
  dialog.append(element('style', { textContent: STYLE }), ...parts);
  document.body.append(dialog);
  return dialog;
}

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  values: Partial<HTMLElementTagNameMap[Tag]>,
): HTMLElementTagNameMap[Tag] {
  return Object.assign(document.createElement(tag), values);
}

export interface Question {
  title: string;
  text: string;
  yes: string;
  /** Without it there is one button. */
  no?: string;
  /** Asks for a line of text. */
  prompt?: string;
  /** Stands in that line until the player types something else. */
  proposal?: string;
}

/** Gives the text that was put in, or `null` when the player does not want to. */
export function ask({ title, text, yes, no, prompt, proposal = '' }: Question): Promise<string | null> {
  const input = element('input', {
    placeholder: prompt ?? '',
    value: proposal,
    hidden: prompt === undefined,
  });
  const buttons = element('div', {});
  const dialog = open('app', [
    element('h2', { textContent: title }),
    element('p', { textContent: text }),
    input,
    buttons,
  ]);
  return new Promise(resolve => {
    const end = (answer: string | null) => {
      dialog.remove();
      resolve(answer);
    };
    if (no) buttons.append(element('button', { textContent: no, onclick: () => end(null) }));
    buttons.append(element('button', { textContent: yes, onclick: () => end(input.value.trim()) }));
    dialog.oncancel = () => end(null);
    dialog.showModal();
    input.select();
  });
}

/** A line that goes away by itself. */
export function toast(text: string): void {
  const dialog = open('app toast', [element('span', { textContent: text })]);
  dialog.show();
  setTimeout(() => dialog.remove(), 2000);
}
