namespace Plumefrolic.Server;

/// <summary>Lets testers change seasons, grades and tricks. Only available on a server that was started for testing.</summary>
sealed class MatchCheats(Matches matches, Rooms rooms, TimeProvider clock)
{
    static readonly IReadOnlyList<TableRow> Grades = TableRow.Read("MATCH_GRADE_RULE_TABLE");

    /// <summary>Sets the lowest number of points for a grade.</summary>
    public void SetGrade(Player player, sGAME_REQ_CHEAT_SET_MATCH_GRADE request, sGAME_ANS_CHEAT_SET_MATCH_GRADE answer)
    {
        TableRow grade = Grades.FirstOrDefault(row => row.Text("GRADE") == $"{request.matchGrade}")
            ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        ProgressCheats.SetLadderPoints(player.Account, (ushort)grade.Int("MIN_LP"));
        player.Account.Change<MatchStanding>(standing =>
        {
            sCACHE_MATCH_INFO info = answer.matchInfo = standing.Info;
            (info.grade, info.gradeLevel, info.scalp) = (request.matchGrade, request.matchGradeLevel, request.scalp);
        });
    }

    /// <summary>
    /// Ends the current season. If the player has taken part, the rewards are paid immediately; otherwise, the next season starts with the
    /// next request.
    /// </summary>
    public void EndSeason(Player player, sGAME_REQ_CHEAT_MATCH_NEW_SEASON request)
    {
        player.Account.Change<MatchStanding>(standing =>
        {
            standing.Season = MatchRules.SeasonAt(standing.Season.AddTicks(-1));
            standing.Info.lastPlayTime = (request.IsLastSeasonPlayer ? clock.Now : MatchRules.Never).DBTIMESTAMP();
        });
        if (request.IsLastSeasonPlayer) matches.CloseSeason(player, new(), new());
    }

    /// <summary>Sets the last claimed reward for grades.</summary>
    public void SetProgress(Player player, sGAME_REQ_CHEAT_MATCH_PROGRESS_INDEX request, sGAME_ANS_CHEAT_MATCH_PROGRESS_INDEX answer) =>
        player.Account.Change<MatchStanding>(standing => answer.progressIndex = standing.Info.gradeRewardProgress = request.progressIndex);

    public void GetKey(Player player, sGAME_REQ_CHEAT_GET_MATCH_BOX_KEY request, sGAME_ANS_CHEAT_GET_MATCH_BOX_KEY answer)
    {
        answer.cnt = 1;
        Grant.Pay(player.Account, new Payment(eITEM_TYPE.CUPIN_KEY, answer.cnt));
        player.Tell(
            new sGAME_NOT_MONEY_UPDATE { moneyType = eITEM_TYPE.CUPIN_KEY, moneyCount = player.Account.Money(eITEM_TYPE.CUPIN_KEY) });
    }

    public void SetTrick(Player player, sGAME_REQ_CHEAT_LEARNING_MODE_SET request, sGAME_ANS_CHEAT_LEARNING_MODE_SET answer)
    {
        answer.resultInfo = request.reqInfo;
        answer.resultInfo.lastPlayedDate = clock.Now.DBTIMESTAMP();
        player.Account.All<LEARNING_MODE_INFO>().Put(request.reqInfo.groupId, answer.resultInfo);
    }

    public void Create(Player player, sGAME_REQ_CHEAT_ROOM_CREATE_CLUB_WAR_MATCH request, sGAME_ANS_ROOM_CREATE answer) =>
        rooms.Create(player, new sGAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH { stageId = request.stageId }, answer);
}
