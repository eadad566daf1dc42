namespace Plumefrolic;

/// <summary>Money that the player has just received, and the place on the screen where it was earned.</summary>
/// <param name="delayTime">Seconds before it starts to fly.</param>
/// <param name="originalMoneyValue">The initial value of the counter, if it isn't the amount that the player had before.</param>
public sealed record MoneyEffectData(
    UI_TopBarItemControl.eTopbarItemType moneyType, int moneyCount, UIRect startPoint, float delayTime = 0f,
    long? originalMoneyValue = null);
