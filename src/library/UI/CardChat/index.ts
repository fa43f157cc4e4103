export { AvatarDimmerBadge, type AvatarDimmerBadgeProps } from "./AvatarDimmerBadge";
export { AvatarBadgeType, CardChat, type CardChatProps } from "./CardChat";
