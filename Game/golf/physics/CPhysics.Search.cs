using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Finds the strike with which a ball covers a given distance on level ground.</content>
public sealed partial class CPhysics
{
    /// <summary>Metres for the distance, km/h for the speed.</summary>
    const float SearchTolerance = 0.1f;
    const float MaxFlatRunTime = 100f;
    const float KmhToMetresPerMs = 1f / 3600f;

    CPhysics? searcher;

    /// <summary>
    /// Finds the launch of a shot of <paramref name="destdist"/> metres from the ball's lie, with a club that reaches
    /// <paramref name="maxdist"/>. If that isn't far enough, the launch comes as close as possible. The simulator's own shot isn't changed.
    /// </summary>
    public ShotLaunch RunSimulate(eCLUB_TYPE clubkind, float destdist, float maxdist, IReadOnlyList<CSpinInfo>? addedspinlist = null,
        IReadOnlyList<CAngleInfo>? addedanglelist = null, CSkill? normalskill = null, CSkill? specialskill = null)
    {
        searcher ??= new CPhysics();
        searcher.m_pPlayer = m_pPlayer;
        searcher.m_eSourceTGroup = m_eSourceTGroup;
        return searcher.Search(clubkind, destdist, maxdist, addedspinlist ?? [], addedanglelist ?? [], normalskill, specialskill);
    }

    ShotLaunch Search(eCLUB_TYPE club, float destdist, float maxdist, IReadOnlyList<CSpinInfo> spins, IReadOnlyList<CAngleInfo> angles,
        CSkill? normalskill, CSkill? specialskill)
    {
        float maxSpeed = GetClubMaxBallSpeed(club, maxdist);
        bool isWedge = club is >= eCLUB_TYPE.CT_PW and <= eCLUB_TYPE.CT_SW;
        float reach = isWedge ? MathF.Max(CLUBMINDIST[(int)club], destdist) : maxdist;
        float loft = GetClubLoftAngle(club, reach);
        float angle = MathF.Max(loft + GetClubAttackAngle(club, reach), 1f);
        for (int i = 0; i < angles.Count; i++) angle = CUtil.GetUnionAppliedValue(angle, angles[i].angleunion, angles[i].anglevalue);
        SKILL special = specialskill?.m_eSkill ?? SKILL.COUNT;
        if (special == SKILL.EAGLEHUNTER) angle = SkillTuning.EAGLEHUNTER_RISEYANGLE;
        if (special == SKILL.ROCKETSHOT) angle = SkillTuning.ROCKETSHOT_RISEYANGLE;

        SetShotSkills(normalskill is not null || specialskill is not null, normalskill?.m_eSkill ?? SKILL.COUNT,
            special);
        BALLSTATE launchState = GetLaunchState(club);
        bool approach = launchState == BALLSTATE.BS_ROLL || normalskill?.m_eSkillCategory == SKILLCATEGORY.SHORT ||
            specialskill?.m_eSkillCategory == SKILLCATEGORY.SHORT;
        eTERRAIN_TYPE ground = approach ? eTERRAIN_TYPE.GREEN : eTERRAIN_TYPE.FAIRWAY;

        (float low, float high) = (0f, maxSpeed);
        (float bestSpeed, float bestDist) = (0f, 0f);
        while (true)
        {
            float trial = (low + high) * 0.5f;
            (float top, float side) = GetLaunchSpin(trial, loft, spins);
            if (special == SKILL.EAGLEHUNTER) top = -SkillTuning.EAGLEHUNTER_RISEBACKSPIN;
            if (special == SKILL.ROCKETSHOT) top = -SkillTuning.ROCKETSHOT_RISEBACKSPIN;
            float dist = RunFlat(launchState, ground, trial * KmhToMetresPerMs, angle, top, side);
            if (dist < 70f && trial > 200f) dist = 999f; // so fast and yet so short: the ball flew up instead of forward
            if (MathF.Abs(destdist - dist) < MathF.Abs(destdist - bestDist)) (bestSpeed, bestDist) = (trial, dist);

            bool isFound = MathF.Abs(dist - destdist) < SearchTolerance;
            bool isExhausted = high - low < SearchTolerance || dist < destdist && maxSpeed - trial < SearchTolerance;
            if (isFound || isExhausted)
            {
                float drift = ball.Position.X == 0f ? 0f : -R2D * Atan(ball.Position.Z / ball.Position.X);
                return new ShotLaunch(dist, angle, drift, (isFound ? trial : bestSpeed) * KmhToMetresPerMs, top, side);
            }
            if (dist < destdist) low = trial;
            else high = trial;
        }
    }

    (float Top, float Side) GetLaunchSpin(float speed, float loft, IReadOnlyList<CSpinInfo> spins)
    {
        (float top, float side) = (-GetClubBackSpin(speed, loft), 0f);
        for (int i = 0; i < spins.Count; i++)
        {
            top = CUtil.GetUnionAppliedValue(top, spins[i].spinunion, spins[i].tspinvalue);
            side = CUtil.GetUnionAppliedValue(side, spins[i].spinunion, spins[i].sspinvalue);
        }
        float spinFraction = GetLieSpinFraction();
        return (top * spinFraction, side * spinFraction);
    }

    /// <summary>Sand and rough take some of the spin; abilities give part of that back.</summary>
    float GetLieSpinFraction()
    {
        if (m_eSourceTGroup == TERRAINGROUP.TG_BUNKER && UsesSkill(SKILL.TROUBLEMASTER)) return 1f;
        (float spinFraction, eABILITY_EFFECT ability) = m_eSourceTGroup switch
        {
            TERRAINGROUP.TG_BUNKER => (0.7f, eABILITY_EFFECT.BUNKERSPINPENALTY),
            TERRAINGROUP.TG_HEAVYROUGH => (0.7f, eABILITY_EFFECT.ROUGHSPINPENALTY),
            TERRAINGROUP.TG_SEMIROUGH => (0.8f, eABILITY_EFFECT.ROUGHSPINPENALTY),
            _ => (1f, eABILITY_EFFECT.NONE),
        };
        return spinFraction + (1f - spinFraction) * MathF.Max(GetAbility(ability) * 0.01f, 0f);
    }

    /// <summary>Plays a whole shot on level ground and measures how far it goes.</summary>
    float RunFlat(BALLSTATE launchState, eTERRAIN_TYPE ground, float speed, float angle, float top, float side)
    {
        var velocity = new Vector3(speed * Cos(angle * D2R), speed * Sin(angle * D2R), 0f);
        ball = new SimulatedBall
        {
            Position = new Vector3(0f, BALL_RADIUS, 0f),
            Velocity = velocity,
            Spin = MakeSpin(top, side, velocity),
            State = launchState,
            Ground = new Ground(0f, Up, ground, CTerrain.GetTerrainGroupByTerrainType(ground), HOLEAREA.HOLEAREA_NOTHOLEAREA),
        };
        (events, marks, skillEvents) = (new ShotEvents(), default, default);
        m_fCurSimulationTime = 0f;
        while (ball.State != BALLSTATE.BS_STOP && m_fCurSimulationTime < MaxFlatRunTime) DoMove(isSimulate: true, isFlat: true);
        return LengthXZ(ball.Position);
    }
}
