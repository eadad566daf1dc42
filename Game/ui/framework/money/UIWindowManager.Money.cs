using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <content>Gains of money.</content>
public sealed partial class UIWindowManager
{
    /// <summary>Lets money fly from where it was earned to a panel that counts it.</summary>
    /// <param name="useAutoDelay">Whether the gains are shown one after the other.</param>
    public UI_MoneyAlarm? ShowMoneyBarPopup(IReadOnlyList<MoneyEffectData> multiMoneyList, bool useAutoDelay = false) =>
        multiMoneyList.Count == 0 ? null : ShowMoneyBar(CreateMetadata(("gains", multiMoneyList), ("useAutoDelay", useAutoDelay)),
            UIManager.Instance!.FindCanvasLayerOfUITransform(multiMoneyList[0].startPoint));

    /// <summary>Opens only the panel that counts money. The caller starts the flight of the coins.</summary>
    public UI_MoneyAlarm? ShowMoneyBarOpenOnlyPopup(IReadOnlyList<eTopbarItemType> moneyList) =>
        ShowMoneyBar(CreateMetadata(("moneyList", moneyList)), UIWindowBase.EnumUIWindowType.outermostMenuLayer);

    UI_MoneyAlarm? ShowMoneyBar(Metadata money, UIWindowBase.EnumUIWindowType layer) =>
        ShowPopup(PathData.UI_PREFAB_PATH, nameof(UI_MoneyAlarm), money, layer, blur: false) as UI_MoneyAlarm;
}
