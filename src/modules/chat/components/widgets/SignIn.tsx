import { View } from "react-native";
import { useSelector } from "react-redux";
import { PlaceApp } from "@/library/constants/places";
import { Deeplink } from "@/services/Deeplink";
import { IdentityButton } from "@/smartComponents/IdentityButton";
import { slIsSigningIn } from "@/store/selectors/user";
import { useSizes } from "../../constants";
import type { LinkEntry } from "../../types";
import { Destination } from "./Destination";

/** Asks the user to sign in by the identity service; the message's links lead there. */
export function SignIn({ uri }: { uri: readonly LinkEntry[] }) {
  const { inner } = useSizes();
  const isBusy = useSelector(slIsSigningIn);
  const open = () => {
    const links = uri.map(({ url }) => url);
    void Deeplink.onLinking(links, { from: PlaceApp.chat, isFromOutside: true });
  };
  return (
    <View style={{ width: inner, alignSelf: "center" }}>
      <IdentityButton isBusy={isBusy} onAction={open} />
      <Destination uri={uri} />
    </View>
  );
}
