namespace Plumefrolic;

/// <summary>Something that a caddie can wear.</summary>
public sealed class UI_CaddieCostumeSlot : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public SceneObject m_PriceRow;
    public Q4Text m_Price;
    public SceneObject m_Worn;
    public SceneObject m_New;

    CCaddieCostume costume;
    Action<CCaddieCostume>? picked;

    public void Show(CCaddieCostume shown, Action<CCaddieCostume> onPicked)
    {
        (costume, picked, Object.Name) = (shown, onPicked, $"Costume{shown.idx}");
        InventoryManager bag = Bag;
        bool isOwned = bag.IsExistItemToScriptIdx(shown.idx);
        UIUtil.ChangeSprite("Icons/", shown.iconimagestr, m_Icon);
        m_Name.TextKey = shown.nameidx;
        m_PriceRow.Active = !isOwned;
        m_New.Active = bag.GetHaveItemToScriptIdx(shown.idx) is [{ is_new: true }, ..];
        m_Price.text = CUtil.GetMoneyCommaString(shown.buyCostumeCost);
        m_Worn.Active = isOwned && bag.GetCaddieCostumeEquipTableID(shown.caddietype, shown.costumetype) == shown.idx;
    }

    public void OnClickCostume() => picked?.Invoke(costume);
}
