namespace Plumefrolic;

/// <summary>Shows the contents of a package as icons, with the package's own texts and pictures.</summary>
static class PackageIcons
{
    /// <param name="row">The first icon is the template.</param>
    /// <returns>The lucky box among the contents, whose odds can be shown; 0 if there is none.</returns>
    public static int Show(SceneObject row, CCashShopItemData package)
    {
        List<(eITEM_TYPE Type, int Id, int Count)> contents = CPackageShop.Instance.GetContents(package);
        IReadOnlyList<CPackageShopPopupUIData> texts = CPackageShop.Instance.GetRewardItemsByShopId(package.m_rewardTypeID);
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(row.Transform, contents.Count);
        for (int i = 0; i < contents.Count; i++)
        {
            CPackageShopPopupUIData text = texts[i];
            icons[i].SetReward(contents[i].Type, contents[i].Id, text.m_itemCnt); // with the colour of its rank
            icons[i].ChangeIconDirty(text.m_itemImg);
            icons[i].ChangeTextDirty(CTextData.GetText(text.m_itemName));
            icons[i].Tooltip.tooltipUpdateText = () => CUtil.GetItemToolTipText(text.m_itemName, text.m_itemDesc);
        }
        return contents.Find(static item => item.Type == eITEM_TYPE.LUCKYBOX).Id;
    }
}
