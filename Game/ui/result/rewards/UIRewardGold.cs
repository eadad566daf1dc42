namespace Plumefrolic;

/// <summary>An amount of gold or gems that a round has brought. Without any there is nothing to show.</summary>
public sealed class UIRewardGold : Component
{
    public UIRect rewardGoldImage;
    public Lettering rewardGoldText;

    public void Show(long amount)
    {
        rewardGoldText.Content = $"+{CUtil.GetMoneyCommaString(amount)}";
        Object.Active = amount > 0;
    }
}
