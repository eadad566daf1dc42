namespace Plumefrolic;

/// <summary>A message of the system. It is kept and used again.</summary>
public abstract class UISystemPopupBase : UIPopupBase
{
    protected override void OnCreated()
    {
        (enableBackgroundClose, enableBackButtonTouchClose) = (false, true);
        base.OnCreated();
    }

    /// <summary>An answer that is still under way gives way, or nobody could press a button.</summary>
    public override void OnEnter(Metadata? metadata)
    {
        isHideWhenClosing = true;
        UIWaitBox.Instance?.GiveWay();
        base.OnEnter(metadata);
    }

    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        base.OnClose(isForceClose, isAnimationSkip);
        bool isLast =
            UIWindowManager.Instance?.GetPopupInfo(EnumUIWindowType.systemPopup).PopupList.TrueForAll(popup => popup == this) == true;
        if (isLast) UIWaitBox.Instance?.Return(); // nobody could answer another one below it
    }
}
