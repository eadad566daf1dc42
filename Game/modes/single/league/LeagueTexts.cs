namespace Plumefrolic;

/// <summary>The league's texts.</summary>
static class LeagueTexts
{
    /// <summary>The name of a stage of the cup.</summary>
    /// <param name="playersLeft">The number of players left.</param>
    public static string CupStage(int playersLeft) => playersLeft switch
    {
        1 => CTextData.GetText("SINGLEMODE_041"),
        2 => CTextData.GetText("SINGLEMODE_042"),
        _ => CTextData.GetTextFormat("SINGLEMODE_095", playersLeft),
    };

    public static string Division(byte division) => CTextData.GetText(division switch
    {
        1 => "LEAGUE_DIVISION_1",
        2 => "LEAGUE_DIVISION_2",
        _ => "LEAGUE_DIVISION_3",
    });

    /// <summary>"Round 3", for example. Rounds of the season, matches of the cup, extras and finals are numbered separately.</summary>
    public static string RoundName(SingleLeagueGame game) => CTextData.GetTextFormat(game.game_type switch
    {
        eSINGLE_GAME_TYPE.COMPETITION => "LEAGUE_MATCH",
        eSINGLE_GAME_TYPE.EVENT => "LEAGUE_EXTRA",
        eSINGLE_GAME_TYPE.POST => "LEAGUE_FINAL",
        _ => "LEAGUE_GAME",
    }, game.game_order_index);

    /// <summary>When a closed round opens.</summary>
    public static string OpeningCondition(SingleLeagueGame game) => League.m_data.IsCutOff_PostSeason() ? CTextData.GetText("SEASON_OVER")
        : CTextData.GetTextFormat(game.game_type switch
        {
            eSINGLE_GAME_TYPE.COMPETITION => "LEAGUE_AFTER_MATCH",
            eSINGLE_GAME_TYPE.POST => "LEAGUE_AFTER_FINAL",
            _ => "SINGLEMODE_029",
        }, game.game_order_index - 1);

    public static string Place(int rank) => rank > 0 ? CTextData.GetTextFormat("SINGLEMODE_020", rank) : "-";
}
