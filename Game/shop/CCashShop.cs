namespace Plumefrolic;

/// <summary>Everything that is for sale. There is nothing yet.</summary>
public sealed class CCashShop : Singleton<CCashShop>
{
    /// <summary>Reckons anew, by the server's clock, when each thing is on sale.</summary>
    public void SetTimeSchadule() { }

    /// <summary>What is for sale and brings the reward of that number; null if nothing is.</summary>
    public CCashShopItemData? GetShopItemFromRewardTableId(int tableIdx) => null;
}
