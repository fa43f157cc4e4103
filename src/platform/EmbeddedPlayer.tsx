import { useEffect, useRef, useState } from "react";
import type { ViewProps } from "react-native";
import { WebView } from "react-native-webview";
import { command, LISTEN, playerAddress, readState, type VideoState } from "./embeddedVideo";
import { webHost } from "./productSettings";
import { webViewTexts } from "./webViewTexts";

export interface EmbeddedPlayerProps extends ViewProps {
  videoId: string;
  play: boolean;
  /** A state may be told several times. */
  onChangeState(state: VideoState): void;
}

/** The page around the player. It only hands on what the player and the app say to each other. */
const pageOf = (address: string) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0; overflow: hidden; background: #000; }</style>
<iframe id="player" src="${address}" allow="autoplay; encrypted-media; fullscreen" allowfullscreen></iframe>
<script>
  var player = document.getElementById("player");
  function tell(message) { player.contentWindow.postMessage(message, "*"); }
  player.onload = function () { tell(${JSON.stringify(LISTEN)}); };
  window.onmessage = function (event) {
    if (event.source === player.contentWindow) window.ReactNativeWebView.postMessage(String(event.data));
  };
</script>`;

/** A video of the public video service, by its id there. */
export function EmbeddedPlayer({ videoId, play, onChangeState, ...rest }: EmbeddedPlayerProps) {
  const page = useRef<WebView>(null);
  const [html] = useState(() => pageOf(playerAddress(videoId, play)));
  useEffect(() => page.current?.injectJavaScript(`tell(${JSON.stringify(command(play))}); true;`), [play]);
  return (
    <WebView
      {...webViewTexts}
      {...rest}
      ref={page}
      // The player refuses pages without an address.
      source={{ html, baseUrl: `https://${webHost}` }}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      onMessage={({ nativeEvent }) => {
        const state = readState(nativeEvent.data);
        if (state) onChangeState(state);
      }}
    />
  );
}
