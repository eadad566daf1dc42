/*
 * Each property looks its currency up in the game's account information at the moment of the call,
 * so nothing is cached here.
 */
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>The player's money, as the game knows it.</summary>
public static class PlayerMoney
{
    public static uint Gold => GetAmount(eITEM_TYPE.GOLD);

    public static uint Gems => GetAmount(eITEM_TYPE.CASH);

    public static uint ClanCoins => GetAmount(eITEM_TYPE.CLUB_COIN);

    static uint GetAmount(eITEM_TYPE money) => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(money, -1);
}
