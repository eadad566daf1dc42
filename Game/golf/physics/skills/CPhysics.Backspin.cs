using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>
/// Skills on the ground: the boomerang lands, waits and rolls back to the cup; the black hole attracts a rolling ball; the skipping stone
/// bounces on water.
/// </content>
public sealed partial class CPhysics
{
    /// <summary>
    /// Metres from the cup within which it no longer attracts the ball. The same goes for a ball above the cup, which would otherwise be
    /// thrown back and forth in a wide one.
    /// </summary>
    const float BlackHoleInnerRadius = 0.1f;

    bool RollsBack => skillEvents.m_fBurstBackspinStartTime > 0f && !IsTakenOverAfterLanding && marks.m_nBallObjectBoundCount == 0
        && marks.m_nBallTerrainBoundCount > 0;

    /// <summary>Whether the course has taken over a ball that had already landed, which ends its boomerang effect.</summary>
    bool IsTakenOverAfterLanding => skillEvents.m_fCourseSkillStartTime > 0f && marks.m_nBallTerrainBoundCount > 0
        && skillEvents.m_nCourseSkillStartTraceIndex >= m_nBallTerrainBoundIndexRecord[0];

    /// <summary>Near the cup, the ball rolls normally: otherwise it would climb the cup's wall and rest there.</summary>
    bool RollsBackOnGround => RollsBack && ball.Ground.Area < HOLEAREA.HOLEAREA_ARROUND;

    /// <summary>Turns the ball towards the cup at its first landing.</summary>
    void TurnTowardsCup(bool isSimulate, bool isFlat, Vector3 velocityBefore, Vector3 normal)
    {
        skillEvents.m_fBurstBackspinStartTime = GetRunTime(isSimulate);
        float bounceSlope = Unit(ball.Velocity).Y;
        ball.State = BALLSTATE.BS_ROLL;
        if (isFlat)
        {
            ball.Velocity = Vector3.Zero;
            return;
        }
        Vector3 direction = UnitXZ(m_pTerrain.GetHolePos(ball.Position) - ball.Position) * LengthXZ(velocityBefore);
        direction = Unit(direction with { Y = velocityBefore.Y });
        float slopeEffect = SkillTuning.BURSTBACKSPIN_SLOPEEFFECTRATIO * (isSimulate ? SkillTuning.BURSTBACKSPIN_SIMBALLEFFECTRATIO : 1f);
        Vector3 surface = Up + (normal - Up) * Math.Clamp(slopeEffect, 0f, 1f);
        ball.Velocity = Cross(surface, Cross(direction, surface))
            * (bounceSlope * GetAbilityFactor(eABILITY_EFFECT.BURSTBACKSPINDISTANCE) * SkillTuning.BURSTBACKSPIN_ROLLSPEED);
    }

    /// <summary>The ball gains speed on the spot before it rolls back, and stops after a maximum time.</summary>
    bool WaitsToRollBack(float now)
    {
        if (!RollsBack) return false;
        float start = S_UNIT_SEC * m_nBallTerrainBoundIndexRecord[0] + SkillTuning.BURSTBACKSPIN_DELAYTIME;
        if (RollsBackOnGround && now > start + SkillTuning.BURSTBACKSPIN_MAXROLLTIME) ball.State = BALLSTATE.BS_STOP;
        return now < start || ball.State == BALLSTATE.BS_STOP;
    }

    /// <summary>Steers a ball that rolls near the cup into it.</summary>
    bool SteerIntoBlackHole(float now, ref Vector3 velocity)
    {
        if (!UsesSkill(SKILL.BLACKHOLE)
            || ball.DistanceToCup <= MathF.Max(BlackHoleInnerRadius, m_pTerrain.GetHoleRadius(m_pTerrain.GetHolePos(ball.Position))))
            return false;
        if (ball.DistanceToCup >= SkillTuning.BLACKHOLE_SCALE * GetAbilityFactor(eABILITY_EFFECT.BLACKHOLERADIUS)) return false;
        if (skillEvents.m_fBlackHoleEnterTime == 0f)
        {
            skillEvents.m_fBlackHoleEnterTime = now;
            stepEvents.Effect = INGAMEEFFECT.IGE_BLACK_HOLE;
            stepEvents.Sound = " "; // silent, but effects are only recorded with a sound
        }
        Vector3 toCup = m_pTerrain.GetHolePos(ball.Position) - ball.Position;
        if (Dot(velocity, toCup) <= 0f) return false;
        float pull = GRAVITY_ACCELLATION * SkillTuning.BLACKHOLE_GRAVITYEFFECT * GetAbilityFactor(eABILITY_EFFECT.BLACKHOLEGRAVITY);
        velocity = Unit(velocity + Unit(toCup) * pull) * SkillTuning.BLACKHOLE_VELOCITYEFFECT;
        ball.Spin = MakeSpin(0f, Length(velocity), velocity);
        return true;
    }

    /// <summary>Water bounces the skipping stone until it touches anything else.</summary>
    bool SkipsOnWater => UsesSkill(SKILL.DUCKDRAKE) && (marks.m_nBallTerrainBoundCount == 0
        || m_eTerrainTypeRecord[m_nBallTerrainBoundIndexRecord[marks.m_nBallTerrainBoundCount - 1]] == eTERRAIN_TYPE.WATERHAZARD);

    /// <summary>Each skip is a little weaker than the one before.</summary>
    void WeakenSkip()
    {
        if (marks.m_nBallTerrainBoundCount == 0)
        {
            (skillEvents.m_WaterBoundInitV, skillEvents.m_WaterBoundInitAcc, skillEvents.m_WaterBoundInitSpin) =
                (ball.Velocity, ball.Acceleration, ball.Spin);
            skillEvents.m_nWaterBoundCount = 0;
            return;
        }
        float remainingStrength = MathF.Max(
            (SkillTuning.DUCKDRAKE_MAXWATERBOUND - ++skillEvents.m_nWaterBoundCount) / SkillTuning.DUCKDRAKE_MAXWATERBOUND, 0f);
        (ball.Velocity, ball.Acceleration, ball.Spin) =
            (skillEvents.m_WaterBoundInitV * remainingStrength, skillEvents.m_WaterBoundInitAcc * remainingStrength,
                skillEvents.m_WaterBoundInitSpin * remainingStrength);
    }
}
