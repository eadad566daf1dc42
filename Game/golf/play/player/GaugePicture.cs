using System.Numerics;

namespace Plumefrolic;

/// <summary>Where frames take long, the world stands still while the gauge runs: nobody can stop a cursor that jumps.</summary>
public sealed class GaugePicture(CPlayer golfer)
{
    static CEngine Engine => CEngine.Instance!;

    const float Unmoved = 0.001f;

    Vector3 eyeBefore;

    /// <summary>Not before the view has come to rest.</summary>
    internal void HoldPicture()
    {
        Vector3 eye = Eye.m_sCurPos;
        bool rests = Vector3.Distance(eye, eyeBefore) < Unmoved;
        eyeBefore = eye;
        if (rests && golfer.m_bMyPlayer && !golfer.IsAutoPlaying && Engine.m_nDrawingTypeOnGauge > 0 && PictureScale.OfScreen.IsSlow)
            StillPicture.Hold();
    }
}
