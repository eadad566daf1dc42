/*
 * Turns mission table rows into mission objects and feeds them the player's progress.
 * AddMissionData fills CurrentMissionList, then OnShot and the two CheckProgress methods all go
 * through UpdateMissions, which hands the missions a common MissionRound. SaveLocalData and
 * LoadLocalData carry the list across a restart as parallel lists, matched by position.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// The missions of the current round, if it has its own. They follow the player's strokes, holes and round, except for strokes in automatic
/// play.
/// </summary>
public sealed class InGameMissionManager : Singleton<InGameMissionManager>, IShotListener
{
    public const string INGAME_MISSION_DATA_KEY = "InGameMissionData";

    readonly Dictionary<int, InGameMissionData> table = [];

    static RoundingRecord Round => Room.m_tMyPlayer.mRoundingRecords;

    public List<InGameMissionBase> CurrentMissionList { get; } = [];

    protected override void OnInstance()
    {
        foreach (InGameMissionData row in BinaryParser.StartLoadData<InGameMissionData>("PLAY_QUEST_MISSION_TABLE_data"))
            if (!table.TryAdd(row.missionIndex, row)) Log.Error($"Mission {row.missionIndex} is defined twice: the first counts.");
    }

    public InGameMissionData? GetMissionData(int index) => table.GetValueOrDefault(index);

    /// <summary>Null for a type that rounds can't check.</summary>
    internal static InGameMissionBase? SetMission(InGameMissionData row) => row.missionType switch
    {
        INGAME_MISSION_TYPE.ROUND_SCORE => new InGameMission_RoundScore(row),
        INGAME_MISSION_TYPE.SCORE => new InGameMission_HoleScore(row),
        INGAME_MISSION_TYPE.SHOT => new InGameMission_Shot(row),
        INGAME_MISSION_TYPE.SHOT_AVERAGE => new InGameMission_ShotAverage(row),
        INGAME_MISSION_TYPE.FIELD => new InGameMission_Terrain(row),
        INGAME_MISSION_TYPE.RUNDIST => new InGameMission_RunDistance(row),
        INGAME_MISSION_TYPE.OBJECT => new InGameMission_Collision(row),
        INGAME_MISSION_TYPE.BIRDPOINT => new InGameMission_BirdPoint(row),
        _ => null,
    };

    /// <summary>Adds a goal for the next round.</summary>
    public InGameMissionData? AddMissionData(int index)
    {
        if (GetMissionData(index) is not { } row) return null;
        // A type that SetMission doesn't support, such as APPROACH, adds nothing, yet the row is
        // still returned. A result other than null therefore doesn't prove that the list grew.
        if (SetMission(row) is { } mission) CurrentMissionList.Add(mission);
        return row;
    }

    /// <summary>
    /// With the list empty, CheckComplete returns true, because TrueForAll holds for no elements.
    /// </summary>
    public void ResetMissionData() => CurrentMissionList.Clear();

    /// <summary>Whether all of them are fulfilled.</summary>
    public bool CheckComplete() => CurrentMissionList.TrueForAll(static mission => mission.IsComplete());

    public bool CheckCategory(INGAME_MISSION_TYPE type) => GetCurrentMissionData(type) is not null;

    public InGameMissionBase? GetCurrentMissionData(INGAME_MISSION_TYPE type) =>
        CurrentMissionList.Find(mission => mission.missionInfo.missionType == type);

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (Round.mRecords.WasLastStrokeAutomatic) return;
        // The record of the unfinished hole goes along, because MissionRound adds it to the
        // finished holes in its sums.
        UpdateMissions(shot.Record, (mission, round) => mission.OnShot(round, shot));
    }

    /// <summary>
    /// Without a current hole, sums cover FinishedHoles alone, so the hole must already be in that
    /// list when this runs.
    /// </summary>
    public void CheckProgressQuestGameHoleResult() => UpdateMissions(null, static (mission, round) => mission.OnHole(round));

    public void CheckProgressQuestGameResult() => UpdateMissions(null, static (mission, round) => mission.OnRound(round));

    void UpdateMissions(Record? currentHole, Action<InGameMissionBase, MissionRound> update)
    {
        // Shared rooms and replays leave the counters untouched.
        if (CurrentMissionList.Count == 0 || Room.IsShared || Room.IsReplayMode) return;
        var round = new MissionRound(Round, currentHole);
        foreach (InGameMissionBase mission in CurrentMissionList)
        {
            // Set only once there is something to judge: a mission for 100% starts with a progress
            // of 0, which IsFail would otherwise take for a failure.
            mission.isCheckFail = true;
            update(mission, round);
        }
        // Refreshed after the loop, so that the display reads the counters of all missions in
        // their new state.
        UIWindowManager.Instance?.InGame?.GetGameUI<UIIngamePlayQuestMissionInfo>()?.OnRefresh();
    }

    /// <summary>
    /// One flag is enough for the whole list, because UpdateMissions marks all missions together.
    /// </summary>
    public bool SaveLocalData() => Saves.Save(INGAME_MISSION_DATA_KEY, new InGameMissionLocalData
    {
        missionBasesList = [.. CurrentMissionList.Select(static mission => mission.missionInfo.missionIndex)],
        missionProgressCountList = [.. CurrentMissionList.Select(static mission => mission.missionProgressCount)],
        missionAccumulateCountList = [.. CurrentMissionList.Select(static mission => mission.missionAccumulateCount)],
        isChecked = CurrentMissionList.Exists(static mission => mission.isCheckFail),
    });

    /// <summary>Restores the missions of an interrupted round; false if none are saved on this device.</summary>
    public bool LoadLocalData()
    {
        // Returns before the list is cleared, so the present missions stay if nothing was saved.
        if (Saves.Load<InGameMissionLocalData>(INGAME_MISSION_DATA_KEY) is not { } saved) return false;
        CurrentMissionList.Clear();
        for (int i = 0; i < saved.missionBasesList.Count; i++)
        {
            // A skipped mission still uses up its index, so the others keep their own counters: if
            // the second of three ids is unknown, the third still reads index 2.
            if (GetMissionData(saved.missionBasesList[i]) is not { } row || SetMission(row) is not { } mission) continue;
            // A counter list that is too short yields 0 instead of an exception.
            mission.missionProgressCount = saved.missionProgressCountList.ElementAtOrDefault(i);
            mission.missionAccumulateCount = saved.missionAccumulateCountList.ElementAtOrDefault(i);
            mission.isCheckFail = saved.isChecked;
            CurrentMissionList.Add(mission);
        }
        return true;
    }
}
