namespace Plumefrolic.Server;

/// <summary>The team match that a player has begun.</summary>
sealed class TeamRound
{
    /// <summary>That of the open round; any other round is none of this match's.</summary>
    public string Key { get; set; } = "";

    public int Season { get; set; }
    public int Stage { get; set; }
    public long Opponent { get; set; }

    /// <summary>As they were at the start, whatever becomes of them since.</summary>
    public int OpponentPoints { get; set; }
}
