using System.Text.Json;

namespace Plumefrolic;

/// <summary>The lessons that the player has completed, and the badges for lessons.</summary>
public sealed class TutorialDataManager : Singleton<TutorialDataManager>
{
    /// <summary>Up to this, a number stands for a level whose reward was taken; above it, for a lesson.</summary>
    const uint MaxLevelId = 50;

    const string SeenMark = "1", NewMark = "0";

    /// <summary>Players with this grade or a higher one aren't reminded of the lessons after a defeat.</summary>
    const eMATCH_GRADE NoReminderGrade = eMATCH_GRADE.GOLD;

    readonly HashSet<uint> completedIds = [];
    Dictionary<string, string> newGameTipNotificationContainer = [];
    bool hasNewLessons;
    bool hasDefeatReminder;
    bool hasUnclaimedReward;

    public byte TutorialFlag { get; set; }

    /// <summary>The level with which the menu opens.</summary>
    public eTutorialTipStageType SelectedGameTipTab { get; set; }

    /// <summary>The lesson or level that is being reported to the server; null for none.</summary>
    public uint? CurrentClearId { get; set; }

    /// <summary>Receives each reward, and the amount that the player had before.</summary>
    public Action<ITEM_INFO, long>? ClearGameTipRewardInfoCallback { get; set; }

    public IReadOnlyList<TutorialTipGradeReward> tutorialTipGradeRewardList { get; private set; } = [];

    static string NewKey => ServerFolder.GetSettingKey($"{Login.playerID}ENABLE_NEW_GAME_TIP_NOTIFICATION");

    static string DefeatedKey => ServerFolder.GetSettingKey($"{Login.playerID}ENABLE_DEFEATED_GAME_TIP_NOTIFICATION");

    static string PendingLessonsKey => ServerFolder.GetSettingKey($"{Login.playerID}UNHEARD_LESSONS");

    /// <summary>
    /// Completed lessons that the server hasn't confirmed yet. They are saved on the device, so that a player who leaves without a
    /// connection loses nothing.
    /// </summary>
    public IReadOnlyList<uint> PendingLessons =>
        [.. Settings.Current.GetString(PendingLessonsKey).Split(',').Select(static id => uint.TryParse(id, out uint lesson) ? lesson : 0)
            .Where(static lesson => lesson > MaxLevelId)];

    public bool EnableGameTipNotification => hasNewLessons || hasDefeatReminder || hasUnclaimedReward;

    /// <summary>Setting it to false marks all new lessons as seen.</summary>
    public bool EnableNewGameTipNotification
    {
        get => hasNewLessons;
        set
        {
            if (hasNewLessons && !value) MarkAll(SeenMark);
            hasNewLessons = value;
        }
    }

    public bool EnableDefeatedGameTipNotification
    {
        get => hasDefeatReminder;
        set
        {
            hasDefeatReminder = value;
            Settings.Current.Set(DefeatedKey, value.ToString());
        }
    }

    public bool EnableLessonLevelRewadNotification => hasUnclaimedReward;

    static IEnumerable<TutorialAct> OpenLessons => Story.tutorialActList.Where(static act => act.CheckEntryPossibleStage());

    /// <summary>Whether the player has completed all lessons that are currently available.</summary>
    public bool IsGameTipAllClearByEnteryPossibleStage => OpenLessons.All(act => GetGameTipLevelClearData(act.mID));

    protected override void OnInstance() =>
        tutorialTipGradeRewardList = BinaryParser.StartLoadData<TutorialTipGradeReward>("TUTORIAL_TIP_GRADE_REWARD_TABLE_data");

    /// <summary>Loads the data for a login, because each account has its own marks.</summary>
    public void InitLogin()
    {
        SelectedGameTipTab = eTutorialTipStageType.TRAINEE;
        CurrentClearId = null;
        completedIds.Clear();
        try
        {
            newGameTipNotificationContainer =
                JsonSerializer.Deserialize<Dictionary<string, string>>(Settings.Current.GetString(NewKey, "{}")) ?? [];
        }
        catch (JsonException)
        {
            newGameTipNotificationContainer = [];
        }
        hasNewLessons = newGameTipNotificationContainer.ContainsValue(NewMark)
            || Settings.Current.GetString(DefeatedKey) == bool.TrueString;
        hasDefeatReminder = hasUnclaimedReward = false;
    }

