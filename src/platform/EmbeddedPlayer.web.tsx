import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { standAddress } from "./browser/address";
import { device } from "./device";
import type { EmbeddedPlayerProps } from "./EmbeddedPlayer";
import { command, LISTEN, PLAYER_ORIGIN, playerAddress, readState } from "./embeddedVideo";

export type { EmbeddedPlayerProps } from "./EmbeddedPlayer";

/** The stand-in server plays the videos of its cars itself. */
const ORIGIN = device.server ? standAddress : PLAYER_ORIGIN;

/** The player's own page; the app's page is the one around it. */
export function EmbeddedPlayer({ videoId, play, onChangeState, ...rest }: EmbeddedPlayerProps) {
  const iframe = useRef<HTMLIFrameElement>(null);
  const [address] = useState(() => playerAddress(videoId, play, ORIGIN));
  const tell = (message: string) => iframe.current?.contentWindow?.postMessage(message, ORIGIN);
  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    const state = source === iframe.current?.contentWindow ? readState(data) : undefined;
    if (state) onChangeState(state);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => receive(event);
    window.addEventListener("message", listen);
    return () => window.removeEventListener("message", listen);
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change is told once
  useEffect(() => void tell(command(play)), [play]);
  return (
    <View {...rest}>
      <iframe
        ref={iframe}
        title="Видео"
        src={address}
        allow="autoplay; encrypted-media; fullscreen"
        allowFullScreen
        style={FILL}
        onLoad={() => {
          tell(LISTEN);
          if (!play) tell(command(false));
        }}
      />
    </View>
  );
}

const FILL = { flex: 1, width: "100%", border: 0 };
