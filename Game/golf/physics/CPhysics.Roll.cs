using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The ball on the ground: friction, slope, spin, and how it stops or drops.</content>
public sealed partial class CPhysics
{
    /// <summary>The ball takes off if the ground drops by more than this.</summary>
    const float MinTakeOffDrop = 0.08f;

    /// <summary>The speed at which a ball tips into the cup after some seconds on the lip, so that none stays there for ever.</summary>
    const float TipSpeed = 0.0003f;
    const float MaxLipRollTime = 5f;

    float DoRoll(bool isSimulate, bool isFlat, float timesec)
    {
        float milliseconds = timesec * 1000f;
        HOLEAREA area = ball.Ground.Area;
        TERRAINGROUP group = ball.Ground.Group;
        Vector3 velocity = ball.Velocity - ball.Ground.Normal * Dot(ball.Velocity, ball.Ground.Normal);
        float now = GetRunTime(isSimulate);
        Vector3 acceleration = GetFriction(velocity, milliseconds) + GetSlopePull(isSimulate);
        if (!isFlat && SteerIntoBlackHole(now, ref velocity)) acceleration = new Vector3(0f, acceleration.Y, 0f);
        if (!isSimulate && IsFilmedAfterTornado(now)) velocity = RollToCup(velocity);
        acceleration += GetSpinPull();
        if (!isFlat)
        {
            if (GameEngine.m_bUseHoleEdgePhysics) acceleration = PullAtCupEdge(area, velocity, acceleration, milliseconds);
            if (TipsOverLip(area))
                (velocity, acceleration) = (UnitXZ(m_pTerrain.GetHolePos(ball.Position) - ball.Position) * TipSpeed, Vector3.Zero);
        }
        var move = new BallMove(ball.Position, velocity * milliseconds + acceleration * (0.5f * milliseconds * milliseconds));

        bool takesOff = false;
        BallContact<eTERRAIN_TYPE> bound = default;
        BallContact<OBJECTTYPE> obstacle = default;
        Ground ground;
        if (isFlat)
        {
            ground = ball.Ground;
        }
        else
        {
            bound = RollOnGround(ref move, velocity, out ground, out takesOff);
            if (!m_bIgnoreObjectCollision) obstacle = CollideWithObject(ref move, ref ground, bound.Found);
            if (CollideWithSkillObject(ref move, isSimulate) is { Found: true } skillObject) (obstacle, bound) = (skillObject, default);
            if (skillEvents.m_fCourseSkillStartTime == 0f && m_bCourseSkill) StartCourseSkill(now);
            // a bounce would immediately end the course's skill
            if (IsCaught(now) || skillEvents.m_fCourseSkillStartTime == now) (takesOff, bound) = (true, default);
            if (WaitsToRollBack(now))
            {
                TurnRollingBall(0f, milliseconds);
                return timesec;
            }
        }

        ball.Acceleration = acceleration;
        ball.Velocity = velocity + acceleration * (milliseconds * move.Fraction);
        ball.Spin *= timesec * move.Fraction > T_UNIT_GREEN_SEC ? ROLL_SPIN_CHANGE : ROLL_SPIN_CHANGE_GREEN;
        ball.Position = move.To with { Y = GetRollHeight(ground, move.To.Y, group, takesOff) };
        // Ignores vertical acceleration: on a steep slope, friction alone would otherwise keep the ball creeping.
        bool isStill = Length(ball.Velocity) < MAX_STOP_VELOCITY && LengthXZ(acceleration) < MAX_STOP_ACCELLATION;
        if (takesOff) ball.State = BALLSTATE.BS_FLY;
        else if (isStill) ComeToRest(area, ground, milliseconds);

        TurnRollingBall(move.Length, milliseconds);
        if (!isFlat) RecordRollSpans(ground);
        if (bound.Found) DoTerrainBound(isSimulate, isFlat, bound.Normal, bound.Kind);
        if (obstacle.Found) DoObjectBound(isSimulate, obstacle.Normal, obstacle.Kind);
        return timesec * move.Fraction;
    }

