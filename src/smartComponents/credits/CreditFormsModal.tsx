import { useState } from "react";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Notice } from "@/library/UI/Notice";
import { ScrollableModal } from "@/library/UI/ScrollableModal";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { CreditForms, type CreditFormsProps } from "./CreditForms";

export interface CreditFormsModalProps
  extends Pick<CreditFormsProps, "carUuid" | "endpoint" | "accessibilityLabel" | "onAction" | "analyticsParams"> {
  isShow: boolean;
  onClose(): void;
}

const TITLE = "Заявка на автокредит";

/** The credit forms in a sheet; each opening begins anew. */
export function CreditFormsModal({ isShow, onClose, ...forms }: CreditFormsModalProps) {
  const styles = useStyles(createStyles);
  const [isDragged, setDragged] = useState(false);
  return (
    <ScrollableModal
      aria-label={I.text(TITLE)}
      isShow={isShow}
      scrollEnabled={!isDragged}
      onCloseModal={() => {
        setDragged(false);
        onClose();
      }}
      renderHeader={() => (
        <View style={styles.header}>
          <Text heading={2} i18n style={styles.title}>
            {TITLE}
          </Text>
        </View>
      )}
      renderContent={(renderScrollableContent) =>
        renderScrollableContent(() => (
          <CreditForms
            {...forms}
            renderNone={(onRetry) => (
              <Notice title={onRetry ? "Не удалось загрузить предложения" : "Нет предложений"} onRetry={onRetry} />
            )}
            onStartChange={() => setDragged(true)}
            onFinishChange={() => setDragged(false)}
          />
        ))
      }
    />
  );
}

const createStyles = (({ color, simple: { border, fontSize, fontWeight } }, { screenSize }) => ({
  header: {
    minHeight: screenSize < 5 ? 46 : 54,
    alignItems: "center",
    justifyContent: "center",
    borderBottomWidth: border.normal,
    borderBottomColor: color.BORDER_CAR_INFO,
  },
  title: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, textAlign: "center" },
})) satisfies StyleFactory;
