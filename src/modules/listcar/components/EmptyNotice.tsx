import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Notice } from "@/library/UI/Notice";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { slCurrentFilterInfo } from "@/store/selectors/search";

/** An empty list that is left at once is neither shown nor reported. */
const SHOW_MS = 1000;
const REPORT_MS = 2000;

export function EmptyNotice() {
  const info = useSelector(slCurrentFilterInfo);
  const report = useEffectEvent(() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.LISTING_EMPTY_STATE, info));
  useEffect(() => {
    const timer = setTimeout(() => report(), REPORT_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View late isShow delay={SHOW_MS}>
      <Notice
        title="Автомобили не найдены"
        text="Попробуйте изменить параметры или сохраните ваш поиск, а мы сообщим, когда появится подходящее авто"
      />
    </View>
  );
}
