namespace Plumefrolic;

/// <summary>How fast a match can be watched.</summary>
public sealed class TeamMatchSpeedButton
{
    [ExcelKey("SPEED_FACTOR")] public float speedFactor;

    /// <summary>The highest of the steps, which begin with 1.</summary>
    [ExcelKey("MAX_SPEED")] public int maxSpeed;
}
