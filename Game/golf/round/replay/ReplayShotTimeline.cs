using System.Numerics;

namespace Plumefrolic;

/// <summary>One stroke as it was played: what the golfer did from the address on, and the shot that came of it.</summary>
public sealed class ReplayShotTimeline
{
    public List<ReplayPlayerActionData> PlayerActionDataList { get; set; } = [];

    public ReplayPlayerShotData PlayerShotData { get; set; } = new();

    /// <summary>Whether the ball has left. A golfer may step up to it and think better of it.</summary>
    public bool IsStruck => PlayerShotData.ShotInfo1.ballspeed > 0f;

    /// <summary>Who struck, by the place in the team; below 0 if nobody wrote it down.</summary>
    [field: ProtoAddedMember(2)] public int Golfer { get; set; } = -1;

    /// <summary>Where the bubble or jelly waited that the shot called; zero without one, or if nobody wrote it down.</summary>
    [field: ProtoAddedMember(2)] public Vector3 SoftThing { get; set; }

    /// <summary>The special skill that this stroke picked up.</summary>
    public SKILL AcquiredkillType { get; set; }
}
