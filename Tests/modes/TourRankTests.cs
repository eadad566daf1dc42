using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TourRankTests : WorldTest
{
    [Fact]
    public void Equal_rounds_share_a_rank_and_players_without_one_are_last()
    {
        (short Score, ushort Points)[] rounds = [(5, 0), (2, 8), (37, 0), (2, 10), (37, 0), (2, 10)];
        List<CCompetitionRankInfo> list =
            [.. rounds.Select(round => new CCompetitionRankInfo { tourScore = round.Score, birdPoint = round.Points })];
        CCompetitionManager.SortRank(list);
        Assert.Equal([(1, true), (1, true), (3, false), (4, false), (30, false), (30, false)],
            list.Select(entry => (entry.rank, entry.tie)));
    }

    [Theory]
    [InlineData(-7, null, "-5")]
    [InlineData(-3, 4, "-5")]
    [InlineData(3, 1, "+7")]
    [InlineData(-3, 2, null)]
    [InlineData(9, 2, "+7")]
    public void A_new_rank_is_shown_with_a_neighbouring_rival(short ownScore, int? previousRank, string? expectedRivalScore)
    {
        var tour = new CCompetitionManager();
        tour.CompetitionInfo.tourScore = ownScore;
        tour.SetRankInfoForClientData(((short[])[7, -5, 2]).Select(score => new CCompetitionRankInfo { tourScore = score }));
        Assert.Equal(expectedRivalScore, tour.GetNeighbour(tour.GetCompetitionMyRankInfo()!, previousRank)?.tourScore.ToString("+0;-0"));
    }

    /// <summary>The server doesn't count the round either, and pays according to its own record.</summary>
    [Theory]
    [InlineData(1, -2)]
    [InlineData(-1, 4)]
    public void A_round_that_ends_after_the_tour_does_not_affect_it(int minutesLeft, short expectedScore)
    {
        var now = new DateTime(2026, 5, 1, 9, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
        var tour = new CCompetitionManager();
        tour.SetCompetition(new TOUR_INFO
        {
            tourScore = 4, startTime = now.AddHours(-5).DBTIMESTAMP(), endTime = now.AddMinutes(minutesLeft).DBTIMESTAMP(),
        }, []);
        tour.RefreshRoundResult(new sGAME_ANS_SINGLE_GAME_RESULT { totalScore = -2 });
        Assert.Equal(expectedScore, tour.CompetitionInfo.tourScore);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(-1, false)]
    public void A_round_that_ends_after_its_week_is_not_shown_to_others(int minutesLeft, bool isBest)
    {
        var now = new DateTime(2026, 5, 4, 0, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
        var week = new OPENINVITATIONAL_INFO { courseId = 1, nextSeasonEndTime = now.AddMinutes(minutesLeft).DBTIMESTAMP() };
        week.roundInfos[0].score = 4;
        var invitational = new OpenInvitationalManager();
        invitational.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO { info = week });
        Assert.Equal(isBest, invitational.IsNewBest(new sGAME_ANS_SINGLE_GAME_RESULT { totalScore = -2 }));
    }

    /// <summary>A player who isn't invited hears nothing from the server, and would still see the last player's group.</summary>
    [Fact]
    public void Another_account_starts_without_the_last_ones_invitational()
    {
        var invitational = new OpenInvitationalManager();
        var info = new OPENINVITATIONAL_INFO { groupId = 2, courseId = 2 };
        info.roundInfos[0].playCount = 1;
        invitational.OnGameAnsOpenInvitationalCheckCount(new sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT { info = info, totalPlayerCount = 40 });
        invitational.ResetMemoryData();
        Assert.Equal((0, 0, false), (invitational.MainInfo.groupId, invitational.TotalPlayerCount, invitational.IsTeamFixed));
    }

    [Fact]
    public void A_player_below_the_listed_ranks_still_finds_himself_until_the_next_week()
    {
        var invitational = new OpenInvitationalManager();
        OPENINVITATIONAL_INFO CreateWeek(int day) => new() { courseId = 1, nextSeasonStartTime = new DateTime(2026, 5, day).DBTIMESTAMP() };
        OPENINVITATIONAL_INFO week = CreateWeek(4);
        (week.roundInfos[0].score, week.roundInfos[0].birdPoint, week.roundInfos[1].score) = (6, 310, SIZE_DEFINE.TOUR_DEFAULT_SCORE);
        invitational.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO { info = week });
        invitational.OnGameAnsOpenInvitationalMyRank(new sGAME_ANS_OPENINVITATIONAL_MY_RANK { rank = 115 });
        OpenInvitationalRankInfo ownEntry = Assert.Single(invitational.RanksWithOwn);
        Assert.Equal((115, 6, 310, 1), (ownEntry.rank, ownEntry.totalScore, ownEntry.birdPoint, ownEntry.roundPlayCount));
        invitational.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO { info = CreateWeek(11) });
        Assert.Empty(invitational.RanksWithOwn);
    }

    /// <summary>Otherwise, they would be shown there as long as the new ones aren't known.</summary>
    [Fact]
    public void Rivals_stay_behind_in_their_tour()
    {
        var tour = new CCompetitionManager();
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 1 }, []);
        tour.SetRankInfoForClientData([new CCompetitionRankInfo()]);
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 1 }, []);
        Assert.Equal(2, tour.GetCompetitionRankList().Count);
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 2 }, []);
        Assert.Empty(tour.GetCompetitionRankList());
    }

    /// <param name="expected">The scores, each after its rank within the group.</param>
    [Theory]
    [InlineData(-9, false, "1:-9 2:-5 3:-2 3:-2 5:1")]
    [InlineData(0, false, "1:-2 1:-2 3:0 4:1 5:4")]
    [InlineData(0, true, "1:-5 2:-2 3:0 4:4")]
    [InlineData(9, false, "1:-2 1:-2 3:1 4:4 5:9")]
    public void The_player_plays_beside_the_nearest_players_with_a_round(short ownScore, bool withoutComputers, string expected)
    {
        CCompetitionManager tour = ManagerWithTables;
        CGlobalData.Instance.Parse();
        tour.SetCompetition(new TOUR_INFO { tourScore = ownScore }, []);
        (short Score, long Key)[] rivals = [(4, 3), (-5, 1), (37, 4), (-2, 2), (1, -1), (-2, -2)];
        tour.SetRankInfoForClientData(
            rivals.Select(rival =>
                new CCompetitionRankInfo { tourScore = rival.Score, userVexaKey = rival.Key }));
        string rankingBefore = Describe(tour.GetCompetitionRankList());
        Assert.Equal(expected, Describe(tour.GetCompetitionPlayGroupList(withoutComputers)));
        Assert.Equal(rankingBefore, Describe(tour.GetCompetitionRankList()));

        static string Describe(IEnumerable<CCompetitionRankInfo> list) =>
            string.Join(' ', list.Select(entry => $"{entry.rank}:{entry.tourScore}"));
    }

    [Theory]
    [InlineData(9, false, false)]
    [InlineData(10, false, true)]
    [InlineData(0, true, true)]
    public void Ranks_open_some_minutes_after_the_start_or_with_the_first_round(int minutes, bool hasPlayed, bool isOpen)
    {
        CCompetitionManager tour = ManagerWithTables;
        CGlobalData.Instance.Parse();
        var start = new DateTime(2026, 5, 1, 9, 0, 0);
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 1, startTime = start.DBTIMESTAMP() }, []);
        if (hasPlayed) tour.OnRoundStarted(start.DBTIMESTAMP(), 1);
        TimeManager.Instance.SetStartTimeAsLogin(start.AddMinutes(minutes).DBTIMESTAMP());
        Assert.Equal(isOpen, tour.AreRanksOpen);
    }

    [Theory]
    [InlineData(1, eTIER_STATE.UP)]
    [InlineData(8, eTIER_STATE.UP)]
    [InlineData(9, eTIER_STATE.NONE)]
    [InlineData(23, eTIER_STATE.NONE)]
    [InlineData(24, eTIER_STATE.DOWN)]
    public void The_top_ranks_promote_and_the_bottom_ones_relegate(int rank, eTIER_STATE expectedState) =>
        Assert.Equal(expectedState, ManagerWithTables.GetTierChangeState(eTOUR_GRADE.JUNIOR, 2, rank));

    [Fact]
    public void The_lowest_tier_relegates_nobody() =>
        Assert.Equal(eTIER_STATE.NONE, ManagerWithTables.GetTierChangeState(eTOUR_GRADE.JUNIOR, 3, 30));

    [Fact]
    public void Promotion_also_requires_a_high_enough_match_grade()
    {
        using var content = new PackedContent(("tables/TOUR_RULE_TABLE.csv", """
            GRADE:eTOUR_GRADE,TIER:byte,PLAY_COUNT:int,TIER_UP_MATCH_PROGRESS:int,TIER_UP_RANK:int,TIER_DOWN_RANK:int,SPEND_LIMIT:byte
            PRO,2,5,7,8,24,1
            """));
        CCompetitionManager.Instance.Parse();
        Assert.Equal(eTIER_STATE.UP_FAIL, CCompetitionManager.Instance.GetTierChangeState(eTOUR_GRADE.PRO, 2, 8));
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { allTimeGradeRewardProgress = 7 }, isUpdate: false);
        Assert.Equal(eTIER_STATE.UP, CCompetitionManager.Instance.GetTierChangeState(eTOUR_GRADE.PRO, 2, 8));
    }

    static CCompetitionManager ManagerWithTables
    {
        get
        {
            GameProgram.OpenContent(TextWriter.Null);
            CCompetitionManager.Instance.Parse();
            return CCompetitionManager.Instance;
        }
    }
}
