using System.Numerics;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>
/// Plays a hole for one team without a flying ball. The impact and the kind of ground are drawn from tables, and a place with such ground
/// is searched on the course. Only one instance may exist at a time.
/// </summary>
public sealed partial class TeamMatchSimulator : IDisposable
{
    readonly SimulatedCourse course;
    readonly TeamMatchDummyCharacter golfer;

    /// <param name="shotData">Receives the strokes.</param>
    public TeamMatchSimulator(TeamMatchManager.SimulationData simulationData, SimulatedCourse course, TeamMatchShotData shotData)
    {
        (this.course, ShotData) = (course, shotData);
        RankingCourse = TeamMatches.GetTeamMatchCourse(course.Hole.mID)
            ?? throw new InvalidDataException($"There is no data on how {course.Hole.mSceneName} plays.");
        using RayWorld.Visit visit = course.Enter();
        golfer = new TeamMatchDummyCharacter(simulationData);
        HoleData.Ability = golfer.Ability;
        (HoleData.TeePos, HoleData.HolePos) = (course.Collision.GetTeePos(), course.Collision.GetHolePos());
        golfer.PlaceBall(HoleData.TeePos, HoleData.TeePos);
    }

    public TeamMatchShotData ShotData { get; }

    public TeamMatchSimulationCourse RankingCourse { get; }

    internal TeamMatch_ShotBase HoleData => ShotData.MatchShotBase;

    internal Vector3 BallPosition => golfer.Player.m_sBallSourcePosition;

    internal float DistanceToHole => CUtil.GetDistXZ(BallPosition, HoleData.HolePos);

    TERRAINGROUP Lie => golfer.Player.m_eBallTerrainGroup;

    /// <returns>False once the hole is over, because the ball is in the cup or twice the par has been played.</returns>
    public bool OnNextShot()
    {
        using RayWorld.Visit visit = course.Enter();
        (TeamRankShot shotType, ShotPlan plan) = OnNext();
        TeamMatchShotInfo shot = shotType.OnExecute(plan);
        shot.ShotStartTerrain = Terrain.GetTerrainGroup(shot.StartPos);
        shot.EndTerrainType = Terrain.GetTerrainType(shot.EndPos);
        shot.RemainDist = CUtil.GetDistXZ(shot.EndPos, HoleData.HolePos);
        ShotData.ShotDatas.Add(shot);
        if (shot.EndsHole || ShotData.ShotDatas.Count >= course.Hole.mPar * 2) return false;
        if (!shot.IsLost) golfer.PlaceBall(shot.EndPos, HoleData.TeePos);
        return true;
    }

    (TeamRankShot ShotType, ShotPlan Plan) OnNext()
    {
        if (Lie == TERRAINGROUP.TG_TEEINGGROUND) return (new TeamMatchShot_TeeShot(this), default);
        if (Lie == TERRAINGROUP.TG_GREEN) return (new TeamMatchShot_Putting(this), default);
        float maxDistance = GetClubMaxDist();
        eIMPACT_ZONE impact = GetShotResult(maxDistance);
        var plan = new ShotPlan(impact, maxDistance * GetShotResultDistFactor(impact), GetClubNameForDistance(maxDistance));
        bool canReachCup = plan.Distance >= DistanceToHole && HasFreePathTo(HoleData.HolePos);
        return (canReachCup ? new TeamMatchShot_Approach(this) : new TeamMatchShot_FieldShot(this), plan);
    }

    /// <summary>The length of the golfer's drive on this hole.</summary>
    internal float GetTeeShotDistance()
    {
        float power = HoleData.Ability[(int)eABILITY_TYPE.POWER] / (float)CharacterStats.Point;
        return RankingCourse.OneOn ? power : MathF.Min(power, RankingCourse.TeeShot_Distance);
    }

    /// <summary>The longest distance that the lie allows.</summary>
    float GetClubMaxDist() => golfer.Player.GetClubDist(Lie switch
    {
        TERRAINGROUP.TG_FAIRWAY => eCLUB_TYPE.CT_4W,
        TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH => eCLUB_TYPE.CT_4I,
        _ => eCLUB_TYPE.CT_PW,
    });

