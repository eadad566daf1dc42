namespace Plumefrolic.Server;

/// <summary>The rounds of the story. Each unlocks the next one and gives a reward, which is larger the first time.</summary>
sealed class StoryActs(Mailbox mails)
{
    /// <summary>The type of the row that marks an act as completed.</summary>
    public const string StoryType = "DRAMA_STORY";

    readonly TableRow[] acts = [.. TableRow.Read("ACT_TABLE").Where(static row => row.Int("CHAPTER") != 0)];
    readonly Dictionary<int, int> storyTasks = TableRow.Read("QUEST_ACT_TABLE").Where(static row => row.Text("TYPE") == StoryType)
        .ToDictionary(static row => row.Int("ACT"), static row => row.Int("ID"));
    readonly ILookup<int, int> tasks = TableRow.Read("QUEST_ACT_TABLE").Where(IsTask)
        .ToLookup(static row => row.Int("ACT"), static row => row.Int("ID"));
    readonly Dictionary<int, TableRow> chapters = TableRow.Read("CHAPTER_TABLE").ToDictionary(static row => row.Int("ID"));
    readonly ILookup<int, TableRow> rewards = TableRow.Read("REWARD_ACT_TABLE").ToLookup(static row => row.Int("GROUP"));
    readonly ILookup<int, TableRow> chapterRewards = TableRow.Read("REWARD_SYMBOL_TABLE").ToLookup(static row => row.Int("GROUP"));

    /// <summary>Other rows are places where the story itself does something.</summary>
    public static bool IsTask(TableRow row) => row.Text("TYPE") is not (StoryType or "PUTT_FAIL");

    public bool IsStory(int actId) => storyTasks.ContainsKey(actId);

    bool IsCompleted(Account account, TableRow act) => ActTasks.IsDone(account, storyTasks[act.Int("ID")]);

    /// <exception cref="Refusal">The act doesn't exist, isn't unlocked, or needs another number of golfers.</exception>
    public void CheckStart(Account account, SINGLE_GAME_START_PACKET_PARAMS start)
    {
        int index = Array.FindIndex(acts, act => act.Int("ID") == start.actId);
        if (index < 0 || acts[..index].Any(previous => !IsCompleted(account, previous))
            || start.charDeck.Distinct().Count() != acts[index].Int("NEED_CHARACTER"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }

    /// <returns>The additional rewards of the round; empty if a hole is missing.</returns>
    public List<ITEM_INFO> Finish(Player player, int actId, SCOREINFO scoreInfo)
    {
        TableRow act = Array.Find(acts, row => row.Int("ID") == actId)!;
        if (RoundPay.GetFinishedScores(scoreInfo).Count() < HolesToPlay(act)) return [];
        Account account = player.Account;
        List<ITEM_INFO> items = Grant.Pay(account, Draw(rewards[act.Int("ACT_REWARD")]));
        if (IsCompleted(account, act)) return items;
        ActTasks.MarkDone(account, storyTasks[actId]);
        items.AddRange(Grant.Pay(account, Draw(rewards[act.Int("ACT_FIRST_REWARD")], act.Int("REWARD_PATTERN"))));
        if (Enum.Parse<eCHAR_TYPE>(act.Text("UNLOCK_CHARA")) is var golfer and not eCHAR_TYPE.NONE) Characters.AddGolfer(player, golfer);
        return items;
    }

    /// <summary>The smallest number of holes. In a team round, one side can win before the last hole.</summary>
    static int HolesToPlay(TableRow act)
    {
        int holes = Stages.CountHoles(act.Int("STAGE_LINK"));
        return act.Text("GAME_RULE") == "STROKE_TEAM" ? holes / 2 + 1 : holes;
    }

    /// <summary>Called when a task has been completed. A chapter gives presents for certain numbers of tasks.</summary>
    public void CountTask(Player player, int actId)
    {
        if (Array.Find(acts, row => row.Int("ID") == actId) is not { } act) return;
        TableRow chapter = chapters[act.Int("CHAPTER")];
        int completed = tasks[actId].Count(task => ActTasks.IsDone(player.Account, task));
        foreach ((int group, int required) in chapter.Numbers("SYM_RWD").Zip(chapter.Numbers("SYM_CNT")))
            if (required == completed && chapterRewards.Contains(group))
                mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_EVENT_REWARD, Draw(chapterRewards[group]));
    }

    /// <summary>Sends the reward for a task of a practice round.</summary>
    public void SendTaskReward(Player player, int itemId) =>
        mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_EVENT_REWARD, new Payment(eITEM_TYPE.SPEND, 1, itemId));

    /// <summary>Draws the rewards of a special day: one for each digit of its pattern, with equal ones for equal digits.</summary>
    /// <param name="pattern">0 for a normal day.</param>
    static Payment[] Draw(IEnumerable<TableRow> group, int pattern)
    {
        if (pattern == 0) return [Draw(group)];
        List<TableRow> remainingRows = [.. group];
        var itemByDigit = new Dictionary<char, Payment>();
        foreach (char digit in $"{pattern}".Distinct())
        {
            TableRow row = DrawRow(remainingRows);
            if (remainingRows.Count > 1) remainingRows.Remove(row);
            itemByDigit[digit] = GetReward(row);
        }
        return [.. $"{pattern}".Select(digit => itemByDigit[digit])];
    }

    /// <returns>Nothing for group 0, which is empty.</returns>
    static Payment Draw(IEnumerable<TableRow> group) => group.ToArray() is { Length: > 0 } rows ? GetReward(DrawRow(rows)) : default;

    static TableRow DrawRow(IReadOnlyList<TableRow> rows)
    {
        float roll = Random.Shared.NextSingle() * rows.Sum(static row => row.Float("REWARD_RATE"));
        return rows.FirstOrDefault(row => (roll -= row.Float("REWARD_RATE")) < 0f) ?? rows[^1];
    }

    static Payment GetReward(TableRow row) => new(Enum.Parse<eITEM_TYPE>(row.Text("TYPE")), row.Int("REWARD_VALUE"), row.Int("REWARD_IDX"));
}