    /// <summary>Friction can stop the ball, but never reverses it.</summary>
    Vector3 GetFriction(Vector3 velocity, float milliseconds)
    {
        float speed = Length(velocity);
        if (speed <= 0f) return Vector3.Zero;
        float horizontalSpeed = LengthXZ(velocity);
        float ratio = horizontalSpeed / speed;
        float factor = CCourseTraceData.Instance.GetCourseShotAtTerrainType(ball.Ground.Type).fFrictionFactor;
        if (RollsBackOnGround) factor *= SkillTuning.BURSTBACKSPIN_ROLLFRICTIONEFFECT;
        float friction = ratio * factor * GRAVITY_ACCELLATION * ROLL_FRICTION_EFFECT;
        Vector3 deceleration = UnitXZ(velocity) * -MathF.Min(ratio * friction, horizontalSpeed / milliseconds);
        return deceleration with { Y = -velocity.Y / speed * friction };
    }

    Vector3 GetSlopePull(bool isSimulate)
    {
        Vector3 normal = ball.Ground.Normal;
        if (normal.Y >= 1f) return Vector3.Zero;
        float effect = ball.Ground.Group switch
        {
            TERRAINGROUP.TG_GREEN => ROLL_GRAVITY_EFFECT_ON_GREEN,
            TERRAINGROUP.TG_SLIDE => ROLL_GRAVITY_EFFECT_ON_SLIDE,
            _ => ROLL_GRAVITY_EFFECT_EXCEPT_GREEN,
        };
        if (RollsBackOnGround)
            effect *= SkillTuning.BURSTBACKSPIN_GRAVITYEFFECTRATIO * (isSimulate ? SkillTuning.BURSTBACKSPIN_SIMBALLEFFECTRATIO : 1f);
        float slope = MathF.Sqrt(1f - normal.Y * normal.Y);
        float pull = GRAVITY_ACCELLATION * effect * slope;
        return (UnitXZ(normal) * (normal.Y * pull)) with { Y = -slope * pull };
    }

    Vector3 GetSpinPull()
    {
        Vector3 axis = Unit(ball.Spin);
        float upright = Dot(ball.Ground.Normal, axis);
        return Cross(ball.Ground.Normal, axis) * (Length(ball.Spin) * (1f - upright * upright) * ROLL_SPIN_EFFECT);
    }

    /// <summary>The lip pulls a ball towards the cup, and one that comes to rest beside it may still tip over.</summary>
    Vector3 PullAtCupEdge(HOLEAREA area, Vector3 velocity, Vector3 acceleration, float milliseconds)
    {
        if (area is not (HOLEAREA.HOLEAREA_OUTEREDGE or HOLEAREA.HOLEAREA_ARROUND)) return acceleration;
        Vector3 toCup = Unit(m_pTerrain.GetHolePos(ball.Position) - ball.Position) with { Y = 0f };
        float pull = GRAVITY_ACCELLATION * ball.DistanceToCup;
        if (area == HOLEAREA.HOLEAREA_OUTEREDGE)
        {
            if (events.m_bHoleEdgeStopEvent) return acceleration;
            events.m_bHoleEdgeRollEvent = S_UNIT_SEC * (marks.m_nBallTraceOffset - events.m_nHoleEdgeRollStartTraceOffset) > 0.07f;
            pull *= events.m_fCurHoleEdgeGravityEffect;
            ChangeCupEdgePull(Length(velocity), milliseconds);
            return acceleration + (toCup * pull) with { Y = -pull };
        }
        if (!events.m_bHoleEdgeStopHoleIn) return acceleration;
        return IsWaitingAtCupEdge(milliseconds) ? acceleration * GameEngine.m_fHoleEdgeStopAccEffect
            : toCup * (pull * GameEngine.m_fHoleEdgeStopHoleInAccEffect);
    }

