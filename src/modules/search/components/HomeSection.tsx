import type { ReactNode } from "react";
import { useSelector } from "react-redux";
import { Section } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { View } from "@/library/UI/View";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import type { HomePart } from "../types";

interface HomeSectionProps {
  part: HomePart;
  /** There is nothing to show yet. */
  isEmpty?: boolean;
  /** As high as the content: it keeps the place free, also for the line that offers to try again. */
  placeholder?: ReactNode;
  children: ReactNode;
}

/** A part of the home screen that loads and fails alone, without moving what stands below it. */
export function HomeSection({ part, isEmpty, placeholder, children }: HomeSectionProps) {
  const styles = useStyles(createStyles);
  const { search } = useActions();
  const ended = useSelector(({ home }: RootState) => home[part]);
  const section = {
    onFail: () => void search.onDropPart({ part }),
    onRetry: () => void search.onTryAgain({ part }),
  };
  if (!isEmpty || !ended) return <Section {...section}>{isEmpty ? placeholder : children}</Section>;
  if (ended === "came") return null;
  return (
    <View>
      <View aria-hidden style={styles.room}>
        {placeholder}
      </View>
      <View style={styles.line}>
        <Section {...section} hasFailed />
      </View>
    </View>
  );
}

const createStyles = (({ macro }) => ({
  room: { opacity: 0, pointerEvents: "none" },
  line: { ...macro.absoluteFillObject, justifyContent: "center" },
})) satisfies StyleFactory;
