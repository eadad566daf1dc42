using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows the hole: from the flag back along the fairway to the tee.</summary>
sealed class IntroCamera : CameraBaseState
{
    const float PortraitSeconds = 3.2f;

    float time;

    public override void Begin(CameraPose from) => time = 0f;

    public override CameraPose Look(CPlayer golfer, float runtime)
    {
        time += runtime;
        // On the first tee the golfer arrives, and that is what one looks at.
        if (CEngine.Instance!.m_nRoundingIndex == 1 && time > CameraDirection.IntroPlayTime - PortraitSeconds) return PortraitCamera.Portrait(golfer, time * 0.05f);
        CTerrain terrain = CTerrain.Instance;
        (Vector3 tee, Vector3 cup) = (terrain.m_sTShotPos, terrain.GetHolePos());
        Vector3 back = BallMaths.UnitXZ(tee - cup);
        float share = Math.Clamp(time / CameraDirection.IntroPlayTime, 0f, 1f);
        share = share * share * (3f - 2f * share);
        float away = 22f + (CUtil.GetDistXZ(tee, cup) * 0.75f - 22f) * share;
        Vector3 eye = cup + back * away + new Vector3(back.Z, 0f, -back.X) * (10f * (1f - share));
        return new CameraPose(eye with { Y = MathF.Max(cup.Y, terrain.GetTerrainHeight(eye)) + 6f + 12f * share }, cup + Vector3.UnitY * 1.5f, 44f);
    }
}
