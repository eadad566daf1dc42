namespace Plumefrolic;

/// <summary>The near-pin game and its seasons. No season runs yet.</summary>
public sealed partial class MinigameManager : Singleton<MinigameManager>
{
    /// <summary>The balls of a round.</summary>
    public const int MINIGAME_TOTAL_SHOT_COUNT = 3;

    const float NO_RECORD = -1f;

    readonly float[] m_remainDistanceAsShotNumber = [NO_RECORD, NO_RECORD, NO_RECORD];

    /// <summary>The day on which the current period ends, or null between seasons.</summary>
    public DateTime? GetPeriodEnd() => null;

    public MinigameRule? GetCurrentMinigameRule() => null;

    public void InitRemainDistanceData() => Array.Fill(m_remainDistanceAsShotNumber, NO_RECORD);

    /// <param name="shotCount">From 1.</param>
    public void SetRemainDistanceListAsShotNumber(int shotCount, float remainDistance)
    {
        if (shotCount is >= 1 and <= MINIGAME_TOTAL_SHOT_COUNT) m_remainDistanceAsShotNumber[shotCount - 1] = remainDistance;
    }

    /// <summary>Metres that a shot of the round, from 0, has left to the pin; -1 before it is played.</summary>
    public float GetRemainDistanceListAsShotNumber(int shotNumber) => m_remainDistanceAsShotNumber[shotNumber];

    public bool GetHoleInAsShotNumber(int shotNumber) => m_remainDistanceAsShotNumber[shotNumber] == 0f;

    public List<float> GetDistanceRecordList() => [.. m_remainDistanceAsShotNumber];
}
