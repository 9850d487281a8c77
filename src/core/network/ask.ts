/** Asks the server for something the player has tapped, and waits until it is clear what became of it. */

import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { type Component, clock, type DisplayNode } from '#engine';
import { MessageConst } from '../const/MessageConst.ts';
import { GameGlobal } from '../GameGlobal.ts';
import { CONNECTION_ENDS } from '../news.ts';

const { SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
/** The requests of a connection have no answer once it is gone, or another one has come. */
const INTERRUPTIONS = [...CONNECTION_ENDS, MessageConst.SOCKET_OPEN] as const;

/** Milliseconds. */
const PATIENCE = 10_000;
/** The server has taken the request: so long the button waits for an answer that comes later. */
const GRACE = 1000;

const NO_ANSWER = '服务器没有回应，请稍后再试';
const INTERRUPTED = '网络中断，请重新连接后确认结果';

export interface Question<Id extends keyof Replies> {
  /** Sends the request, mostly by a controller. Where it sends nothing, the question has ended. */
  send(): void;
  /** The message that comes when it was done. */
  answer: Id;
  /** Tells the answer from others of its kind. */
  fits?(reply: Replies[Id]): boolean;
  /** What the request lets grow: a message that leaves it as it was is not the answer. */
  grows?(): number | undefined;
  /** Takes no second question until this one has ended, or the server has taken it. */
  button?: Component;
  /** It was done, and the models know. */
  done?(reply: Replies[Id]): void;
  /** It was refused or not sent, or nobody knows. The player has been told. */
  failed?(): void;
}

const waiting = new WeakSet<Component>();

/** `owner` is the window, or a part of it: when it leaves, nothing is called any more. */
export function ask<Id extends keyof Replies>(owner: DisplayNode, question: Question<Id>): void {
  const { answer, button } = question;
  const { messager, socket, tips } = GameGlobal;
  if (button && waiting.has(button)) return;
  const before = question.grows?.() ?? 0;
  const { requestCount } = socket;
  const requests = socket.canSend() ? socket.sentBy(question.send, () => ask(owner, question)) : [];
  if (requests.length === 0) {
    question.failed?.();
    return;
  }

  let hasEnded = false;
  /** The receiver of all that is listened to meanwhile. */
  const receiver = {};
  const end = () => {
    hasEnded = true;
    socket.removeListenersOf(receiver);
    messager.removeListenersOf(receiver);
    owner.off('removed', end, receiver);
    for (const timer of timers) clock.cancel(timer);
    if (button) waiting.delete(button);
  };
  const fail = (reason?: string) => {
    if (hasEnded) return;
    end();
    if (reason) tips.refuse(reason);
    question.failed?.();
  };

  let isTaken = false;
  const timers = [clock.after(PATIENCE, () => fail(isTaken ? undefined : NO_ANSWER))];
  if (button) waiting.add(button);
  // What was under way already, such as the step before of a held button, has had its answer.
  const grace = socket.requestCount > requestCount ? GRACE : 0;
  // Not all that is done has the answer that was waited for. One that takes longer still counts when it comes.
  socket.whenAnswered(() => {
    isTaken = true;
    if (button && !hasEnded) timers.push(clock.after(grace, () => waiting.delete(button)));
  });
  owner.on('removed', end, receiver);
  for (const event of INTERRUPTIONS) messager.addListener(event, () => fail(INTERRUPTED), receiver);
  const onAnswer = (reply: Replies[Id]) => {
    if (hasEnded || question.fits?.(reply) === false) return;
    if (question.grows && !((question.grows() ?? 0) > before)) return;
    end();
    question.done?.(reply);
  };
  socket.addListener(answer, onAnswer, receiver);
  const onResult = ({ code, request }: Replies[typeof SC_SYS_ERROR]) => {
    if (code !== 0 && requests.some(({ id }) => id === request)) fail();
  };
  socket.addListener(SC_SYS_ERROR, onResult, receiver);
}
