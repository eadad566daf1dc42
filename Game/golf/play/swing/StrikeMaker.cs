/*
 * Computes how the ball leaves the club, for real strikes and simulated ones. Each path first
 * calls ShapeShot, which empties the two shared lists and refills them with the spin and angle
 * effects of skills and abilities. FindLaunch then hands the lists to the physics simulation, and
 * CreateStrike wraps the result. Strikes from the gauge also pass through GetDeviation between
 * these steps, because the press can add spin to the same lists. The code also reads and changes
 * the shared gauge, so the order of calls matters.
 */
using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Turns a golfer's aim and press into the launch of the ball.</summary>
public sealed class StrikeMaker(CPlayer golfer)
{
    const float MinPuttTarget = 0.6f;

    /// <summary>The sidespin in rpm per unit of sideways offset, which is relative to the distance.</summary>
    const float SpinPerOffset = 4000f;

    /// <summary>
    /// ShapeShot clears both lists, so extra effects must be added after it and before FindLaunch
    /// reads them.
    /// </summary>
    readonly List<CSpinInfo> spins = [];
    readonly List<CAngleInfo> angles = [];

    internal Strike CreateStrikeFromGauge()
    {
        CGauge gauge = CGauge.Instance;
        float reach = golfer.GetClubDist();
        float minDistance = golfer.IsPutting() ? MinPuttTarget : GameEngine.m_fMinTargetDist;
        // Power is capped at 100%, but the minimum is applied last and wins. For a putt with a
        // reach of 10, a power of 2% gives 0.6 instead of 0.2.
        float aimedDistance = reach * MathF.Max(minDistance / reach, MathF.Min(gauge.m_fPowerPercent * 0.01f, 1f));

        // Must precede GetDeviation, whose added spin would otherwise be cleared.
        ShapeShot(aimedDistance);
        (float distance, float sideways) = golfer.IsPutting() ? (aimedDistance, 0f) : GetDeviation(aimedDistance, gauge);
        // The changed distance goes into the simulation, whereas the sideways angle is added to
        // its result.
        ShotLaunch launch = FindLaunch(CPhysics.Instance, distance);
        if (!golfer.IsPutting()) launch = launch with { XZAngle = launch.XZAngle + sideways };
        if (!golfer.IsPutting() && gauge.m_eImpactZone == eIMPACT_ZONE.MISS)
            launch = MissedShot.Create(launch, gauge.m_bEarlyShot, golfer.m_eClubGroup);
        // The fraction exceeds 1 if the ball goes farther than aimed: 110 instead of 100 puts a
        // wormhole 10% beyond the pin target.
        Strike strike = CreateStrike(launch, GetDestination(golfer.m_sTargetPinPosition, distance / aimedDistance));
        // Outside automatic play, the pressed zone is the one from before any upgrade, while
        // ImpactZone is the upgraded one.
        bool canBeUpgraded = !golfer.IsAutoPlaying && !golfer.IsAutoPutting();
        return strike with
        {
            ImpactZone = gauge.m_eImpactZone,
            PressedZone = canBeUpgraded ? golfer.Swing.m_eCrushPrev : gauge.m_eImpactZone
        };
    }

