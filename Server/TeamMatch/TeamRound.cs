namespace Plumefrolic.Server;

/// <summary>The team match that a player has started.</summary>
sealed class TeamRound
{
    /// <summary>The key of the match's round. An open round with another key doesn't belong to this match.</summary>
    public string Key { get; set; } = "";

    public int Season { get; set; }
    public int Stage { get; set; }
    public long Opponent { get; set; }

    /// <summary>The opponent's points at the start of the match.</summary>
    public int OpponentPoints { get; set; }
}
