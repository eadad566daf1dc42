namespace Plumefrolic.Server;

/// <summary>
/// The gear of a player's golfers in clan wars, regardless of what they wear elsewhere. It is registered once per season.
/// </summary>
sealed class WarGear
{
    /// <summary>From 1; 0 if the player has never registered.</summary>
    public int Season { get; set; }

    /// <summary>Indexed by golfer.</summary>
    public CLUB_WAR_REGISTERED[] Golfers { get; set; } = [];

    public CLUB_WAR_REGISTERED? Of(byte golfer) => golfer < Golfers.Length ? Golfers[golfer] : null;
}
