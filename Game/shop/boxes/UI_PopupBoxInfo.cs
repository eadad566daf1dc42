namespace Plumefrolic;

/// <summary>The boxes that are sold for gems, with the grades in ranked matches that unlock them.</summary>
public sealed class UI_PopupBoxInfo : UIPopupBase
{
    /// <summary>The first box is the template.</summary>
    public UIRect mContentsObj;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<CCashShopItemData> boxes = [.. Shop.GetItemsByShopType(eITEM_TAB.BOX_PREMIUM, eSHOP_CATEGORY.BOX)
            .DistinctBy(static box => box.m_rewardTypeID)];
        int bestOpenIndex = boxes.FindLastIndex(static box => !box.IsLockByGrade);
        List<UI_BoxInfoItem> rows = UIUtil.ResizeChildren<UI_BoxInfoItem>(mContentsObj, boxes.Count);
        for (int i = 0; i < boxes.Count; i++) rows[i].Init(boxes[i], boxes[i].m_needMatchGrade, i == bestOpenIndex);
    }
}

static class BoxInfoWindows
{
    public static UIPopupBase? ShowPopupCrushBoxInfo(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_GACHA_BIRDIEBOXINFO", []);
}
