/*
 * Fills one gear row for a golfer and an item type; SetData can run again on the same row, so it
 * sets each part anew.
 */
namespace Plumefrolic;

/// <summary>A piece of a golfer's gear with its strength and level, and who works with it.</summary>
public sealed class UITeamActivityGearInfo : Component
{
    public UI_RewardItem m_Gear;
    public Leaf m_Level;
    public Q4Text m_TextEnchant;
    public UITeamActivityEquipCharacter m_User;

    public void SetData(eCHAR_TYPE golfer, ITEM_TYPE type)
    {
        ServerItemData gear = Inventory.GetHaveItem(Inventory.GetEquipServerIdx(golfer, type));
        m_Gear.Object.Active = gear != ServerItemData.NULL;
        if (gear != ServerItemData.NULL) m_Gear.SetOwnedPiece(gear);
        m_TextEnchant.text = $"+{gear.enchant_count}";
        // At 0 the level mark is hidden, although the text has already been set to "+0".
        m_Level.Object.Active = gear.enchant_count > 0;
        m_Level.SetLevelColor(isMaximum: gear.IsMaxEnchant());
        // NONE, for an item that nobody uses, hides the face.
        m_User.EquipCharacterType = Campus.GetCharacterUsingItem(Inventory.GetEquipServerUniqueId(golfer, type));
    }
}
