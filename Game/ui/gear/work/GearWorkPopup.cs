namespace Plumefrolic;

/// <summary>A popup for work on one piece of gear. It is updated when the bag changes.</summary>
public abstract class GearWorkPopup : UIPopupBase
{
    protected ulong GearIndex { get; private set; }

    protected ServerItemData Gear => Inventory.GetHaveItem(GearIndex);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        GearIndex = metadata.GetBaseGear();
        RefreshIfOwned();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        RefreshIfOwned();
    }

    /// <summary>Keeps the last view if the piece no longer exists, for example because it was upgraded.</summary>
    void RefreshIfOwned()
    {
        if (Gear != ServerItemData.NULL) Refresh();
    }

    protected abstract void Refresh();
}
