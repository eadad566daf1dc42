namespace Plumefrolic;

/// <summary>A message of the system. It is kept and used again.</summary>
public abstract class UISystemPopupBase : UIPopupBase
{
    protected override void OnCreated()
    {
        (enableBackgroundClose, enableBackButtonTouchClose) = (false, true);
        base.OnCreated();
    }

    public override void OnEnter(Metadata? metadata)
    {
        isHideWhenClosing = true;
        base.OnEnter(metadata);
    }
}
