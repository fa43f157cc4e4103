import type { ReactNode } from "react";
import { StepButtons, type StepButtonsProps } from "@/library/screens/Steps";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { ButtonsFrame } from "@/library/UI/ButtonsFrame";
import { type KitScrollViewProps, ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { useWizard } from "../wizard";
import { StepHeader } from "./StepHeader";

interface BoardProps {
  title: string;
  /** A text in Russian is translated on render. */
  text?: ReactNode;
}

/** The smallest screens have room for the title alone. */
const SMALL_SCREEN = 4.5;

/** What a step is about. */
export function InfoBoard({ title, text }: BoardProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.board}>
      <Text i18n heading={2} style={styles.boardTitle}>
        {title}
      </Text>
      {text && Theme.getDiagonal() > SMALL_SCREEN ? (
        <Text i18n={typeof text === "string"} style={styles.boardText}>
          {text}
        </Text>
      ) : null}
    </View>
  );
}

interface StepFrameProps extends Partial<Omit<StepButtonsProps, "name">> {
  /** Stands above the step when a finished ad is edited; else the wizard has a title of its own. */
  title: string;
  /** Left out when a finished ad is edited. */
  board?: BoardProps;
  /** Takes the place of the usual buttons. */
  bottom?: ReactNode;
  /** The content scrolls on its own, as long lists do: it gets the whole space, up to the edges. */
  isList?: boolean;
  /** For the view that scrolls the content. */
  scroll?: KitScrollViewProps;
  children?: ReactNode;
}

/** The frame of a step: a bar, what the step is about, its content between the usual margins, and where to go next. */
export function StepFrame({
  title,
  board,
  bottom,
  isList,
  scroll,
  children,
  submitText,
  onSubmit,
  ...rest
}: StepFrameProps) {
  const styles = useStyles(createStyles);
  const { isEdit, close } = useWizard();
  const hint = board && !isEdit ? <InfoBoard {...board} /> : null;
  const panel =
    bottom ??
    (submitText && onSubmit && (
      <StepButtons {...rest} name="adsubmission" submitText={submitText} onSubmit={onSubmit} />
    ));
  return (
    <ButtonsFrame style={styles.step}>
      {isEdit ? <StepHeader title={title} onClose={close} /> : null}
      {isList ? (
        <View style={styles.list}>
          {hint ? <View style={styles.above}>{hint}</View> : null}
          {children}
        </View>
      ) : (
        <ScrollView keyboardScrolling {...scroll} style={[styles.list, scroll?.style]}>
          <View style={styles.content}>
            {hint}
            {children}
          </View>
        </ScrollView>
      )}
      {panel ? <BottomToolPanel positionAbsolute={false}>{panel}</BottomToolPanel> : null}
    </ButtonsFrame>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  step: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  list: { flex: 1 },
  above: { paddingHorizontal: indent.l, paddingTop: indent.l },
  content: { paddingHorizontal: indent.l, paddingVertical: indent.l },
  board: { marginBottom: indent.l },
  boardTitle: { fontSize: fontSize.big, fontWeight: fontWeight.semibold, color: color.TEXT_HEADER },
  boardText: { marginTop: indent.xs, fontSize: fontSize.medium, lineHeight: lineHeight.m, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
