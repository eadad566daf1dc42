using System.Text.Json;

namespace Plumefrolic;

/// <summary>The lessons that the player has completed, and the badges for lessons.</summary>
public sealed class TutorialDataManager : Singleton<TutorialDataManager>
{
    /// <summary>Up to this, a number stands for a level whose reward was taken; above it, for a lesson.</summary>
    const uint LastLevel = 50;

    const string Seen = "1", New = "0";

    /// <summary>Players with this grade or a higher one aren't reminded of the lessons after a defeat.</summary>
    const eMATCH_GRADE KnowsEnough = eMATCH_GRADE.GOLD;

    readonly HashSet<uint> cleared = [];
    Dictionary<string, string> newGameTipNotificationContainer = [];
    bool isNew;
    bool isDefeated;
    bool isPresentWaiting;

    public byte TutorialFlag { get; set; }

    /// <summary>The level with which the menu opens.</summary>
    public eTutorialTipStageType SelectedGameTipTab { get; set; }

    /// <summary>The lesson or level that is being reported to the server; null for none.</summary>
    public uint? CurrentClearId { get; set; }

    /// <summary>Receives each reward, and the amount that the player had before.</summary>
    public Action<ITEM_INFO, long>? ClearGameTipRewardInfoCallback { get; set; }

    public IReadOnlyList<TutorialTipGradeReward> tutorialTipGradeRewardList { get; private set; } = [];

    static string NewKey => ServerFolder.KeyOf($"{Login.playerID}ENABLE_NEW_GAME_TIP_NOTIFICATION");

    static string DefeatedKey => ServerFolder.KeyOf($"{Login.playerID}ENABLE_DEFEATED_GAME_TIP_NOTIFICATION");

    static string PendingLessonsKey => ServerFolder.KeyOf($"{Login.playerID}UNHEARD_LESSONS");

    /// <summary>
    /// Completed lessons that the server hasn't confirmed yet. They are saved on the device, so that a player who leaves without a
    /// connection loses nothing.
    /// </summary>
    public IReadOnlyList<uint> PendingLessons =>
        [.. Settings.Current.GetString(PendingLessonsKey).Split(',').Select(static id => uint.TryParse(id, out uint lesson) ? lesson : 0)
        .Where(static lesson => lesson > LastLevel)];

    public bool EnableGameTipNotification => isNew || isDefeated || isPresentWaiting;

    /// <summary>Setting it to false marks all new lessons as seen.</summary>
    public bool EnableNewGameTipNotification
    {
        get => isNew;
        set
        {
            if (isNew && !value) MarkAll(Seen);
            isNew = value;
        }
    }

    public bool EnableDefeatedGameTipNotification
    {
        get => isDefeated;
        set
        {
            isDefeated = value;
            Settings.Current.Set(DefeatedKey, value.ToString());
        }
    }

    public bool EnableLessonLevelRewadNotification => isPresentWaiting;

    static IEnumerable<TutorialAct> Open => Story.tutorialActList.Where(static act => act.CheckEntryPossibleStage());

    /// <summary>Whether the player has completed all lessons that are currently available.</summary>
    public bool IsGameTipAllClearByEnteryPossibleStage => Open.All(act => GetGameTipLevelClearData(act.mID));

    protected override void OnInstance() =>
        tutorialTipGradeRewardList = BinaryParser.StartLoadData<TutorialTipGradeReward>("TUTORIAL_TIP_GRADE_REWARD_TABLE_data");

    /// <summary>Loads the data for a login, because each account has its own marks.</summary>
    public void InitLogin()
    {
        SelectedGameTipTab = eTutorialTipStageType.TRAINEE;
        CurrentClearId = null;
        cleared.Clear();
        try
        {
            newGameTipNotificationContainer =
                JsonSerializer.Deserialize<Dictionary<string, string>>(Settings.Current.GetString(NewKey, "{}")) ?? [];
        }
        catch (JsonException)
        {
            newGameTipNotificationContainer = [];
        }
        isNew = newGameTipNotificationContainer.ContainsValue(New) || Settings.Current.GetString(DefeatedKey) == bool.TrueString;
        isDefeated = isPresentWaiting = false;
    }

