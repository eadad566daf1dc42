using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Turns a golfer's aim and press into the launch of the ball.</summary>
public sealed class StrikeMaker(CPlayer golfer)
{
    const float MinPuttTarget = 0.6f;

    /// <summary>The sidespin in rpm per unit of sideways offset, which is relative to the distance.</summary>
    const float SpinPerOffset = 4000f;

    readonly List<CSpinInfo> spins = [];
    readonly List<CAngleInfo> angles = [];

    internal Strike MakeStrike()
    {
        CGauge gauge = CGauge.Instance;
        float reach = golfer.GetClubDist();
        float min = golfer.IsPutting() ? MinPuttTarget : GameEngine.m_fMinTargetDist;
        float aimed = reach * MathF.Max(min / reach, MathF.Min(gauge.m_fPowerPercent * 0.01f, 1f));

        ShapeShot(aimed);
        (float distance, float sideways) = golfer.IsPutting() ? (aimed, 0f) : GetDeviation(aimed, gauge);
        ShotLaunch launch = FindLaunch(CPhysics.Instance, distance);
        if (!golfer.IsPutting()) launch = launch with { XZAngle = launch.XZAngle + sideways };
        if (!golfer.IsPutting() && gauge.m_eImpactZone == eIMPACT_ZONE.MISS)
            launch = MissedShot.Spoil(launch, gauge.m_bEarlyShot, golfer.m_eClubGroup);
        Strike strike = StrikeWith(launch, Destination(golfer.m_sTargetPinPosition, distance / aimed));
        bool isLifted = !golfer.IsAutoPlaying && !golfer.IsAutoPutting();
        return strike with { Zone = gauge.m_eImpactZone, Pressed = isLifted ? golfer.Swing.m_eCrushPrev : gauge.m_eImpactZone };
    }

