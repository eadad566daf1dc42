namespace Plumefrolic;

/// <summary>Something that the player may buy after one more question.</summary>
/// <param name="Price">Of one piece.</param>
public sealed record BuyOffer(eITEM_TYPE Type, int Id, eITEM_TYPE Money, int Price)
{
    /// <summary>In place of the thing's own name.</summary>
    public string? Name { get; init; }

    public string? Desc { get; init; }

    /// <summary>In place of the thing's own picture.</summary>
    public string Picture { get; init; } = "";

    /// <summary>Of one piece, when it isn't reduced; 0 for what costs as much as always.</summary>
    public int OldPrice { get; init; }

    /// <summary>In percent.</summary>
    public int Saving { get; init; }

    /// <summary>The kind of token that is paid; 0 for money.</summary>
    public int MoneyId { get; init; }

    /// <summary>How much of it the player has.</summary>
    public long Owned => MoneyId > 0 ? Bag.GetHaveMatItemCount(MoneyId) : CAccountLevelData.Instance.AccountInfo.GetMoneyByType(Money, -1);

    /// <summary>So many may be bought.</summary>
    public int Most { get; init; } = 999;

    /// <summary>There are none left today: the window only says so.</summary>
    public bool IsSoldOut { get; init; }

    /// <summary>How many the question begins with.</summary>
    public int Amount { get; init; } = 1;

    /// <summary>The player may want another number of them.</summary>
    public bool IsCountable { get; init; }

    /// <summary>Buys so many.</summary>
    public required Action<int> Buy { get; init; }

    /// <summary>The same when the player has been asked for a coupon; null for what takes none.</summary>
    public Action<int, COUPON_INFO?>? BuyWithCoupon { get; init; }
}
