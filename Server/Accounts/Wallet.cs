namespace Plumefrolic.Server;

/// <summary>A player's money of all kinds.</summary>
sealed class Wallet
{
    public Dictionary<eITEM_TYPE, int> Amounts { get; set; } = [];

    public static bool Holds(eITEM_TYPE kind) => kind is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD or eITEM_TYPE.CUPIN_KEY
        or eITEM_TYPE.CLUB_COIN or eITEM_TYPE.MILEAGE or eITEM_TYPE.TEAMRANKING_COIN or eITEM_TYPE.FRIENDSHIP_POINT;
}
