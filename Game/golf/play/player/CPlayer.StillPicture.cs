using System.Numerics;

namespace Plumefrolic;

/// <content>Where frames take long, the world stands still while the gauge runs: nobody can stop a cursor that jumps.</content>
public partial class CPlayer
{
    const float Unmoved = 0.001f;

    Vector3 eyeBefore;

    /// <summary>Not before the view has come to rest.</summary>
    void HoldPicture()
    {
        Vector3 eye = Eye.m_sCurPos;
        bool rests = Vector3.Distance(eye, eyeBefore) < Unmoved;
        eyeBefore = eye;
        if (rests && m_bMyPlayer && !IsAutoPlaying && Engine.m_nDrawingTypeOnGauge > 0 && PictureScale.OfScreen.IsSlow) StillPicture.Hold();
    }
}
