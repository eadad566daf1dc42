using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>What caddies do with their golfers brings them closer to the next rank.</summary>
public sealed class CaddieRankTests : TeamTest
{
    async Task<int[]> GetProgress(eCADDIE_TYPE caddie) =>
        (await Player.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO())).caddieInfo[(int)caddie].evolutionMissionCount;

    [Fact]
    public async Task Matches_count_for_the_winners_caddie()
    {
        await GetProgress(eCADDIE_TYPE.P01);
        foreach (eRESULT result in new[] { eRESULT.WINNER, eRESULT.LOSE, eRESULT.WINNER })
        {
            sGAME_REQ_SINGLE_GAME_RESULT round =
                TestClient.GoodRound(await Player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH));
            round.@params.singleGameResult.rank = (byte)result;
            Assert.Equal(0, (await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(round)).err);
        }
        int[] winnersProgress = await GetProgress(eCADDIE_TYPE.P01), othersProgress = await GetProgress(eCADDIE_TYPE.P05);
        Assert.Equal([0, 2], winnersProgress);
        Assert.Equal([0, 0], othersProgress);
    }
}