    /// <summary>The short name of the club for a distance.</summary>
    internal string GetClubNameForDistance(float distance) =>
        GetShortName(golfer.Player.ChooseProperClub(BallPosition + Vector3.UnitZ * distance));

    internal eCLUB_TYPE ClubForCup => golfer.Player.ChooseProperClub(HoleData.HolePos);

    internal static string GetShortName(eCLUB_TYPE club) => CConst.CLUBTYPESHORTSTRING[(int)club];

    internal float GetAbilityFactor(eABILITY_EFFECT effect) => golfer.Player.GetAbility(effect) * 0.01f;

    /// <summary>The stat in whole points, as used in the tables.</summary>
    internal int GetStatPoints(eABILITY_TYPE stat) => HoleData.Ability[(int)stat] / CharacterStats.Point;

    static TeamMatchSimulationShotResult GetShotResultRow(TERRAINGROUP lie) =>
        TeamMatches.GetTeamMatchShotResult(lie) ?? throw new InvalidDataException($"There is no data on how shots from {lie} end.");

    /// <summary>Draws the impact for a shot of this length.</summary>
    internal eIMPACT_ZONE GetShotResult(float targetDistance) =>
        GetShotResultRow(Lie).GetShotResult(GetStatPoints(eABILITY_TYPE.IMPACT) - targetDistance,
            GetAbilityFactor(eABILITY_EFFECT.AUTOPERFECTSHOTRATE), GetAbilityFactor(eABILITY_EFFECT.AUTONICESHOTRATE));

    /// <summary>The fraction of the club's distance that remains with this impact. Golfers who are good at bad lies lose less.</summary>
    internal float GetShotResultDistFactor(eIMPACT_ZONE impactResult)
    {
        TeamMatchSimulationShotResult lie = GetShotResultRow(Lie), fairway = GetShotResultRow(TERRAINGROUP.TG_FAIRWAY);
        float lieRecovery = Lie is >= TERRAINGROUP.TG_SEMIROUGH and <= TERRAINGROUP.TG_ROAD ? CGauge.GetGaugeCourseShot(golfer.Player).High
            : 0f;
        return 0.01f * impactResult switch
        {
            eIMPACT_ZONE.PERFECT => lie.Fly_PerfectShot,
            eIMPACT_ZONE.NICE =>
            DrawPercentage(lie.Fly_NiceShot_MIN, fairway.Fly_NiceShot_MIN, lie.Fly_NiceShot_MAX, fairway.Fly_NiceShot_MAX),
            _ => DrawPercentage(lie.Fly_GoodShot_MIN, fairway.Fly_GoodShot_MIN, lie.Fly_GoodShot_MAX, fairway.Fly_GoodShot_MAX),
        };

        float DrawPercentage(float min, float fairwayMin, float max, float fairwayMax) =>
            RandomSource.Shared.Range(float.Lerp(min, fairwayMin, lieRecovery), float.Lerp(max, fairwayMax, lieRecovery));
    }

    /// <summary>How much the impact has added to the last calculated chance.</summary>
    internal float ImpactRate { get; private set; }

    /// <summary>How much the club has added to the last calculated chance.</summary>
    internal float ClubRate { get; private set; }

    /// <summary>The sum that the impact, the golfer's balance of power and control, and the club add to a chance.</summary>
    internal float GetChanceModifier(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eIMPACT_ZONE impact, string club)
    {
        TeamMatchManager teamMatches = TeamMatches;
        int balance = GetStatPoints(eABILITY_TYPE.POWER) - GetStatPoints(eABILITY_TYPE.CONTROL);
        (ImpactRate, ClubRate) = (GetFactor(SHOT_RESULT, $"{impact}"), GetFactor(TEESHOT_CLUB, club) + GetFactor(APPROACH_CLUB, club));
        return ImpactRate + GetFactor(CON_BALANCE, $"{balance}") + ClubRate;

        float GetFactor(eTEAMMATCH_SHOT_FACTOR_TYPE type, string value) => teamMatches.GetShotFactorValue(category, type, value);
    }

    public void Dispose() => golfer.Dispose();
}
