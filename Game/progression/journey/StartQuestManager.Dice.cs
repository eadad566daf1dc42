namespace Plumefrolic;

/// <content>The journey by the roll of a die: laps around the lake, with a mission at each stop.</content>
public sealed partial class StartQuestManager
{
    public const int MAX_TILE_COUNT = 28;

    Dictionary<(int Round, int Board), StartQuestBoard> mDicBoardInfo = [];
    IReadOnlyList<StartQuestMission> mDicMissionInfo = [];
    IReadOnlyList<StartQuestTalk> mDicTalkInfo = [];

    /// <summary>The player's position, once the server has sent it.</summary>
    public DICE_MISSION_CLIENT_INFO? CurrentDiceMissionInfo
    {
        get;
        set
        {
            field = value;
            CheckDiceAlarm();
            Changes.Mark();
        }
    }

    public bool IsDice => mStartQuestState == eORB_JOURNEY_STATE.eORB_JOURNEY_DICE;

    public bool CanRoll => IsDice && CurrentDiceMissionInfo is { missionId: 0 };

    void ParseDice()
    {
        mDicBoardInfo = BinaryParser.StartLoadData<StartQuestBoard>("DICE_BOARD_TABLE_data")
            .ToDictionary(static row => (row.round, row.board));
        mDicMissionInfo = BinaryParser.StartLoadData<StartQuestMission>("DICE_MISSION_TABLE_data");
        mDicTalkInfo = BinaryParser.StartLoadData<StartQuestTalk>("DICE_TALK_TABLE_data");
    }

    public StartQuestMission? GetStartQuestMission(int id) => mDicMissionInfo.FirstOrDefault(mission => mission.id == id);

    /// <summary>The mission at the player's stop.</summary>
    public StartQuestMission? GetStartQuestMission() => GetStartQuestMission(CurrentDiceMissionInfo?.missionId ?? 0);

    public StartQuestBoard? GetStartQuestBoard(int round, int board) => mDicBoardInfo.GetValueOrDefault((round, board));

    /// <summary>The mission whose prize is shown for a stop: the first one of its group.</summary>
    public StartQuestMission? GetPreviewMission(int round, int board) =>
        GetStartQuestBoard(round, board) is { } stop ? mDicMissionInfo.FirstOrDefault(mission => mission.group == stop.missionGroup) : null;

    /// <summary>The laps that end with a goal of the whole journey.</summary>
    public IEnumerable<int> GetGoals() => mDicBoardInfo.Values.Where(static stop => stop.isGoal).Select(static stop => stop.round);

    public int GetFinalRound() => mDicBoardInfo.Values.FirstOrDefault(static stop => stop.isCompleteMission)?.round ?? 0;

    /// <returns>A different text than the current one; null if there is none.</returns>
    public StartQuestTalk? GetStartQuestTalk(eSTARTQUEST_TALK_TYPE talkType, int currentTalkId)
    {
        StartQuestTalk[] talks = [.. mDicTalkInfo.Where(talk => talk.talkType == talkType && talk.id != currentTalkId)];
        return talks.Length > 0 ? talks[RandomSource.Shared.Range(0, talks.Length)] : null;
    }

    /// <summary>Shows a badge if the die can be rolled or a reward can be taken.</summary>
    void CheckDiceAlarm() => TickerModel.Instance.SetNode("StartQuest_Dice",
        CanRoll || IsDice && GetStartQuestMission() is { } mission && CurrentDiceMissionInfo!.missionCount >= mission.count);
}
