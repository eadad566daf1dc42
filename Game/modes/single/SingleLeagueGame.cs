namespace Plumefrolic;

/// <summary>A game of the single league.</summary>
public sealed class SingleLeagueGame
{
    public eSINGLE_GAME_TYPE game_type;
    public eSINGLE_SEASON_TYPE season_type;
    public uint game_gruop;
    [TextKey] public string game_name = "";
    public int game_index;
    public byte game_order_index;

    /// <summary>What places in it earn; 0 for nothing.</summary>
    public uint rank_point;

    /// <summary>What there is more of in an event round, and how much.</summary>
    public eSINGLE_EVENT_TYPE notice_type;
    public int notice_value;
    public int spend_limit;
    public ushort free_play;
    public ushort charge_play;
    public eITEM_TYPE charge_type;

    /// <summary>The first paid try has its own price.</summary>
    public uint charge_count_1;
    public uint charge_count_2;

    /// <summary>What the next try costs.</summary>
    /// <param name="count">How many have been paid for; less than 0 while there are free ones left.</param>
    public uint GetChargeCount(int count) => count < 0 ? 0 : count == 0 ? charge_count_1 : charge_count_2;
}