    /// <summary>
    /// Marks all lessons as not completed when the player starts over. If this happened on another device, it is only known after the
    /// login, which has already read the old marks.
    /// </summary>
    public void OnAccountReset()
    {
        foreach (string key in (string[])[NewKey, DefeatedKey, PendingLessonsKey]) Settings.Current.Delete(key);
        (newGameTipNotificationContainer, hasNewLessons, hasDefeatReminder) = ([], false, false);
    }

    void MarkAll(string mark)
    {
        foreach (string lesson in newGameTipNotificationContainer.Keys) newGameTipNotificationContainer[lesson] = mark;
        SaveMarks();
    }

    void SaveMarks() => Settings.Current.Set(NewKey, JsonSerializer.Serialize(newGameTipNotificationContainer));

    public bool IsNewLesson(uint lesson) => newGameTipNotificationContainer.GetValueOrDefault($"{lesson}") == NewMark;

    public void SetNetworkData(IEnumerable<uint> clearList)
    {
        completedIds.Clear();
        completedIds.UnionWith(clearList);
        hasNewLessons &= !IsGameTipAllClearByEnteryPossibleStage; // may have been completed on another device
        RefeshLessonLevelRewadNotification();
    }

    /// <param name="isConfirmed">False when the lesson was completed, true when the server has answered.</param>
    public void SavePendingLesson(uint lesson, bool isConfirmed)
    {
        if (lesson > MaxLevelId && PendingLessons.Contains(lesson) == isConfirmed)
            Settings.Current.Set(PendingLessonsKey,
                string.Join(',',
                    isConfirmed ? PendingLessons.Where(pendingLesson => pendingLesson != lesson) : PendingLessons.Append(lesson)));
    }

    /// <returns>Whether it was completed for the first time.</returns>
    public bool SetGameTipLevelClearData(uint id)
    {
        CurrentClearId = null;
        if (!completedIds.Add(id)) return false;
        RefeshLessonLevelRewadNotification();
        return true;
    }

    public bool GetGameTipLevelClearData(uint lesson) => lesson > MaxLevelId && completedIds.Contains(lesson);

    public bool IsReceivedLessonLevelClearReward(eTutorialTipStageType level) => completedIds.Contains((uint)level);

    /// <summary>Whether all lessons of the level are completed. A level without lessons never is.</summary>
    public bool IsLessonLevelClear(eTutorialTipStageType level) =>
        Story.tutorialActByLevelContainer.Contains(level)
            && Story.tutorialActByLevelContainer[level].All(act => GetGameTipLevelClearData(act.mID));

    public bool IsLessonLevelReward(eTutorialTipStageType level) => !IsReceivedLessonLevelClearReward(level) && IsLessonLevelClear(level);

    public TutorialTipGradeReward? GetTutorialTipGradeRewardData(eTutorialTipStageType level) =>
        tutorialTipGradeRewardList.FirstOrDefault(reward => reward.lessonLevel == level);

    public void RefeshLessonLevelRewadNotification() =>
        hasUnclaimedReward = Story.tutorialActByLevelContainer.Any(level => IsLessonLevelReward(level.Key));

    /// <summary>Suggests the lessons after a defeat.</summary>
    public void SetTutorialResult(eRESULT result)
    {
        if (result == eRESULT.LOSE && Matches.mMatchInfo?.bestGrade < NoReminderGrade)
            EnableDefeatedGameTipNotification = !IsGameTipAllClearByEnteryPossibleStage;
    }

    /// <summary>Marks the lessons that a higher grade may have unlocked.</summary>
    public void OnSetNewMatchData()
    {
        string[] newIds = [.. OpenLessons.Select(static act => $"{act.mID}").Where(id => !newGameTipNotificationContainer.ContainsKey(id))];
        if (newIds.Length == 0) return;
        foreach (string id in newIds) newGameTipNotificationContainer[id] = NewMark;
        SaveMarks();
        EnableNewGameTipNotification = !IsGameTipAllClearByEnteryPossibleStage;
    }
}
