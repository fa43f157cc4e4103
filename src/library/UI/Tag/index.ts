export { BasicTag, Tag, type TagProps, TooltipTag } from "./Tag";
export { TagIcon, type TagIconProps } from "./TagIcon";
