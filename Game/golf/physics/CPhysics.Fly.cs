using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Flight: drag, lift, wind and gravity, and the objects that the ball hits.</content>
public sealed partial class CPhysics
{
    float DoFly(bool isSimulate, bool isFlat, float timesec)
    {
        BallControl control = m_bIsSkillUse || m_bCourseSkill || skillEvents.m_fPortalInTime > 0f
            ? ApplySkillControl(isSimulate, isFlat, timesec) : BallControl.Free;
        if (control == BallControl.MovedBySkill) return timesec;

        float milliseconds = timesec * 1000f;
        Vector3 acceleration = GetFlyAcceleration(isFlat, milliseconds, out float drag);
        if (control == BallControl.Straight) acceleration = Vector3.Zero;
        Vector3 offset = ball.Velocity * milliseconds + acceleration * (0.5f * milliseconds * milliseconds);
        if (IsSkimming(GetRunTime(isSimulate))) (offset, acceleration) = (SkimGround(offset, isFlat), Vector3.Zero);
        Vector3 velocity = ball.Velocity;
        var move = new BallMove(ball.Position, offset);

        Ground ground;
        BallContact<eTERRAIN_TYPE> landing;
        BallContact<OBJECTTYPE> obstacle = default;
        if (isFlat)
        {
            landing = CollideWithPlane(ref move, out ground);
        }
        else
        {
            landing = CollideWithGround(ref move, out ground);
            EnterWormHole(ref move, GetRunTime(isSimulate));
            if (!m_bIgnoreObjectCollision && !PassesObjects(move.From, GetRunTime(isSimulate)))
                obstacle = CollideWithObject(ref move, ref ground, landing.Found);
            if (CollideWithSkillObject(ref move, isSimulate) is { Found: true } skillObject) obstacle = skillObject;
            if (obstacle.Found || IsCaught(GetRunTime(isSimulate))) landing = default;
        }

        Vector3 cup = m_pTerrain.GetHolePos(ball.Position);
        float floor = m_pTerrain.GetHoleHeightIn(cup) + BALL_RADIUS;
        bool atCupFloor = !events.m_bHoleBottomCollide && ground.Group == TERRAINGROUP.TG_HOLE && move.To.Y < floor;

        if (events.m_bWaterHazardIn) (ball.Velocity, ball.Acceleration) = (Vector3.Zero, Vector3.Zero);
        else (ball.Velocity, ball.Acceleration) = (velocity + acceleration * (milliseconds * move.Fraction), acceleration);
        ball.SpinPitch -= 6f * Length(ball.Spin) * milliseconds;
        ball.Spin *= 1f - drag * FLY_SPIN_REDUCE;
        ball.Position = move.To with { Y = GetFlyHeight(ground, move.To.Y, floor) };

        if (landing.Found) DoTerrainBound(isSimulate, isFlat, landing.Normal, landing.Kind);
        else if (atCupFloor) DoTerrainBound(isSimulate, isFlat, Up, eTERRAIN_TYPE.HOLE);
        if ((atCupFloor || events.m_bWaterHazardIn || events.m_bBunkerEggIn) && Length(ball.Velocity) < MAX_STOP_VELOCITY)
            ball.State = BALLSTATE.BS_STOP;
        if (obstacle.Found) DoObjectBound(isSimulate, obstacle.Normal, obstacle.Kind);
        // If an object throws the ball back, the course releases it, or it would drive the ball against the same object again and again.
        // Soft objects only delay it once.
        bool isThrownBack = obstacle is { Found: true, Kind: not OBJECTTYPE.OT_TREELEAF } && !IsSoft(obstacle.Kind);
        if (control == BallControl.Straight && isThrownBack) skillEvents.m_fCourseSkillStopTime = GetRunTime(isSimulate);
        return timesec * move.Fraction;
    }

