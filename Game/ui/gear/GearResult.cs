namespace Plumefrolic;

/// <summary>
/// The result of working on gear or on a card. It must be created before the game processes the answer, because it stores the previous
/// state.
/// </summary>
/// <param name="ServerIndex">The item after the work.</param>
public sealed record GearResult(eGEAR_STATE Kind, ulong ServerIndex)
{
    /// <summary>The item. If it was lost, its previous state.</summary>
    public ServerItemData Thing => Bag.GetHaveItem(ServerIndex) is var owned && owned != ServerItemData.NULL ? owned : was;

    readonly ServerItemData was = Bag.GetHaveItem(ServerIndex);

    public int[] Before { get; } = Bag.GetGearItemAbility(ServerIndex);

    public int LevelBefore { get; } = Bag.GetHaveItem(ServerIndex).enchant_count;

    /// <summary>Whether this kind of work has reached its last level.</summary>
    public bool IsAtLastLevel => Kind switch
    {
        eGEAR_STATE.ENCHANT or eGEAR_STATE.TRANSFER or eGEAR_STATE.SKILLCARD_ENCHANT => Thing.IsMaxEnchant(),
        eGEAR_STATE.FITTING => Thing.IsMaxFitting(),
        _ => false,
    };

    /// <summary>Whether it was the best possible result.</summary>
    public bool IsBest { get; init; }

    public eSKILL_CARD_ENCHANT Card { get; init; }

    /// <summary>A description of the cards returned from the used piece; empty if there are none.</summary>
    public string Returned { get; init; } = "";

    public eTICKET_TYPE Ticket { get; init; } = eTICKET_TYPE.NONE;
}
