import { Component, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { View as PlainView, useWindowDimensions } from "react-native";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import { listenForKeys } from "@/platform/accessibility";
import { MotionView } from "@/platform/MotionView";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { ActivityIndicator } from "../ActivityIndicator";
import { View } from "../View";
import { StoryBlock, type StoryRecord, type StoryTarget } from "./StoryBlock";
import { useDrag } from "./useDrag";

export interface StoryProps {
  /** In the order of the pages. */
  items?: readonly StoryRecord[];
  /** The story to open first. */
  storyInitKey?: string | number;
  isFocus?: boolean;
  /** The closing animation has ended. */
  onClose?(): void;
  /** Asks for a story's slides, which then come through `items`. */
  onOpenStories?(story: { storyId: string | number }): void;
  markStoryAsViewed?(story: { storyId: string | number }): void;
  onNextSlide?(step: { number: number; alias?: string }): void;
  onOpenWeb?(target: StoryTarget): void;
}

const OPEN_MS = 500;
const BUILD_MS = 1000;
const CLOSE_MS = 300;
const FLICK_MS = 150;
const RETURN_MS = 200;
const PAGE_MS = 300;
/** Points per millisecond. */
const FLICK = 2;
const PAGE_FLICK = 0.3;

/** Shows the close button while the list loads. */
const NO_STORY: StoryRecord = { id: "" };
const stay = () => {};

/** Quadratic easing as a cubic curve. */
const QUADRATIC = [1 / 3, 0, 2 / 3, 1 / 3] as const;
const SOFT = [0.2, 0.7, 0.3, 1] as const;

/** Full-screen stories with slides on a timer. Swiping sideways changes the story. */
export function Story(props: StoryProps) {
  const { items = [], storyInitKey, onClose, onOpenStories, markStoryAsViewed, onNextSlide, onOpenWeb } = props;
  const styles = useStyles(createStyles);
  const { width, height } = useWindowDimensions();
  const [isBuilt, setBuilt] = useState(false);
  const [isNew, setNew] = useState(true);
  const [shownId, setShownId] = useState(String(storyInitKey));
  const [closing, setClosing] = useState<number>();
  const asked = useRef(new Set<string>());
  const view = useRef<PlainView>(null);

  const place = Math.max(
    0,
    items.findIndex(({ id }) => String(id) === shownId),
  );
  const hasPages = isBuilt && items.length > 0;

  const close = (duration = CLOSE_MS) => {
    setNew(false);
    setClosing((before) => before ?? duration);
  };
  const ask = (story?: StoryRecord) => {
    if (!story?.id || asked.current.has(String(story.id))) return;
    asked.current.add(String(story.id));
    onOpenStories?.({ storyId: story.id });
  };
  const go = (step: 1 | -1) => {
    const next = items[place + step];
    if (!next || closing !== undefined) return;
    setShownId(String(next.id));
    ask(next);
    markStoryAsViewed?.({ storyId: next.id });
    ask(items[place + 2 * step]);
  };
  const { drag, handlers } = useDrag((axis, distance, speed) => {
    if (axis === "y") {
      if (-distance > height / 3 || -speed > FLICK) close(FLICK_MS);
    } else if (Math.abs(distance) > width / 4 || Math.abs(speed) > PAGE_FLICK) {
      go(distance < 0 ? 1 : -1);
    }
  });
  const isDragged = drag !== undefined;
  if (isDragged && isNew) setNew(false);

  const markFirst = useEffectEvent(() => markStoryAsViewed?.({ storyId: String(items[place].id) }));
  const handleClosed = useEffectEvent(() => onClose?.());
  useEffect(() => {
    const timer = setTimeout(() => setBuilt(true), BUILD_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (hasPages) markFirst();
  }, [hasPages]);
  useEffect(() => {
    if (closing === undefined) return;
    const timer = setTimeout(handleClosed, closing);
    return () => clearTimeout(timer);
  }, [closing]);
  useBackKey(() => {
    close();
    return true;
  });
  useEffect(() => listenForKeys(view.current, () => false), []);

  // Closing spans four screen heights: the shade fades over all of it, the content moves a third as far.
  const way = 4 * height;
  const gone = closing !== undefined ? 1 : drag?.axis === "y" ? Math.max(-drag.by, 0) / way : 0;
  const lifted = (part: number) => ({ transform: [{ translateY: (-part * way) / 3 }] });
  const shaded = (part: number) => ({ opacity: 1 - part });
  const movement = (look: typeof lifted | typeof shaded, of: "transform" | "opacity") => ({
    transition: { of: [of], duration: closing ?? (isDragged ? 0 : RETURN_MS), curve: QUADRATIC },
    run: isNew ? { frames: { "0%": look(1), "100%": look(0) }, duration: OPEN_MS, curve: QUADRATIC } : undefined,
  });

  const isAtEdge = drag?.axis === "x" && !items[place + (drag.by < 0 ? 1 : -1)];
  const pull = drag?.axis === "x" ? drag.by / (isAtEdge ? 3 : 1) : 0;
  return (
    <PlainView ref={view} role="dialog" aria-label="Истории" style={styles.viewer} {...handlers}>
      <MotionView style={[styles.backdrop, shaded(gone)]} {...movement(shaded, "opacity")} />
      <MotionView style={[styles.fill, lifted(gone)]} {...movement(lifted, "transform")}>
        <View style={styles.loading}>
          <ActivityIndicator size={48} color="white" />
        </View>
        {hasPages ? (
          <PagerGuard>
            <View late isShow style={styles.fill}>
              <MotionView
                style={[styles.fill, { transform: [{ translateX: pull - place * width }] }]}
                transition={{ of: ["transform"], duration: isDragged ? 0 : PAGE_MS, curve: SOFT }}
              >
                {items.map((story, index) =>
                  // Only the neighbours are mounted.
                  Math.abs(index - place) > 1 ? null : (
                    <StoryBlock
                      key={String(story.id)}
                      story={story}
                      left={index * width}
                      isFocus={index === place}
                      isSwipe={isDragged || closing !== undefined}
                      onLeave={(step) => (step > 0 && index === items.length - 1 ? close() : go(step))}
                      onClose={close}
                      onRetry={() => onOpenStories?.({ storyId: story.id })}
                      onNextSlide={onNextSlide}
                      onOpenWeb={onOpenWeb}
                    />
                  ),
                )}
              </MotionView>
            </View>
          </PagerGuard>
        ) : null}
        {isBuilt && !hasPages ? (
          <StoryBlock story={NO_STORY} left={0} isFocus isSwipe={isDragged} onLeave={stay} onClose={close} />
        ) : null}
      </MotionView>
    </PlainView>
  );
}

/** If the pages throw, the viewer stays on its loading layer, where it can still be closed. */
class PagerGuard extends Component<{ children: ReactNode }, { isBroken: boolean }> {
  state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  componentDidCatch(error: unknown) {
    log.error("Ошибка при открытии сторис", error);
  }

  render() {
    return this.state.isBroken ? null : this.props.children;
  }
}

/** Without these a browser scrolls on drags and selects text on long presses. */
const dragged: Record<string, unknown> = { touchAction: "none", userSelect: "none" };

const createStyles = (({ color, macro }) => ({
  viewer: { ...macro.absoluteFillObject, overflow: "hidden", ...dragged },
  fill: macro.absoluteFillObject,
  backdrop: { ...macro.absoluteFillObject, backgroundColor: "rgba(0,0,0,0.9)" },
  loading: {
    ...macro.absoluteFillObject,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.GRADIENT,
  },
})) satisfies StyleFactory;
