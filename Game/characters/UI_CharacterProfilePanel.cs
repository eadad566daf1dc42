namespace Plumefrolic;

/// <summary>Small pictures of a golfer's clothes and gear. Touching one shows its details.</summary>
public sealed class UI_CharacterProfilePanel : Component
{
    public UI_ProfileGear[] m_Costume;
    public UI_ProfileGear[] m_Gear;

    /// <summary>Marks pieces that have reached the maximum of their rank.</summary>
    public SceneObject[] m_Best;

    /// <summary>Marks those of them that can be raised to the next rank.</summary>
    public SceneObject[] m_Ready;

    public void Show(eCHAR_TYPE golfer)
    {
        SetCostumeEquipImage(golfer);
        SetGearEquipImage(golfer);
    }

    void SetCostumeEquipImage(eCHAR_TYPE golfer)
    {
        for (int i = 0; i < m_Costume.Length; i++)
        {
            ServerItemData wornItem = GetWornItem(golfer, ITEM_TYPE.CLOTHES + i);
            m_Costume[i].ShowCostume(golfer, ITEM_TYPE.CLOTHES + i, wornItem.table_idx, wornItem.rank);
        }
    }

    void SetGearEquipImage(eCHAR_TYPE golfer)
    {
        for (int i = 0; i < m_Gear.Length; i++)
        {
            ServerItemData gear = GetWornItem(golfer, ITEM_TYPE.WOOD + i);
            m_Gear[i].SetTabPlayerEquipImage(golfer, ITEM_TYPE.WOOD + i);
            m_Ready[i].Active = Items.IsReadyForUpgrade(gear);
            m_Best[i].Active = gear != ServerItemData.NULL && gear.IsMaxEnchant() && !m_Ready[i].Active;
        }
    }

    static ServerItemData GetWornItem(eCHAR_TYPE golfer, ITEM_TYPE itemType) =>
        Inventory.GetHaveItem(Inventory.GetEquipServerIdx(golfer, itemType));
}
