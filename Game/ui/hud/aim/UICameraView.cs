namespace Plumefrolic;

/// <summary>Changes between the golfer's own view and the one from above the aim. The button shows the view that a press gives.</summary>
public sealed class UICameraView : UIGameBase
{
    public Image m_sImage;

    bool? shownAbove;

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Tab) && HearsKeys) ToggleCameraView();
        RefreshCameraView();
    }

    public void RefreshCameraView() => SetImage(CameraManager.Instance.IsQuarterViewCam);

    public void SetImage(bool bTopView)
    {
        if (bTopView == shownAbove) return;
        shownAbove = bTopView;
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, bTopView ? "ICON_VIEW_QUARTER" : "ICON_VIEW_TOP", m_sImage);
    }

    public void ToggleCameraView()
    {
        CameraManager eye = CameraManager.Instance;
        bool back = eye.IsQuarterViewCam;
        eye.ChangeState(back ? nameof(FixedCamera) : nameof(QuarterViewCamera));
        if (Golfer is { m_bMyPlayer: true } golfer)
            CPlayerActionManager.Instance.Send(golfer.mVexaID, back ? PLAYERACTION.FIXEDVIEW : PLAYERACTION.QUARTERVIEW);
    }
}
