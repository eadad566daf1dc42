namespace Plumefrolic;

/// <summary>A popup in which something is done to one piece of gear. It keeps up with the bag.</summary>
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

    /// <summary>Gear that has gone, as one that has become another, stays as it was last seen.</summary>
    void Follow()
    {
        if (Gear != ServerItemData.NULL) Refresh();
    }

    protected abstract void Refresh();
}
