namespace Plumefrolic.Server;

/// <summary>The state of a ball on a hole.</summary>
/// <param name="Last">The ball's last stroke.</param>
sealed record BallState(int Strokes, SHOT_INFO_EX? Last, float Points)
{
    public bool IsHoled => Last?.endAreaType == (sbyte)eTERRAIN_TYPE.HOLE;
}
