namespace Plumefrolic;

/// <summary>Shows a new piece of special gear, and leads to it.</summary>
public sealed class UI_PopupGoldenBirdieResult : UIPopupBase
{
    public UI_GearFace m_Gear;

    ITEM_TYPE gearType;
    Action<ITEM_TYPE>? gotoInventory;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        gotoInventory = metadata?.Get<Action<ITEM_TYPE>>("gotoInventoryCallback");
        if (metadata?.Get<GEARITEM>(nameof(GEARITEM)) is not { } gear) return;
        gearType = Items.GetItem(gear.itemId).type;
        m_Gear.SetData(new ServerItemData { table_idx = gear.itemId, rank = gear.itemRank, enchant_count = gear.enchantCount });
        SoundManager.Instance?.PlayGameSE("SE_UI_reinforce_03", 1f);
    }

    public void OnClickInventory()
    {
        OnClose();
        gotoInventory?.Invoke(gearType);
    }
}