    bool TipsOverLip(HOLEAREA area)
    {
        if (area is not (HOLEAREA.HOLEAREA_EDGE or HOLEAREA.HOLEAREA_OUTEREDGE)) return false;
        return events.TipsIntoCup |= T_UNIT_GREEN_SEC * ++events.StepsOnLip > MaxLipRollTime;
    }

    /// <summary>
    /// The pull grows or fades along the lip. The choice is derived from the ball's height instead of a random number, so that it is the
    /// same for all players.
    /// </summary>
    void ChangeCupEdgePull(float speed, float milliseconds)
    {
        float start = GameEngine.m_fHoleOuterEdgeGravityEffectTest;
        float change = milliseconds * start * GameEngine.m_fHoleOuterEdgeGravityChangeTest;
        bool isSlow = speed * 3600f < GameEngine.m_fHoleOuterEdgeGravityMaxSpeedTest;
        bool grows = events.m_fCurHoleEdgeGravityEffect > start ||
            isSlow && events.m_fCurHoleEdgeGravityEffect == start && GetRandomFromHeight() >= GameEngine.m_fHoleOuterEdgeGravityPivotTest;
        events.m_fCurHoleEdgeGravityEffect = grows
            ? MathF.Min(events.m_fCurHoleEdgeGravityEffect + change, start * 2f)
            : MathF.Max(events.m_fCurHoleEdgeGravityEffect - change, 0f);
    }

    float GetRandomFromHeight() => Fraction(ball.Position.Y * 1000f) * 10f;

    bool IsWaitingAtCupEdge(float milliseconds) =>
        milliseconds * 0.001f * (marks.m_nBallTraceOffset - events.m_nHoleEdgeStopTraceOffset) <= GameEngine.m_fHoleEdgeStopTime;

    /// <summary>Follows the ground to the end of the path: the ball rolls on, takes off or bounces.</summary>
    BallContact<eTERRAIN_TYPE> RollOnGround(ref BallMove move, Vector3 velocity, out Ground ground, out bool takesOff)
    {
        takesOff = false;
        if (CollidesWithSurface(ref move, velocity, out BallContact<eTERRAIN_TYPE> surface, out ground)) return surface;

        ground = ProbeGround(move.To);
        float speedAway = Dot(velocity, ground.Normal);
        bool hole = ground.Type == eTERRAIN_TYPE.HOLE;
        if (move.To.Y < ground.TouchHeight && (ground.Height < move.To.Y || hole))
        {
            bool strikes = -speedAway > MIN_BOUND_VELOCITY && MathF.Abs(Angle(move.Offset, ground.Normal) - 90f) > MIN_BOUND_DEGREE ||
                speedAway < 0f && ground.IsWall || ground.Group == TERRAINGROUP.TG_WATERHAZARD;
            if (strikes)
            {
                var bound = new BallContact<eTERRAIN_TYPE>(ground.Normal, ground.Type);
                if (hole) return bound;
                move.EndAt(move.FractionAtDistance(move.Length));
                ground = ProbeGround(move.To);
                return bound;
            }
        }
        takesOff = !events.m_bHoleBottomCollide
            && (ball.Ground.Height - ground.Height > MinTakeOffDrop || speedAway > 0f && ground.IsWall
                || speedAway > MIN_BOUND_VELOCITY && Angle(ball.Ground.Normal, ground.Normal) > MIN_BOUND_DEGREE);
        return default;
    }

    float GetRollHeight(in Ground ground, float height, TERRAINGROUP startGroup, bool takesOff)
    {
        bool atEdge = ground.Area is HOLEAREA.HOLEAREA_EDGE or HOLEAREA.HOLEAREA_OUTEREDGE;
        if (startGroup == TERRAINGROUP.TG_HOLE)
        {
            float floor = m_pTerrain.GetHoleHeightIn(m_pTerrain.GetHolePos(ball.Position)) + BALL_RADIUS;
            if (height < floor) return floor;
            if (ground.Normal.Y <= MAX_BOUND_NORMAL) return height;
            return atEdge ? ground.Height + BALL_RADIUS : ground.TouchHeight;
        }
        if (takesOff || startGroup == TERRAINGROUP.TG_WATERHAZARD || ball.ExtraState != BALLEXTRASTATE.BES_NONE) return height;
        return atEdge ? ground.Height + BALL_RADIUS : ground.GetRaisedHeight(height);
    }

