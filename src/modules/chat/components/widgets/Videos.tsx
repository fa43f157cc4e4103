import { useContext, useRef } from "react";
import { File } from "@/library/File";
import { VideoPreview } from "@/library/UI/VideoPreview";
import { safeCall } from "@/library/Utils/timing";
import type { VideoHandle } from "@/platform/VideoPlayer";
import { useActions } from "@/store/useActions";
import type { ChatFile } from "../../types";
import { LongPress } from "./MessageButton";
import { type Size, Tiles } from "./Tiles";

/** The video as its viewer takes it; the link itself is shared, not what it leads to. */
const toView = ({ uri, fileType, properties: { name } }: ChatFile) => ({
  source: { uri: uri.trim() },
  onShare: () => File.shareFile(false, uri.trim(), name, fileType),
});

export function Videos({ files, isViewable }: { files: readonly ChatFile[]; isViewable: boolean }) {
  const { chat } = useActions();
  return (
    <Tiles
      files={files}
      renderTile={(file, _index, size, isCovered) => (
        <Video file={file} size={size} isViewable={isViewable} isCovered={isCovered} />
      )}
      onOpenCovered={(file) => void chat.onOpenVideoViewer(toView(file))}
    />
  );
}

interface VideoProps {
  file: ChatFile;
  size: Size;
  isViewable: boolean;
  isCovered: boolean;
}

function Video({ file, size, isViewable, isCovered }: VideoProps) {
  const { chat } = useActions();
  const onLongPress = useContext(LongPress);
  const video = useRef<VideoHandle>(null);
  const open = () =>
    safeCall("openVideoFile", () => {
      const view = toView(file);
      // The viewer grows out of the tile, unless its player hasn't come yet.
      if (!video.current) return void chat.onOpenVideoViewer(view);
      video.current.measureInWindow((pageX, pageY, width, height) => {
        void chat.onOpenVideoViewer({ ...view, pageX, pageY, width, height });
      });
    });
  return (
    <VideoPreview
      reference={video}
      source={{ uri: file.uri.trim() }}
      resizeMode="contain"
      controls={false}
      isViewable={isViewable}
      onAction={isCovered ? undefined : open}
      onLongPress={onLongPress}
      style={size}
      contentContainerStyle={size}
    />
  );
}
