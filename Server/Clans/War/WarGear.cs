namespace Plumefrolic.Server;

/// <summary>
/// What a player's golfers bring to the games between clans, whatever they wear elsewhere. It is signed for once in a season.
/// </summary>
sealed class WarGear
{
    /// <summary>From 1; 0 for somebody who has never signed.</summary>
    public int Season { get; set; }

    /// <summary>By golfer.</summary>
    public CLUB_WAR_REGISTERED[] Golfers { get; set; } = [];

    public CLUB_WAR_REGISTERED? Of(byte golfer) => golfer < Golfers.Length ? Golfers[golfer] : null;
}
