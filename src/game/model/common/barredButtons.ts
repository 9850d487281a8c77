/** What bars each button, for whoever looks at a window from outside, such as the hand. */
import type { Button } from '#engine';
import type { Barrier } from './Barrier.ts';

const questions = new WeakMap<Button, () => Barrier | undefined>();

export const noteQuestion = (button: Button, question: () => Barrier | undefined): void => {
  questions.set(button, question);
};

/** Whether a tap on it shows where to find what is lacking. */
export const leadsToLack = (button: Button): boolean => questions.get(button)?.()?.item !== undefined;
