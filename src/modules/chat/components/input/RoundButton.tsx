import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { SPRING_MS, springCurve } from "@/library/UI/spring";
import { MotionView } from "@/platform/MotionView";

interface RoundButtonProps {
  icon: ImageSource;
  /** For screen readers, in Russian. */
  name: string;
  /** For automated tests. */
  accessibilityLabel: string;
  disabled?: boolean;
  /** As high as the field; else it lies inside of it. */
  isLarge?: boolean;
  onAction(): void;
}

/** Beside or inside the text field. It pops when it becomes another button. */
export function RoundButton({ icon, name, accessibilityLabel, disabled, isLarge, onAction }: RoundButtonProps) {
  const styles = useStyles(createStyles);
  return (
    <Button
      scale
      isSpring
      min={0.82}
      aria-label={name}
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      containerStyle={!isLarge && styles.inside}
      onAction={onAction}
    >
      <MotionView key={name} run={POP} style={[styles.circle, isLarge && styles.large, disabled && styles.off]}>
        <Image source={icon} resizeMode="contain" color={styles.icon.color} style={styles.icon} />
      </MotionView>
    </Button>
  );
}

const POP = {
  frames: { "0%": { transform: [{ scale: 0.85 }] }, "100%": { transform: [{ scale: 1 }] } },
  duration: SPRING_MS,
  curve: springCurve,
};

const createStyles = (({ color, simple: { indent, itemHeight } }) => {
  const size = itemHeight.normal - indent.s;
  return {
    inside: { margin: indent.xs },
    circle: {
      width: size,
      height: size,
      borderRadius: size / 2,
      alignItems: "center",
      justifyContent: "center",
      backgroundColor: color.MAIN,
    },
    large: { width: itemHeight.normal, height: itemHeight.normal, borderRadius: itemHeight.normal / 2 },
    off: { backgroundColor: color.BLUE_GRAY },
    icon: { width: 24, height: 24, color: color.WHITE },
  };
}) satisfies StyleFactory;
