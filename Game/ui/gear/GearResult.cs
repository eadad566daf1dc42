namespace Plumefrolic;

/// <summary>What has come of work on gear or on a card. Made before the game takes the answer over, it knows what was.</summary>
/// <param name="ServerIndex">What there is now.</param>
public sealed record GearResult(eGEAR_STATE Kind, ulong ServerIndex)
{
    /// <summary>A card may be lost before the result is shown.</summary>
    public ServerItemData Thing => Bag.GetHaveItem(ServerIndex) is var owned && owned != ServerItemData.NULL ? owned : was;

    readonly ServerItemData was = Bag.GetHaveItem(ServerIndex);

    public int[] Before { get; } = Bag.GetGearItemAbility(ServerIndex);

    public int LevelBefore { get; } = Bag.GetHaveItem(ServerIndex).enchant_count;

    /// <summary>Nothing more of the kind can be done for it.</summary>
    public bool IsAtLastLevel => Kind switch
    {
        eGEAR_STATE.ENCHANT or eGEAR_STATE.TRANSFER or eGEAR_STATE.SKILLCARD_ENCHANT => Thing.IsMaxEnchant(),
        eGEAR_STATE.FITTING => Thing.IsMaxFitting(),
        _ => false,
    };

    /// <summary>Luck could not have been better.</summary>
    public bool IsBest { get; init; }

    public eSKILL_CARD_ENCHANT Card { get; init; }

    /// <summary>What came back of the piece that was used up. Empty for nothing.</summary>
    public string Returned { get; init; } = "";

    /// <summary>The ticket that was used.</summary>
    public eTICKET_TYPE Ticket { get; init; } = eTICKET_TYPE.NONE;
}
