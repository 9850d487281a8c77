/** How the loads of the core services end. */
import { reportError } from '#engine';
import { LogUtil } from '../utils/LogUtil.ts';

/** Whom a load tells of its end: exactly one of the two functions is called, on the receiver. */
export type LoadEnd = [done?: () => void, receiver?: unknown, failed?: (error: Error) => void];

/** A failure also gives a log line that names the service and the file. */
export function endLoad(load: Promise<unknown>, service: string, file: string, ...end: LoadEnd): void {
  const [done, receiver, failed] = end;
  load
    .then(
      () => done?.call(receiver),
      (reason: Error) => {
        const error = new Error(`${file} cannot be used: ${reason.message}`, { cause: reason });
        LogUtil.error(service, error.message);
        failed?.call(receiver, error);
      },
    )
    .catch(reportError);
}
