using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The whirlwind over the cup: it catches the ball, spins it, and sometimes drops it in. Previews know nothing of it.</content>
public sealed partial class CPhysics
{
    /// <summary>How near to the middle a ball ends that falls into the cup.</summary>
    const float HoleInSpin = 0.05f;
    const float LeastHeight = 0.05f;

    public float m_fTornadoEnterTime;
    public float m_fTornadoDisappearStartTime;
    public float m_fTornadoDisappearTime;
    public Vector3 m_sTornadoEnterPos;
    public bool m_bTornadoRotateHoleIn;

    bool EnterTornado(in BallMove move, float now)
    {
        if (m_fTornadoEnterTime > 0f) return false;
        Vector3 place = move.To;
        Vector3 cup = m_pTerrain.GetHolePos(place);
        float height = place.Y - cup.Y;
        if (height <= Skills.TORNADO_BOTTOMHEIGHT || height >= Skills.TORNADO_TOPHEIGHT) return false;
        if (DistanceXZ(place, cup) >= Skills.TORNADO_RADIUS * Boost(eABILITY_EFFECT.TORNADORADIUS)) return false;

        float chance = Skills.TORNADO_ROTATEHOLEIN_PERCENT + MathF.Max(GetAbility(eABILITY_EFFECT.TORNADOCHIPIRATE), 0f) +
            MathF.Max(GetAbility(eABILITY_EFFECT.TORNADOVELOCITY), 0f) * Skills.TORNADO_ROTATEHOLEIN_PERCENT_APPROACH;
        m_bTornadoRotateHoleIn = MathF.Min(chance, Skills.TORNADO_ROTATEHOLEIN_PERCENT_MAX) > Draw(place.X, 100f);
        m_fTornadoEnterTime = now;
        m_sTornadoEnterPos = place;
        m_fTornadoDisappearStartTime = now + (m_bTornadoRotateHoleIn ? Skills.TORNADO_DISAPPEARSTARTTIME_HOLEIN : Skills.TORNADO_DISAPPEARSTARTTIME);
        m_fTornadoDisappearTime = now + (m_bTornadoRotateHoleIn ? Skills.TORNADO_ROTATETIME_HOLEIN : Skills.TORNADO_ROTATETIME);
        return true;
    }

    bool SpinsInTornado(float now, float timesec)
    {
        if (m_fTornadoEnterTime <= 0f || now >= m_fTornadoDisappearTime) return false;
        Vector3 cup = m_pTerrain.GetHolePos(m_sCurBallPos);
        float inside = now - m_fTornadoEnterTime;
        float hurry = m_bTornadoRotateHoleIn ? 1f + inside * Skills.TORNADO_ROTATEHOLEIN_ROTATEACCEL : 1f;
        Vector3 place = CUtil.GetVectorRotateAroundYAxis(m_sCurBallPos, cup, hurry * timesec * Skills.TORNADO_ROTATESPEED * 360f);

        Vector3 outward = UnitXZ(place - cup);
        float narrowest = (m_bTornadoRotateHoleIn ? HoleInSpin : Skills.TORNADO_ROTATERADIUS) * (2f - Boost(eABILITY_EFFECT.TORNADOVELOCITY));
        float sink = inside * Skills.TORNADO_ROTATEHOLEIN_FALLACCEL;
        float pull = m_bTornadoRotateHoleIn ? sink * DistanceXZ(m_sTornadoEnterPos, cup) : Skills.TORNADO_ROTATEREDUCE;
        if (DistanceXZ(place, cup) > narrowest) place -= outward * (timesec * pull);
        if (m_bTornadoRotateHoleIn) place.Y -= timesec * sink * (m_sTornadoEnterPos.Y - cup.Y);
        place.Y = MathF.Max(place.Y, ProbeGround(place).Height + LeastHeight);

        m_sCurBallPos = place;
        m_sCurBallVelocity = (outward * Skills.TORNADO_FALLCENTRIFUGALEFFECT + Cross(outward, Up) * Skills.TORNADO_FALLINERTIAEFFECT) * 0.001f;
        m_sCurBallAccel = Vector3.Zero;
        return true;
    }
}
