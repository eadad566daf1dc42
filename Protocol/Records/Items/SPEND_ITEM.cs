namespace NetMessage;

/// <summary>One stack of a consumable (spend) item.</summary>
public class SPEND_ITEM
{
    /// <summary>Replaces <see cref="itemUniqueId"/> if the round grants the item and the player owns none.</summary>
    public const long NoPile = -1;

    public long itemUniqueId;
    public int spendId; // item table index of the consumable
    public int spendCnt; // count (used or owned, by message)
}
