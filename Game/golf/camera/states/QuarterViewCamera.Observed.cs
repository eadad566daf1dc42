using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Moves the map as another player does: the aim, the distance, and the point that is viewed.</content>
sealed partial class QuarterViewCamera
{
    const float ObservedSecondsPerDegree = 0.03f;

    /// <summary>The distance to the viewed point, and that point's offset ahead and to the right of the aim.</summary>
    Vector3 observedStart;
    Vector3 observedEnd;
    ObservedAim observed;

    /// <summary>Limits the camera to the distances that touches can reach, whatever numbers the other device sends.</summary>
    public void ObserverDragAndPinch(Vector3 targetPos, float distance, float forward, float right)
    {
        const float Farthest = NEWCAMERA_TOPVIEW_MAXTARGETDIST;
        distance = Math.Clamp(distance, NEWCAMERA_TOPVIEW_PUTTMINTARGETDIST, Farthest);
        (forward, right) = (Math.Clamp(forward, -Farthest, Farthest), Math.Clamp(right, -Farthest, Farthest));
        m_bCameraMoving = false;
        observedStart = new Vector3(Vector3.Distance(RoundCamera.m_sCurPos, endTarget), m_fLookOffsetForward, m_fLookOffsetRight);
        observedEnd = new Vector3(distance, forward, right);
        observed.Begin(targetPos, ObservedSecondsPerDegree);
    }

    public override void FinishObservedMove()
    {
        if (observed.IsMovedBy(Golfer)) FollowObserved(Golfer!, float.MaxValue);
    }

    void FollowObserved(CPlayer golfer, float runtime)
    {
        Vector3 view = Vector3.Lerp(observedStart, observedEnd, observed.Move(golfer, runtime));
        (m_fLookOffsetForward, m_fLookOffsetRight) = (view.Y, view.Z);
        club = golfer.m_eClubType;
        endEye = endTarget - endLook * view.X;
        SetLerpTrace(resetPos: false, startLerpTime: 1f);
    }
}
