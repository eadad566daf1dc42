namespace Plumefrolic.Server;

/// <summary>A player's season of the near-pin game.</summary>
sealed class PinSeason
{
    public MINI_GAME_INFO Info { get; set; } = new();

    /// <summary>When the best round was played: of two that are alike, the earlier one leads.</summary>
    public DateTime BestAt { get; set; }
}
