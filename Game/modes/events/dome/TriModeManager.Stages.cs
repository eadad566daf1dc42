using System.Globalization;
using System.Text.Json.Nodes;

namespace Q4;

/// <content>The stops of the present week, and how far the player has come.</content>
public sealed partial class TriModeManager
{
    public const string TRIMODE_DATA_KEY = "TriModetData", TRIMODE_DECK_DATA_KEY = "TriModetDeckData";
    const string playerPrefStringKey = "TrimodeWeekSaveKey";

    readonly Dictionary<int, List<long>> friendsByStage = [];

    /// <summary>The stop that the player has picked, or plays.</summary>
    public TriModeInfoData? CurrentStage { get; set; }

    /// <summary>The highest stop that is done this week; 0 for none.</summary>
    public int LastStageID { get; private set; }

    /// <summary>A round has brought points that the map has yet to show.</summary>
    public bool IsShowTeamPointPanel { get; set; }

    /// <summary>The stop that is being played; null if there is none.</summary>
    public TriModeLocalData? LocalData { get; private set; }

    /// <summary>The team that was last saved or loaded.</summary>
    public TriModeLocalDeckData? LocalDeckData { get; private set; }

    static string WeekKey => ServerFolder.GetSettingKey($"{playerPrefStringKey}{Login.playerID}");

    public void SetCurrentSchedule(TRI_MODE_FULL_INFO info)
    {
        triModeControl.SetInfo(info.seasonID, info.groupID);
        friendsByStage.Clear(); // they belong to last week or to another player
        SetLastClearStage(info.clearedStage);
    }

    public void SetLastClearStage(int stage) => LastStageID = GetStage(stage) is null ? 0 : stage;

    public IReadOnlyList<TriModeInfoData> GetStageList() => [.. stages[CurrentGroupId]];

    public TriModeInfoData? GetStage(int stage) => GetStageInfo(CurrentGroupId, stage);

    public TriModeInfoData? GetStageInfo(int group, int stage) => stages[group].FirstOrDefault(row => row.stageID == stage);

    public TriModeInfoData? GetStageByPlayQuest(int quest) => stages[CurrentGroupId].FirstOrDefault(row => row.playQuestIndex == quest);

    /// <summary>Stops are finished in order, so all stops up to the last one are finished.</summary>
    public bool GetClearedStage(int quest) => GetStageByPlayQuest(quest) is { } stage && stage.stageID <= LastStageID;

    public STAGE_STATE GetState(TriModeInfoData stage) => stage.stageID <= LastStageID ? STAGE_STATE.OPENED
        : stage.stageID == LastStageID + 1 ? STAGE_STATE.CURRENT
        : STAGE_STATE.LOCKED;

    /// <summary>Whether the player looks at a week for the first time on this device.</summary>
    public bool CheckWeekChange()
    {
        if (Settings.Current.GetInt(WeekKey) == CurrentCycleIndex) return false;
        Settings.Current.Set(WeekKey, CurrentCycleIndex);
        return true;
    }

    public static void OnAccountReset() => Settings.Current.Delete(WeekKey);

    /// <summary>Requests the friends' positions. Does nothing if the player has no friends or the week isn't known yet.</summary>
    public void SendFriendLocationInfo()
    {
        if (CurrentCycleIndex > 0 && Friends.GetFriendCount() > 0)
            Web.GAME_REQ_TRIMODE_FRIEND_STAGE_LOCATION(CurrentCycleIndex, Friends.GetFriendDic().Keys,
                answer => SetFriendList(answer?["friendStageInfos"] as JsonArray));
    }

    /// <param name="friendKeysByStage">The friends' keys for each stop. An entry that isn't a list changes nothing.</param>
    public void SetFriendList(JsonArray? friendKeysByStage)
    {
        for (int i = 0; i < friendKeysByStage?.Count; i++)
            if (friendKeysByStage[i] is JsonArray keys)
                friendsByStage[i + 1] = [.. keys.Where(static key => long.TryParse($"{key}", out _))
                    .Select(static key => long.Parse($"{key}", CultureInfo.InvariantCulture))];
        UIWindowManager.Instance?.GetMenu<UITriModeStageMain>()?.RefreshRender(false);
    }

    /// <summary>Leaves out players who are no longer friends.</summary>
    public IReadOnlyList<FriendInfo> GetFriends(int stage) =>
        [.. (friendsByStage.GetValueOrDefault(stage) ?? []).Select(Friends.GetFriendDic().GetValueOrDefault).OfType<FriendInfo>()];

    /// <summary>Saves the selected stop at the start of its round.</summary>
    public bool SaveLocalData()
    {
        if (CurrentStage is not { } stage) return false;
        LocalData = new TriModeLocalData
        {
            weekID = (ushort)CurrentCycleIndex, currentGroupID = stage.groupID, currentStageID = (byte)stage.stageID,
            localDeck = [.. Decks.Data.GetDeck(eDeckType.trimode)],
        };
        return Saves.Save(TRIMODE_DATA_KEY, LocalData);
    }

    /// <summary>Restores the stop of an interrupted round.</summary>
    public bool LoadLocalData()
    {
        LocalData = Saves.Load<TriModeLocalData>(TRIMODE_DATA_KEY);
        if (LocalData is not { } saved) return false;
        CurrentStage = GetStageInfo(saved.currentGroupID, saved.currentStageID);
        return true;
    }

    /// <summary>Whether a round that was cut off belongs to a week that is over.</summary>
    public bool IsRoundTooLate() =>
        !LoadLocalData() || !IsOpened() || LocalData!.weekID != CurrentCycleIndex || LocalData.currentGroupID != CurrentGroupId;

    public void ResetLocalData() => LocalData = null;

    public bool SaveLocalDeckData()
    {
        LocalDeckData = new TriModeLocalDeckData { localDeck = [.. Decks.Data.GetDeck(eDeckType.trimode)] };
        return Saves.Save(TRIMODE_DECK_DATA_KEY, LocalDeckData);
    }

    public bool LoadLocalDeckData()
    {
        LocalDeckData = Saves.Load<TriModeLocalDeckData>(TRIMODE_DECK_DATA_KEY);
        return LocalDeckData is not null;
    }
}
