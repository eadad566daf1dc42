namespace Q4;

/// <summary>How many coins of ranked matches a player can keep.</summary>
public sealed class MatchCoin
{
    [ExcelKey("MATCH_BOX_COIN_MAX")] public int boxCoinMax;
}
