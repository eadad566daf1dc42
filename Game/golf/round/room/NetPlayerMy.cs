namespace Plumefrolic;

/// <summary>The participant of this device. There is one, and the room keeps it from game to game.</summary>
public sealed class NetPlayerMy : NetPlayer
{
    protected override int FriendDeckIndex => Golfers.friendDeckIndex;

    /// <summary>Makes the play deck of the characters that the player chose, in turn order.</summary>
    /// <param name="friendCharIndx">The place of a borrowed golfer, or -1.</param>
    public void SetTagTurnInfo(IReadOnlyList<eCHAR_TYPE> turnInfo, int friendCharIndx = -1)
    {
        if (turnInfo.Count == 0) turnInfo = [eCHAR_TYPE.D01];
        List<PLAY_DECK_INFO> deck = [];
        for (int i = 0; i < turnInfo.Count; i++)
        {
            if (i == friendCharIndx && Golfers.currentSelectedFriendCharacterInfo is { } lent) deck.Add(lent);
            else if (turnInfo[i].IsGolfer()) deck.Add(Golfers.MakeDeckInfo(turnInfo[i]));
        }
        ReplaceDeck(deck);
    }
}
