using System.Numerics;

namespace Plumefrolic;

/// <summary>On slow devices, the scene is frozen while the gauge is running, because nobody can stop a cursor that jumps.</summary>
public sealed class GaugeFreeze(CPlayer golfer)
{
    const float MaxStillDistance = 0.001f;

    Vector3 previousEye;

    /// <summary>Waits until the camera stands still.</summary>
    internal void FreezeWhenStill()
    {
        Vector3 cameraPosition = RoundCamera.m_sCurPos;
        bool isStill = Vector3.Distance(cameraPosition, previousEye) < MaxStillDistance;
        previousEye = cameraPosition;
        if (isStill && golfer.m_bMyPlayer && !golfer.IsAutoPlaying && GameEngine.m_nDrawingTypeOnGauge > 0 && RenderScale.OfScreen.IsSlow)
            StillPicture.Hold();
    }
}
