namespace Plumefrolic.Server;

/// <summary>The state of a ball on a hole.</summary>
/// <param name="Last">The ball's last stroke.</param>
sealed record BallStand(int Strokes, SHOT_INFO_EX? Last, float Points)
{
    public bool IsIn => Last?.endAreaType == (sbyte)eTERRAIN_TYPE.HOLE;
}
