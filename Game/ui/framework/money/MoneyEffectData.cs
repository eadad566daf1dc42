namespace Plumefrolic;

/// <summary>Money that the purse has just got, and where it was earned.</summary>
/// <param name="delayTime">Seconds before it sets off.</param>
/// <param name="originalMoneyValue">Where its counter begins, if not at what the purse had before.</param>
public sealed record MoneyEffectData(
    UI_TopBarItemControl.eTopbarItemType moneyType, int moneyCount, UIRect startPoint, float delayTime = 0f,
    long? originalMoneyValue = null);
