import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { YOUTUBE_VIDEO_CLOSE } from "./types";

export default BindComponent(placeholder("youtubeVideo", YOUTUBE_VIDEO_CLOSE));
