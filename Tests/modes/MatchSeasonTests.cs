using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Desktop;
using Q4;
using vexa;

namespace Plumefrolic.Tests;

public sealed class MatchSeasonTests : WorldTest
{
    /// <summary>A Thursday.</summary>
    static readonly DateTime Now = new(2026, 12, 24, 12, 0, 0);

    readonly MatchModeManager matches = new();

    public override void Dispose()
    {
        VEXABridgePlugin.nativeCaller = null;
        base.Dispose();
    }

    [Theory]
    [InlineData(eMATCH_SEASON_CYCLE.WEEK, "2026-12-21T00:00:01", false)]
    [InlineData(eMATCH_SEASON_CYCLE.WEEK, "2026-12-20T23:59:59", true)]
    [InlineData(eMATCH_SEASON_CYCLE.WEEK, "2026-12-14T00:00:00", false)] // moved to that season, but never played in it
    [InlineData(eMATCH_SEASON_CYCLE.WEEK, "2012-01-01T00:00:00", false)]
    [InlineData(eMATCH_SEASON_CYCLE.MONTH, "2026-12-01T10:00:00", false)]
    [InlineData(eMATCH_SEASON_CYCLE.MONTH, "2025-12-24T10:00:00", true)]
    [InlineData(eMATCH_SEASON_CYCLE.DAY, "2026-12-23T23:00:00", true)]
    public void A_season_is_over_when_the_last_match_lies_in_another(eMATCH_SEASON_CYCLE cycle, string lastMatch, bool isOver)
    {
        TimeManager.Instance.SetStartTimeAsLogin(Now.DBTIMESTAMP());
        matches.mDefaultMatchRule.season_cycle = cycle;
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { lastPlayTime = DateTime.Parse(lastMatch).DBTIMESTAMP() }, isUpdate: false);
        Assert.Equal(isOver, matches.CheckSeasonInitialize());
        matches.SeasonInitErrorCount = 2;
        Assert.False(matches.CheckSeasonInitialize());
    }

    /// <summary>The server's season may last a moment longer, and a login requests its end only twice.</summary>
    [Theory]
    [InlineData("2026-12-27T23:59:59", 1, false)]
    [InlineData("2026-12-27T23:59:59", 5, true)]
    [InlineData("2026-12-28T00:00:01", 2, false)] // a match has already closed it
    public void A_season_is_closed_when_it_is_certainly_over(string lastMatch, int secondsAfterMidnight, bool isOver)
    {
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 12, 28, 0, 0, secondsAfterMidnight).DBTIMESTAMP());
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { lastPlayTime = DateTime.Parse(lastMatch).DBTIMESTAMP() }, isUpdate: false);
        Assert.Equal(isOver, matches.CheckSeasonInitialize());
    }

    /// <summary>The game may stay open for weeks.</summary>
    [Fact]
    public void Only_unanswered_requests_keep_a_season_from_closing()
    {
        TimeManager.Instance.SetStartTimeAsLogin(Now.DBTIMESTAMP());
        matches.SeasonInitErrorCount = 2;
        matches.BeginSeason(new sCACHE_MATCH_INFO { lastPlayTime = Now.AddDays(-7).DBTIMESTAMP() });
        Assert.True(matches.CheckSeasonInitialize());
    }

    [Theory]
    [InlineData("""{"rank":2,"totalRankCnt":200}""", eMATCH_GRADE.GOLDEN_LIONET)]
    [InlineData("{}", eMATCH_GRADE.MASTER)] // before the first match of a season
    public void Masters_are_graded_by_rank_if_they_have_one(string answer, eMATCH_GRADE expectedGrade)
    {
        using var content = new PackedContent(("tables/MATCH_GRADE_RULE_TABLE.csv",
            "GRADE:eMATCH_GRADE,MIN_RANK:int,MAX_RANK:int\nTRAINEE,0,0\nMASTER,200,4\nGOLDEN_LIONET,3,2\n"));
        matches.Parse();
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.MASTER }, isUpdate: false);
        matches.SetUserRank(isMyRank: true, JsonNode.Parse(answer));
        Assert.Equal(expectedGrade, matches.mMatchInfo!.grade);
    }

    [Fact]
    public void Ranks_are_compared_with_those_of_half_an_hour_ago()
    {
        Dictionary<int, MatchRankingInfo> firstRanking = CreateRanking(1, 2, 3), secondRanking = CreateRanking(3, 1, 2);
        Assert.Null(CompareRanking(firstRanking, Now).GetGain(3, 3));
        Assert.Equal(2, CompareRanking(secondRanking, Now.AddMinutes(10)).GetGain(3, 1)); // there is no older ranking to compare with yet
        MatchRankChanges laterChanges = CompareRanking(secondRanking, Now.AddMinutes(31));
        Assert.Equal([2, -1, -1], new[] { laterChanges.GetGain(3, 1), laterChanges.GetGain(1, 2), laterChanges.GetGain(2, 3) });
        Assert.Null(new MatchRankChanges(eMATCH_RAKING_TYPE.GLOBAL, Now.Date.AddDays(7), Now.AddDays(7), secondRanking).GetGain(3, 1));

        static MatchRankChanges CompareRanking(Dictionary<int, MatchRankingInfo> ranking, DateTime time) =>
            new(eMATCH_RAKING_TYPE.GLOBAL, Now.Date, time, ranking);

        static Dictionary<int, MatchRankingInfo> CreateRanking(params long[] players) =>
            players.Index()
                .ToDictionary(static entry => entry.Index + 1, static entry => new MatchRankingInfo($"Team {entry.Item}", entry.Item, 100));
    }

    /// <summary>A device without a store has no place for a review.</summary>
    [Fact]
    public void An_advanced_player_is_asked_for_a_review_once_and_only_where_there_is_a_store()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        Assert.False(IsAsked(eMATCH_GRADE.SILVER, new FakeStore()));
        Assert.False(IsAsked(eMATCH_GRADE.GOLD, new VEXABridgeDeviceCaller()));
        Assert.True(IsAsked(eMATCH_GRADE.GOLD, new FakeStore()));
        UIPopupReview.SetAsked();
        Assert.False(IsAsked(eMATCH_GRADE.GOLD, new FakeStore()));

        static bool IsAsked(eMATCH_GRADE best, IVEXABridgeNativeCaller platform)
        {
            VEXABridgePlugin.nativeCaller = platform;
            MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { allTimeBestGrade = best }, isUpdate: false);
            return UIPopupReview.IsDue;
        }
    }

    sealed class FakeStore : IVEXABridgeNativeCaller
    {
        public JsonObject callNative(JsonObject call) => [];
    }
}
