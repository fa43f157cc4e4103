import { StepButtons, type StepButtonsProps } from "@/library/screens/Steps";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Screen, type ScreenProps } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { useWizard } from "../wizard";
import { closeBy } from "./TopBar";

interface BoardProps {
  title: string;
  text: string;
}

/** The smallest screens have room for the title alone. */
const SMALL_SCREEN = 4.5;

/** What a step is about. */
export function InfoBoard({ title, text }: BoardProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.board}>
      <Text i18n heading={2} style={styles.title}>
        {title}
      </Text>
      {Theme.getDiagonal() > SMALL_SCREEN ? (
        <Text i18n style={styles.text}>
          {text}
        </Text>
      ) : null}
    </View>
  );
}

interface StepFrameProps
  extends Partial<Omit<StepButtonsProps, "name">>,
    Pick<ScreenProps, "bottom" | "isList" | "scroll" | "children"> {
  /** Stands above the step when a finished ad is edited; else the wizard has a bar of its own. */
  title: string;
  /** Left out when a finished ad is edited. */
  board?: BoardProps;
}

/** The frame of a step: what it is about, its content, and where to go next. */
export function StepFrame({ board, children, bottom, submitText, onSubmit, ...rest }: StepFrameProps) {
  const { isEdit, close } = useWizard();
  const { title, isList, scroll, ...buttons } = rest;
  const isLeading = submitText && onSubmit;
  return (
    <Screen
      title={title}
      header={isEdit ? closeBy(close) : null}
      isList={isList}
      scroll={scroll}
      bottom={
        isLeading ? (
          <StepButtons {...buttons} name="adsubmission" submitText={submitText} onSubmit={onSubmit} />
        ) : (
          bottom
        )
      }
    >
      {isList ? (
        children
      ) : (
        <View>
          {board && !isEdit ? <InfoBoard {...board} /> : null}
          {children}
        </View>
      )}
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  board: { marginBottom: indent.l },
  title: { fontSize: fontSize.big, fontWeight: fontWeight.semibold, color: color.TEXT_HEADER },
  text: { marginTop: indent.xs, fontSize: fontSize.medium, lineHeight: lineHeight.m, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
