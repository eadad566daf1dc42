using NetMessage;

namespace Plumefrolic;

/// <summary>One stroke as it was played: what the golfer did from the address on, and the shot that came of it.</summary>
public sealed class ReplayShotTimeline
{
    public List<ReplayPlayerActionData> PlayerActionDataList { get; set; } = [];

    public ReplayPlayerShotData PlayerShotData { get; set; } = new();

    /// <summary>The special skill that this stroke picked up.</summary>
    public SKILL AcquiredkillType { get; set; }
}
