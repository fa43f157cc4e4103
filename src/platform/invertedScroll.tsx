/**
 * React Native's own. VoiceOver reads an inverted list in the order in which it is seen. TalkBack begins with the newest row:
 * Android orders views by their layout, whichever way they are turned.
 */
export const renderInverted = undefined;
