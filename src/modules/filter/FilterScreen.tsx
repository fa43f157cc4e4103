import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent, InnerStack } from "@/library/screens";
import { prepareRecyclerList } from "@/library/UI/RecyclerList";
import type { ScreenInstance } from "@/platform/navigator/types";
import { Analytics } from "@/services/Analytics";
import { Kavoscope } from "@/services/Kavoscope";
import { type BoundProps, bind } from "@/store/bind";
import { filterActions } from "./actions";
import { MainScreen } from "./MainScreen";
import { BrandListScreen, GenerationsScreen, GeoScreen, ModelsScreen, OptionScreen } from "./pickers";
import type { FilterStackRoutes } from "./routes";

const { SEARCH_FILTER_OPEN_SCREEN } = ANALYTICS_EVENT_TYPE;
const MAIN = "Main";
const reportScreen = (name: string = MAIN) => Analytics.customEvent(SEARCH_FILTER_OPEN_SCREEN, { name });

const screens = {
  Geo: GeoScreen,
  Option: OptionScreen,
  BrandList: BrandListScreen,
  ModelList: ModelsScreen,
  Generations: GenerationsScreen,
};

const select = () => ({});

interface FilterProps extends BoundProps<ReturnType<typeof select>, typeof filterActions> {
  ref?: Ref<Partial<ScreenInstance>>;
  /** Names a block that the form scrolls to; any text means the credit. */
  showBlock?: unknown;
}

/** The form of the filter, and the lists that it opens. */
function Filter({ ref, showBlock, onInit, onClose }: FilterProps) {
  const load = useEffectEvent(() => void onInit());
  useEffect(() => load(), []);
  useEffect(() => void prepareRecyclerList(), []);
  useImperativeHandle(ref, () => ({
    componentDidAppear() {
      reportScreen();
      Kavoscope.report(SEARCH_FILTER_OPEN_SCREEN, MAIN);
    },
  }));
  return (
    <InnerStack<FilterStackRoutes> screens={screens} onMove={reportScreen} onBack={() => void onClose()}>
      {(stack) => <MainScreen stack={stack} showBlock={showBlock} />}
    </InnerStack>
  );
}

export const FilterScreen = bind(select, filterActions, "filter")(BindComponent(Filter, { isBack: false }));

declare module "@/feature/screens" {
  interface Screens {
    filter: typeof FilterScreen;
  }
}
