namespace Plumefrolic;

/// <summary>The golfer's seven gear slots.</summary>
public sealed class UI_GearBaseInfo : Component
{
    public UI_GearSlot[] mEquipGear;

    public Action<ITEM_TYPE> Picked { set => Array.ForEach(mEquipGear, slot => slot.Picked = value); }

    public void SetData(eCHAR_TYPE golfer) => Array.ForEach(mEquipGear, slot => slot.SetData(golfer));

    /// <param name="type">The slot whose gear is listed; any other type for none.</param>
    public void CheckEquipItem(ITEM_TYPE type) => Array.ForEach(mEquipGear, slot => slot.m_Chosen.Active = slot.m_Type == type);

    public void SetEquipEffect(ulong serverIndex) =>
        Array.Find(mEquipGear, slot => slot.m_Type == InventoryManager.GetItemType(serverIndex))?.mEffEquipGear.Play("GEAR_PUT_ON");
}
