import { ContentBanner } from "@/api/records";
import { list, number, or, record, text } from "@/library/Utils/shapes";

export const ClosedFlyers = list(record({ id: text, date: or(number, 0) }));
const Flyers = list(ContentBanner);

/** The groups of flyers that are closed only for the rest of a run. */
export const groupsForNextRun = (banners: unknown): string[] =>
  (Flyers(banners) ?? []).flatMap(({ closeRule, group }) => (closeRule === "nextRun" && group ? [group] : []));

/**
 * Lets them come back when what was stored does, before anything is drawn: a flyer that comes later would push the cars
 * away, and so stays out for the whole run.
 */
export function reopenFlyers(stored?: Record<string, unknown>): Record<string, unknown> | undefined {
  const closed = ClosedFlyers(stored?.blackList) ?? [];
  const groups = closed.length > 0 ? groupsForNextRun(stored?.banners) : [];
  const blackList = closed.filter(({ id }) => !groups.includes(id));
  return blackList.length < closed.length ? { ...stored, blackList } : stored;
}
