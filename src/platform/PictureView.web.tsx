import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { PICTURE_FITS, type PictureProps } from "./pictureTypes";
import { tintFilter } from "./tint.web";

/** The browser's own image: it keeps what it loaded and decodes it beside the page's scripts. */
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
  const { tintColor, ...look } = StyleSheet.flatten(style) ?? {};
  const color = tintColor ?? tint;
  return (
    <View ref={ref} style={[styles.box, { width, height }, look]}>
      <img
        alt={label ?? ""}
        src={uri}
        decoding="async"
        draggable={false}
        style={{
          position: "absolute",
          inset: 0,
          width: "100%",
          height: "100%",
          objectFit: PICTURE_FITS[resizeMode],
          // Browsers draw a sign of their own where a picture is broken.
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
