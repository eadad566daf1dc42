using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The firework climbs without gravity, hovers and dives. The low swallow follows the ground.</content>
public sealed partial class CPhysics
{
    const float MaxSkimAngle = 80f;

    /// <summary>Skills no longer steer a ball that has touched something or that the course has taken over.</summary>
    bool IsSteeredBySkill => IsUntouched && skillEvents.m_fCourseSkillStartTime == 0f;

    bool IsWeightless => UsesSkill(SKILL.ROCKETSHOT) && IsSteeredBySkill;

    /// <summary>Lets the rocket stop at its highest point, and prepares its dive.</summary>
    /// <returns>Whether the ball hovers now.</returns>
    bool HoverBeforeDive(float now)
    {
        if (!IsWeightless || now < SkillTuning.ROCKETSHOT_RISETIME
            || now >= SkillTuning.ROCKETSHOT_RISETIME + SkillTuning.ROCKETSHOT_FALLDELAYTIME)
            return false;
        if (ball.Velocity.Y < 0f) return true;
        Vector3 forward = UnitXZ(ball.Velocity);
        float speed = Length(ball.Velocity) * SkillTuning.ROCKETSHOT_FALLSPEEDRATIO;
        float diveAngle = SkillTuning.ROCKETSHOT_FALLYANGLE * D2R;
        ball.Velocity = (forward * Cos(diveAngle) + Up * Sin(diveAngle)) * speed;
        ball.Acceleration = Vector3.Zero;
        ball.Spin *= SkillTuning.ROCKETSHOT_FALLBACKSPINRATIO;
        return true;
    }

    bool IsSkimming(float now) =>
        UsesSkill(SKILL.EAGLEHUNTER) && IsSteeredBySkill && now > SkillTuning.EAGLEHUNTER_FLYTIME && now < SkillTuning.EAGLEHUNTER_FALLTIME;

    /// <summary>Bends the path towards a fixed height above the ground, as far as the bird can turn.</summary>
    Vector3 SkimGround(Vector3 offset, bool isFlat)
    {
        float horizontalLength = LengthXZ(offset);
        float maxTurn = SkillTuning.EAGLEHUNTER_FLYMAXJUMPANGLE;
        float pitch = Asin(Math.Clamp(offset.Y / MathF.Max(Length(offset), 1e-5f), -1f, 1f)) * R2D;
        float targetOffsetY = (isFlat ? 0f
            : ProbeGround(ball.Position + offset).Height) + SkillTuning.EAGLEHUNTER_FLYHEIGHT - ball.Position.Y;
        offset.Y = Math.Clamp(targetOffsetY, horizontalLength * Slope(MathF.Max(pitch - maxTurn, -MaxSkimAngle)),
            horizontalLength * Slope(MathF.Min(pitch + maxTurn, MaxSkimAngle)));
        ball.Velocity = Unit(offset) * Length(ball.Velocity);
        return offset;

        static float Slope(float degrees) => Sin(degrees * D2R) / Cos(degrees * D2R);
    }
}
