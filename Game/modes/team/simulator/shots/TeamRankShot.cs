using System.Numerics;

namespace Q4;

/// <summary>The simulation of one kind of stroke.</summary>
abstract class TeamRankShot(TeamMatchSimulator simulator)
{
    static readonly eTERRAIN_TYPE[] Fairway = [eTERRAIN_TYPE.FAIRWAY];
    static readonly eTERRAIN_TYPE[] Rough = [eTERRAIN_TYPE.SEMIROUGH, eTERRAIN_TYPE.HEAVYROUGH, eTERRAIN_TYPE.BUNKER];
    static readonly eTERRAIN_TYPE[] AnyGround = [.. Fairway, .. Rough];

    protected TeamMatchSimulator Simulator => simulator;

    /// <summary>Plays the stroke from where the ball lies.</summary>
    public abstract TeamMatchShotInfo OnExecute(in ShotPlan plan);

    protected TeamMatchShotInfo CreateShot(eShotInfoType type, Vector3 end) =>
        new()
        {
            ShotInfoType = type, StartPos = simulator.BallPosition, EndPos = end, ShotImpactRate = simulator.ImpactRate,
            ShotClubRate = simulator.ClubRate
        };

    protected static bool Happens(float rate) => CUtil.IsRandomRate(rate, out _);

    /// <summary>
    /// The end of a long shot along the hole, on the fairway or beside it. It is never beyond the aim, and far short of it only if there is
    /// no other place.
    /// </summary>
    protected Vector3 FindLandingPlace(float distance, bool isOnFairway)
    {
        Vector3 target = simulator.GetTarget(distance);
        distance = MathF.Min(distance, CUtil.GetDistXZ(simulator.BallPosition, target));
        float halfDistance = distance * 0.5f;
        return (isOnFairway ? FindPlace(Fairway, halfDistance) : null) ?? FindPlace(Rough, halfDistance)
            ?? FindPlace(AnyGround, minDistance: 0f)
            ?? FindPlace(TeamMatchSimulator.LostBallTerrain, minDistance: 0f) ?? target;

        Vector3? FindPlace(eTERRAIN_TYPE[] terrainTypes, float minDistance) =>
            simulator.GetFindAngleTerrainTypePosition(distance, minDistance, target, terrainTypes);
    }
}
