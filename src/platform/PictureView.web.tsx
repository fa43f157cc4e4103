import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { tintFilter } from "./browser/tint";
import { OBJECT_FIT } from "./objectFit";
import type { PictureProps } from "./PictureView";

/** A plain <img>: the browser caches it and decodes it without blocking scripts. */
export function PictureView({
  ref,
  source,
  isFast,
  style,
  tint,
  resizeMode = "cover",
  onLoadStart: _none,
  onLoad,
  onLoadEnd,
  onError,
  "aria-label": label,
}: PictureProps) {
  const { uri, width, height } = typeof source === "number" ? {} : source;
  const [failed, setFailed] = useState<string>();
  const [reloads, setReloads] = useState(0);
  // On phones the app's own pictures are always there. Whoever shows a fast one repeats it himself.
  useEffect(() => {
    if (!failed || isFast) return;
    const load = () => {
      setFailed(undefined);
      setReloads(reloads + 1);
    };
    window.addEventListener("online", load);
    return () => window.removeEventListener("online", load);
  }, [failed, isFast, reloads]);
  const { tintColor, ...look } = StyleSheet.flatten(style) ?? {};
  const color = tintColor ?? tint;
  return (
    <View ref={ref} style={[styles.box, { width, height }, look]}>
      <img
        key={reloads}
        alt={label ?? ""}
        src={uri}
        decoding="async"
        draggable={false}
        style={{
          position: "absolute",
          inset: 0,
          width: "100%",
          height: "100%",
          objectFit: OBJECT_FIT[resizeMode],
          // Hides the browser's own icon for a broken picture.
          visibility: failed && failed === uri ? "hidden" : undefined,
          filter: color ? tintFilter(String(color)) : undefined,
        }}
        onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
          onLoad?.({ width: naturalWidth, height: naturalHeight });
          if (isFast) onLoadEnd?.();
        }}
        onError={() => {
          setFailed(uri);
          if (!isFast) return;
          onLoadEnd?.();
          onError?.();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: "hidden" } });
