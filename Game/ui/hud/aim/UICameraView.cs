namespace Plumefrolic;

/// <summary>Leads from the golfer's own view to the map, up on high, and back. The button shows the view that a press gives.</summary>
public sealed class UICameraView : UIGameBase
{
    public Image m_sImage;

    PLAYERACTION? shown;

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Tab) && HearsKeys) ToggleCameraView();
        RefreshCameraView();
    }

    public void RefreshCameraView()
    {
        PLAYERACTION next = Eye.NextView;
        if (next == shown) return;
        shown = next;
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, next switch
        {
            PLAYERACTION.QUARTERVIEW => "ICON_VIEW_QUARTER",
            PLAYERACTION.TOPVIEW => "ICON_VIEW_TOP",
            _ => "ICON_VIEW_GOLFER",
        }, m_sImage);
    }

    public void ToggleCameraView()
    {
        if (!IsActive || Golfer is { PlayerState: > PLAYERSTATE.PS_AIM }) return; // the swing has begun
        var change = new CPlayerAction { m_eAction = Eye.NextView };
        Eye.Follow(change);
        if (Golfer is { m_bMyPlayer: true } golfer) CPlayerActionManager.Instance.Send(golfer.mVexaID, change.m_eAction);
    }
}
