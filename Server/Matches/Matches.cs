namespace Plumefrolic.Server;

/// <summary>Ranked matches: points, grades, seasons and rewards. The first request after a season closes it.</summary>
sealed partial class Matches(MatchRanking ranking, ClanSeasons clans, TimeProvider clock)
{
    /// <summary>
    /// The number of stored seasons. Web pages show the current one and two previous ones, and past rankings need a few more.
    /// </summary>
    const int KeptSeasons = 8;

    readonly Dictionary<eMATCH_GRADE, TableRow> seasonPrizes =
        TableRow.Read("MATCH_SEASON_BOX_TABLE").ToDictionary(static row => Enum.Parse<eMATCH_GRADE>(row.Text("GRADE")));

    DateTime CurrentSeason => MatchRules.SeasonAt(clock.Now);

    /// <summary>Raised when a player's points have changed.</summary>
    public event Action<Player>? PointsChanged;

    public void GetInfo(Player player, sGAME_REQ_MATCH_INFO request, sGAME_ANS_MATCH_INFO answer)
    {
        MatchStanding standing = player.Account.Get<MatchStanding>();
        answer.matchInfo = standing.Info;
        MatchRules.RefillGauge(answer.matchInfo, clock.Now);
        if (standing.Season < CurrentSeason
            || standing.Info.grade == GetGrade(player.Account.Key, standing.Info.ladderPoint, CurrentSeason))
            return;
        // the ranks of other players may have changed
        standing.Info.grade = GetGrade(player.Account.Key, standing.Info.ladderPoint, CurrentSeason);
        UpdateBest(standing.Info);
        player.Account.All<MatchStanding>().Put(0, standing);
    }

    /// <summary>The highest grades depend on the rank among all players.</summary>
    eMATCH_GRADE GetGrade(long player, int points, DateTime season) =>
        MatchRules.GradeLadder.Of(points) is < MatchGrades.HighestPointsGrade and var grade ? grade
        : MatchRules.GradeLadder.AtRank(ranking.GetRank(player, points, season));

    public void CloseSeason(Player player, sGAME_REQ_MATCH_SEASON_FINISH request, sGAME_ANS_MATCH_SEASON_FINISH answer)
    {
        if (!CloseSeason(player)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_NEW_SEASON);
    }

    /// <summary>Closes the player's last season, if necessary, and pays the reward for its grade.</summary>
    bool CloseSeason(Player player)
    {
        MatchStanding standing = player.Account.Get<MatchStanding>();
        if (standing.Season >= CurrentSeason) return false; // a clock that is set back doesn't restore a season
        sCACHE_MATCH_INFO info = standing.Info;
        bool hasPlayed = info.lastPlayTime.ToDateTime() is var last && last != MatchRules.Never && last != standing.Season;
        if (!hasPlayed)
        {
            standing.Season = CurrentSeason;
            player.Account.All<MatchStanding>().Put(0, standing);
            return false;
        }
        DateTime lastSeason = standing.Season;
        eMATCH_GRADE grade = GetGrade(player.Account.Key, info.ladderPoint, lastSeason);
        var notice = new sGAME_NOT_MATCH_NEW_SEASON
        {
            lastGrade = grade, lastGradeLevel = info.gradeLevel, lastScalp = info.scalp,
            lastBestGrade = info.bestGrade, lastBestGradeLevel = info.bestGradeLevel, lastBestScalp = info.bestScalp,
            seasonBoxRewards = [.. Enumerable.Range(1, 3).Select(number => PayPrize(player.Account, seasonPrizes[grade], number))
                .Where(static items => items.Count > 0)],
        };
        standing.Season = CurrentSeason;
        Reset(info);
        PacketSerializer.Copy(info, notice.newSeasonMatchInfo); // a copy, because closing the season continues to change the data
        player.Account.All<MatchStanding>().Put(0, standing);
        player.Tell(notice);
        PointsChanged?.Invoke(player);
        clans.PayWeek(player, lastSeason, CurrentSeason);
        return true;
    }

    void Reset(sCACHE_MATCH_INFO info)
    {
        info.ladderPoint = info.seasonBestLadderPoint = MatchRules.NextSeasonPoints(info.ladderPoint);
        info.grade = info.bestGrade = MatchRules.GradeLadder.Of(info.ladderPoint);
        info.seasonWinCount = 0;
        info.gradeRewardProgress = (ushort)rewardTrack.Where(row => row.Int("SEASON_RESET") == 0
            && row.Int("ID") <= info.gradeRewardProgress)
            .Select(static row => row.Int("ID")).DefaultIfEmpty().Max();
        info.lastPlayTime = CurrentSeason.DBTIMESTAMP(); // tells the game that this is the player's new season
        MatchRules.RefillGauge(info, clock.Now);
    }

    static List<ITEM_INFO> PayPrize(Account account, TableRow row, int number) => Grant.Pay(account,
        new Payment(Enum.Parse<eITEM_TYPE>(row.Text($"TYPE_{number}")), row.Int($"COUNT_{number}"), row.Int($"ID_{number}")));
}
