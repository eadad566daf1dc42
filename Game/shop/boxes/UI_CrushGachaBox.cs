namespace Plumefrolic;

/// <summary>The box on the stage, with its name and description.</summary>
public sealed class UI_CrushGachaBox : Component
{
    public Image BoxImgIcon;
    public Lettering TextTitle;
    public Q4Text TextContents;

    public void SetUI(CCashShopItemData itemData)
    {
        int boxId = itemData.m_rewardTypeID;
        SetUI(itemData.m_itemImgDesc, CUtil.GetItemName(eITEM_TYPE.LUCKYBOX, boxId), CUtil.GetItemDesc(eITEM_TYPE.LUCKYBOX, boxId));
    }

    public void SetUI(string picture, string title, string contents)
    {
        UIUtil.ShowPicture(picture, BoxImgIcon);
        (TextTitle.Content, TextContents.text) = (title.ToUpperInvariant(), contents);
    }
}
