namespace Plumefrolic;

/// <summary>Colours that the league's screens switch between.</summary>
static class LeagueColors
{
    public static readonly Color Ink = Color.Parse("#12303A");
    public static readonly Color Quiet = Color.Parse("#486A74");
    public static readonly Color Coral = Color.Parse("#DF4526");
    public static readonly Color Mint = Color.Parse("#0C8F75");

    /// <summary>The colour of the points that a round has brought. They stand out if the round had a bonus on them.</summary>
    public static Color OfPoints(SingleLeagueGame game, eSINGLE_EVENT_TYPE bonus, Color normalColor) =>
        game.notice_type == bonus ? Coral : normalColor;
}
