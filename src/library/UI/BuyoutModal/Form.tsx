import { useRef } from "react";
import { useWindowDimensions } from "react-native";
import { colors, useStyles } from "@/library/theme";
import { ActivityIndicator } from "../ActivityIndicator";
import { View } from "../View";
import { WebView } from "../WebView";
import { FINISHED, finishScript } from "./finishScript";
import { buyoutStyles } from "./styles";

export interface BuyoutFormProps {
  /** Where the form is. */
  uri: string;
  /** The id of the button on its page that finishes the form. */
  finishButtonId: string;
  onFinishForm?(): void;
}

const HEIGHT = 0.7;

/** The form is a page of the web site. */
export function Form({ uri, finishButtonId, onFinish }: Omit<BuyoutFormProps, "onFinishForm"> & { onFinish(): void }) {
  const styles = useStyles(buyoutStyles);
  const { height } = useWindowDimensions();
  const isFinished = useRef(false);
  return (
    <View style={{ height: height * HEIGHT }}>
      <WebView
        incognito
        source={{ uri }}
        startInLoadingState
        renderLoading={() => (
          <View style={styles.loading}>
            <ActivityIndicator size="large" color={colors.MAIN} />
          </View>
        )}
        // A browser lets scripts only into pages of the app's own host. Others have to send the message themselves.
        injectedJavaScript={finishScript(finishButtonId)}
        onMessage={({ nativeEvent: { data } }) => {
          // The sheet takes a moment to go, and the button can be pressed again.
          if (data !== FINISHED || isFinished.current) return;
          isFinished.current = true;
          onFinish();
        }}
      />
    </View>
  );
}
