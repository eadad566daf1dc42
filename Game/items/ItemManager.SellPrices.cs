using static Q4.BinaryParser;

namespace Q4;

/// <content>What things bring when they are sold.</content>
public sealed partial class ItemManager
{
    /// <summary>The tables of most kinds say it themselves. Scrolls are paid by their rank.</summary>
    void ParseSellPrices()
    {
        foreach (ItemSellPriceData price in StartLoadData<ItemSellPriceData>("ITEM_SELL_PRICE_TABLE_data"))
            if (price.type == eITEM_TYPE.GEAR_SCROLL)
                foreach (ItemData scroll in itemScript.Values.Where(item => item.IsScroll() && (int)item.rank == price.rank))
                    (scroll.sellType, scroll.sellPrice) = (price.returnType, price.returnPrice);
    }
}