    /// <summary>
    /// Marks all lessons as not completed when the player starts over. If this happened on another device, it is only known after the
    /// login, which has already read the old marks.
    /// </summary>
    public void OnAccountReset()
    {
        foreach (string key in (string[])[NewKey, DefeatedKey, PendingLessonsKey]) Settings.Current.Delete(key);
        (newGameTipNotificationContainer, isNew, isDefeated) = ([], false, false);
    }

    void MarkAll(string mark)
    {
        foreach (string lesson in newGameTipNotificationContainer.Keys) newGameTipNotificationContainer[lesson] = mark;
        SaveMarks();
    }

    void SaveMarks() => Settings.Current.Set(NewKey, JsonSerializer.Serialize(newGameTipNotificationContainer));

    public bool IsNewLesson(uint lesson) => newGameTipNotificationContainer.GetValueOrDefault($"{lesson}") == New;

    public void SetNetworkData(IEnumerable<uint> clearList)
    {
        cleared.Clear();
        cleared.UnionWith(clearList);
        isNew &= !IsGameTipAllClearByEnteryPossibleStage; // may have been completed on another device
        RefeshLessonLevelRewadNotification();
    }

    /// <param name="isHeard">False when the lesson was completed, true when the server has answered.</param>
    public void SavePendingLesson(uint lesson, bool isHeard)
    {
        if (lesson > LastLevel && PendingLessons.Contains(lesson) == isHeard)
            Settings.Current.Set(PendingLessonsKey,
                string.Join(',', isHeard ? PendingLessons.Where(kept => kept != lesson) : PendingLessons.Append(lesson)));
    }

    /// <returns>Whether it was completed for the first time.</returns>
    public bool SetGameTipLevelClearData(uint id)
    {
        CurrentClearId = null;
        if (!cleared.Add(id)) return false;
        RefeshLessonLevelRewadNotification();
        return true;
    }

    public bool GetGameTipLevelClearData(uint lesson) => lesson > LastLevel && cleared.Contains(lesson);

    public bool IsReceivedLessonLevelClearReward(eTutorialTipStageType level) => cleared.Contains((uint)level);

    /// <summary>Whether all lessons of the level are completed. A level without lessons never is.</summary>
    public bool IsLessonLevelClear(eTutorialTipStageType level) =>
        Story.tutorialActByLevelContainer.Contains(level)
            && Story.tutorialActByLevelContainer[level].All(act => GetGameTipLevelClearData(act.mID));

    public bool IsLessonLevelReward(eTutorialTipStageType level) => !IsReceivedLessonLevelClearReward(level) && IsLessonLevelClear(level);

    public TutorialTipGradeReward? GetTutorialTipGradeRewardData(eTutorialTipStageType level) =>
        tutorialTipGradeRewardList.FirstOrDefault(reward => reward.lessonLevel == level);

    public void RefeshLessonLevelRewadNotification() =>
        isPresentWaiting = Story.tutorialActByLevelContainer.Any(level => IsLessonLevelReward(level.Key));

    /// <summary>Suggests the lessons after a defeat.</summary>
    public void SetTutorialResult(eRESULT result)
    {
        if (result == eRESULT.LOSE && Matches.mMatchInfo?.bestGrade < KnowsEnough)
            EnableDefeatedGameTipNotification = !IsGameTipAllClearByEnteryPossibleStage;
    }

    /// <summary>Marks the lessons that a higher grade may have unlocked.</summary>
    public void OnSetNewMatchData()
    {
        string[] opened = [.. Open.Select(static act => $"{act.mID}").Where(id => !newGameTipNotificationContainer.ContainsKey(id))];
        if (opened.Length == 0) return;
        foreach (string id in opened) newGameTipNotificationContainer[id] = New;
        SaveMarks();
        EnableNewGameTipNotification = !IsGameTipAllClearByEnteryPossibleStage;
    }
}
