using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The firework climbs without gravity, hovers and dives. The low swallow follows the ground.</content>
public sealed partial class CPhysics
{
    const float MaxSkimAngle = 80f;

    /// <summary>Skills no longer steer a ball that has touched something or that the course has taken over.</summary>
    bool FliesBySkill => Untouched && track.m_fCourseSkillStartTime == 0f;

    bool Weightless => Has(SKILL.ROCKETSHOT) && FliesBySkill;

    bool HangsBeforeDive(float now)
    {
        if (!Weightless || now < SkillTuning.ROCKETSHOT_RISETIME
            || now >= SkillTuning.ROCKETSHOT_RISETIME + SkillTuning.ROCKETSHOT_FALLDELAYTIME)
            return false;
        if (ball.Velocity.Y < 0f) return true;
        Vector3 ahead = UnitXZ(ball.Velocity);
        float speed = Length(ball.Velocity) * SkillTuning.ROCKETSHOT_FALLSPEEDRATIO;
        float dive = SkillTuning.ROCKETSHOT_FALLYANGLE * D2R;
        ball.Velocity = (ahead * Cos(dive) + Up * Sin(dive)) * speed;
        ball.Acceleration = Vector3.Zero;
        ball.Spin *= SkillTuning.ROCKETSHOT_FALLBACKSPINRATIO;
        return true;
    }

    bool Skims(float now) =>
        Has(SKILL.EAGLEHUNTER) && FliesBySkill && now > SkillTuning.EAGLEHUNTER_FLYTIME && now < SkillTuning.EAGLEHUNTER_FALLTIME;

    /// <summary>Bends the path towards a fixed height above the ground, as far as the bird can turn.</summary>
    Vector3 SkimGround(Vector3 way, bool isFlat)
    {
        float level = LengthXZ(way);
        float turn = SkillTuning.EAGLEHUNTER_FLYMAXJUMPANGLE;
        float heading = Asin(Math.Clamp(way.Y / MathF.Max(Length(way), 1e-5f), -1f, 1f)) * R2D;
        float wanted = (isFlat ? 0f : ProbeGround(ball.Place + way).Height) + SkillTuning.EAGLEHUNTER_FLYHEIGHT - ball.Place.Y;
        way.Y = Math.Clamp(wanted, level * Slope(MathF.Max(heading - turn, -MaxSkimAngle)),
            level * Slope(MathF.Min(heading + turn, MaxSkimAngle)));
        ball.Velocity = Unit(way) * Length(ball.Velocity);
        return way;

        static float Slope(float degrees) => Sin(degrees * D2R) / Cos(degrees * D2R);
    }
}
