using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Moves the map as somebody else moves it: the aim, the distance, and what is looked at beside the aim.</content>
sealed partial class QuarterViewCamera
{
    const float ObservedSecondsPerDegree = 0.03f;

    /// <summary>Distance from what is looked at, and how far that lies ahead of the aim and to its right.</summary>
    Vector3 observedFrom;
    Vector3 observedTo;
    ObservedAim observed;

    /// <summary>However the other device came by its numbers, no eye goes farther than a finger could move it.</summary>
    public void ObserverDragAndPinch(Vector3 targetPos, float distance, float forward, float right)
    {
        const float Farthest = NEWCAMERA_TOPVIEW_MAXTARGETDIST;
        distance = Math.Clamp(distance, NEWCAMERA_TOPVIEW_PUTTMINTARGETDIST, Farthest);
        (forward, right) = (Math.Clamp(forward, -Farthest, Farthest), Math.Clamp(right, -Farthest, Farthest));
        m_bCameraMoving = false;
        observedFrom = new Vector3(Vector3.Distance(Eye.m_sCurPos, lastTarget), m_fLookOffsetForward, m_fLookOffsetRight);
        observedTo = new Vector3(distance, forward, right);
        observed.Begin(targetPos, ObservedSecondsPerDegree);
    }

    public override void FinishObserved()
    {
        if (observed.IsMovedBy(Golfer)) FollowObserved(Golfer!, float.MaxValue);
    }

    void FollowObserved(CPlayer golfer, float runtime)
    {
        Vector3 now = Vector3.Lerp(observedFrom, observedTo, observed.Move(golfer, runtime));
        (m_fLookOffsetForward, m_fLookOffsetRight) = (now.Y, now.Z);
        club = golfer.m_eClubType;
        lastEye = lastTarget - lastLook * now.X;
        SetLerpTrace(resetPos: false, startLerpTime: 1f);
    }
}
