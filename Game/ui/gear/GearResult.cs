namespace Plumefrolic;

/// <summary>
/// The result of working on gear or on a card. It must be created before the game processes the answer, because it stores the previous
/// state.
/// </summary>
/// <param name="ServerIndex">The item after the work.</param>
public sealed record GearResult(eGEAR_STATE Kind, ulong ServerIndex)
{
    /// <summary>The item. If it was lost, its previous state.</summary>
    public ServerItemData Item =>
        Inventory.GetHaveItem(ServerIndex) is var ownedItem && ownedItem != ServerItemData.NULL ? ownedItem : previousItem;

    readonly ServerItemData previousItem = Inventory.GetHaveItem(ServerIndex);

    public int[] StatsBefore { get; } = Inventory.GetGearItemAbility(ServerIndex);

    public int LevelBefore { get; } = Inventory.GetHaveItem(ServerIndex).enchant_count;

    /// <summary>Whether this kind of work has reached its last level.</summary>
    public bool IsAtLastLevel => Kind switch
    {
        eGEAR_STATE.ENCHANT or eGEAR_STATE.TRANSFER or eGEAR_STATE.SKILLCARD_ENCHANT => Item.IsMaxEnchant(),
        eGEAR_STATE.FITTING => Item.IsMaxFitting(),
        _ => false,
    };

    /// <summary>Whether it was the best possible result.</summary>
    public bool IsBestPossible { get; init; }

    public eSKILL_CARD_ENCHANT CardOutcome { get; init; }

    /// <summary>A description of the cards returned from the used piece; empty if there are none.</summary>
    public string ReturnedCardsText { get; init; } = "";

    public eTICKET_TYPE Ticket { get; init; } = eTICKET_TYPE.NONE;
}
