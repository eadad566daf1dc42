namespace Plumefrolic;

/// <summary>Boxes that are about to open. All that is in them belongs to the player already.</summary>
/// <param name="Picture">How the boxes look.</param>
/// <param name="Again">What buys more of them; null if nothing does.</param>
/// <param name="IsPrecious">They don't just stand there: the wind brings them.</param>
public sealed record BoxPrizes(string Picture, IReadOnlyList<ITEM_INFO> Items, CCashShopItemData? Again = null, bool IsPrecious = false)
{
    /// <summary>The key of its name, for boxes and packages that no shelf of boxes sells.</summary>
    public string Source { get; init; } = "";
}
