namespace Plumefrolic.Server;

static class PackageContents
{
    static readonly ILookup<int, Payment> Packages = TableRow.Read("PACKAGE_TABLE")
        .ToLookup(static row => row.Int("ID"), static row => Prices.Of(row, "TYPE", "REWARD_ID", "NCOUNT"));

    /// <exception cref="Refusal">There is no such package.</exception>
    public static IEnumerable<Payment> Of(Payment goods) => Packages.Contains(goods.ItemId)
        ? Packages[goods.ItemId].Select(content => content with { Count = content.Count * goods.Count })
        : throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
}
