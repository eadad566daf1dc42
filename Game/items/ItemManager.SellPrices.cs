using static Q4.BinaryParser;

namespace Q4;

/// <content>The selling prices of items.</content>
public sealed partial class ItemManager
{
    /// <summary>Most kinds have the price in their own table. A scroll's price depends on its rank.</summary>
    void ParseSellPrices()
    {
        foreach (ItemSellPriceData price in StartLoadData<ItemSellPriceData>("ITEM_SELL_PRICE_TABLE_data"))
            if (price.type == eITEM_TYPE.GEAR_SCROLL)
                foreach (ItemData scroll in itemScript.Values.Where(item => item.IsScroll() && (int)item.rank == price.rank))
                    (scroll.sellType, scroll.sellPrice) = (price.returnType, price.returnPrice);
    }
}
