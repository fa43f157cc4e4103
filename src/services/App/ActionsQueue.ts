import { log } from "@/library/log";

export interface QueueEntry {
  id: string;
  checkAvailability(): Promise<boolean>;
  runAction(): Promise<void>;
  /** Whether the queue goes on after this action. */
  runNextActionAfterComplete?: boolean;
  /** Calls back when the effect of the action is over, or when it was abandoned. */
  checkActionComplete?(complete: () => void, abort: (reason?: unknown) => void): void;
}

/** Runs its available actions in order, up to the first one that needs the screen for itself. */
export class ActionsQueue {
  readonly actions: QueueEntry[] = [];

  registerAction(entry: QueueEntry): void {
    log("@actionsQueue", "registerAction", entry);
    this.actions.push(entry);
  }

  async runActions(): Promise<void> {
    log(
      "@actionsQueue",
      "runActions",
      this.actions.map(({ id }) => id),
    );
    for (const entry of this.actions) {
      log("@actionsQueue", "action", entry);
      const isAvailable = await entry.checkAvailability();
      log("@actionsQueue", "checkAvailability", entry.id, isAvailable);
      if (!isAvailable) continue;

      await entry.runAction();
      log("@actionsQueue", "runAction", entry.id);
      if (!entry.runNextActionAfterComplete || !(await this.isCompleted(entry))) return;
    }
  }

  waitForActionToComplete(entry: QueueEntry): Promise<void> | undefined {
    log("@actionsQueue", "waitForActionToComplete", entry);
    if (!entry.checkActionComplete) return undefined;
    return new Promise((resolve, reject) => entry.checkActionComplete?.(resolve, reject));
  }

  private async isCompleted(entry: QueueEntry): Promise<boolean> {
    try {
      await this.waitForActionToComplete(entry);
      log("@actionsQueue", "actionComplete", entry.id);
      return true;
    } catch (reason) {
      log("@actionsQueue", "actionCompleteAbort", entry.id, reason);
      return false;
    }
  }
}
