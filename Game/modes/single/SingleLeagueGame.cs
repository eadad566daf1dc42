namespace Plumefrolic;

/// <summary>A game of the single league.</summary>
public sealed class SingleLeagueGame
{
    public eSINGLE_GAME_TYPE game_type;
    public eSINGLE_SEASON_TYPE season_type;
    public byte game_order_index;
    public int spend_limit;
}
