import { useEffect, useEffectEvent } from "react";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { View } from "@/library/UI/View";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { pollsActions } from "./actions";
import { PollsScreenContent } from "./components/PollsScreenContent";

const select = ({ polls }: RootState) => ({ polls: polls.polls });

interface PollsProps extends BoundProps<ReturnType<typeof select>, typeof pollsActions> {
  pollsName: string;
}

/** A poll that was loaded before is shown at once. */
function Polls({ pollsName, polls, onLoadPolls, onClosePolls, onCompletePolls }: PollsProps) {
  const styles = useStyles(createStyles);
  const load = useEffectEvent(() => void onLoadPolls({ name: pollsName }));
  useEffect(() => load(), []);
  const pollsData = polls.find(({ name }) => name === pollsName);
  return (
    <View statusBar statusBarIos style={styles.screen}>
      {pollsData ? (
        <PollsScreenContent
          pollsData={pollsData}
          onClose={() => void onClosePolls({ name: pollsName })}
          onComplete={onCompletePolls}
        />
      ) : (
        <ActivityIndicator color="black" style={styles.waiting} />
      )}
    </View>
  );
}

export const PollsScreen = bind(select, pollsActions, "polls")(BindComponent(Polls));

declare module "@/feature/screens" {
  interface Screens {
    polls: typeof PollsScreen;
  }
}

const createStyles = (({ color }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  waiting: { margin: "auto" },
})) satisfies StyleFactory;
