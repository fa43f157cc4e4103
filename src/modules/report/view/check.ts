import { I } from "@/library/I";
import { ownValue } from "@/library/Utils/objects";
import type { Outcome, ReportSection, SectionStatus, Verdict } from "./types";

interface Rules<Item> {
  id: string;
  title: string;
  hint: string;
  source?: { source_status?: string; items?: Item[] };
  /** The source has answered that there is nothing. Without it that is not worth a section. */
  nothing?: string;
  failed: string;
  /** Of an answer without items. */
  base?: SectionStatus;
  /** What the items come to. */
  count(items: readonly Item[]): Verdict;
  content(items: readonly Item[]): Pick<ReportSection, "blocks" | "story">;
  /** The section's own verdict, unless given. */
  summary?(res: Verdict): Verdict;
  pending: string;
}

/** A check of one source. It has no section as long as there is nothing to say. */
export function check<Item>(rules: Rules<Item>): Outcome {
  const { id, title, hint, source, nothing = "", failed, base = "excellent", count, content, summary, pending } = rules;
  const { source_status: status, items = [] } = source ?? {};
  const texts: Record<string, string> = { success: nothing, error: failed };
  const empty: Verdict = { title: ownValue(texts, status ?? "") ?? "", status: status === "error" ? "question" : base };
  const res = items.length > 0 ? count(items) : empty;
  return {
    ...(res.title && { section: { id, title, hint, res, ...content(items) }, summary: summary?.(res) ?? res }),
    ...(status === "pending" && { pending: I.text(pending) }),
  };
}
