namespace Plumefrolic.Server;

/// <summary>The weekly challenge in the dome: the stages of each week, and the player's progress.</summary>
sealed class DomeWeeks(TimeProvider clock)
{
    readonly TableRow schedule = TableRow.Read("TRI_SCHEDULE_TABLE")[0];
    readonly ILookup<int, TableRow> stages = TableRow.Read("TRI_STAGE_TABLE").ToLookup(static row => row.Int("STAGE_GROUP"));

    DateTime FirstStart => schedule.Date("SEASON_START");

    int CycleHours => schedule.Int("SEASON_CYCLE") + schedule.Int("SEASON_READY");

    /// <summary>
    /// Returns the player's progress in the current week. A clock that is set back doesn't repeat a week. Only a week in the future is
    /// replaced, because it was saved while the clock was wrong.
    /// </summary>
    TRI_MODE_FULL_INFO GetProgress(Account account)
    {
        TRI_MODE_FULL_INFO progress = account.Get<TRI_MODE_FULL_INFO>();
        int week = WeekAt(clock.Now);
        if (week <= progress.seasonID && progress.seasonID <= WeekAt(clock.LatestValidDate) + 1) return progress;
        return new TRI_MODE_FULL_INFO { seasonID = (ushort)week, groupID = GetStages(week).Key };
    }

    int WeekAt(DateTime time) => Math.Max((int)Math.Floor((time - FirstStart).TotalHours / CycleHours) + 1, 1);

    IGrouping<int, TableRow> GetStages(int week) => stages.ElementAt((week - 1) % stages.Count);

    /// <summary>Sets the player's progress to a stage of this week, as if it and all previous ones had been completed.</summary>
    public TRI_MODE_FULL_INFO SetProgress(Account account, byte stage)
    {
        TRI_MODE_FULL_INFO week = GetProgress(account);
        week.clearedStage = (byte)Math.Min((int)stage, CountStages(week.seasonID));
        account.All<TRI_MODE_FULL_INFO>().Put(0, week);
        return week;
    }

    /// <summary>The number of stages in a week.</summary>
    public int CountStages(int week) => GetStages(week).Count();

    /// <summary>The share of a week that has passed.</summary>
    public float GetElapsedFraction(int week) =>
        (float)Math.Clamp((clock.Now - FirstStart.AddHours((double)CycleHours * (week - 1))).TotalHours / schedule.Int("SEASON_CYCLE"), 0,
            1);

    public void GetInfo(Player player, sGAME_REQ_TRI_MODE_INFO request, sGAME_ANS_TRI_MODE_INFO answer) =>
        answer.triModeInfo = GetProgress(player.Account);

    /// <exception cref="Refusal">The dome is closed, or the player must complete another stage first.</exception>
    internal OpenStage StartStage(Player player, sGAME_REQ_SINGLE_GAME_START_TRI request)
    {
        TRI_MODE_FULL_INFO week = GetProgress(player.Account);
        DateTime start = FirstStart.AddHours((double)CycleHours * (week.seasonID - 1));
        if (request.seasonID != week.seasonID || clock.Now < start || clock.Now >= start.AddHours(schedule.Int("SEASON_CYCLE")))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EVENT_DATE);
        if (stages[week.groupID].FirstOrDefault(stage => stage.Int("ID") == request.stageID) is not { } stage
            || request.stageID > week.clearedStage + 1)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_STAGE);
        if (request.stageID > week.clearedStage) Tasks.TakePrice(player.Account, Tasks.Find(stage.Int("QUEST_ID")));
        player.Account.All<TRI_MODE_FULL_INFO>().Put(0, week);
        return new OpenStage
        {
            Season = week.seasonID, Stage = request.stageID, Quest = stage.Int("QUEST_ID"), IsFirst = request.stageID > week.clearedStage,
        };
    }

    public sGAME_NOT_TRI_MODE_STAGE_REWARDS Pay(Account account, OpenStage stage)
    {
        TRI_MODE_FULL_INFO week = GetProgress(account);
        if (week.seasonID == stage.Season) week.clearedStage = (byte)Math.Max(week.clearedStage, stage.Stage);
        account.All<TRI_MODE_FULL_INFO>().Put(0, week);
        int points = !stage.IsFirst ? 0
            : stages.SelectMany(static group => group).First(row => row.Int("QUEST_ID") == stage.Quest).Int("TP_NCOUNT");
        return new sGAME_NOT_TRI_MODE_STAGE_REWARDS
        {
            firstClearStageInfo = new TRI_MODE_INFO { clearedStage = week.clearedStage },
            stageClearRewards = Tasks.Pay(account, stage),
            teamPointCount = Campus.AddPoints(account, points),
            updateCupInKeyCount = account.Money(eITEM_TYPE.CUPIN_KEY),
        };
    }
}
