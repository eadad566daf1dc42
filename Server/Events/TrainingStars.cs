namespace Plumefrolic.Server;

/// <summary>The rewards for the stars of each training course. Each completed task gives a star.</summary>
sealed class TrainingStars
{
    readonly IReadOnlyList<TableRow> courses = TableRow.Read("REWARD_TOTALSTAR_TABLE");

    /// <summary>Indexed by the course's group.</summary>
    readonly ILookup<int, int> tasks;

    public TrainingStars()
    {
        Dictionary<int, int> courseOf = TableRow.Read("ACT_TABLE").Where(static act => act.Text("ACT_TYPE") == "TRAINING")
            .ToDictionary(static act => act.Int("ID"), static act => act.Int("GROUP"));
        tasks = TableRow.Read("QUEST_ACT_TABLE").Where(task => courseOf.ContainsKey(task.Int("ACT")))
            .ToLookup(task => courseOf[task.Int("ACT")], static task => task.Int("ID"));
    }

    /// <summary>In the order of the table, because games identify courses by index.</summary>
    public void GetInfo(Player player, sGAME_REQ_STAGE_MODE_INFO request, sGAME_ANS_STAGE_MODE_INFO answer) =>
        answer.chapters.AddRange(courses.Select(course => GetState(player.Account, course)));

    STAGE_MODE_CHAPTER_INFO GetState(Account account, TableRow course)
    {
        int group = course.Int("GROUP");
        STAGE_MODE_CHAPTER_INFO state = account.All<STAGE_MODE_CHAPTER_INFO>()[group] ?? new STAGE_MODE_CHAPTER_INFO();
        state.starCnt = (byte)tasks[group].Count(task => ActTasks.IsDone(account, task));
        return state;
    }

    /// <exception cref="Refusal">It isn't the next reward of the course, or the player has too few stars.</exception>
    public void Pay(Player player, sGAME_REQ_STAGE_MODE_STAR_REWARD request, sGAME_ANS_STAGE_MODE_STAR_REWARD answer)
    {
        if (courses.ElementAtOrDefault(request.chapterId) is not { } course)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        STAGE_MODE_CHAPTER_INFO state = GetState(player.Account, course);
        byte rewardId = request.starRewardId;
        if (rewardId != state.receivedStarRewardId + 1 || rewardId > SIZE_DEFINE.MAX_TOTALSTAR_COUNT
            || state.starCnt < course.Int($"RWD_CNT_{rewardId}"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        state.receivedStarRewardId = rewardId;
        player.Account.All<STAGE_MODE_CHAPTER_INFO>().Put(course.Int("GROUP"), state);
        answer.rewards =
            Grant.Pay(
                player.Account, new Payment(Enum.Parse<eITEM_TYPE>(course.Text($"RWD_TYPE_{rewardId}")),
                    course.Int($"RWD_VALUE_{rewardId}")));
    }
}
