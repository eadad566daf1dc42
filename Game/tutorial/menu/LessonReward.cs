namespace Plumefrolic;

/// <summary>Shows the reward for a lesson, and how it is added to the player's money.</summary>
static class LessonReward
{
    public static void Show(eITEM_TYPE type, int value, Image icon, Q4Text amount)
    {
        UIUtil.ShowItemIcon(type, -1, icon);
        amount.Content = CUtil.GetMoneyCommaString(value);
    }

    /// <param name="previousAmount">The amount that the player had before.</param>
    public static void ShowAddedMoney(ITEM_INFO item, long previousAmount, UIRect from)
    {
        var type = (eITEM_TYPE)item.itemType;
        if (type is not (eITEM_TYPE.GOLD or eITEM_TYPE.CASH)) return;
        UIWindowManager.Instance?.ShowMoneyBarPopup([new MoneyEffectData(CConst.ItemTypeToTopbarItem(type), (int)item.itemCount, from,
            originalMoneyValue: previousAmount)]);
    }
}
