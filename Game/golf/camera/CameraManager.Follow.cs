namespace Q4;

/// <content>Switches between the views for aiming, on the player's request or to follow another player who aims.</content>
public sealed partial class CameraManager
{
    /// <summary>The map has two views: from behind the golfer, and from above.</summary>
    public PLAYERACTION NextView => IsTopViewCam ? PLAYERACTION.QUARTERVIEW : PLAYERACTION.TOPVIEW;

    public void FollowAction(CPlayerAction action)
    {
        CSimBall.Instance?.StopSimulation();
        switch (action.m_eAction)
        {
            case PLAYERACTION.FIXEDVIEW or PLAYERACTION.FIXEDVIEWMOVE:
                if (!IsFixedCam) ChangeState(nameof(FixedCamera));
                if (action.m_eAction == PLAYERACTION.FIXEDVIEWMOVE) (CurrentCam as FixedCamera)?.ObserverDrag(action.m_sVector);
                break;
            case PLAYERACTION.QUARTERVIEW when !IsQuarterViewCam:
                ChangeState(nameof(QuarterViewCamera));
                break;
            default:
                FollowOnMap(action);
                break;
        }
    }

    void FollowOnMap(CPlayerAction action)
    {
        if (!IsQuarterViewCam) ChangeState(nameof(QuarterViewCamera));
        if (CurrentCam is not QuarterViewCamera map) return;
        bool isFromAbove = action.m_eAction is PLAYERACTION.TOPVIEW or PLAYERACTION.TOPVIEWMOVE;
        if (map.IsTopView != isFromAbove) map.ToggleTopviewState();
        if (action.m_eAction is PLAYERACTION.QUARTERVIEWMOVE or PLAYERACTION.TOPVIEWMOVE)
            map.ObserverDragAndPinch(action.m_sVector, action.m_fFloat, action.m_fFloat2, action.m_fFloat3);
    }
}
