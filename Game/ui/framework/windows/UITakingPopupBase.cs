namespace Plumefrolic;

/// <summary>A popup that must be answered.</summary>
public abstract class UITakingPopupBase : UIPopupBase
{
    public override void OnEnter(Metadata? metadata)
    {
        enableBackgroundClose = false;
        base.OnEnter(metadata);
    }
}
