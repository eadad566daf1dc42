using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class BoosterTests
{
    /// <summary>
    /// Each hole uses two. A match of three holes needs six at its start, even if it ends early, because the game has checked the same.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 5)]
    [InlineData(6, 2, 2)]
    [InlineData(6, 3, 0)]
    [InlineData(6, 0, 6)]
    public void Tailwind_works_only_for_players_with_enough_for_a_whole_match(int owned, int holes, int remaining)
    {
        var boosters = new Boosters();
        var player = new Player(null) { Account = new Account(1, []) };
        Grant.Pay(player.Account, new Payment(eITEM_TYPE.SPEND, owned, 16));
        var coinBooster = new BOOSTER_INFO
        {
            gameMode = (byte)eTOTAL_GAME_MODE.MATCH, boosterRewardType = (byte)eBOOSTER_REWARD_TYPE.COIN, isActive = true,
        };
        boosters.SetSwitches(player, new sGAME_REQ_BOOSTER_INFO_UPDATE { boosterInfos = [coinBooster] },
            new sGAME_ANS_BOOSTER_INFO_UPDATE());
        Assert.Equal(remaining < owned,
            boosters.Use(player.Account, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH, holes, holesInRound: 3).Count > 0);
        Assert.Equal(remaining, Grant.Find(player.Account, eITEM_TYPE.SPEND, 16)!.Count);
    }
}
