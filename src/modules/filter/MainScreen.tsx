import { Screen } from "@/library/UI/Screen";
import { useActions } from "@/store/useActions";
import type { FilterStack } from "./routes";

interface MainScreenProps {
  stack: FilterStack;
  showBlock?: unknown;
}

/** The form of the filter. */
export function MainScreen(_props: MainScreenProps) {
  const { filter } = useActions();
  return <Screen title="Фильтры" onClose={() => void filter.onClose()} />;
}