    Vector3 GetFlyAcceleration(bool isFlat, float milliseconds, out float drag)
    {
        Vector3 velocity = ball.Velocity;
        float speed = Length(velocity);
        Vector3 heading = Unit(velocity);
        float spin = Length(ball.Spin);
        Vector3 axis = Unit(ball.Spin);

        bool isWindy = !isFlat && !m_bIgnoreWind;
        (Vector3 windDirection, float windSpeed) = shotWind ?? new ShotWind(m_pTerrain.m_sCurWindDirection, m_pTerrain.m_fCurWindSpeed);
        Vector3 wind = isWindy ? windDirection * (windSpeed * GetSkillWindEffect()) : Vector3.Zero;
        float airSpeed = MathF.Max(speed * 1000f + Dot(wind, heading) * FLY_WIND_SPINEFFECT, 0.001f);
        float spinRatio = BALL_RADIUS_PHYSICS * (spin * PI / 30f) / airSpeed;
        float lift = MathF.Min(0.987917f * spinRatio + 0.069386f, 1.2f);
        drag = spinRatio < 0.24f ? 0.63f * spinRatio + 0.17f : lift + 0.03f;

        float temperature = isFlat ? DEFAULT_TEMPERATURE : m_fTemperature;
        float airFactor = speed * speed * (295f / (temperature + 273f)) * BALL_SURFACE / (2f * BALL_WEIGHT);
        float alignment = 1f - MathF.Abs(Dot(heading, axis));
        Vector3 acceleration = (Unit(Cross(velocity, ball.Spin)) * (lift * airFactor) - heading * (drag * airFactor)) * alignment;

        if (isWindy) acceleration += GetSidePush(wind, velocity, milliseconds);
        if (!IsWeightless) acceleration.Y -= GRAVITY_ACCELLATION;
        return acceleration;
    }

    /// <summary>A crosswind pushes the ball sideways, less so near the ground.</summary>
    Vector3 GetSidePush(Vector3 wind, Vector3 velocity, float milliseconds)
    {
        float height = ball.Position.Y - ball.Ground.Height;
        float strength = height < 5f ? 0.5f : MathF.Min(height * 0.1f, 1f);
        Vector3 sideways = Cross(UnitXZ(velocity), Up);
        float tuningFactor = 1f + ValueTester.GetValue(ValueTester.CrossWindIndex) / 1000f;
        return sideways * (Dot(wind, sideways) * strength * milliseconds * FLY_WIND_ACCELEFFECT * tuningFactor * 0.05f);
    }

    float GetSkillWindEffect()
    {
        if (!m_bIsSkillUse) return 1f;
        CSkillData skills = CSkillData.Instance;
        return (skills.GetSkill(m_eSpecialSkill) ?? skills.GetSkill(m_eNormalSkill))?.m_fWindEffect ?? 1f;
    }

    /// <summary>Lets the ball land on the level ground of a simplified run.</summary>
    BallContact<eTERRAIN_TYPE> CollideWithPlane(ref BallMove move, out Ground ground)
    {
        ground = ball.Ground;
        if (move.To.Y >= ground.TouchHeight || Dot(ball.Velocity, ground.Normal) >= 0f) return default;
        move.EndAt(Math.Clamp((move.From.Y - BALL_RADIUS) / (move.From.Y - move.To.Y), 0.01f, 1f));
        return new BallContact<eTERRAIN_TYPE>(ground.Normal, ground.Type);
    }

    BallContact<eTERRAIN_TYPE> CollideWithGround(ref BallMove move, out Ground ground)
    {
        if (CollidesWithSurface(ref move, ball.Velocity, out BallContact<eTERRAIN_TYPE> surface, out ground))
        {
            if (!surface.Found) SlipIntoCup(ref move, ref ground);
            return surface;
        }

        ground = ProbeGround(move.To);
        // Solid ground lifts a ball that has got below it. Water doesn't: that ball would otherwise fall through the world for ever.
        bool isBelowGround = move.To.Y <= ground.Height && ground.Group is not (TERRAINGROUP.TG_HOLE or TERRAINGROUP.TG_WATERHAZARD);
        if (move.To.Y >= ground.TouchHeight || isBelowGround || Dot(ball.Velocity, ground.Normal) >= 0f) return default;
        var landing = new BallContact<eTERRAIN_TYPE>(ground.Normal, ground.Type);
        if (ground.Type == eTERRAIN_TYPE.HOLE) return landing;
        move.EndAt(move.FractionAtDistance(move.Length));
        ground = ProbeGround(move.To);
        return landing;
    }

