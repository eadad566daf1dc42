using System.Numerics;

namespace Plumefrolic;

/// <summary>On slow devices, the scene is frozen while the gauge is running, because nobody can stop a cursor that jumps.</summary>
public sealed class GaugeFreeze(CPlayer golfer)
{
    const float Unmoved = 0.001f;

    Vector3 eyeBefore;

    /// <summary>Waits until the camera stands still.</summary>
    internal void HoldWhenStill()
    {
        Vector3 eye = Eye.m_sCurPos;
        bool rests = Vector3.Distance(eye, eyeBefore) < Unmoved;
        eyeBefore = eye;
        if (rests && golfer.m_bMyPlayer && !golfer.IsAutoPlaying && GameEngine.m_nDrawingTypeOnGauge > 0 && RenderScale.OfScreen.IsSlow)
            StillPicture.Hold();
    }
}
