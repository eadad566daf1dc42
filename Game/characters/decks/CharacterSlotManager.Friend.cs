namespace Plumefrolic;

/// <content>A friend's golfer that comes along for one round. Only the single league, which hasn't begun, lends any.</content>
public sealed partial class CharacterSlotManager
{
    /// <summary>Its turn in the deck, never the first; -1 when none is lent.</summary>
    public int friendDeckIndex { get; set; } = -1;

    public PLAY_DECK_INFO? currentSelectedFriendCharacterInfo { get; set; }

    public void ResetSelectedFriendCharacter() => (friendDeckIndex, currentSelectedFriendCharacterInfo) = (-1, null);
}
