namespace Q4;

/// <summary>How a player gets coins for ranked matches, and how many fill a box.</summary>
public sealed class MatchCoin
{
    /// <summary>The maximum in the gauge.</summary>
    [ExcelKey("COIN_CHARGE_MAX")] public int chargeMax;

    /// <summary>The interval in minutes, and the number of coins added each time.</summary>
    [ExcelKey("COIN_CHARGE_TIME")] public int chargeTime = 1;
    [ExcelKey("COIN_CHARGE_VALUE")] public int chargeValue;

    [ExcelKey("MATCH_BOX_COIN_MAX")] public int boxCoinMax;
}
