namespace Plumefrolic;

/// <summary>The near-pin game and its seasons. No season runs yet.</summary>
public sealed class MinigameManager : Singleton<MinigameManager>
{
    /// <summary>The day on which the current period ends, or null between seasons.</summary>
    public DateTime? GetPeriodEnd() => null;

    public MinigameRule? GetCurrentMinigameRule() => null;
}
