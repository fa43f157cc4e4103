import { RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { list } from "@/library/Utils/shapes";
import type { Action } from "@/store/types";
import { Reason } from "../shapes";
import { NEWS_LOAD_REASONS_START } from "../types";

async function loadReasons() {
  const { marks_reasons } = await RestV2.request("getDictionaries");
  return list(Reason)(marks_reasons) ?? [];
}

export const loadNewsRateReasons: Action<object, Promise<boolean>> = () => ask(NEWS_LOAD_REASONS_START, loadReasons);
