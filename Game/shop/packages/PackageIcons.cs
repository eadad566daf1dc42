namespace Plumefrolic;

/// <summary>Shows the contents of a package as icons, with the package's own texts and pictures.</summary>
static class PackageIcons
{
    /// <param name="row">The first icon is the template.</param>
    /// <returns>The lucky box among the contents, whose odds can be shown; 0 if there is none.</returns>
    public static int Show(SceneObject row, CCashShopItemData package)
    {
        List<(eITEM_TYPE Type, int Id, int Count)> things = CPackageShop.Instance.GetContents(package);
        IReadOnlyList<CPackageShopPopupUIData> lines = CPackageShop.Instance.GetRewardItemsByShopId(package.m_rewardTypeID);
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(row.Transform, things.Count);
        for (int i = 0; i < things.Count; i++)
        {
            CPackageShopPopupUIData line = lines[i];
            icons[i].SetReward(things[i].Type, things[i].Id, line.m_itemCnt); // with the colour of its rank
            icons[i].ChangeIconDirty(line.m_itemImg);
            icons[i].ChangeTextDirty(CTextData.GetText(line.m_itemName));
            icons[i].Tooltip.tooltipUpdateText = () => CUtil.GetItemToolTipText(line.m_itemName, line.m_itemDesc);
        }
        return things.Find(static thing => thing.Type == eITEM_TYPE.LUCKYBOX).Id;
    }
}
