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
        Base.Ability = golfer.Ability;
        (Base.TeePos, Base.HolePos) = (course.Collision.GetTeePos(), course.Collision.GetHolePos());
        golfer.PlaceBall(Base.TeePos, Base.TeePos);
    }

    public TeamMatchShotData ShotData { get; }

    public TeamMatchSimulationCourse RankingCourse { get; }

    internal TeamMatch_ShotBase Base => ShotData.MatchShotBase;

    internal Vector3 Ball => golfer.Player.m_sBallSourcePosition;

    internal float DistanceToHole => CUtil.GetDistXZ(Ball, Base.HolePos);

    TERRAINGROUP Lie => golfer.Player.m_eBallTerrainGroup;

    /// <returns>False once the hole is over, because the ball is in the cup or twice the par has been played.</returns>
    public bool OnNextShot()
    {
        using RayWorld.Visit visit = course.Enter();
        (TeamRankShot kind, ShotPlan plan) = OnNext();
        TeamMatchShotInfo shot = kind.OnExecute(plan);
        shot.ShotStartTerrain = CTerrain.Instance.GetTerrainGroup(shot.StartPos);
        shot.EndTerrainType = CTerrain.Instance.GetTerrainType(shot.EndPos);
        shot.RemainDist = CUtil.GetDistXZ(shot.EndPos, Base.HolePos);
        ShotData.ShotDatas.Add(shot);
        if (shot.EndsHole || ShotData.ShotDatas.Count >= course.Hole.mPar * 2) return false;
        if (!shot.IsLost) golfer.PlaceBall(shot.EndPos, Base.TeePos);
        return true;
    }

    (TeamRankShot Kind, ShotPlan Plan) OnNext()
    {
        if (Lie == TERRAINGROUP.TG_TEEINGGROUND) return (new TeamMatchShot_TeeShot(this), default);
        if (Lie == TERRAINGROUP.TG_GREEN) return (new TeamMatchShot_Putting(this), default);
        float reach = GetClubMaxDist();
        eIMPACT_ZONE impact = GetShotResult(reach);
        var plan = new ShotPlan(impact, reach * GetShotResultDistFactor(impact), ClubFor(reach));
        bool reaches = plan.Distance >= DistanceToHole && IsFree(Base.HolePos);
        return (reaches ? new TeamMatchShot_Approach(this) : new TeamMatchShot_FieldShot(this), plan);
    }

    /// <summary>The length of the golfer's drive on this hole.</summary>
    internal float GetTeeShotDistance()
    {
        float power = Base.Ability[(int)eABILITY_TYPE.POWER] / (float)CharacterStats.Point;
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
    internal string ClubFor(float distance) => NameOf(golfer.Player.ChooseProperClub(Ball + Vector3.UnitZ * distance));

    internal eCLUB_TYPE ClubForHole => golfer.Player.ChooseProperClub(Base.HolePos);

    internal static string NameOf(eCLUB_TYPE club) => CConst.CLUBTYPESHORTSTRING[(int)club];

    internal float GetAbilityFactor(eABILITY_EFFECT effect) => golfer.Player.GetAbility(effect) * 0.01f;

    /// <summary>The stat in whole points, as used in the tables.</summary>
    internal int Points(eABILITY_TYPE stat) => Base.Ability[(int)stat] / CharacterStats.Point;

    static TeamMatchSimulationShotResult RowOf(TERRAINGROUP lie) =>
        TeamMatches.GetTeamMatchShotResult(lie) ?? throw new InvalidDataException($"There is no data on how shots from {lie} end.");

    /// <summary>Draws the impact for a shot of this length.</summary>
    internal eIMPACT_ZONE GetShotResult(float targetDistance) => RowOf(Lie).GetShotResult(Points(eABILITY_TYPE.IMPACT) - targetDistance,
        GetAbilityFactor(eABILITY_EFFECT.AUTOPERFECTSHOTRATE), GetAbilityFactor(eABILITY_EFFECT.AUTONICESHOTRATE));

    /// <summary>The fraction of the club's distance that remains with this impact. Golfers who are good at bad lies lose less.</summary>
    internal float GetShotResultDistFactor(eIMPACT_ZONE impactResult)
    {
        TeamMatchSimulationShotResult lie = RowOf(Lie), fairway = RowOf(TERRAINGROUP.TG_FAIRWAY);
        float eased = Lie is >= TERRAINGROUP.TG_SEMIROUGH and <= TERRAINGROUP.TG_ROAD ? CGauge.GetGaugeCourseShot(golfer.Player).High : 0f;
        return 0.01f * impactResult switch
        {
            eIMPACT_ZONE.PERFECT => lie.Fly_PerfectShot,
            eIMPACT_ZONE.NICE => Between(lie.Fly_NiceShot_MIN, fairway.Fly_NiceShot_MIN, lie.Fly_NiceShot_MAX, fairway.Fly_NiceShot_MAX),
            _ => Between(lie.Fly_GoodShot_MIN, fairway.Fly_GoodShot_MIN, lie.Fly_GoodShot_MAX, fairway.Fly_GoodShot_MAX),
        };

        float Between(float min, float easyLeast, float max, float easyMost) =>
            RandomSource.Shared.Range(float.Lerp(min, easyLeast, eased), float.Lerp(max, easyMost, eased));
    }

    /// <summary>How much the impact has added to the last calculated chance.</summary>
    internal float ImpactRate { get; private set; }

    /// <summary>How much the club has added to the last calculated chance.</summary>
    internal float ClubRate { get; private set; }

    /// <summary>The sum that the impact, the golfer's balance of power and control, and the club add to a chance.</summary>
    internal float GetChanceModifier(eTEAMMATCH_SHOT_FACTOR_CATEGORY category, eIMPACT_ZONE impact, string club)
    {
        TeamMatchManager tables = TeamMatches;
        int balance = Points(eABILITY_TYPE.POWER) - Points(eABILITY_TYPE.CONTROL);
        (ImpactRate, ClubRate) = (Add(SHOT_RESULT, $"{impact}"), Add(TEESHOT_CLUB, club) + Add(APPROACH_CLUB, club));
        return ImpactRate + Add(CON_BALANCE, $"{balance}") + ClubRate;

        float Add(eTEAMMATCH_SHOT_FACTOR_TYPE type, string value) => tables.GetShotFactorValue(category, type, value);
    }

    public void Dispose() => golfer.Dispose();
}
