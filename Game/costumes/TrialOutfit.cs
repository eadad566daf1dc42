namespace Plumefrolic;

/// <summary>An outfit in a fitting room. It starts with the current clothes; until it is saved, nobody else sees it.</summary>
public sealed class TrialOutfit(CostumeWearer wearer)
{
    /// <summary>For each part, the key of the piece that the player owns; 0 for the wearer's own.</summary>
    readonly ulong[] curFashion = new ulong[wearer.Parts.Count];

    /// <summary>For each part, a piece that is tried on without being owned; null for none.</summary>
    readonly ItemData?[] checkingFashion = new ItemData?[wearer.Parts.Count];

    public int PartCount => curFashion.Length;

    /// <summary>The pieces that are tried on and have to be bought first.</summary>
    public IEnumerable<ItemData> UnboughtItems => checkingFashion.OfType<ItemData>();

    public long Price => UnboughtItems.Sum(static item => (long)item.buyCostumeCost);

    /// <summary>Whether any part with owned clothes has changed.</summary>
    public bool HasOwnedChanges
    {
        get
        {
            for (int part = 0; part < PartCount; part++)
                if (checkingFashion[part] is null && curFashion[part] != wearer.GetWornKey(part)) return true;
            return false;
        }
    }

    public bool IsChanged => HasOwnedChanges || UnboughtItems.Any();

    /// <summary>
    /// Whether the player has agreed to lose the changes, so that no further question follows on the way out. If the player can't leave
    /// after all, new changes count again.
    /// </summary>
    public bool IsDiscardConfirmed { get; set; }

    /// <summary>Resets the outfit to the clothes that are worn.</summary>
    public void Reset()
    {
        for (int part = 0; part < PartCount; part++) Reset(part);
    }

    public void Reset(int part) => (curFashion[part], checkingFashion[part]) = (wearer.GetWornKey(part), null);

    /// <param name="key">0 for the wearer's own.</param>
    public void Wear(int part, ulong key) => (curFashion[part], checkingFashion[part], IsDiscardConfirmed) = (key, null, false);

    public void Try(int part, ItemData item) => (checkingFashion[part], IsDiscardConfirmed) = (item, false);

    public ItemData GetVisibleItem(int part) =>
        checkingFashion[part] ?? (curFashion[part] == 0 ? wearer.GetOwnItem(part) : Inventory.GetHaveItem(curFashion[part]).itemInfo);

    /// <summary>The rank of a part. Owned pieces may have been upgraded.</summary>
    public int GetRank(int part) =>
        checkingFashion[part] is null && curFashion[part] != 0 ? Inventory.GetHaveItem(curFashion[part]).rank
        : (int)GetVisibleItem(part).rank;

    public bool IsShowing(int part, ItemData item, ServerItemData? ownedItem) =>
        checkingFashion[part] is { } triedItem ? triedItem == item && ownedItem is null
            : curFashion[part] == (ownedItem?.server_idx ?? 0) && GetVisibleItem(part) == item;

    public COSTUME_SLOT_STATE GetState(int part) => checkingFashion[part] is not null ? COSTUME_SLOT_STATE.LOCK
        : curFashion[part] != wearer.GetWornKey(part) ? COSTUME_SLOT_STATE.WEAR_TRY
        : curFashion[part] == 0 ? COSTUME_SLOT_STATE.NONE : COSTUME_SLOT_STATE.CUR_EQUIP;

    /// <summary>Treats newly bought pieces as owned.</summary>
    public void ApplyPurchases()
    {
        for (int part = 0; part < PartCount; part++)
            if (checkingFashion[part] is { } triedItem && Inventory.GetHaveItemToScriptIdx(triedItem.table_idx) is [var boughtItem, ..])
                Wear(part, boughtItem.server_idx);
    }

    /// <summary>The pieces to put on, and those to take off without a replacement.</summary>
    public (long[] Equip, long[] Release) GetChanges()
    {
        (long[] equip, long[] release) = (new long[PartCount], new long[PartCount]);
        for (int part = 0; part < PartCount; part++)
        {
            if (checkingFashion[part] is not null || curFashion[part] == wearer.GetWornKey(part)) continue;
            if (curFashion[part] == 0) release[part] = Inventory.GetServerUniqueId(wearer.GetWornKey(part));
            else equip[part] = Inventory.GetServerUniqueId(curFashion[part]);
        }
        return (equip, release);
    }
}
