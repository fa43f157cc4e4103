import { useState } from "react";
import { PictureView } from "@/platform/PictureView";

interface Size {
  width: number;
  height: number;
}

/** As wide as the picture, but never wider than its place. */
export function HtmlImage({ uri, given, maxWidth }: { uri: string; given: Size; maxWidth: number }) {
  const [loaded, setLoaded] = useState<Size>();
  const { width, height } = given.width && given.height ? given : (loaded ?? { width: 0, height: 0 });
  const shown = Math.min(width, maxWidth);
  const style = { width: shown, height: width ? (height * shown) / width : 0 };
  return <PictureView source={{ uri }} onLoad={setLoaded} style={style} />;
}
