namespace Plumefrolic;

/// <summary>Something that the shop sells.</summary>
public sealed class CCashShopItemData
{
    public string m_itemTitle = "";
    public string m_itemDesc = "";
    public string m_itemImgDesc = "";
}