    /// <summary>Lets a ball that has almost stopped rest, wait on the lip, or tip over it into the cup.</summary>
    void ComeToRest(HOLEAREA area, in Ground ground, float milliseconds)
    {
        if (GameEngine.m_bUseHoleEdgePhysics && area == HOLEAREA.HOLEAREA_ARROUND)
        {
            if (!events.m_bHoleEdgeStopEvent) WaitAtCupEdge();
            else if (!events.m_bHoleEdgeStopHoleIn && !IsWaitingAtCupEdge(milliseconds)) ball.State = BALLSTATE.BS_STOP;
            return;
        }
        if (ground.Normal.Y <= MIN_STOP_NORMAL) return;
        Vector3 cup = m_pTerrain.GetHolePos(ball.Position);
        bool isOutside = DistanceXZ(ball.Position, cup) > m_pTerrain.GetHoleRadius(cup);
        if (isOutside || ball.Position.Y < m_pTerrain.GetHoleHeightIn(cup) + 2f * BALL_RADIUS) ball.State = BALLSTATE.BS_STOP;
        else events.TipsIntoCup = true;
    }

    void WaitAtCupEdge()
    {
        events.m_bHoleEdgeStopEvent = true;
        events.m_bHoleEdgeStopHoleIn = GetRandomFromHeight() > GameEngine.m_fHoleEdgeStopHoleInPivot;
        events.m_sHoleEdgeStopPos = ball.Position;
        events.m_bHoleEdgeRollEvent = false;
        events.m_nHoleEdgeStopTraceOffset = marks.m_nBallTraceOffset;
    }

    void TurnRollingBall(float distance, float milliseconds)
    {
        float spin = Length(ball.Spin);
        // after a flight, the angle is so large that a slow roll would be lost to rounding
        ball.SpinPitch = MathF.IEEERemainder(ball.SpinPitch, 360f);
        if (events.m_bHoleEdgeStopHoleIn) ball.SpinPitch += 0.2f;
        else if (spin > 1f) ball.SpinPitch -= 6f * spin * milliseconds;
        else ball.SpinPitch += distance * 180f / PI / BALL_RADIUS;
    }

    /// <summary>Records where the ball rolls through sand, across the green and along the lip.</summary>
    void RecordRollSpans(in Ground ground)
    {
        RecordSpan(ground.Group == TERRAINGROUP.TG_BUNKER, ref events.m_nBunkerRollStartTraceOffset, ref events.m_nBunkerRollEndTraceOffset,
            ref events.m_bBunkerRollCompleted);
        if (ground.Group != TERRAINGROUP.TG_HOLE)
            RecordSpan(ground.Group == TERRAINGROUP.TG_GREEN, ref events.m_nGreenRollStartTraceOffset,
                ref events.m_nGreenRollEndTraceOffset,
                ref events.m_bGreenRollCompleted);
        if (ground.Area != HOLEAREA.HOLEAREA_OUTEREDGE) return;
        if (events.m_nHoleEdgeRollStartTraceOffset == 0) events.m_nHoleEdgeRollStartTraceOffset = marks.m_nBallTraceOffset;
        else events.m_nHoleEdgeRollEndTraceOffset = marks.m_nBallTraceOffset;
    }

    void RecordSpan(bool isInside, ref int start, ref int end, ref bool isCompleted)
    {
        if (!isInside)
        {
            if (start > 0) isCompleted = true;
            return;
        }
        if (isCompleted) (start, end, isCompleted) = (0, 0, false);
        if (start == 0) start = marks.m_nBallTraceOffset;
        else end = marks.m_nBallTraceOffset;
    }
}
