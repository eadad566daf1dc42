namespace Plumefrolic.Server;

/// <summary>The missions for new players, and for those who have returned.</summary>
sealed class WelcomeMissions(Prizes prizes, TimeProvider clock) : IDeedCounter
{
    const int DurationDays = 14, MinDaysAway = 30;

    /// <summary>The current group of missions and login rewards in the tables.</summary>
    internal const int Group = 1;

    static readonly Dictionary<eUSER_CRITERION_TYPE, GoalBoard> Boards = new()
    {
        [eUSER_CRITERION_TYPE.NEW] = new(3, [.. MissionRow.Read("MISSION_NEW_USER_TABLE", "CRITERION_GROUP", Group)]),
        [eUSER_CRITERION_TYPE.RETURN] = new(4, [.. MissionRow.Read("MISSION_RETURN_USER_TABLE", "CRITERION_GROUP", Group)]),
    };

    /// <param name="last">The day of the previous login.</param>
    public static void StartIfNewOrReturning(Account account, DateTime last, DateTime now)
    {
        eUSER_CRITERION_TYPE kind = last == default ? eUSER_CRITERION_TYPE.NEW
            : now - last >= TimeSpan.FromDays(MinDaysAway) ? eUSER_CRITERION_TYPE.RETURN : eUSER_CRITERION_TYPE.NONE;
        if (Boards.TryGetValue(kind, out GoalBoard? board) && !board.IsEmpty) Start(account, kind, now);
    }

    internal static void Start(Account account, eUSER_CRITERION_TYPE kind, DateTime now) =>
        account.All<Welcome>()
            .Put(0, new Welcome { Kind = kind, Begun = now, End = now.Date.AddDays(kind == eUSER_CRITERION_TYPE.NONE ? 0 : DurationDays) });

    Welcome? GetCurrent(Account account) => account.All<Welcome>()[0] is { } welcome && clock.Now < welcome.End ? welcome : null;

    Welcome GetRequired(Account account) => GetCurrent(account) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED);

    public void Count(Player player, Deed deed)
    {
        if (GetCurrent(player.Account) is not { } welcome) return;
        foreach ((int group, int count) in Boards[welcome.Kind].Count(player.Account, welcome.Begun, deed))
            player.Tell(new sGAME_NOT_USER_CRITERION_MISSION_UPDATE { missionGroupID = group, missionCount = count });
    }

    internal static USER_CRITERION_INFO GetInfo(Welcome welcome) =>
        new() { criterionType = welcome.Kind, criterionGroupID = Group, startDate = welcome.End.DBTIMESTAMP() };

    public void GetInfo(Player player, sGAME_REQ_USER_CRITERION_INFO request, sGAME_ANS_USER_CRITERION_INFO answer)
    {
        if (GetCurrent(player.Account) is not { } welcome) return;
        answer.userCriterionInfo = GetInfo(welcome);
        answer.userCriterionDailyLoginInfo = welcome.ToClientInfo(clock.Now);
        Boards[welcome.Kind].FillProgress(player.Account, welcome.Begun, answer.eventMissionProgressList, answer.eventMissionCompletedList);
    }

    public void Reward(Player player, sGAME_REQ_USER_CRITERION_MISSION_COMPLETE request, sGAME_ANS_USER_CRITERION_MISSION_COMPLETE answer)
    {
        Welcome welcome = GetRequired(player.Account);
        (answer.missionID, answer.rewardItems) =
            (request.missionID, prizes.Pay(player, Boards[welcome.Kind].Claim(player.Account, welcome.Begun, request.missionID)));
    }

    public void RewardAll(Player player, sGAME_REQ_USER_CRITERION_MISSION_COMPLETE_ALL request,
        sGAME_ANS_USER_CRITERION_MISSION_COMPLETE_ALL answer)
    {
        Welcome welcome = GetRequired(player.Account);
        answer.missionIDs = Boards[welcome.Kind].GetUnpaid(player.Account, welcome.Begun, request.missionIDs);
        answer.rewardItems =
            [.. answer.missionIDs.SelectMany(id => prizes.Pay(player, Boards[welcome.Kind].Claim(player.Account, welcome.Begun, id)))];
    }
}
