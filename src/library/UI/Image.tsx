import { useEffect, useState } from "react";
import { type ImageStyle, type StyleProp, StyleSheet } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { type PictureProps, type PictureSource, PictureView } from "@/platform/PictureView";
import { NetworkInfo } from "@/services/NetworkInfo";
import { Text } from "./Text";
import { View } from "./View";

/** One of `images`, a URL, or a record with one. */
export type ImageSource = PictureSource | string | null;

export interface ImageProps extends Omit<PictureProps, "source" | "tint"> {
  source?: ImageSource;
  /** Used when there is no `source`. */
  uri?: ImageSource;
  /** A cached picture that is retried on failure, and when the network is back: `onError` is called after the last attempt. */
  isFast?: boolean;
  /** With `isFast`: fades in once loaded. */
  isFade?: boolean;
  /** Shows a box instead of the picture. */
  isDummy?: boolean;
  /** With `isFast`: initials under the picture, or instead of it. */
  text?: string;
  /** Tints the picture. */
  color?: string;
}

const RELOADS = 3;

/** The pictures that have loaded: a cached one stands at once where it is shown again, it doesn't fade in from grey. */
const loaded = new Set<string>();

/** Tells pictures apart: lists draw one after another in the same row. */
export const keyOfPicture = (source?: ImageSource): string => JSON.stringify(sourceOf(source)) ?? "";

function sourceOf(source?: ImageSource): PictureSource | undefined {
  if (typeof source === "string") return source ? { uri: source } : undefined;
  return source || undefined;
}

/** The part of the picture's style that a box of its size can take. */
function boxOf(style: StyleProp<ImageStyle>) {
  const { tintColor: _tint, resizeMode: _mode, objectFit: _fit, ...box } = StyleSheet.flatten(style) ?? {};
  return box;
}

export function Image({
  ref,
  source: given,
  uri,
  isFast = false,
  isFade = false,
  isDummy = false,
  text,
  color,
  style,
  onLoadEnd,
  onError,
  ...rest
}: ImageProps) {
  const styles = useStyles(createStyles);
  const [reloads, setReloads] = useState(0);
  const source = sourceOf(given) ?? sourceOf(uri);
  const picked = keyOfPicture(source);
  const [wasLoaded] = useState(() => isFade && loaded.has(picked));
  const [isLoaded, setLoaded] = useState(wasLoaded);
  const [tried, setTried] = useState(picked);
  if (tried !== picked) {
    setTried(picked);
    setReloads(0);
  }
  const hasFailed = reloads > RELOADS;
  useEffect(() => {
    if (!hasFailed) return;
    let wasOffline = false;
    return NetworkInfo.addEventListener(({ isConnected }) => {
      if (isConnected === false) wasOffline = true;
      else if (wasOffline) setReloads(0);
    });
  }, [hasFailed]);

  if (isDummy) return <View ref={ref} style={[styles.dummy, boxOf(style)]} />;
  if (!isFast) return source ? <PictureView {...rest} ref={ref} source={source} tint={color} style={style} /> : null;

  const hasGround = Boolean(StyleSheet.flatten(style)?.backgroundColor);
  const initials = text ? (
    <Text style={[styles.initials, !hasGround && styles.initialsOnPale]}>{text.toUpperCase()}</Text>
  ) : null;
  if (!source) {
    return (
      <View ref={ref} style={[styles.placeholder, boxOf(style)]}>
        {initials}
      </View>
    );
  }

  const attempt = Math.min(reloads, RELOADS);
  const picture: PictureProps = {
    ...rest,
    source,
    tint: color,
    isFast,
    onLoad(size) {
      rest.onLoad?.(size);
      loaded.add(picked);
    },
    onLoadEnd() {
      onLoadEnd?.();
      setLoaded(true);
    },
    onError() {
      setReloads(reloads + 1);
      if (reloads === RELOADS) onError?.();
    },
  };
  if (isFade) {
    return (
      <View ref={ref} late={!wasLoaded} isShow={isLoaded} style={[boxOf(style), styles.clip]}>
        <PictureView key={attempt} {...picture} style={styles.fill} />
      </View>
    );
  }
  if (initials) {
    return (
      <View ref={ref} style={[styles.placeholder, boxOf(style), styles.clip]}>
        {initials}
        <PictureView key={attempt} {...picture} style={styles.fill} />
      </View>
    );
  }
  return <PictureView key={attempt} {...picture} ref={ref} style={style} />;
}

const createStyles = (({ simple, color, view }) => ({
  dummy: { backgroundColor: color.DUMMY },
  placeholder: { alignItems: "center", justifyContent: "center", backgroundColor: color.IMAGE_DUMMY },
  initials: { fontWeight: simple.fontWeight.semibold, fontSize: 24, color: color.WHITE },
  // White letters aren't readable on the pale placeholder.
  initialsOnPale: { color: color.GRAY_DEEP },
  clip: { overflow: "hidden" },
  fill: view.filledPicture,
})) satisfies StyleFactory;
