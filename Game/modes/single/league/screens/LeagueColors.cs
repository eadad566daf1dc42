namespace Plumefrolic;

/// <summary>Colours that the league's screens switch between.</summary>
static class LeagueColors
{
    public static readonly Color Ink = Color.Parse("#12303A");
    public static readonly Color Quiet = Color.Parse("#486A74");
    public static readonly Color Coral = Color.Parse("#DF4526");
    public static readonly Color Mint = Color.Parse("#0C8F75");
}
