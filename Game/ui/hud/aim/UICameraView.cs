namespace Plumefrolic;

/// <summary>The button that switches between the map and the high view. It is visible with the map, and shows the next view.</summary>
public sealed class UICameraView : UIGameBase
{
    public Image m_sImage;

    PLAYERACTION? displayedView;

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Tab) && AcceptsKeys) ToggleCameraView();
        RefreshCameraView();
    }

    public void RefreshCameraView()
    {
        PLAYERACTION next = RoundCamera.NextView;
        if (next == displayedView) return;
        displayedView = next;
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, next == PLAYERACTION.TOPVIEW ? "ICON_VIEW_TOP" : "ICON_VIEW_QUARTER", m_sImage);
    }

    public void ToggleCameraView()
    {
        // the swing may have begun
        if (!IsActive || !RoundCamera.IsQuarterViewCam || Golfer is not { PlayerState: PLAYERSTATE.PS_AIM } golfer) return;
        var change = new CPlayerAction { m_eAction = RoundCamera.NextView };
        RoundCamera.FollowAction(change);
        if (golfer.m_bMyPlayer) PlayerActions.Send(golfer.mVexaID, change.m_eAction);
    }
}
