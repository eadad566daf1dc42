namespace Plumefrolic;

/// <content>Whose turn it is among the characters of the play deck.</content>
public abstract partial class NetPlayerBase
{
    /// <summary>Gives the turn to the character for this hole. The characters change with every hole.</summary>
    public eCHAR_TYPE NextTurn(byte holeIndex) => NextTurn(holeIndex, 1, 0);

    /// <summary>
    /// Gives the turn to the character for this stroke. The characters change with every stroke, and each hole starts one character later
    /// than the one before.
    /// </summary>
    public eCHAR_TYPE NextTurn(byte holeIndex, byte shotCount, byte totalShotCount)
    {
        mTagChangeIndex = -1;
        int turn = Room.IsSingleGameTriMode ? shotCount + totalShotCount - 1 : shotCount + holeIndex - 2;
        if (mlstDeck.Count > 0) TakeTurn(Math.Max(turn, 0) % mlstDeck.Count, rememberPrevious: true);
        return CharType;
    }

    /// <summary>Gives the turn to a character. Returns NONE if it isn't in the play deck.</summary>
    public eCHAR_TYPE NextTurn(eCHAR_TYPE type, bool updatePreDeckIndex)
    {
        int index = FindDeckIndex(type, FriendDeckIndex >= 1 ? FriendDeckIndex : -1);
        if (index < 0) return eCHAR_TYPE.NONE;
        mTagChangeIndex = -1;
        TakeTurn(index, updatePreDeckIndex);
        return type;
    }

    void TakeTurn(int index, bool rememberPrevious)
    {
        if (index == mCurDeckIndex) return;
        if (rememberPrevious) mPreDeckIndex = mCurDeckIndex;
        mCurDeckIndex = index;
    }

    /// <summary>Gives the turn to the borrowed golfer, if there is one.</summary>
    public int FriendCharTurn(bool updatePreDeckIndex)
    {
        int friendIndex = FriendDeckIndex;
        if (friendIndex <= 0) return mCurDeckIndex;
        if (updatePreDeckIndex) mPreDeckIndex = mCurDeckIndex;
        if (friendIndex < mlstDeck.Count) return mCurDeckIndex = friendIndex;
        mCurDeckIndex = mPreDeckIndex;
        return -1;
    }

    /// <summary>Lets a character take over the running shot without changing whose turn it is.</summary>
    public int SetTagChange(byte index) => mTagChangeIndex = index;

    /// <summary>The character that has the turn, so that it can get it back after somebody else's shot.</summary>
    public int TurnIndex
    {
        get => mCurDeckIndex;
        set => mCurDeckIndex = value;
    }
}
