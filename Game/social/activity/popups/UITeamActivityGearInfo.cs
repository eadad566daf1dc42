namespace Plumefrolic;

/// <summary>A piece of a golfer's gear, and who works with it.</summary>
public sealed class UITeamActivityGearInfo : Component
{
    public UI_RewardItem m_Gear;
    public UITeamActivityEquipCharacter m_User;

    public void SetData(eCHAR_TYPE golfer, ITEM_TYPE type)
    {
        int gear = Inventory.GetEquipItemTableID(golfer, type);
        m_Gear.Object.Active = gear != 0;
        if (gear != 0) m_Gear.SetReward(eITEM_TYPE.GEAR, gear, 1);
        m_User.EquipCharacterType = Campus.GetCharacterUsingItem(Inventory.GetEquipServerUniqueId(golfer, type));
    }
}
