import { type CSSProperties, useState } from "react";
import { Card } from "./navigator/Card.web";
import { enter } from "./navigator/enter.web";
import type { StackLayersProps } from "./types";

const stack = { position: "relative", flex: 1 } satisfies CSSProperties;

/** Screens that lie one over the other inside of a screen. Covered ones keep their state and scroll positions. */
export function StackLayers({ layers }: StackLayersProps) {
  const front = layers.length - 1;
  const frontKey = layers[front]?.key;
  // The previous layer stays visible until the new one has slid in.
  const [settledKey, setSettledKey] = useState(frontKey);
  const settled = layers.findIndex(({ key }) => key === settledKey);
  const seenFrom = settled < 0 ? front : Math.min(settled, front);
  return (
    <div style={stack}>
      {layers.map(({ key, content }, index) => (
        <Card
          key={key}
          isInFront={index === front}
          isSeen={index >= seenFrom}
          isFirst={index === 0}
          onFront={async (layer, isNew) => {
            if (isNew) await enter(layer, "push", {});
            setSettledKey(key);
          }}
        >
          {content}
        </Card>
      ))}
    </div>
  );
}
