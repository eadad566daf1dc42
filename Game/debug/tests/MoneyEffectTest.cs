namespace Plumefrolic;

/// <summary>Lets testers see the effect of won money flying to the top bar. No money is given.</summary>
static class MoneyEffectTest
{
    [CheatMenu("Cheat/Screen/Money", Help = "A name of eTopbarItemType, such as TOP_GOLD; how much")]
    static void Show(string moneyType, string moneyCount)
    {
        Cheat.Instance!.CloseCheat();
        UIWindowManager.Instance?.ShowMoneyBarPopup([new MoneyEffectData(
            Enum.Parse<UI_TopBarItemControl.eTopbarItemType>(moneyType, ignoreCase: true), Cheats.Number(moneyCount),
            UIManager.Instance!.SystemCanvasTransform, delayTime: 0.5f, originalMoneyValue: 80)]);
    }
}
