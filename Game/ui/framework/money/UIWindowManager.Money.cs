using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>Gains of money.</summary>
public sealed partial class UIWindowManager
{
    /// <summary>Opens the panel that counts money; whoever has some to show lets it fly there.</summary>
    public UI_MoneyAlarm? ShowMoneyBarOpenOnlyPopup(IReadOnlyList<eTopbarItemType> moneyList) =>
        ShowPopup(PathData.UI_PREFAB_PATH, "UI_MoneyAlarm", Bag(("moneyList", moneyList)),
            UIWindowBase.EnumUIWindowType.outermostMenuLayer, blur: false) as UI_MoneyAlarm;
}
