using System.Numerics;
using static Plumefrolic.BallMaths;

namespace Plumefrolic;

/// <content>The whirlwind over the cup: it catches the ball, spins it, and sometimes drops it into the cup. Previews ignore it.</content>
public sealed partial class CPhysics
{
    /// <summary>The distance from the middle within which a ball falls into the cup.</summary>
    const float HoleInRadius = 0.05f;
    const float MinHeight = 0.05f;

    /// <summary>The speed in metres per millisecond at which a ball rolls to the cup when a promotional film is recorded.</summary>
    const float FilmSpeed = 0.002f;

    void EnterTornado(ref BallMove move, float now)
    {
        if (skillEvents.m_fTornadoEnterTime > 0f) return;
        Vector3 point = move.To;
        Vector3 cup = m_pTerrain.GetHolePos(point);
        float height = point.Y - cup.Y;
        if (height <= SkillTuning.TORNADO_BOTTOMHEIGHT || height >= SkillTuning.TORNADO_TOPHEIGHT) return;
        if (DistanceXZ(point, cup) >= SkillTuning.TORNADO_RADIUS * GetAbilityFactor(eABILITY_EFFECT.TORNADORADIUS)) return;

        float chance = SkillTuning.TORNADO_ROTATEHOLEIN_PERCENT + MathF.Max(GetAbility(eABILITY_EFFECT.TORNADOCHIPIRATE), 0f)
            + MathF.Max(GetAbility(eABILITY_EFFECT.TORNADOVELOCITY), 0f) * SkillTuning.TORNADO_ROTATEHOLEIN_PERCENT_APPROACH;
        bool isFlying = ball.State == BALLSTATE.BS_FLY;
        skillEvents.m_bTornadoRotateHoleIn =
            MathF.Min(chance, SkillTuning.TORNADO_ROTATEHOLEIN_PERCENT_MAX) > GetPseudoRandomPercent(point.X, isFlying ? 10f : 100f);
        if (isFlying && skillEvents.m_bTornadoRotateHoleIn) move.To = point = GetTornadoEntryPoint(move, cup);
        skillEvents.m_fTornadoEnterTime = now;
        skillEvents.m_sTornadoEnterPos = point;
        skillEvents.m_fTornadoDisappearStartTime = now + (skillEvents.m_bTornadoRotateHoleIn
            ? SkillTuning.TORNADO_DISAPPEARSTARTTIME_HOLEIN : SkillTuning.TORNADO_DISAPPEARSTARTTIME);
        skillEvents.m_fTornadoDisappearTime = now + (skillEvents.m_bTornadoRotateHoleIn
            ? SkillTuning.TORNADO_ROTATETIME_HOLEIN : SkillTuning.TORNADO_ROTATETIME);
    }

    /// <summary>A ball always enters the whirlwind at its edge, however far into it the step would have led.</summary>
    static Vector3 GetTornadoEntryPoint(in BallMove move, Vector3 cup)
    {
        (float startDistance, float wallDistance) = (DistanceXZ(move.From, cup), SkillTuning.TORNADO_RADIUS);
        if (startDistance <= wallDistance) return cup + UnitXZ(move.To - cup) * wallDistance + Up * (move.To.Y - cup.Y);
        (Vector3 before, Vector3 after) = (UnitXZ(move.From - cup), UnitXZ(move.To - cup));
        float endDistance = DistanceXZ(move.To, cup) * (Dot(before, after) < 0f ? -1f : 1f);
        return move.From + (move.To - move.From) * Math.Clamp((startDistance - wallDistance) / (startDistance - endDistance), 0f, 1f);
    }

    /// <summary>Whether the whirlwind or a wormhole has caught the ball in this step, before it reached the ground.</summary>
    bool IsCaught(float now) => skillEvents.m_fTornadoEnterTime == now || skillEvents.m_fWormHoleInTime == now;

    bool SpinInTornado(float now, float timesec)
    {
        if (skillEvents.m_fTornadoEnterTime <= 0f || now >= skillEvents.m_fTornadoDisappearTime) return false;
        Vector3 cup = m_pTerrain.GetHolePos(ball.Position);
        float timeInside = now - skillEvents.m_fTornadoEnterTime;
        float speedFactor = skillEvents.m_bTornadoRotateHoleIn ? 1f + timeInside * SkillTuning.TORNADO_ROTATEHOLEIN_ROTATEACCEL : 1f;
        Vector3 point = CUtil.GetVectorRotateAroundYAxis(ball.Position, cup,
            speedFactor * timesec * SkillTuning.TORNADO_ROTATESPEED * 360f);

        Vector3 outward = UnitXZ(point - cup);
        float minRadius = (skillEvents.m_bTornadoRotateHoleIn ? HoleInRadius : SkillTuning.TORNADO_ROTATERADIUS)
            * (2f - GetAbilityFactor(eABILITY_EFFECT.TORNADOVELOCITY));
        float sinkSpeed = timeInside * SkillTuning.TORNADO_ROTATEHOLEIN_FALLACCEL;
        float pullSpeed = skillEvents.m_bTornadoRotateHoleIn ? sinkSpeed * DistanceXZ(skillEvents.m_sTornadoEnterPos, cup)
            : SkillTuning.TORNADO_ROTATEREDUCE;
        if (DistanceXZ(point, cup) > minRadius) point -= outward * (timesec * pullSpeed);
        if (skillEvents.m_bTornadoRotateHoleIn) point.Y -= timesec * sinkSpeed * (skillEvents.m_sTornadoEnterPos.Y - cup.Y);
        point.Y = MathF.Max(point.Y, ProbeGround(point).Height + MinHeight);

        ball.Position = point;
        ball.Velocity = (outward * SkillTuning.TORNADO_FALLCENTRIFUGALEFFECT + Cross(outward, Up) * SkillTuning.TORNADO_FALLINERTIAEFFECT)
            * 0.001f;
        ball.Acceleration = Vector3.Zero;
        return true;
    }

    /// <summary>When a film of the whirlwind is recorded, the ball must end in the cup.</summary>
    bool IsFilmedAfterTornado(float now) => GameEngine.m_nTestUIRemoveForMovie == 2 && skillEvents.m_fTornadoDisappearTime > 0f
        && now > skillEvents.m_fTornadoDisappearTime && ball.Ground.Area <= HOLEAREA.HOLEAREA_ARROUND;

    Vector3 RollToCup(Vector3 velocity) =>
        UnitXZ(m_pTerrain.GetHolePos(ball.Position) - ball.Position) * MathF.Max(Length(velocity), FilmSpeed);
}
