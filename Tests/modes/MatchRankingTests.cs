using System.Text.Json.Nodes;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class MatchRankingTests
{
    readonly MatchModeManager matches = new();

    [Fact]
    public void A_player_with_missing_data_leaves_his_place_empty()
    {
        matches.SetRanking(eMATCH_RAKING_TYPE.GLOBAL, (JsonArray)JsonNode.Parse("""
            [{"userId":"Jay","vexaKey":"5","score":1200.5}, {"userId":"Ace","score":1100}, 7, {"userId":"Lark","vexaKey":"9007199254740993","score":900,"leaderCharIndex":3}]
            """)!);
        Assert.Equal([1, 4], matches.GetRanking(eMATCH_RAKING_TYPE.GLOBAL).Keys);
        Assert.Equal(new MatchRankingInfo("Lark", 9007199254740993, 900, eCHAR_TYPE.D04), matches.GetRanking(eMATCH_RAKING_TYPE.GLOBAL)[4]);
        Assert.Empty(matches.GetRanking(eMATCH_RAKING_TYPE.LOCAL));
    }

    [Theory]
    [InlineData("""{"rank":1,"totalRankCnt":3}""", 1, 33.33f)]
    [InlineData("""{"rank":2}""", 2, 0f)]
    [InlineData("{}", 0, 0f)]
    [InlineData("[]", 0, 0f)]
    public void A_rank_is_shown_with_its_percentile(string answer, int rank, float percentage)
    {
        matches.SetUserRank(isMyRank: true, JsonNode.Parse(answer));
        Assert.Equal((rank, percentage, 0), (matches.m_nMyRank, matches.m_nMyRankPercentage, matches.m_nOtherPlayerRank));
    }

    [Theory]
    [InlineData("""{"playHoleCnt":18,"totalRoundCnt":2,"totalWinCnt":1,"totalShotCnt":80,"perfectShotCnt":20,"totalFairWayCnt":9,"totalScore":-9}""",
        new[] { 50f, 25f, 50f, 0f, 18f, -0.5f })]
    [InlineData("""{"playHoleCnt":0}""", new[] { 0f, 0f, 0f, 0f, 0f, 0f })]
    public void Records_become_rates(string answer, float[] expectedRates)
    {
        matches.SetMatchRecord(eMATCH_RECORD_SEAOSN.PRE, JsonNode.Parse(answer));
        Assert.Equal(expectedRates, matches.GetMatchRecord(eMATCH_RECORD_SEAOSN.PRE));
        Assert.Null(matches.GetMatchRecord(eMATCH_RECORD_SEAOSN.CUR));
    }
}
