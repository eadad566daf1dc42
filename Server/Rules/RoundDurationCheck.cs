namespace Plumefrolic.Server;

/// <summary>
/// Refuses results that arrive sooner than anybody can play a round. Apart from this, the results that games calculate are trusted.
/// </summary>
/// <param name="isEnabled">False if programs play, as on servers for testers and inside a game.</param>
sealed class RoundDurationCheck(TimeProvider clock, bool isEnabled)
{
    /// <summary>The shortest time for a hole, or for a ball near the pin. The flight alone takes longer.</summary>
    static readonly TimeSpan MinHoleDuration = TimeSpan.FromSeconds(3);

    /// <exception cref="Refusal">The given number of holes can't have been played since the round began.</exception>
    public void Check(OpenRound round, int holes)
    {
        if (!IsPlausible(round.Begun, holes)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }

    /// <summary>Whether the given number of holes can have been played since a time.</summary>
    public bool IsPlausible(DateTime startTime, int holes)
    {
        TimeSpan elapsed = clock.Now - startTime;
        bool isClockSetBack = elapsed < TimeSpan.Zero;
        return !isEnabled || isClockSetBack || elapsed >= MinHoleDuration * holes;
    }
}
