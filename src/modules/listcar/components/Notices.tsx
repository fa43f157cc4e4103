import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { slCurrentFilterInfo } from "@/store/selectors";

interface NoticeProps {
  /** In Russian; translated on render. */
  title: string;
  text: string;
  /** Loads the list anew. */
  onRetry?(): void;
}

function Notice({ title, text, onRetry }: NoticeProps) {
  const styles = useStyles(createStyles);
  return (
    <View role={onRetry && "alert"} style={styles.notice}>
      <Image source={images.IC_EMPTY_AUTO_SEARCH} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={2} style={styles.title}>
        {title}
      </Text>
      <Text i18n style={styles.text}>
        {text}
      </Text>
      {onRetry ? <Button main text="Повторить" containerStyle={styles.button} onAction={onRetry} /> : null}
    </View>
  );
}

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

export const FailureNotice = ({ onRetry }: { onRetry(): void }) => (
  <Notice title="Не удалось загрузить объявления" text="Проверьте соединение и попробуйте ещё раз" onRetry={onRetry} />
);

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  notice: { alignItems: "center", gap: indent.s, paddingHorizontal: indent.xl, paddingVertical: 48 },
  picture: { width: 60, height: 60, marginBottom: indent.s },
  title: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, textAlign: "center", color: color.SECONDARY_TEXT },
  button: { alignSelf: "stretch", marginTop: indent.l },
})) satisfies StyleFactory;
