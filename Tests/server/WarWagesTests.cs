using NetMessage;
using Plumefrolic.Server;
using static NetMessage.eSHOT_COMPENSATION;

namespace Plumefrolic.Tests;

public sealed class WarWagesTests
{
    /// <summary>
    /// Three golfers who play together make good shots worth a fifth more. This is listed beside the shots, so that the game can show it
    /// separately.
    /// </summary>
    [Fact]
    public void A_clan_round_pays_like_any_other()
    {
        var player = new Player(null) { Account = new Account(1, []) };
        player.Account.All<CHARACTER_INFO>().Put((byte)eCHAR_TYPE.D02, new CHARACTER_INFO { level = 1 });
        HolePlay[] holes = [new() { BirdPoints = 66f }, new() { BirdPoints = 36f }]; // 55 and 30 without the bonus
        holes[0].GoodShots.AddRange([PERFECTSHOT, GREEN, BIRDIE]);
        holes[1].GoodShots.AddRange([PERFECTSHOT, PAR]);

        sGAME_NOT_CLUB_MATCH_MODE_REWARD notice = WarWages.CreateNotice(holes, new RoundBonus());
        Assert.Equal([(PERFECTSHOT, 2), (GREEN, 1), (BIRDIE, 1), (PAR, 1), (BIRDPOINT_ABILITY, 17)],
            notice.birdPointCntList.Select(static kind => (kind.type, (int)kind.cnt)));
        Assert.Equal(102f, notice.birdPoint);

        new WarWages(new Levels(), new Perks(new Meals(new ManualClock()))).Pay(player, eCHAR_TYPE.D02, holes);
        Assert.Equal(
            (204L, 25), ((long)player.Account.Money(eITEM_TYPE.GOLD), player.Account.All<CHARACTER_INFO>()[(byte)eCHAR_TYPE.D02]!.exp));
    }
}
