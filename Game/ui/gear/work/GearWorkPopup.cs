namespace Plumefrolic;

/// <summary>A popup for work on one piece of gear. It is updated when the bag changes.</summary>
public abstract class GearWorkPopup : UIPopupBase
{
    protected ulong BaseGear { get; private set; }

    protected ServerItemData Gear => Bag.GetHaveItem(BaseGear);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        BaseGear = metadata.BaseGear();
        Follow();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Follow();
    }

    /// <summary>Keeps the last view if the piece no longer exists, for example because it was upgraded.</summary>
    void Follow()
    {
        if (Gear != ServerItemData.NULL) Refresh();
    }

    protected abstract void Refresh();
}
