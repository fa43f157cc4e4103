import { type ComponentProps, useEffect, useEffectEvent } from "react";
import { notBuiltScreen } from "@/feature";
import { type BoundGroup, bind } from "@/store/bind";
import { listcarActions } from "./actions";
import { LISTCAR_CLOSE } from "./types";

const Listing = notBuiltScreen("listcar", LISTCAR_CLOSE);

function LoadedListing(props: ComponentProps<typeof Listing> & BoundGroup<typeof listcarActions>) {
  const load = useEffectEvent(() => void props.onLoadCarsInit());
  useEffect(() => load(), []);
  return <Listing {...props} />;
}

export const ListcarScreen = bind(() => ({}), listcarActions, "listcar")(LoadedListing);