    /// <summary>Launches the ball of a simulation as after a perfect press, without random effects.</summary>
    internal void LaunchPerfectly(CPhysics simulator, Vector3 target)
    {
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        float reach = golfer.GetClubDist();
        float away = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, target);
        float distance = golfer.IsPutting()
            ? MathF.Min(MathF.Max(reach * (Target.Instance?.m_fPinRatio ?? 1f), MinPuttTarget), reach)
            : away * gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
        ShapeShot(distance);
        Strike strike = StrikeWith(FindLaunch(simulator, distance), Destination(target, away > 0f ? distance / away : 1f));
        simulator.StartPhysics(strike with { Wind = golfer.Address.Wind }, ShotPurpose.PREVIEW);
    }

    /// <summary>Collects the effects of the chosen skills and abilities on the ball's spin and angle.</summary>
    void ShapeShot(float distance)
    {
        spins.Clear();
        angles.Clear();
        if (golfer.GetCurSkillInfo(SKILLTYPE.NORMAL) is { } shape)
        {
            float side = shape.m_eSkill switch
            {
                SKILL.DRAWSHOT => CPhysics.GetNormalSkillSideSpin(shape, distance, golfer.GetAbility(eABILITY_EFFECT.DRAWANGLE) * 0.01f),
                SKILL.FADESHOT => CPhysics.GetNormalSkillSideSpin(shape, distance, golfer.GetAbility(eABILITY_EFFECT.FADEANGLE) * 0.01f),
                _ => shape.m_fSSpinValue,
            };
            float angle = shape.m_eSkill switch
            {
                SKILL.HIGHSHOT => shape.m_fAngleValue * (1f + MathF.Max(golfer.GetAbility(eABILITY_EFFECT.HIGHANGLE), 0f) * 0.01f),
                SKILL.LOWSHOT => shape.m_fAngleValue * (1f + MathF.Max(golfer.GetAbility(eABILITY_EFFECT.LOWANGLE), 0f) * 0.01f),
                _ => shape.m_fAngleValue,
            };
            spins.Add(new CSpinInfo(shape.m_eSpinUnion, side, shape.m_fTSpinValue));
            angles.Add(new CAngleInfo(shape.m_eAngleUnion, angle));
        }
        if (golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL) is { } special)
        {
            spins.Add(new CSpinInfo(special.m_eSpinUnion, special.m_fSSpinValue, special.m_fTSpinValue));
            angles.Add(new CAngleInfo(special.m_eAngleUnion, special.m_fAngleValue));
        }
        if (golfer.GetAbility(eABILITY_EFFECT.LOFTANGLE) is > 0f and var loft) angles.Add(new CAngleInfo(eUNION_TYPE.ADDITION, loft));
    }

    /// <summary>Finds the launch for this distance from the current lie.</summary>
    ShotLaunch FindLaunch(CPhysics simulator, float distance)
    {
        ShotLaunch launch = simulator.RunSimulate(golfer.m_eClubType, distance, golfer.GetClubDist(), spins, angles,
            golfer.GetCurSkillInfo(SKILLTYPE.NORMAL), golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL));
        if (golfer.IsPutting()) return launch;
        CGauge gauge = CGauge.Instance;
        return launch with
        {
            YAngle = launch.YAngle + gauge.m_fSlopeFB * SHOT_FBLIE_EFFECT,
            XZAngle = launch.XZAngle - gauge.m_fSlopeLR * SHOT_LRLIE_EFFECT,
        };
    }

    /// <summary>A wormhole opens where the ball really arrives, not where it was aimed.</summary>
    Vector3 Destination(Vector3 target, float fraction) =>
        golfer.IsSkillUse(SKILL.WORMHOLE) ? Vector3.Lerp(golfer.m_sBallSourcePosition, target, fraction) : target;

    Strike StrikeWith(ShotLaunch launch, Vector3 target) =>
        new(golfer.m_eClubType, launch, target) { Shape = golfer.Address.Shape, Special = golfer.Address.Special };

    /// <summary>The distance and the sideways angle in degrees after an imperfect press.</summary>
    (float Distance, float Angle) GetDeviation(float aimed, CGauge gauge)
    {
        RandomSource random = RandomSource.Shared;
        eIMPACT_ZONE zone = gauge.m_eImpactZone;
        float ratio = gauge.m_fImpactZoneRatio;
        float perfect = gauge.m_fPerfectZoneRadius / aimed;
        float half = MathF.Max(GetControlZone(gauge) * 0.5f / aimed, perfect * 0.5f);
        float shortHalf = half * 0.64f;
        float carried = ((1f - ratio) * gauge.GetMaxDistPercent(zone) + ratio * gauge.GetMinDistPercent(zone)) * 0.01f;
        float widest = BallMaths.Atan(2f * (golfer.IsLongShot() ? half : shortHalf)) * R2D;
        float side = gauge.m_bEarlyShot ? 1f : -1f;
        switch (zone)
        {
            case eIMPACT_ZONE.PERFECT:
                {
                    float strayed = perfect * random.Range(0f, 1f);
                    float direction = random.Range(0f, MathF.Tau);
                    return (aimed * (carried + strayed * MathF.Sin(direction)), Aside(strayed * MathF.Cos(direction)));
                }
            case eIMPACT_ZONE.NICE or eIMPACT_ZONE.GOOD:
                {
                    float nice = CGauge.GetControlNiceZoneRatio();
                    float out_ = zone == eIMPACT_ZONE.NICE ? ratio * nice : nice + ratio * (1f - nice);
                    float fraction = (perfect + (2f * half - perfect) * out_) / (2f * half);
                    float strict = 2f * half * fraction * side;
                    float loose = shortHalf * random.Range(0f, 1f) * MathF.Sin(fraction * MathF.PI);
                    // Errors of long clubs mainly affect the direction, those of short clubs the distance.
                    (float aside, float along) = golfer.IsLongShot() ? (strict, loose) : (loose, strict);
                    float steadied = 1f - golfer.GetAbilityShare(zone == eIMPACT_ZONE.NICE ? eABILITY_EFFECT.NICESHOTCONTROL
                        : eABILITY_EFFECT.GOODSHOTCONTROL);
                    (aside, along) = (aside * steadied, along * steadied);
                    float full = gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
                    carried += (full - carried) * golfer.GetAbilityShare(zone == eIMPACT_ZONE.NICE ? eABILITY_EFFECT.NICESHOTPOWER
                        : eABILITY_EFFECT.GOODSHOTPOWER);
                    float reached = aimed * (along + carried);
                    return (reached < GameEngine.m_fMinTargetDist ? 2f * aimed - reached : reached, Aside(aside)); // avoids tiny shots
                }
            case eIMPACT_ZONE.NORMAL:
                AddWeakSpin();
                spins.Add(new CSpinInfo(eUNION_TYPE.ADDITION, side * (0.7f + 0.3f * ratio) * GAUGEZONE_NORMALZONE_MAXSSPIN, 0f));
                return (aimed * carried, side * (widest + 3.9f * ratio));
            case eIMPACT_ZONE.MISS:
                AddWeakSpin();
                return (aimed * carried, side * (widest + 3.9f));
            default:
                return (aimed, 0f);
        }
    }

    void AddWeakSpin() => spins.Add(new CSpinInfo(eUNION_TYPE.MULTIPLICATION, 0.7f, 0.7f));

    /// <summary>The angle for a sideways offset. With a long club, the ball also gets sidespin.</summary>
    float Aside(float offset)
    {
        if (golfer.m_eClubGroup <= eCLUB_GROUP.CG_WOODS) spins.Add(new CSpinInfo(eUNION_TYPE.ADDITION, offset * SpinPerOffset, 0f));
        return BallMaths.Atan(offset) * R2D;
    }

    /// <summary>How far a shot may stray in metres. In automatic play, weak golfers stray farther.</summary>
    float GetControlZone(CGauge gauge) =>
        gauge.m_fControlZoneRadius * (golfer.IsAutoPlaying
            ? AutoSimulationManager.Instance.GetPowSection(golfer.GetPlayerStat(eABILITY_TYPE.POWER) * 0.1f) : 1f);

    /// <summary>
    /// Launches the ball of a simulation towards a place with the right club, as after a perfect press, without random effects.
    /// </summary>
    internal Strike TryShot(CPhysics simulator, Vector3 aim)
    {
        (eCLUB_TYPE club, eCLUB_GROUP group) = (golfer.m_eClubType, golfer.m_eClubGroup);
        golfer.m_eClubType = golfer.ChooseProperClub(aim);
        golfer.m_eClubGroup = CUtil.GetClubGroup(golfer.m_eClubType);
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        float away = MathF.Min(CUtil.GetDistXZ(golfer.m_sBallSourcePosition, aim), golfer.GetClubDist());
        float distance = golfer.IsPutting() ? MathF.Max(away, MinPuttTarget)
            : away * gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
        ShapeShot(distance);
        Strike strike = StrikeWith(FindLaunch(simulator, distance), aim);
        simulator.StartPhysics(strike, ShotPurpose.TRIAL);
        (golfer.m_eClubType, golfer.m_eClubGroup) = (club, group);
        return strike;
    }

    /// <summary>The strike that results from the current aim and a press at the given position, including random effects.</summary>
    internal Strike PlanStrike(eIMPACT_ZONE zone, float ratio, bool early)
    {
        CGauge gauge = CGauge.Instance;
        gauge.m_fPowerPercent = (Target.Instance?.m_fPinRatio ?? 1f) * 100f;
        (gauge.m_eImpactZone, gauge.m_fImpactZoneRatio, gauge.m_bEarlyShot) = (zone, ratio, early);
        Strike strike = MakeStrike();
        gauge.m_fPowerPercent = 0f;
        return strike with { Pressed = zone };
    }
}
