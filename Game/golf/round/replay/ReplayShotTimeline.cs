namespace Plumefrolic;

/// <summary>One stroke as it was played: what the golfer did from the address on, and the shot that came of it.</summary>
public sealed class ReplayShotTimeline
{
    public List<ReplayPlayerActionData> PlayerActionDataList { get; set; } = [];

    public ReplayPlayerShotData PlayerShotData { get; set; } = new();

    /// <summary>Whether the ball has left. A golfer may step up to it and think better of it.</summary>
    public bool IsStruck => PlayerShotData.ShotInfo1.ballspeed > 0f;

    /// <summary>The special skill that this stroke picked up.</summary>
    public SKILL AcquiredkillType { get; set; }
}
