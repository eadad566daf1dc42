namespace Plumefrolic;

/// <summary>Something that a caddie can wear.</summary>
public sealed class UI_CaddieCostumeSlot : Component
{
    public Q4Button m_Button;
    public Q4Text m_Name;
    public SceneObject m_PriceRow;
    public Q4Text m_Price;
    public SceneObject m_Worn;

    CCaddieCostume costume;
    Action<CCaddieCostume>? picked;

    /// <param name="canWear">Caddies who haven't come yet need no clothes.</param>
    public void Show(CCaddieCostume shown, bool canWear, Action<CCaddieCostume> onPicked)
    {
        (costume, picked, Object.Name) = (shown, onPicked, $"Costume{shown.idx}");
        InventoryManager bag = InventoryManager.Instance;
        bool isOwned = bag.IsExistItemToScriptIdx(shown.idx);
        m_Button.Interactable = canWear;
        m_Name.TextKey = shown.nameidx;
        m_PriceRow.Active = !isOwned;
        m_Price.text = CUtil.GetMoneyCommaString(shown.buyCostumeCost);
        m_Worn.Active = isOwned && bag.GetCaddieCostumeEquipTableID(shown.caddietype, shown.costumetype) == shown.idx;
    }

    public void OnClickCostume() => picked?.Invoke(costume);
}
