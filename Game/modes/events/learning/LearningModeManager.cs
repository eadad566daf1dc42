using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// The Trick Yard: short rounds with a target. Each trick has its own opening times, and its levels are unlocked one by one. In near-pin
/// tricks the distances of three balls count; the others go on as long as the holes are good enough.
/// </summary>
public sealed partial class LearningModeManager : Singleton<LearningModeManager>
{
    ILookup<int, LearningModeGameTable> levels = Enumerable.Empty<LearningModeGameTable>().ToLookup(static row => row.gameGroup);
    ILookup<int, LearningModeGameRuleTable> grades = Enumerable.Empty<LearningModeGameRuleTable>().ToLookup(static row => row.resultGroup);
    ILookup<int, LearningModeRewardEventTable> rewardEvents = Enumerable.Empty<LearningModeRewardEventTable>()
        .ToLookup(static row => row.event_group);
    Dictionary<int, LearningModeRewardTable> rewards = [];

    static DateTime Now => ServerClock.GetCurrentTime();

    public IReadOnlyList<LearningModeTable> LearningModeTables { get; private set; } = [];

    /// <summary>The selected trick and its level.</summary>
    public LearningModeTable? CurrentModeTable { get; set; }

    public LearningModeGameTable? CurrentGameTable
    {
        get;
        set
        {
            field = value;
            CurrentGrades = value is null ? [] : GetLearningModeGameRuleTables(value);
        }
    }

    /// <summary>The results required for each grade of the level.</summary>
    public IReadOnlyList<LearningModeGameRuleTable> CurrentGrades { get; set; } = [];

    public void Parse()
    {
        levels = BinaryParser.StartLoadData<LearningModeGameTable>("LEARNING_MODE_GAME_TABLE_data").ToLookup(static row => row.gameGroup);
        grades = BinaryParser.StartLoadData<LearningModeGameRuleTable>("LEARNING_MODE_GAME_RULE_TABLE_data")
            .ToLookup(static row => row.resultGroup);
        rewards = BinaryParser.StartLoadData<LearningModeRewardTable>("LEARNING_MODE_REWARD_TABLE_data", autoArray: true)
            .ToDictionary(static row => row.ID);
        rewardEvents = BinaryParser.StartLoadData<LearningModeRewardEventTable>("LEARNING_MODE_REWARD_EVENT_TABLE_data")
            .ToLookup(static row => row.event_group);
        LearningModeTables = BinaryParser.StartLoadData<LearningModeTable>("LEARNING_MODE_TABLE_data");
        int weeksInRotation = LearningModeTables.Where(static trick => trick.gameType == LEARNING_MODE_TYPE.WEEKLY)
            .Select(static trick => trick.openOrder).DefaultIfEmpty(1).Max();
        foreach (LearningModeTable trick in LearningModeTables) trick.SetTimes(weeksInRotation);
    }

    public LearningModeTable? GetLearningModeTable(int group) => LearningModeTables.FirstOrDefault(trick => trick.gameGroup == group);

    public IReadOnlyList<LearningModeGameTable> GetLearningModeGameTables(LearningModeTable trick) => [.. levels[trick.gameGroup]];

    public IReadOnlyList<LearningModeGameRuleTable> GetLearningModeGameRuleTables(LearningModeGameTable level) =>
        [.. grades[level.result_Group]];

    public LearningModeRewardTable? GetLearningModeRewardTable(LearningModeGameRuleTable grade) => rewards.GetValueOrDefault(grade.reward);

    /// <summary>What is offered now, the next to open first.</summary>
    public IReadOnlyList<LearningModeTable> GetOfferedTricks()
    {
        DateTime now = Now;
        return [.. LearningModeTables.Where(trick => trick.Times.IsOpen(now))
            .OrderBy(trick => trick.Times.GetSchedule(now).StartTime).ThenBy(static trick => trick.listOrder)
            .DistinctBy(static trick => trick.listOrder)];
    }

    /// <summary>The factor for a reward of the current level on the day when the round began; 0 on ordinary days.</summary>
    public float GetLearningModeRewardEventMultiply(ITEM_INFO reward) => CurrentGrades.Select(GetLearningModeRewardTable)
        .FirstOrDefault(
            row => row?.Rewards.Any(entry => (entry.Type, entry.Id) == ((eITEM_TYPE)reward.itemType,
                reward.itemId)) == true) is { } rewardRow
        ? GetRewardFactor(SingleRoundingSave.Instance.BeginTime, rewardRow, (eITEM_TYPE)reward.itemType, reward.itemId) : 0f;

    /// <summary>The rewards of a grade today, or on the opening day if the trick is closed.</summary>
    public (eITEM_TYPE Type, int Id, int Count)[] GetRewards(LearningModeTable trick, LearningModeRewardTable grade) =>
        [.. grade.Rewards.Select(reward =>
            GetLearningModeRewardEventMultiply(trick, grade, reward.Type, reward.Id) is > 0f and var factor
                ? reward with { Count = (int)(reward.Count * factor) } : reward)];

    public float GetLearningModeRewardEventMultiply(LearningModeTable trick, LearningModeRewardTable reward, eITEM_TYPE type, int id) =>
        // bonus hours that begin with the trick count from the next moment on
        GetRewardFactor(IsOpen(trick) ? Now : GetSchedule(trick).StartTime.AddTicks(1), reward, type, id);

    float GetRewardFactor(DateTime time, LearningModeRewardTable reward, eITEM_TYPE type, int id) =>
        rewardEvents[reward.event_group]
        .FirstOrDefault(bonus => bonus.reward_type == type && bonus.IsRunningAt(time)
            && (type != eITEM_TYPE.GEAR_SCROLL || bonus.reward_sub_type == Items.GetItem(id).sub_type))?.multiple_value ?? 0f;
}
