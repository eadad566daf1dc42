namespace Plumefrolic;

/// <summary>The gold or gems earned in a round. Hidden if there are none.</summary>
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
