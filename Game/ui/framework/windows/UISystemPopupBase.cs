namespace Plumefrolic;

/// <summary>A system message. It is kept and reused.</summary>
public abstract class UISystemPopupBase : UIPopupBase
{
    protected override void OnCreated()
    {
        (enableBackgroundClose, enableBackButtonTouchClose) = (false, true);
        base.OnCreated();
    }

    /// <summary>Hides the waiting indicator, which would block the buttons.</summary>
    public override void OnEnter(Metadata? metadata)
    {
        isHideWhenClosing = true;
        UIWaitBox.Instance?.Suspend();
        base.OnEnter(metadata);
    }

    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        base.OnClose(isForceClose, isAnimationSkip);
        bool isLast =
            UIWindowManager.Instance?.GetPopupInfo(EnumUIWindowType.systemPopup).PopupList.TrueForAll(popup => popup == this) == true;
        if (isLast) UIWaitBox.Instance?.Resume(); // it would block the message below this one
    }
}
