using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Bounces off the ground: grass, sand, water, the walls and the floor of the cup.</content>
public sealed partial class CPhysics
{
    /// <summary>Degrees from the ground's normal above which a landing in sand can bury the ball.</summary>
    const float MinBuryAngle = 110f;
    const float MinBurySpeed = 0.0009f;

    void DoTerrainBound(bool isSimulate, bool isFlat, Vector3 normal, eTERRAIN_TYPE ttype)
    {
        TERRAINGROUP group = CTerrain.GetTerrainGroupByTerrainType(ttype);
        bool isCup = !isFlat && group == TERRAINGROUP.TG_HOLE;
        bool isCupFloor = isCup && normal.Y == 1f;
        if (isCupFloor) HitCupFloor();

        Vector3 velocityBefore = ball.Velocity;
        bool skips = group == TERRAINGROUP.TG_WATERHAZARD && SkipsOnWater;
        bool sinks = group == TERRAINGROUP.TG_WATERHAZARD && !skips;
        if (sinks)
        {
            if (events.m_bWaterHazardIn) return;
            events.m_bWaterHazardIn = true;
        }
        else
        {
            ball.Velocity = ComputeRebound(velocityBefore, normal, ttype, isCup && normal.Y < MAX_BOUND_NORMAL);
        }
        if (UsesSkill(SKILL.BURSTBACKSPIN) && !isCup && IsUntouched && !IsPlacedByCourse)
            TurnTowardsCup(isSimulate, isFlat, velocityBefore, normal);
        else if (UsesSkill(SKILL.BURSTBACKSPIN) && isCup && !isCupFloor && marks.m_nBallTerrainBoundCount <= 1)
            ball.Velocity *= SkillTuning.BURSTBACKSPIN_HOLECUPSPEEDCHANGE;
        ball.Spin *= BOUND_SPIN_CHANGE;
        if (skips) WeakenSkip();

        float speedAway = Dot(normal, ball.Velocity);
        bool jumpsInCup = isCup && !isCupFloor && MathF.Abs(Unit(ball.Velocity).Y) > 0.8f;
        if (!sinks && normal.Y >= MAX_BOUND_NORMAL && speedAway < MIN_BOUND_TOFLY_VELOCITY && !jumpsInCup)
        {
            if (skips) LoseBall();
            else ball.State = BALLSTATE.BS_ROLL;
        }
        else
        {
            ball.State = BALLSTATE.BS_FLY;
            if (!isFlat) SetBounceEffects(group, speedAway, velocityBefore, normal);
        }
        if (m_bIsSkillUse || skillEvents.m_fCourseSkillStartTime > 0f) EndSkillsOnGround(isSimulate);
        stepEvents.TerrainBound = true;
    }

    /// <summary>Ends the skills that stop working when the ball lands.</summary>
    void EndSkillsOnGround(bool isSimulate)
    {
        if (skillEvents.m_fBurstBackspinStartTime > 0f && IsUntouched) SetSound("SE_Skill_Burst_BackSpin", 1f);
        if (UsesSkill(SKILL.BUBBLESHOT) && marks.m_nBallTerrainBoundCount == 0 && skillEvents.m_fBubbleLoopTime == 0f
            && skillEvents.m_fCourseSkillStartTime == 0f)
            skillEvents.m_fBubbleLoopTime = GetRunTime(isSimulate) - SkillTuning.BUBBLESHOT_LOOPTIME;
        bool explodes = IsWeightless;
        if (skillEvents.m_fCourseSkillStartTime > 0f && skillEvents.m_fCourseSkillStopTime == 0f)
        {
            skillEvents.m_fCourseSkillStopTime = GetRunTime(isSimulate);
            explodes |= m_eCourse == COURSE.SKYCASTLE;
            if (m_eCourse == COURSE.BLUELAGOON)
            {
                ball.Velocity = ball.Acceleration = Vector3.Zero;
                ball.State = BALLSTATE.BS_ROLL;
            }
        }
        if (!explodes) return;
        ball.Velocity = ball.Acceleration = Vector3.Zero;
        SetSound("SE_Skill_Rocket_Shot_explosion", 1f);
    }

    Vector3 ComputeRebound(Vector3 velocity, Vector3 normal, eTERRAIN_TYPE ttype, bool isCupWall)
    {
        CCourseTrace ground = CCourseTraceData.Instance.GetCourseShotAtTerrainType(ttype);
        Vector3 tangent = Unit(Cross(Cross(normal, velocity), normal));
        float slideSpeed = Dot(velocity, tangent) * ground.fHorizontalBounceFactor;
        float riseSpeed = -Dot(velocity, normal) * ground.fVerticalBounceFactor;
        if (marks.m_nBallTerrainBoundCount == 0)
        {
            slideSpeed *= BOUND_FIRSTBOUND_EFFECTH;
            riseSpeed *= BOUND_FIRSTBOUND_EFFECTV;
        }
        // A ball that drops down the cup's wall rattles instead of sliding through it.
        if (isCupWall && velocity.Y > -0.001f && Unit(velocity).Y < -0.8f) slideSpeed = riseSpeed = (slideSpeed + riseSpeed) * 0.5f;

        Vector3 rebound = normal * riseSpeed + tangent * slideSpeed;
        Vector3 axis = Unit(ball.Spin);
        float spinKick = MathF.Abs(Dot(normal, rebound)) * GetBoundSpin() * (1f - MathF.Abs(Dot(normal, axis))) * BOUND_SPIN_EFFECT;
        return rebound + Cross(normal, axis) * spinKick;
    }

