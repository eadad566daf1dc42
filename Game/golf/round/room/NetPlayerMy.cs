namespace Plumefrolic;

/// <summary>The participant of this device. There is one, and the room keeps it from game to game.</summary>
public sealed class NetPlayerMy : NetPlayer
{
    protected override int FriendDeckIndex => Golfers.friendDeckIndex;

    /// <summary>The team that the player has borrowed for this round; null if the player's own golfers play.</summary>
    ReplayLocalCharacterSlotData? lentTeam;

    public override string DisplayName => lentTeam is { } team ? CTextData.GetText(team.teamName) : base.DisplayName;

    /// <summary>Lends the player a team that belongs to no account, until the round is over.</summary>
    /// <param name="id">Its number in PLAYER_INFORMATION_OVERRIDE_TABLE.</param>
    public void BorrowTeam(uint id)
    {
        if (BinaryParser.StartLoadData<ReplayLocalCharacterSlotData>("PLAYER_INFORMATION_OVERRIDE_TABLE_data")
            .Find(row => row.id == id) is not { } team) return;
        lentTeam = team;
        ReplaceDeck(team.CreateDeck());
    }

    /// <summary>The stats of one of the player's golfers in this round.</summary>
    public int[] GetStats(eCHAR_TYPE golfer) => lentTeam?.FindStats(golfer) ?? Golfers.GetCharacterStat(golfer);

    /// <summary>The recorded round that automatic play follows; null if the golfers choose their own strokes.</summary>
    public ReplayRoundData? AutoPlayRound { get; private set; }

    /// <param name="isContinue">The round continues after a break, so its file exists.</param>
    public void SetReplayRoundDataForAutoPlay(ReplayRoundData? replayRoundData, bool isContinue)
    {
        AutoPlayRound = replayRoundData;
        if (replayRoundData is not null && !isContinue) Replays.SaveToFileForAutoPlay(replayRoundData);
    }

    /// <summary>The recording of the next stroke; null if there is none.</summary>
    public ReplayPlayerShotData? RecordedStroke => Terrain.mCurHole is not { } hole ? null
        : AutoPlayRound?.GetHole(hole.mID)?.ShotTimelineList
            .ElementAtOrDefault(mRoundingRecords.mRecords.GetShotRecordCount())?.PlayerShotData;

    /// <summary>Builds the play deck from the characters that the player chose, in turn order.</summary>
    /// <param name="friendCharIndx">The index of a borrowed golfer, or -1.</param>
    public void SetTagTurnInfo(IReadOnlyList<eCHAR_TYPE> turnInfo, int friendCharIndx = -1)
    {
        if (turnInfo.Count == 0) turnInfo = [eCHAR_TYPE.D01];
        List<PLAY_DECK_INFO> deck = [];
        for (int i = 0; i < turnInfo.Count; i++)
        {
            if (i == friendCharIndx && Golfers.currentSelectedFriendCharacterInfo is { } friendGolfer) deck.Add(friendGolfer);
            else if (turnInfo[i].IsGolfer()) deck.Add(Golfers.MakeDeckInfo(turnInfo[i]));
        }
        ReplaceDeck(deck);
    }

    /// <summary>Borrowed golfers and treats last for one round only.</summary>
    public override void Clear()
    {
        base.Clear();
        (lentTeam, buffCount, AutoPlayRound) = (null, 0, null);
    }
}