    /// <summary>Launches the ball of a simulation as after a perfect press, without random effects.</summary>
    internal void LaunchPerfectly(CPhysics simulator, Vector3 target)
    {
        CGauge gauge = CGauge.Instance;
        // FindLaunch reads the slope from the gauge, so it must be set first.
        gauge.SetSlope();
        float reach = golfer.GetClubDist();
        float targetDistance = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, target);
        // A putt follows the pin ratio instead of the target's distance, and is limited to the
        // club's reach.
        float distance = golfer.IsPutting()
            ? MathF.Min(MathF.Max(reach * (Target.Instance?.m_fPinRatio ?? 1f), MinPuttTarget), reach)
            : targetDistance * gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
        ShapeShot(distance);
        // The check avoids a division by zero if the target is at the ball.
        Strike strike = CreateStrike(FindLaunch(simulator, distance),
            GetDestination(target, targetDistance > 0f ? distance / targetDistance : 1f));
        simulator.StartPhysics(strike with { Wind = golfer.Address.Wind }, ShotPurpose.PREVIEW);
    }

    /// <summary>Collects the effects of the chosen skills and abilities on the ball's spin and angle.</summary>
    void ShapeShot(float distance)
    {
        spins.Clear();
        angles.Clear();
        if (golfer.GetCurSkillInfo(SKILLTYPE.NORMAL) is { } shapingSkill)
        {
            // The draw and fade abilities are percentages: 20 is passed on as 0.2.
            float side = shapingSkill.m_eSkill switch
            {
                SKILL.DRAWSHOT =>
                    CPhysics.GetNormalSkillSideSpin(shapingSkill, distance, golfer.GetAbility(eABILITY_EFFECT.DRAWANGLE) * 0.01f),
                SKILL.FADESHOT =>
                CPhysics.GetNormalSkillSideSpin(shapingSkill, distance, golfer.GetAbility(eABILITY_EFFECT.FADEANGLE) * 0.01f),
                _ => shapingSkill.m_fSSpinValue,
            };
            // An ability of 20 turns an angle of 5 into 6. A negative one counts as 0, so it can't
            // weaken the skill.
            float angle = shapingSkill.m_eSkill switch
            {
                SKILL.HIGHSHOT => shapingSkill.m_fAngleValue * (1f + MathF.Max(golfer.GetAbility(eABILITY_EFFECT.HIGHANGLE), 0f) * 0.01f),
                SKILL.LOWSHOT => shapingSkill.m_fAngleValue * (1f + MathF.Max(golfer.GetAbility(eABILITY_EFFECT.LOWANGLE), 0f) * 0.01f),
                _ => shapingSkill.m_fAngleValue,
            };
            spins.Add(new CSpinInfo(shapingSkill.m_eSpinUnion, side, shapingSkill.m_fTSpinValue));
            angles.Add(new CAngleInfo(shapingSkill.m_eAngleUnion, angle));
        }
        if (golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL) is { } specialSkill)
        {
            spins.Add(new CSpinInfo(specialSkill.m_eSpinUnion, specialSkill.m_fSSpinValue, specialSkill.m_fTSpinValue));
            angles.Add(new CAngleInfo(specialSkill.m_eAngleUnion, specialSkill.m_fAngleValue));
        }
        // Needs no skill; zero or negative values have no effect.
        if (golfer.GetAbility(eABILITY_EFFECT.LOFTANGLE) is > 0f and var loft) angles.Add(new CAngleInfo(eUNION_TYPE.ADDITION, loft));
    }

    /// <summary>Finds the launch for this distance from the current lie.</summary>
    ShotLaunch FindLaunch(CPhysics simulator, float distance)
    {
        ShotLaunch launch = simulator.RunSimulate(golfer.m_eClubType, distance, golfer.GetClubDist(), spins, angles,
            golfer.GetCurSkillInfo(SKILLTYPE.NORMAL), golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL));
        // Putts skip the correction for the slope of the lie.
        if (golfer.IsPutting()) return launch;
        CGauge gauge = CGauge.Instance;
        return launch with
        {
            YAngle = launch.YAngle + gauge.m_fSlopeFB * SHOT_FBLIE_EFFECT,
            XZAngle = launch.XZAngle - gauge.m_fSlopeLR * SHOT_LRLIE_EFFECT,
        };
    }

    /// <summary>A wormhole opens where the ball really arrives, not where it was aimed.</summary>
    Vector3 GetDestination(Vector3 target, float fraction) =>
        golfer.IsSkillUse(SKILL.WORMHOLE) ? Vector3.Lerp(golfer.m_sBallSourcePosition, target, fraction) : target;

    /// <summary>
    /// Reads the club from the golfer, so a temporary club must still be in place here.
    /// </summary>
    Strike CreateStrike(ShotLaunch launch, Vector3 target) =>
        new(golfer.m_eClubType, launch, target) { NormalSkill = golfer.Address.NormalSkill, SpecialSkill = golfer.Address.SpecialSkill };

    /// <summary>The distance and the sideways angle in degrees after an imperfect press.</summary>
    (float Distance, float Angle) GetDeviation(float aimedDistance, CGauge gauge)
    {
        RandomSource random = RandomSource.Shared;
        eIMPACT_ZONE zone = gauge.m_eImpactZone;
        float ratio = gauge.m_fImpactZoneRatio;
        // Offsets are fractions of the aimed distance: a radius of 2 m at 100 m is 0.02.
        float perfectRadius = gauge.m_fPerfectZoneRadius / aimedDistance;
        // The lower bound keeps twice this value from falling below the perfect radius, so that
        // errors can't shrink towards the outer edge. A control zone of 20 m at 100 m gives 0.1.
        float halfWidth = MathF.Max(GetControlZone(gauge) * 0.5f / aimedDistance, perfectRadius * 0.5f);
        float shortClubHalfWidth = halfWidth * 0.64f;
        // Ratio 0 is the inner edge of the zone and gives its maximum distance, 1 the outer edge.
        // Halfway between 100% and 90%, the result is 0.95.
        float distanceFraction = ((1f - ratio) * gauge.GetMaxDistPercent(zone) + ratio * gauge.GetMinDistPercent(zone)) * 0.01f;
        // The base angle of normal and missed presses. A half width of 0.1 gives the arctangent of
        // 0.2, about 11.3 degrees.
        float maxAngle = BallMaths.Atan(2f * (golfer.IsLongShot() ? halfWidth : shortClubHalfWidth)) * R2D;
        float side = gauge.m_bEarlyShot ? 1f : -1f;
        switch (zone)
        {
            case eIMPACT_ZONE.PERFECT:
                {
                    // Picks a random point in a circle around the expected distance. As the radius
                    // is drawn evenly, points gather near the centre.
                    float deviation = perfectRadius * random.Range(0f, 1f);
                    float direction = random.Range(0f, MathF.Tau);
                    return (aimedDistance * (distanceFraction + deviation * MathF.Sin(direction)),
                        GetSidewaysAngle(deviation * MathF.Cos(direction)));
                }
            case eIMPACT_ZONE.NICE or eIMPACT_ZONE.GOOD:
                {
                    float niceFraction = CGauge.GetControlNiceZoneRatio();
                    // The position across both zones together, so that the main error grows
                    // without a jump between them. If the nice zone takes up 0.4, a ratio of 0.5
                    // gives 0.2 for nice and 0.7 for good.
                    float zoneOffset = zone == eIMPACT_ZONE.NICE ? ratio * niceFraction : niceFraction + ratio * (1f - niceFraction);
                    // Starts at the perfect radius rather than at 0. With a radius of 0.02, a half
                    // width of 0.1 and an offset of 0.5, this is 0.11 / 0.2 = 0.55.
                    float fraction = (perfectRadius + (2f * halfWidth - perfectRadius) * zoneOffset) / (2f * halfWidth);
                    float mainError = 2f * halfWidth * fraction * side;
                    // The sine makes the random part largest at a fraction of 0.5 and lets it
                    // vanish at the outer edge.
                    float randomError = shortClubHalfWidth * random.Range(0f, 1f) * MathF.Sin(fraction * MathF.PI);
                    // Errors of long clubs mainly affect the direction, those of short clubs the distance.
                    (float sidewaysError, float distanceError) = golfer.IsLongShot() ? (mainError, randomError) : (randomError, mainError);
                    (eABILITY_EFFECT controlAbility, eABILITY_EFFECT powerAbility) = zone == eIMPACT_ZONE.NICE
                        ? (eABILITY_EFFECT.NICESHOTCONTROL, eABILITY_EFFECT.NICESHOTPOWER)
                        : (eABILITY_EFFECT.GOODSHOTCONTROL, eABILITY_EFFECT.GOODSHOTPOWER);
                    float errorFactor = 1f - golfer.GetAbilityFraction(controlAbility);
                    (sidewaysError, distanceError) = (sidewaysError * errorFactor, distanceError * errorFactor);
                    float fullFraction = gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
                    // Closes part of the gap to a perfect press: from 0.9 towards 1, an ability
                    // fraction of 0.5 gives 0.95.
                    distanceFraction += (fullFraction - distanceFraction) * golfer.GetAbilityFraction(powerAbility);
                    // With a short club, a late press has a negative error and falls short. A
                    // result below the minimum is mirrored at the aim: 4 instead of 30 becomes 56.
                    float distance = aimedDistance * (distanceError + distanceFraction);
                    // avoids tiny shots
                    return (distance < GameEngine.m_fMinTargetDist ? 2f * aimedDistance - distance : distance,
                        GetSidewaysAngle(sidewaysError));
                }
            case eIMPACT_ZONE.NORMAL:
                AddWeakSpin();
                // From 70% to 100% of the maximum as the ratio grows, with the same sign as the
                // angle.
                spins.Add(new CSpinInfo(eUNION_TYPE.ADDITION, side * (0.7f + 0.3f * ratio) * GAUGEZONE_NORMALZONE_MAXSSPIN, 0f));
                return (aimedDistance * distanceFraction, side * (maxAngle + 3.9f * ratio));
            case eIMPACT_ZONE.MISS:
                AddWeakSpin();
                // The same angle as for a normal press at the outer edge; CreateStrikeFromGauge
                // then lets MissedShot alter the launch.
                return (aimedDistance * distanceFraction, side * (maxAngle + 3.9f));
            default:
                return (aimedDistance, 0f);
        }
    }

    void AddWeakSpin() => spins.Add(new CSpinInfo(eUNION_TYPE.MULTIPLICATION, 0.7f, 0.7f));

    /// <summary>The angle for a sideways offset. With a long club, the ball also gets sidespin.</summary>
    float GetSidewaysAngle(float offset)
    {
        // An offset of 0.1 adds 400 rpm, besides an angle of about 5.7 degrees.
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
    internal Strike LaunchTrialShot(CPhysics simulator, Vector3 aim)
    {
        (eCLUB_TYPE club, eCLUB_GROUP group) = (golfer.m_eClubType, golfer.m_eClubGroup);
        // The methods below read the club from the golfer, so it is replaced until the strike
        // exists, and then put back.
        golfer.m_eClubType = golfer.ChooseProperClub(aim);
        golfer.m_eClubGroup = CUtil.GetClubGroup(golfer.m_eClubType);
        CGauge gauge = CGauge.Instance;
        gauge.SetSlope();
        // An aim beyond the club's reach shortens the shot, but the strike keeps the full aim as
        // its target.
        float targetDistance = MathF.Min(CUtil.GetDistXZ(golfer.m_sBallSourcePosition, aim), golfer.GetClubDist());
        float distance = golfer.IsPutting() ? MathF.Max(targetDistance, MinPuttTarget)
            : targetDistance * gauge.GetMaxDistPercent(eIMPACT_ZONE.PERFECT) * 0.01f;
        ShapeShot(distance);
        Strike strike = CreateStrike(FindLaunch(simulator, distance), aim);
        simulator.StartPhysics(strike, ShotPurpose.TRIAL);
        (golfer.m_eClubType, golfer.m_eClubGroup) = (club, group);
        return strike;
    }

    /// <summary>The strike that results from the current aim and a press at the given position, including random effects.</summary>
    internal Strike PlanStrike(eIMPACT_ZONE zone, float ratio, bool isEarly)
    {
        CGauge gauge = CGauge.Instance;
        gauge.m_fPowerPercent = (Target.Instance?.m_fPinRatio ?? 1f) * 100f;
        (gauge.m_eImpactZone, gauge.m_fImpactZoneRatio, gauge.m_bEarlyShot) = (zone, ratio, isEarly);
        Strike strike = CreateStrikeFromGauge();
        // The zone, ratio and side of the planned press stay on the gauge; the power doesn't.
        gauge.m_fPowerPercent = 0f;
        // Replaces the zone that the golfer's last real press may have left in the strike.
        return strike with { PressedZone = zone };
    }
}
