namespace Plumefrolic;

/// <summary>The near-pin game and its seasons. No season runs yet.</summary>
public sealed class MinigameManager : Singleton<MinigameManager>
{
    /// <summary>The balls of a round.</summary>
    public const int MINIGAME_TOTAL_SHOT_COUNT = 3;

    /// <summary>By this the server knows the season that is played.</summary>
    public int PeriodKey => 0;

    /// <summary>The day on which the current period ends, or null between seasons.</summary>
    public DateTime? GetPeriodEnd() => null;

    public MinigameRule? GetCurrentMinigameRule() => null;

    /// <summary>Metres that a shot of the round, from 0, has left to the pin; -1 before it is played.</summary>
    public float GetRemainDistanceListAsShotNumber(int shotNumber) => -1f;

    public bool GetHoleInAsShotNumber(int shotNumber) => false;
}
