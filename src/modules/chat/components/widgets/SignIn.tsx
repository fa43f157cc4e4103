import { View } from "react-native";
import { useSelector } from "react-redux";
import { PlaceApp } from "@/library/constants/places";
import { KAVOID_STEP_ONE, KAVOID_STEP_TWO } from "@/modules/kavoid/types";
import { Deeplink } from "@/services/Deeplink";
import { IdentityButton } from "@/smartComponents/IdentityButton";
import type { RootState } from "@/store/types";
import { INNER_WIDTH } from "../../constants";
import type { LinkEntry } from "../../types";

const slIsBusy = ({ loaded }: RootState) => Boolean(loaded[KAVOID_STEP_ONE] || loaded[KAVOID_STEP_TWO]);

/** Asks the user to sign in by the identity service; the message's links lead there. */
export function SignIn({ uri }: { uri: readonly LinkEntry[] }) {
  const isBusy = useSelector(slIsBusy);
  const open = () => {
    const links = uri.map(({ url }) => url);
    void Deeplink.onLinking(links, { from: PlaceApp.chat });
  };
  return (
    <View style={{ width: INNER_WIDTH, alignSelf: "center" }}>
      <IdentityButton isBusy={isBusy} onAction={open} />
    </View>
  );
}
