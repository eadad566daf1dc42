using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>The player's money, as the game knows it.</summary>
public static class Purse
{
    public static uint Gold => Count(eITEM_TYPE.GOLD);

    public static uint Gems => Count(eITEM_TYPE.CASH);

    public static uint ClanCoins => Count(eITEM_TYPE.CLUB_COIN);

    static uint Count(eITEM_TYPE money) => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(money, -1);
}
