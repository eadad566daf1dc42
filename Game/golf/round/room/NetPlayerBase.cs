namespace Plumefrolic;

/// <summary>
/// A golfer account in the room, with the characters it brought: the play deck holds those that play, in turn order, and knows whose
/// turn it is.
/// </summary>
public abstract partial class NetPlayerBase : JOIN_INFO
{
    readonly List<PLAY_DECK_INFO> mlstDeck = [];
    readonly Dictionary<int, int> mdicSpendItemCount = [];
    int mCurDeckIndex;
    int mPreDeckIndex;

    /// <summary>The index of the character that took over the current shot; -1 if none did.</summary>
    int mTagChangeIndex = -1;
    int mDeckSize = 1;

    public virtual string Name { get; set; } = "";

    public bool IsObserverPlayer { get; set; }

    /// <summary>Only this device's player can have a borrowed golfer.</summary>
    protected virtual int FriendDeckIndex => -1;

    /// <summary>Copies the join data and builds the play deck from it.</summary>
    public bool SetJoinInfo(JOIN_INFO info) => SetJoinInfo(info, mDeckSize);

    public bool SetJoinInfo(JOIN_INFO info, int needDeck)
    {
        info.CopyTo(this);
        Name = CUtil.MakeString(teamName);
        return SetDeckSize(needDeck);
    }

    public void SetDeckInfos(PLAY_DECK_INFO[]? infos)
    {
        if (infos is null) return;
        deckInfos = infos;
        SetDeckSize(mDeckSize);
    }

    /// <summary>Rebuilds the play deck. Returns false if there are fewer characters than needed.</summary>
    public bool SetDeckSize(int needDeck)
    {
        mlstDeck.Clear();
        foreach (PLAY_DECK_INFO entry in deckInfos)
            if (entry.charType != eCHAR_TYPE.NONE) mlstDeck.Add(entry);
        bool hasEnough = mlstDeck.Count >= needDeck;
        if (hasEnough) mlstDeck.RemoveRange(needDeck, mlstDeck.Count - needDeck);
        mDeckSize = mlstDeck.Count;
        return hasEnough;
    }

    public IReadOnlyList<PLAY_DECK_INFO> GetPlayDeckInfo() => mlstDeck;

    public int GetDeckIndex(eCHAR_TYPE type) => mlstDeck.FindIndex(entry => entry.charType == type);

    public virtual PLAY_DECK_INFO? GetDeckInfo(eCHAR_TYPE type, bool isFriendChar)
    {
        int friendIndex = FriendDeckIndex;
        if (isFriendChar && friendIndex >= 1 && friendIndex < mlstDeck.Count) return mlstDeck[friendIndex];
        int index = FindDeckIndex(type, friendIndex);
        return index < 0 ? null : mlstDeck[index];
    }

    int FindDeckIndex(eCHAR_TYPE type, int except)
    {
        for (int i = 0; i < mlstDeck.Count; i++)
            if (i != except && mlstDeck[i].charType == type) return i;
        return -1;
    }

    public virtual eCHAR_TYPE CharType => StrikerIndex < mlstDeck.Count ? mlstDeck[StrikerIndex].charType : eCHAR_TYPE.NONE;

    /// <summary>The index in the play deck of the golfer who strikes.</summary>
    public int StrikerIndex => mTagChangeIndex >= 0 ? mTagChangeIndex : mCurDeckIndex;

    public bool IsFriendChar() => isFriendCharDeckIndex(mCurDeckIndex);

    public bool isFriendCharDeckIndex(int index) => FriendDeckIndex >= 0 && index == FriendDeckIndex;

    protected void ReplaceDeck(List<PLAY_DECK_INFO> deck)
    {
        mlstDeck.Clear();
        mlstDeck.AddRange(deck);
        deckInfos = [.. deck];
        mCurDeckIndex = 0;
    }

    public void SetSpendItemCount(IEnumerable<SPEND_ITEM> list)
    {
        mdicSpendItemCount.Clear();
        foreach (SPEND_ITEM item in list) mdicSpendItemCount.TryAdd(item.spendId, item.spendCnt);
    }

    public int GetSpendItemCount(int id) => mdicSpendItemCount.GetValueOrDefault(id);

    public void ReduceSpendItemCount(int id, bool isFree)
    {
        if (!isFree && mdicSpendItemCount.TryGetValue(id, out int count)) mdicSpendItemCount[id] = count - 1;
    }

    /// <summary>The stats of a character in the play deck, including food bonuses; null if it isn't there.</summary>
    public int[]? GetPlayerStat(eCHAR_TYPE type, bool isFriendChar)
    {
        if (GetDeckInfo(type, isFriendChar) is not { } entry) return null;
        int[] stats = CharacterStats.ComputeStats(entry);
        foreach (BuffSimpleInfo buff in buffInfos.Take(buffCount))
            for (int i = 0; i < stats.Length; i++)
                stats[i] += PCIBuffManager.Instance.GetBuffValue((int)buff.id, (eABILITY_TYPE)i) * CharacterStats.Point;
        return stats;
    }

    public virtual void Clear() { }
}
