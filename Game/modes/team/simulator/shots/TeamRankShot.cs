using System.Numerics;

namespace Q4;

/// <summary>The simulation of one kind of stroke.</summary>
abstract class TeamRankShot(TeamMatchSimulator simulator)
{
    static readonly eTERRAIN_TYPE[] Fairway = [eTERRAIN_TYPE.FAIRWAY];
    static readonly eTERRAIN_TYPE[] Rough = [eTERRAIN_TYPE.SEMIROUGH, eTERRAIN_TYPE.HEAVYROUGH, eTERRAIN_TYPE.BUNKER];
    static readonly eTERRAIN_TYPE[] Land = [.. Fairway, .. Rough];

    protected TeamMatchSimulator Simulator => simulator;

    /// <summary>Plays the stroke from where the ball lies.</summary>
    public abstract TeamMatchShotInfo OnExecute(in ShotPlan plan);

    protected TeamMatchShotInfo Shot(eShotInfoType type, Vector3 end) =>
        new()
        {
            ShotInfoType = type, StartPos = simulator.Ball, EndPos = end, ShotImpactRate = simulator.ImpactRate,
            ShotClubRate = simulator.ClubRate
        };

    protected static bool Happens(float rate) => CUtil.IsRandomRate(rate, out _);

    /// <summary>
    /// The end of a long shot along the hole, on the fairway or beside it. It is never beyond the aim, and far short of it only if there is
    /// no other place.
    /// </summary>
    protected Vector3 FindLandingPlace(float distance, bool onFairway)
    {
        Vector3 aim = simulator.GetTarget(distance);
        distance = MathF.Min(distance, CUtil.GetDistXZ(simulator.Ball, aim));
        float half = distance * 0.5f;
        return (onFairway ? Find(Fairway, half) : null) ?? Find(Rough, half) ?? Find(Land, min: 0f)
            ?? Find(TeamMatchSimulator.Lost, min: 0f) ?? aim;

        Vector3? Find(eTERRAIN_TYPE[] grounds, float min) => simulator.GetFindAngleTerrainTypePosition(distance, min, aim, grounds);
    }
}
