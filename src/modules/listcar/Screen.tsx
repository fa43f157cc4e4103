import { type ComponentProps, useEffect, useEffectEvent } from "react";
import { BindComponent } from "@/library/screens";
import type { BoundGroup } from "@/store/bind";
import { placeholder } from "../Placeholder";
import type { listcarActions } from "./actions";
import { LISTCAR_CLOSE } from "./types";

const Listing = placeholder("listcar", LISTCAR_CLOSE);

function LoadedListing(props: ComponentProps<typeof Listing> & BoundGroup<typeof listcarActions>) {
  const load = useEffectEvent(() => void props.onLoadCarsInit());
  useEffect(() => load(), []);
  return <Listing {...props} />;
}

export default BindComponent(LoadedListing);
