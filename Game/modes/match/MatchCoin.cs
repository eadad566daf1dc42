namespace Q4;

/// <summary>How coins of ranked matches come to a player, and how many fill a box.</summary>
public sealed class MatchCoin
{
    /// <summary>The gauge holds so many.</summary>
    [ExcelKey("COIN_CHARGE_MAX")] public int chargeMax;

    /// <summary>After so many minutes come so many more.</summary>
    [ExcelKey("COIN_CHARGE_TIME")] public int chargeTime = 1;
    [ExcelKey("COIN_CHARGE_VALUE")] public int chargeValue;

    [ExcelKey("MATCH_BOX_COIN_MAX")] public int boxCoinMax;
}
