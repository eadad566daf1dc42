using System.Numerics;

namespace Plumefrolic;

/// <summary>A recorded stroke: the golfer's actions since the address, and the resulting shot.</summary>
public sealed class ReplayShotTimeline
{
    public List<ReplayPlayerActionData> PlayerActionDataList { get; set; } = [];

    public ReplayPlayerShotData PlayerShotData { get; set; } = new();

    /// <summary>Whether the ball was struck. A golfer may address the ball and then step away.</summary>
    public bool IsStruck => PlayerShotData.ShotInfo1.ballspeed > 0f;

    /// <summary>The striking golfer's index in the team; negative if it wasn't recorded.</summary>
    [field: ProtoAddedMember(2)] public int Golfer { get; set; } = -1;

    /// <summary>The position of the bubble or jelly that the shot created; zero if there was none or it wasn't recorded.</summary>
    [field: ProtoAddedMember(2)] public Vector3 SoftThing { get; set; }

    /// <summary>The special skill that this stroke picked up.</summary>
    public SKILL AcquiredkillType { get; set; }
}
