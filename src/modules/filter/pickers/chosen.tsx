/*
 * Keeps a multiple selection as a map from id to item, and draws the lines that show and change
 * it. The owner of a list holds the map in its state, provides it through ChosenContext and
 * replaces it with the result of withToggled. A row looks up its own id in the context and reports
 * the wanted state through onToggle, without touching the map.
 */
import { createContext, type ReactNode, useContext } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MultiStateChecker } from "@/library/UI/MultiStateChecker";
import { Text } from "@/library/UI/Text";

interface Identified {
  id?: number | string;
}

/** What was ticked, by id, in the order of the ticks. */
export type Chosen<Item extends Identified> = ReadonlyMap<string, Item>;

/**
 * Ids become strings, so 5 and "5" are one key. Of items with the same id the last one is kept, at
 * the place of the first.
 */
export const toChosen = <Item extends Identified>(items: readonly Item[]): Chosen<Item> =>
  new Map(items.map((item) => [String(item.id), item]));

/**
 * Works on a copy, because React compares state and context by identity and would not redraw for a
 * map changed in place. The call to delete returns false if the id was absent, and then the item
 * is added: toggling 5 in {3} gives {3, 5}, and toggling 3 after that gives {5}.
 */
export function withToggled<Item extends Identified>(chosen: Chosen<Item>, item: Item): Chosen<Item> {
  const next = new Map(chosen);
  if (!next.delete(String(item.id))) next.set(String(item.id), item);
  return next;
}

/** Tells the rows of a list what is ticked, so that a tick redraws the boxes and not the list. */
export const ChosenContext = createContext<Chosen<Identified>>(new Map());

interface LineProps {
  subject?: string | number;
  title?: string;
  isChosen: boolean;
  /** What it becomes. */
  onToggle(isChosen: boolean): void;
  /** For automated tests. */
  accessibilityLabel?: string;
  /** Stands before the box. */
  children?: ReactNode;
}

/**
 * The checker's callback value is read as the state before the press, so "unchecked" is passed on
 * as true.
 */
function Line({ subject, title, isChosen, onToggle, accessibilityLabel, children }: LineProps) {
  const styles = useStyles(createStyles);
  return (
    <MultiStateChecker
      subject={subject}
      accessibilityLabel={accessibilityLabel}
      value={isChosen ? "checked" : "unchecked"}
      style={styles.line}
      left={
        <>
          <Text i18n numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
            {title}
          </Text>
          {children}
        </>
      }
      onValueChange={(shown) => onToggle(shown === "unchecked")}
    />
  );
}

interface CheckRowProps<Item extends Identified> extends Pick<LineProps, "accessibilityLabel" | "children"> {
  item: Item & { title?: string };
  onToggle(item: Item, isChosen: boolean): void;
}

/** A line to tick. */
export function CheckRow<Item extends Identified>({ item, onToggle, ...line }: CheckRowProps<Item>) {
  // Reading the context here redraws the row for a new map even if its props are unchanged.
  const isChosen = useContext(ChosenContext).has(String(item.id));
  return (
    <Line
      {...line}
      subject={item.id}
      title={item.title}
      isChosen={isChosen}
      onToggle={(next) => onToggle(item, next)}
    />
  );
}

/** Ticks all lines, or none. */
export function CheckAll({ count, onToggle }: { count: number; onToggle(isAll: boolean): void }) {
  // Compares numbers and not ids, so count has to be the number of distinct ids that can be
  // ticked, and the map must hold no ids from outside the list.
  const isAll = useContext(ChosenContext).size === count;
  return <Line title="Выбрать все" isChosen={isAll} onToggle={onToggle} />;
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  line: { flex: 1, height: itemHeight.m, justifyContent: "center" },
  title: { flex: 1, marginRight: indent.s, fontSize: fontSize.m, color: color.TEXT },
})) satisfies StyleFactory;
