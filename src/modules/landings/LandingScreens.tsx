import { useEffect, useState } from "react";
import { Animated, View } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { useScrollFollower } from "@/library/UI/useScrollFollower";
import { Analytics } from "@/services/Analytics";
import { type BoundGroup, bind } from "@/store/bind";
import { cheryActions, teslaActions } from "./actions";
import { type Brand, brands } from "./brands";
import { Advantages } from "./components/Advantages";
import { Cars } from "./components/Cars";
import { Header } from "./components/Header";
import { NoModel } from "./components/NoModel";
import { type BrandLanding, slLanding } from "./content";

interface LandingProps extends BoundGroup<typeof teslaActions> {
  brand: Brand;
  landing: BrandLanding;
}

/** A page about the new cars of one brand. Whatever is pressed leads to the manager who takes orders for them. */
function Landing({ brand, landing, onLeaveRequest, onBackToSearch }: LandingProps) {
  const styles = useStyles(createStyles);
  const [offset] = useState(() => new Animated.Value(0));
  const onScroll = useScrollFollower(offset);
  useEffect(() => {
    Analytics.customEvent(brand.showEvent);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BUY_USERS);
  }, [brand]);

  const { header, advantages, cars, noModel } = landing;
  const opacity = offset.interpolate({ inputRange: FADE, outputRange: [0, 1], extrapolate: "clamp" });
  return (
    <View style={styles.screen}>
      <Animated.ScrollView
        showsVerticalScrollIndicator={false}
        contentInsetAdjustmentBehavior="never"
        scrollEventThrottle={16}
        onScroll={onScroll}
        contentContainerStyle={styles.content}
      >
        {header ? (
          <Header
            {...header}
            pictureHeight={brand.pictureHeight}
            onPressButton={() => void onLeaveRequest({ type: "main", model: "" })}
          />
        ) : null}
        {advantages ? <Advantages list={advantages} /> : null}
        {cars ? (
          <Cars
            {...cars}
            details={brand.details}
            onPressButton={(model) => void onLeaveRequest({ type: "model", model })}
          />
        ) : null}
        {noModel ? (
          <NoModel {...noModel} onPressButton={() => void onLeaveRequest({ type: "noModel", model: "" })} />
        ) : null}
      </Animated.ScrollView>
      <Animated.View style={[styles.bar, { opacity }]} />
      <Button aria-label="Назад" style={styles.back} onAction={onBackToSearch}>
        <Image source={images.IC_ARROW_RIGHT_THIN} style={styles.arrow} />
      </Button>
    </View>
  );
}

/** Scroll offsets between which the bar at the top appears. */
const FADE = [100, 400];

function screenOf(brand: Brand, actions: typeof teslaActions) {
  const slContent = slLanding(brand.key);
  return bind((state) => ({ brand, landing: slContent(state) }), actions, brand.key)(BindComponent(Landing));
}

export const TeslaScreen = screenOf(brands.tesla, teslaActions);
export const CheryScreen = screenOf(brands.chery, cheryActions);

const BACK = 32;

const createStyles = (({ color, simple: { border, indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  content: { gap: indent.xl, paddingBottom: 80 },
  bar: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    height: 50,
    backgroundColor: color.WHITE,
    pointerEvents: "none",
  },
  back: {
    position: "absolute",
    top: 55,
    left: indent.l,
    width: BACK,
    height: BACK,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: border.normal,
    borderColor: color.PALE_GRAY,
    borderRadius: BACK / 2,
    backgroundColor: color.WHITE,
  },
  arrow: { width: 16, height: 16, transform: [{ rotate: "180deg" }] },
})) satisfies StyleFactory;
