/** "question": nobody knows. */
export type SectionStatus = "excellent" | "good" | "bad" | "question";

export interface Verdict {
  title: string;
  status: SectionStatus;
}

export interface ReportRow {
  id: number;
  title: string;
  value: string;
  /** The seller says something else. */
  comment?: string;
  status?: SectionStatus;
}

interface StoryRow {
  id: number;
  title: string;
  date: string;
  comment?: string;
}

/** One of the checks that a report consists of. */
export interface ReportSection {
  id: string;
  title: string;
  res: Verdict;
  /** Where the data comes from, and what it doesn't say. */
  hint: string;
  /** Events, each with rows of its own. */
  blocks?: ReportRow[][];
  story?: StoryRow[];
}

/** What a check adds to the report. */
export interface Outcome {
  section?: ReportSection;
  summary?: Verdict;
  /** What is still being asked for. */
  pending?: string;
}
