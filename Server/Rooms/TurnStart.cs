namespace Plumefrolic.Server;

/// <summary>The start of a player's turn, from which all games calculate the time left.</summary>
/// <param name="Latest">
/// How far a lost connection can delay the start. Without a limit, players could hold up the others by disconnecting again and again.
/// </param>
readonly record struct TurnStart(DateTime Time, DateTime Latest)
{
    public TurnStart DelayTo(DateTime time) => this with { Time = new DateTime(Math.Clamp(time.Ticks, Time.Ticks, Latest.Ticks)) };
}