    /// <summary>A ball that comes down on the ring around the cup doesn't stay there: the lip lets it in.</summary>
    void SlipIntoCup(ref BallMove move, ref Ground ground)
    {
        Vector3 cup = m_pTerrain.GetHolePos(move.To);
        float distanceToCup = DistanceXZ(move.To, cup);
        if (distanceToCup < m_pTerrain.GetHoleRadius(cup)) return;
        move.To += UnitXZ(cup - move.To) * (distanceToCup - m_pTerrain.GetHoleInnerRadius(cup));
        ground = ProbeGround(move.To);
    }

    /// <summary>Whether the ball's path ends at the cup or at a surface that it hits.</summary>
    bool CollidesWithSurface(ref BallMove move, Vector3 velocity, out BallContact<eTERRAIN_TYPE> contact, out Ground ground)
    {
        contact = default;
        ground = default;
        if (!m_pTerrain.GetTerrainCollision(move.From, move.Offset, out RayHit hit, move.RayLength)) return false;
        Vector3 cup = m_pTerrain.GetHolePos(move.From);
        if (DistanceXZ(hit.Point, cup) < m_pTerrain.GetHoleOuterRadius(cup))
        {
            move.EndAt(move.FractionTo(hit.Point));
            move.To = hit.Point;
            ground = ProbeGround(hit.Point);
            // The ball falls through the opening of the cup; only the wall and the lip throw it back.
            if (ground.IsWall) contact = new BallContact<eTERRAIN_TYPE>(ground.Normal, eTERRAIN_TYPE.HOLE);
            return true;
        }
        if (!IsBounce(velocity, move.Offset, hit.Normal)) return false;
        move.EndAt(move.FractionTo(hit.Point));
        ground = ProbeGround(move.To);
        contact = new BallContact<eTERRAIN_TYPE>(hit.Normal, m_pTerrain.GetTerrainType(hit));
        return true;
    }

    /// <summary>Whether the ball hits a surface rather than sliding along it.</summary>
    static bool IsBounce(Vector3 velocity, Vector3 offset, Vector3 normal)
    {
        float impactSpeed = -Dot(velocity, normal);
        return impactSpeed > MIN_BOUND_VELOCITY && Angle(offset, normal) > MIN_BOUND_DEGREE || impactSpeed > 0f
            && normal.Y < MAX_BOUND_NORMAL;
    }

    BallContact<OBJECTTYPE> CollideWithObject(ref BallMove move, ref Ground ground, bool hasLanded)
    {
        if (!GetObjectCollision(move.From, move.Offset, out RayHit hit, move.RayLength)) return default;
        float fraction = move.FractionTo(hit.Point);
        if (hasLanded && fraction > move.Fraction) return default;
        OBJECTTYPE kind = CTerrain.GetObjectTypeByName(hit.Collider.Name, hit.Collider.Tag);
        if (kind != OBJECTTYPE.OT_TREELEAF)
        {
            move.EndAt(fraction);
            ground = ProbeGround(move.To);
        }
        return new BallContact<OBJECTTYPE>(hit.Normal, kind);
    }

    float GetFlyHeight(in Ground ground, float height, float cupFloor) => ground.Group switch
    {
        TERRAINGROUP.TG_HOLE => MathF.Max(height, cupFloor),
        TERRAINGROUP.TG_WATERHAZARD => height,
        _ when ball.ExtraState != BALLEXTRASTATE.BES_NONE || height >= ground.TouchHeight => height,
        _ => ground.GetRaisedHeight(height),
    };
}
