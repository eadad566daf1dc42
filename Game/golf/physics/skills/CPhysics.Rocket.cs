using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The firework climbs without weight, hangs in the air and dives. The low swallow follows the ground.</content>
public sealed partial class CPhysics
{
    const float SteepestSkim = 80f;

    bool Weightless => Has(SKILL.ROCKETSHOT) && Untouched;

    bool HangsBeforeDive(float now)
    {
        if (!Weightless || now < Skills.ROCKETSHOT_RISETIME || now >= Skills.ROCKETSHOT_RISETIME + Skills.ROCKETSHOT_FALLDELAYTIME) return false;
        if (m_sCurBallVelocity.Y < 0f) return true;
        Vector3 ahead = UnitXZ(m_sCurBallVelocity);
        float speed = Length(m_sCurBallVelocity) * Skills.ROCKETSHOT_FALLSPEEDRATIO;
        float dive = Skills.ROCKETSHOT_FALLYANGLE * D2R;
        m_sCurBallVelocity = (ahead * Cos(dive) + Up * Sin(dive)) * speed;
        m_sCurBallAccel = Vector3.Zero;
        m_sCurBallSpin *= Skills.ROCKETSHOT_FALLBACKSPINRATIO;
        return true;
    }

    bool Skims(float now) => Has(SKILL.EAGLEHUNTER) && Untouched && now > Skills.EAGLEHUNTER_FLYTIME && now < Skills.EAGLEHUNTER_FALLTIME;

    /// <summary>Bends the way up or down towards a fixed height over the ground, as far as the bird can turn.</summary>
    Vector3 SkimGround(Vector3 way, bool isFlat)
    {
        float level = LengthXZ(way);
        float turn = Skills.EAGLEHUNTER_FLYMAXJUMPANGLE;
        float heading = Asin(Math.Clamp(way.Y / MathF.Max(Length(way), 1e-5f), -1f, 1f)) * R2D;
        float wanted = (isFlat ? 0f : ProbeGround(m_sCurBallPos + way).Height) + Skills.EAGLEHUNTER_FLYHEIGHT - m_sCurBallPos.Y;
        way.Y = Math.Clamp(wanted, level * Slope(MathF.Max(heading - turn, -SteepestSkim)), level * Slope(MathF.Min(heading + turn, SteepestSkim)));
        m_sCurBallVelocity = Unit(way) * Length(m_sCurBallVelocity);
        return way;

        static float Slope(float degrees) => Sin(degrees * D2R) / Cos(degrees * D2R);
    }
}
