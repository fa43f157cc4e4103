import { useEffect, useEffectEvent, useRef } from "react";
import { useSelector } from "react-redux";
import { Notice } from "@/library/UI/Notice";
import { View } from "@/library/UI/View";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";

/** Stands in place of the messages of a chat that couldn't be opened. It is tried again as soon as the connection is back. */
export function OpeningFailed() {
  const { chat } = useActions();
  const isConnected = useSelector(({ app }: RootState) => app.isConnectSocket);
  const wasConnected = useRef(isConnected);
  const open = useEffectEvent(() => void chat.onInitAgain());
  useEffect(() => {
    if (isConnected && !wasConnected.current) open();
    wasConnected.current = isConnected;
  }, [isConnected]);
  return (
    <View style={FILL}>
      <Notice title="Не удалось открыть чат" onRetry={() => void chat.onInitAgain()} />
    </View>
  );
}

const FILL = { flex: 1 };
