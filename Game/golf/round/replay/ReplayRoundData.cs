namespace Plumefrolic;

/// <summary>One player's recorded round. Others can play against it or watch it.</summary>
public sealed class ReplayRoundData
{
    int m_tagPlayCharCount = 1;

    public long PlayerId { get; set; }

    public string NickName { get; set; } = "";

    public eMATCH_GRADE Grade { get; set; }

    public ushort MatchLadderPoint { get; set; }

    /// <summary>The stage whose weather the holes use; 0 for holes that were picked one by one.</summary>
    public uint StageId { get; set; }

    public List<ReplayHoleData> ReplayHoleDataList { get; set; } = [];

    /// <summary>The numbers of the holes in the order in which they are played.</summary>
    public List<uint> HolePlayOrderList { get; set; } = [];

    /// <summary>The golfers, in turn order.</summary>
    public ReplayPlayDeckInfo DeckInfo { get; set; } = new();

    /// <summary>The cup positions of the holes, in playing order.</summary>
    public IReadOnlyList<byte> Cups => [.. ReplayHoleDataList.Select(static hole => hole.HoleLoadingInfo.envHolecupIndex)];

    public List<BuffSimpleInfo>? BuffInfoList => ReplayHoleDataList.FirstOrDefault()?.BuffInfoList;

    /// <summary>
    /// How many golfers take turns in the round. With more than one, the player may use any golfers, in any order; they wear what was worn
    /// in the recording.
    /// </summary>
    public int TagPlayCharCount
    {
        get => m_tagPlayCharCount;
        set
        {
            if (value < 1) return;
            m_tagPlayCharCount = value;
            if (ReplayHoleDataList.Count == 0) return;
            if (value == 1) DeckInfo = ReplayHoleDataList[0].PlayerDeckInfo;
            else DrawGolfers(value);
        }
    }

    void DrawGolfers(int count)
    {
        List<eCHAR_TYPE> usable = [.. Golfers.PlayableCharacters];
        CUtil.Shuffle(usable);
        DeckInfo.DeckInfoList.Clear();
        foreach ((eCHAR_TYPE type, ReplayHoleData hole) in usable.Zip(ReplayHoleDataList).Take(count))
        {
            if (hole.PlayerDeckInfo.DeckInfoList is not [var golfer, ..]) continue;
            if (golfer.charType != type) ReplaceGolfer(golfer, type);
            DeckInfo.DeckInfoList.Add(golfer);
        }
    }

    /// <summary>Changes a deck entry to another golfer, who wears the same clothes in its own size.</summary>
    public static void ReplaceGolfer(PLAY_DECK_INFO golfer, eCHAR_TYPE type)
    {
        golfer.charType = type;
        for (int i = 0; i < golfer.costume.Length; i++) golfer.costume[i] = FindInSizeOf(type, Items.GetItem(golfer.costume[i]));
    }

    /// <returns>0 if the item exists only for its original owner.</returns>
    static int FindInSizeOf(eCHAR_TYPE golfer, ItemData item) =>
        Items.GetCostumeItemList(golfer, item.type)?.Find(piece => piece.name == item.name)?.table_idx ?? 0;

    public void AddReplayHoleData(ReplayHoleData replayHoleData) => ReplayHoleDataList.Add(replayHoleData);

    public ReplayHoleData? GetHole(uint holeId) => ReplayHoleDataList.Find(hole => hole.HoleId == holeId);

    public sGAME_NOT_GAME_HOLE_LOADING? GetHoleLoadingInfo(uint holeId) => GetHole(holeId)?.HoleLoadingInfo;

    /// <summary>
    /// Puts the holes into the order in which they are played, and numbers them. An order that names other holes changes nothing.
    /// </summary>
    public void SortHolePlayOrder()
    {
        if (HolePlayOrderList.Count != ReplayHoleDataList.Count) return;
        for (int turn = 0; turn < HolePlayOrderList.Count; turn++)
        {
            int index = ReplayHoleDataList.FindIndex(turn, hole => hole.HoleId == HolePlayOrderList[turn]);
            if (index < 0) break;
            ReplayHoleData hole = ReplayHoleDataList[index];
            ReplayHoleDataList.RemoveAt(index);
            ReplayHoleDataList.Insert(turn, hole);
        }
        for (int turn = 0; turn < ReplayHoleDataList.Count; turn++) ReplayHoleDataList[turn].HoleRecord.mHole = (byte)(turn + 1);
    }

    public void Clear()
    {
        ReplayHoleDataList.Clear();
        NickName = "";
    }
}