    /// <summary>Skills can make the spin bite more or less where the ball first lands.</summary>
    float GetBoundSpin()
    {
        float spin = Length(ball.Spin);
        if (!m_bIsSkillUse || marks.m_nBallTerrainBoundCount > 0) return spin;
        foreach (SKILL used in (ReadOnlySpan<SKILL>)[m_eNormalSkill, m_eSpecialSkill])
            if (CSkillData.Instance.GetSkill(used) is { } skill)
                spin = CUtil.GetUnionAppliedValue(spin, skill.m_eSpinBeforeCollisionUnion, skill.m_fSpinBeforeCollisionValue);
        return spin;
    }

    void HitCupFloor()
    {
        stepEvents.HoleBottomBound = true;
        if (events.m_bHoleBottomCollide) return;
        events.m_bHoleBottomCollide = true;
        SetSound(RandomSource.Shared.Range(1, 4) switch { 1 => "SE_Play_HoleCup", 2 => "SE_Play_HoleCup_02", _ => "SE_Play_HoleCup_03" },
            1f);
    }

    /// <summary>Chooses the sound and the effect of a bounce by the ground and the speed away from it.</summary>
    void SetBounceEffects(TERRAINGROUP group, float speed, Vector3 velocityBefore, Vector3 normal)
    {
        bool first = marks.m_nBallTerrainBoundCount == 0;
        float volume = MathF.Min(200f * speed, 1f);
        switch (group)
        {
            case TERRAINGROUP.TG_TEEINGGROUND or TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_EDGE or TERRAINGROUP.TG_GREEN:
                if (speed > 0.004f) SetSound("SE_Play_Ball_Fairway01", Math.Clamp(speed / 0.005f, 0.5f, 1f));
                else if (speed > 0.002f) SetSound("SE_Play_Ball_Fairway02", Math.Clamp(speed / 0.004f, 0.5f, 1f));
                else SetSound("SE_Play_Ball_Fairway03", Math.Clamp(speed / 0.002f, 0.5f, 1f));
                if (first) stepEvents.Effect = group == TERRAINGROUP.TG_FAIRWAY ? GetFairwayEffect() : INGAMEEFFECT.IGE_BALLBOUND_GREEN;
                else if (group is TERRAINGROUP.TG_FAIRWAY or TERRAINGROUP.TG_EDGE) stepEvents.Effect = INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY2;
                break;
            case TERRAINGROUP.TG_SEMIROUGH or TERRAINGROUP.TG_HEAVYROUGH or TERRAINGROUP.TG_SWAMP:
                SetSound(speed > 0.003f ? "SE_Play_Ball_Rough01" : "SE_Play_Ball_Rough02", volume);
                if (first) stepEvents.Effect = INGAMEEFFECT.IGE_BALLBOUND_ROUGH;
                else if (group != TERRAINGROUP.TG_SWAMP) stepEvents.Effect = INGAMEEFFECT.IGE_BALLBOUND_ROUGH2;
                break;
            case TERRAINGROUP.TG_BUNKER:
                SetSound("SE_Play_Ball_Sand", volume);
                if (speed > MinBurySpeed && Angle(normal, velocityBefore) > MinBuryAngle) BuryInSand(speed);
                break;
            case TERRAINGROUP.TG_ROAD:
                SetSound("SE_Play_Ball_Rock", volume);
                break;
            case TERRAINGROUP.TG_WATERHAZARD:
                string splash = speed > 0.002f ? "SE_Play_Ball_OnWater01" : speed > 0.001f
                    ? "SE_Play_Ball_OnWater02" : "SE_Play_Ball_OnWater03";
                SetSound(events.m_bWaterHazardIn ? "SE_Play_Ball_WaterHazard01" : splash, 1f);
                stepEvents.Effect = INGAMEEFFECT.IGE_BALLBOUND_WATER;
                break;
        }
        if (first && UsesSkill(SKILL.CHIPSHOT)) stepEvents.Effect = INGAMEEFFECT.IGE_BALLBOUND_CHIPSHOT;
    }

    INGAMEEFFECT GetFairwayEffect() => m_eImpactZone switch
    {
        eIMPACT_ZONE.PERFECT => INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY_PERFECT,
        eIMPACT_ZONE.NICE => INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY_NICE,
        _ => INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY,
    };

    void BuryInSand(float speed)
    {
        events.m_bBunkerEggIn = true;
        ball.ExtraState = BALLEXTRASTATE.BES_BUNKEREGG;
        ball.Velocity = ball.Acceleration = Vector3.Zero;
        ball.State = BALLSTATE.BS_STOP;
        ball.Position.Y -= MathF.Min(0.3f + 500f * (speed - MinBurySpeed), 0.6f) * 2f * BALL_RADIUS;
        stepEvents.Effect = INGAMEEFFECT.IGE_BALLBOUND_BUNKER;
    }

    void SetSound(string clip, float volume) => (stepEvents.Sound, stepEvents.Volume) = (clip, volume);
}
