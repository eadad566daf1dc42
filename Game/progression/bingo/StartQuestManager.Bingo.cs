namespace Plumefrolic;

/// <content>The bingo cards with sixteen missions each, of which a wheel opens four at a time.</content>
public sealed partial class StartQuestManager
{
    /// <summary>The number of a card's last prize, which is for all lines.</summary>
    public const byte FINAL_BINGO_COUNT = 11;

    public const int MAX_ROULETTE_COUNT = 4;

    Dictionary<int, StartQuestBingoMission> mDicBingoMissionInfo = [];
    ILookup<int, StartQuestBingoReward> bingoRewards = Array.Empty<StartQuestBingoReward>().ToLookup(static row => row.stage);
    Dictionary<(int Stage, int Spin), StartQuestBingoRoulette> bingoSpins = [];

    /// <summary>The latest data about the card from the server.</summary>
    public BINGO_MISSION_FULL_INFO CurrentBingoMissionInfo { get; private set; } = new();

    /// <summary>The lines whose prizes have been collected.</summary>
    public List<byte> CurrentBingoReward { get; private set; } = [];

    /// <summary>The square whose prize has just been taken, until the card has shown it; 0 for none.</summary>
    public int CurrentBingoMissionId { get; set; }

    public byte CurrentBingoRewardId { get; set; }

    public bool IsBingo => mStartQuestState is eORB_JOURNEY_STATE.eORB_JOURNEY_DICE_FINISH or eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO;

    public int Stage => CurrentBingoMissionInfo.bingoInfo.stageID;

    public int SpinCount => CurrentBingoMissionInfo.bingoInfo.rouletteRound;

    void ParseBingo()
    {
        mDicBingoMissionInfo = BinaryParser.StartLoadData<StartQuestBingoMission>("BINGO_MISSION_TABLE_data")
            .ToDictionary(static row => row.id);
        bingoRewards = BinaryParser.StartLoadData<StartQuestBingoReward>("BINGO_REWARD_TABLE_data", autoArray: true)
            .ToLookup(static row => row.stage);
        bingoSpins = BinaryParser.StartLoadData<StartQuestBingoRoulette>("BINGO_ROULETTE_TABLE_data", autoArray: true)
            .ToDictionary(static row => (row.stage, row.roulette));
    }

    public StartQuestBingoMission? GetBingoMission(int id) => mDicBingoMissionInfo.GetValueOrDefault(id);

    /// <summary>The four squares that a spin opens, in the server's order.</summary>
    public List<StartQuestBingoMission> GetBingoMissions(int stage, int roulette) =>
        bingoSpins.TryGetValue((stage, roulette), out StartQuestBingoRoulette? spin)
            ? [.. spin.missions.Select(id => mDicBingoMissionInfo[id])] : [];

    /// <summary>The prizes for a card's lines, followed by the one for the whole card.</summary>
    public List<StartQuestBingoReward> GetBingoRewards(int stage) => [.. bingoRewards[stage]];

    public StartQuestBingoReward? GetBingoReward(int stage, int id) => bingoRewards[stage].FirstOrDefault(row => row.id == id);

    public int GetFinalStageNumber() => bingoRewards.Count;

    public void SetBingo(BINGO_MISSION_FULL_INFO card, List<byte>? claimedLines = null)
    {
        CurrentBingoMissionInfo = card;
        if (claimedLines is not null) CurrentBingoReward = claimedLines;
        CheckBingoAlarm();
    }

    /// <summary>The server's progress for this square; null if the square isn't open.</summary>
    public BINGO_MISSION_INFO? GetBingoSlot(int missionId) =>
        GetBingoMissions(Stage, SpinCount).FindIndex(mission => mission.id == missionId) is >= 0 and var i
            ? CurrentBingoMissionInfo.bingoMissionInfo[i] : null;

    public eSTARTQUEST_STATE GetBingoState(int missionId)
    {
        if (GetBingoSlot(missionId) is { } slot)
            return slot.isRewarded ? eSTARTQUEST_STATE.MISSION_COMPLETE
                : slot.missionCount >= mDicBingoMissionInfo[missionId].count
                    ? eSTARTQUEST_STATE.MISSION_CLEAR : eSTARTQUEST_STATE.MISSION_PROGRESS;
        bool isPast = Enumerable.Range(1, Math.Max(SpinCount - 1, 0)).Any(spin => bingoSpins[(Stage, spin)].missions.Contains(missionId));
        return isPast ? eSTARTQUEST_STATE.MISSION_COMPLETE : eSTARTQUEST_STATE.NORMAL;
    }

    public eSTARTQUEST_STATE GetBingoState(StartQuestBingoReward line) =>
        line.stage < Stage || CurrentBingoReward.Contains((byte)line.id) ? eSTARTQUEST_STATE.MISSION_COMPLETE
        : line.stage == Stage && (line.id == FINAL_BINGO_COUNT ? CurrentBingoReward.Count == FINAL_BINGO_COUNT - 1
            : line.bingos.All(square => GetBingoState(square) == eSTARTQUEST_STATE.MISSION_COMPLETE)) ? eSTARTQUEST_STATE.MISSION_CLEAR
        : eSTARTQUEST_STATE.NORMAL;

    /// <summary>Marks a line's prize as collected. After the whole card's prize, the next card begins, or the journey is over.</summary>
    public void CompleteBingo(byte line)
    {
        if (line != FINAL_BINGO_COUNT) CurrentBingoReward.Add(line);
        else if (Stage == GetFinalStageNumber()) mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO_FINISH;
        else SetBingo(new BINGO_MISSION_FULL_INFO { bingoInfo = new BINGO_INFO { stageID = (byte)(Stage + 1) } }, []);
    }

    /// <summary>Whether any of the last four squares has an open mission or a prize to take.</summary>
    public bool HasOpenSquares =>
        SpinCount > 0 && !Array.TrueForAll(CurrentBingoMissionInfo.bingoMissionInfo, static slot => slot.isRewarded);

    /// <summary>Whether the wheel can be spun: for a new card, and whenever the prizes of all open squares have been collected.</summary>
    public bool CanSpin => SpinCount < MAX_ROULETTE_COUNT && !HasOpenSquares;

    /// <summary>Whether the prize of a square, a line or the card can be taken.</summary>
    public bool HasBingoPrize =>
        GetBingoMissions(Stage, SpinCount).Exists(mission => GetBingoState(mission.id) == eSTARTQUEST_STATE.MISSION_CLEAR)
        || GetBingoRewards(Stage).Exists(line => GetBingoState(line) == eSTARTQUEST_STATE.MISSION_CLEAR);

    public void CheckBingoAlarm()
    {
        TickerModel.Instance.SetNode("StartQuest_Bingo", IsBingo && Stage > 0 && (CanSpin || HasBingoPrize));
        Changes.Mark();
    }
}
