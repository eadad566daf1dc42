namespace Plumefrolic;

/// <content>Whose turn it is among the characters of the play deck.</content>
public abstract partial class NetPlayerBase
{
    /// <summary>A new character every hole.</summary>
    public void NextTurn(byte holeIndex) => NextTurn(holeIndex, 1, 0);

    /// <summary>A new character every stroke, and each hole starts one character later than the one before.</summary>
    public void NextTurn(byte holeIndex, byte shotCount, byte totalShotCount)
    {
        int turn = Room.IsSingleGameTriMode ? shotCount + totalShotCount - 1 : shotCount + holeIndex - 2;
        if (mlstDeck.Count > 0) TurnIndex = Math.Max(turn, 0) % mlstDeck.Count;
    }

    /// <summary>Gives the turn to a character, if the play deck has it.</summary>
    public void NextTurn(eCHAR_TYPE type)
    {
        int index = FindDeckIndex(type, FriendDeckIndex >= 1 ? FriendDeckIndex : -1);
        if (index >= 0) TurnIndex = index;
    }

    /// <summary>Gives the turn to the borrowed golfer, if there is one.</summary>
    public void FriendCharTurn()
    {
        int friend = FriendDeckIndex;
        if (friend > 0 && friend < mlstDeck.Count) TurnIndex = friend;
    }

    /// <summary>Which character has the turn, to give it back after somebody else's.</summary>
    public int TurnIndex { get; set; }
}
