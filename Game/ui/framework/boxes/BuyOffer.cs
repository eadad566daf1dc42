namespace Plumefrolic;

/// <summary>Something that the player can buy after a confirmation.</summary>
/// <param name="Price">For a single piece.</param>
public sealed record BuyOffer(eITEM_TYPE Type, int Id, eITEM_TYPE Money, int Price)
{
    /// <summary>Replaces the item's own name.</summary>
    public string? Name { get; init; }

    public string? Desc { get; init; }

    /// <summary>Replaces the item's own picture.</summary>
    public string Picture { get; init; } = "";

    /// <summary>For a single piece without a discount; 0 if there is no discount.</summary>
    public int OldPrice { get; init; }

    /// <summary>In percent.</summary>
    public int DiscountPercent { get; init; }

    /// <summary>The kind of token that it costs; 0 for money.</summary>
    public int MoneyId { get; init; }

    /// <summary>How much the player has of what it costs.</summary>
    public long OwnedMoney =>
        MoneyId > 0 ? Inventory.GetHaveMatItemCount(MoneyId) : Account.GetMoneyByType(Money, -1);

    /// <summary>The highest amount that can be bought.</summary>
    public int MaxAmount { get; init; } = 999;

    /// <summary>Whether there are none left today, so that the window only says so.</summary>
    public bool IsSoldOut { get; init; }

    /// <summary>The initial amount.</summary>
    public int InitialAmount { get; init; } = 1;

    /// <summary>Whether the player can change the amount.</summary>
    public bool CanChangeAmount { get; init; }

    /// <summary>Buys the given amount.</summary>
    public required Action<int> Buy { get; init; }

    /// <summary>The same with the player's choice of a coupon; null if coupons aren't accepted.</summary>
    public Action<int, COUPON_INFO?>? BuyWithCoupon { get; init; }
}
