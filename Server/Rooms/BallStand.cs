namespace Plumefrolic.Server;

/// <summary>What a ball has come to on a hole.</summary>
/// <param name="Last">Its last stroke.</param>
sealed record BallStand(int Strokes, SHOT_INFO_EX? Last, float Points)
{
    public bool IsIn => Last?.endAreaType == (sbyte)eTERRAIN_TYPE.HOLE;
}
