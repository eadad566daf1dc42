using System.Text.Json;

namespace Plumefrolic;

/// <summary>What the player has learned, and which lessons deserve a red dot.</summary>
public sealed class TutorialDataManager : Singleton<TutorialDataManager>
{
    /// <summary>Up to here a number is that of a level whose present was taken, above it that of a lesson.</summary>
    const uint LastLevel = 50;

    const string Seen = "1", New = "0";

    /// <summary>Who plays in a higher grade needs no reminder after a defeat.</summary>
    const eMATCH_GRADE KnowsEnough = eMATCH_GRADE.GOLD;

    readonly HashSet<uint> cleared = [];
    Dictionary<string, string> newGameTipNotificationContainer = [];
    bool isNew;
    bool isDefeated;
    bool isPresentWaiting;

    public byte TutorialFlag { get; set; }

    /// <summary>The level that the menu opens on.</summary>
    public eTutorialTipStageType SelectedGameTipTab { get; set; }

    /// <summary>What the server is just told to be learned; null for nothing.</summary>
    public uint? CurrentClearId { get; set; }

    /// <summary>Hears each present, and what the purse held before it.</summary>
    public Action<ITEM_INFO, long>? ClearGameTipRewardInfoCallback { get; set; }

    public IReadOnlyList<TutorialTipGradeReward> tutorialTipGradeRewardList { get; private set; } = [];

    static string NewKey => ServerFolder.KeyOf($"{Login.playerID}ENABLE_NEW_GAME_TIP_NOTIFICATION");

    static string DefeatedKey => ServerFolder.KeyOf($"{Login.playerID}ENABLE_DEFEATED_GAME_TIP_NOTIFICATION");

    static string UnheardKey => ServerFolder.KeyOf($"{Login.playerID}UNHEARD_LESSONS");

    /// <summary>
    /// Learned, but the server hasn't answered yet. Lies on the device: a player who leaves while the line is broken loses nothing.
    /// </summary>
    public IReadOnlyList<uint> Unheard =>
        [.. Settings.Current.GetString(UnheardKey).Split(',').Select(static id => uint.TryParse(id, out uint lesson) ? lesson : 0)
        .Where(static lesson => lesson > LastLevel)];

    public bool EnableGameTipNotification => isNew || isDefeated || isPresentWaiting;

    /// <summary>Off means that the player has seen all that is new.</summary>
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

    /// <summary>Nothing is left that the player could learn now.</summary>
    public bool IsGameTipAllClearByEnteryPossibleStage => Open.All(act => GetGameTipLevelClearData(act.mID));

    protected override void OnInstance() =>
        tutorialTipGradeRewardList = BinaryParser.StartLoadData<TutorialTipGradeReward>("TUTORIAL_TIP_GRADE_REWARD_TABLE_data");

    /// <summary>Another account may have come: its marks are its own.</summary>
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
    /// The player begins anew, and has all to learn again. On another machine this is only heard after the login, which has read the old
    /// marks.
    /// </summary>
    public void OnAccountReset()
    {
        foreach (string key in (string[])[NewKey, DefeatedKey, UnheardKey]) Settings.Current.Delete(key);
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
        isNew &= !IsGameTipAllClearByEnteryPossibleStage; // new on this machine, but learned on another
        RefeshLessonLevelRewadNotification();
    }

    /// <param name="isHeard">False when it is learned, true when the server has answered.</param>
    public void KeepUnheard(uint lesson, bool isHeard)
    {
        if (lesson > LastLevel && Unheard.Contains(lesson) == isHeard)
            Settings.Current.Set(UnheardKey, string.Join(',', isHeard ? Unheard.Where(kept => kept != lesson) : Unheard.Append(lesson)));
    }

    /// <returns>Whether it is learned for the first time.</returns>
    public bool SetGameTipLevelClearData(uint id)
    {
        CurrentClearId = null;
        if (!cleared.Add(id)) return false;
        RefeshLessonLevelRewadNotification();
        return true;
    }

    public bool GetGameTipLevelClearData(uint lesson) => lesson > LastLevel && cleared.Contains(lesson);

    public bool IsReceivedLessonLevelClearReward(eTutorialTipStageType level) => cleared.Contains((uint)level);

    /// <summary>Whether all lessons of the level are learned; one without any never is.</summary>
    public bool IsLessonLevelClear(eTutorialTipStageType level) =>
        Story.tutorialActByLevelContainer.Contains(level)
            && Story.tutorialActByLevelContainer[level].All(act => GetGameTipLevelClearData(act.mID));

    public bool IsLessonLevelReward(eTutorialTipStageType level) => !IsReceivedLessonLevelClearReward(level) && IsLessonLevelClear(level);

    public TutorialTipGradeReward? GetTutorialTipGradeRewardData(eTutorialTipStageType level) =>
        tutorialTipGradeRewardList.FirstOrDefault(reward => reward.lessonLevel == level);

    public void RefeshLessonLevelRewadNotification() =>
        isPresentWaiting = Story.tutorialActByLevelContainer.Any(level => IsLessonLevelReward(level.Key));

    /// <summary>A defeat is a good moment to learn something.</summary>
    public void SetTutorialResult(eRESULT result)
    {
        if (result == eRESULT.LOSE && Matches.mMatchInfo?.bestGrade < KnowsEnough)
            EnableDefeatedGameTipNotification = !IsGameTipAllClearByEnteryPossibleStage;
    }

    /// <summary>A higher grade may have opened lessons.</summary>
    public void OnSetNewMatchData()
    {
        string[] opened = [.. Open.Select(static act => $"{act.mID}").Where(id => !newGameTipNotificationContainer.ContainsKey(id))];
        if (opened.Length == 0) return;
        foreach (string id in opened) newGameTipNotificationContainer[id] = New;
        SaveMarks();
        EnableNewGameTipNotification = !IsGameTipAllClearByEnteryPossibleStage;
    }
}
