namespace Plumefrolic;

/// <summary>
/// What somebody has on in a fitting room. It begins as what is worn; until it is saved, nobody else sees it.
/// </summary>
public sealed class TrialOutfit(Dresser wearer)
{
    /// <summary>For each part the key of what the player owns and lets it wear; 0 for the wearer's own.</summary>
    readonly ulong[] curFashion = new ulong[wearer.Parts.Count];

    /// <summary>For each part what is tried on without being owned; null for nothing.</summary>
    readonly ItemData?[] checkingFashion = new ItemData?[wearer.Parts.Count];

    public int Parts => curFashion.Length;

    /// <summary>What is tried on, but has to be bought first.</summary>
    public IEnumerable<ItemData> Tried => checkingFashion.OfType<ItemData>();

    public long Price => Tried.Sum(static item => (long)item.buyCostumeCost);

    /// <summary>Whether something of the player's is worn otherwise than before.</summary>
    public bool IsSwapped
    {
        get
        {
            for (int part = 0; part < Parts; part++)
                if (checkingFashion[part] is null && curFashion[part] != wearer.Worn(part)) return true;
            return false;
        }
    }

    public bool IsChanged => IsSwapped || Tried.Any();

    /// <summary>
    /// The player has agreed to lose it, and isn't asked again if the way out is a long one. It can end at a closed door: what he puts on
    /// then counts anew.
    /// </summary>
    public bool IsGivenUp { get; set; }

    /// <summary>Takes over what is worn.</summary>
    public void Reset()
    {
        for (int part = 0; part < Parts; part++) Reset(part);
    }

    public void Reset(int part) => (curFashion[part], checkingFashion[part]) = (wearer.Worn(part), null);

    /// <param name="key">0 for the wearer's own.</param>
    public void Wear(int part, ulong key) => (curFashion[part], checkingFashion[part], IsGivenUp) = (key, null, false);

    public void Try(int part, ItemData item) => (checkingFashion[part], IsGivenUp) = (item, false);

    public ItemData Seen(int part) =>
        checkingFashion[part] ?? (curFashion[part] == 0 ? wearer.Own(part) : Bag.GetHaveItem(curFashion[part]).itemInfo);

    /// <summary>Owned pieces may have become better than they were made.</summary>
    public int RankOf(int part) =>
        checkingFashion[part] is null && curFashion[part] != 0 ? Bag.GetHaveItem(curFashion[part]).rank : (int)Seen(part).rank;

    public bool Shows(int part, ItemData item, ServerItemData? owned) =>
        checkingFashion[part] is { } tried ? tried == item && owned is null
            : curFashion[part] == (owned?.server_idx ?? 0) && Seen(part) == item;

    public COSTUME_SLOT_STATE StateOf(int part) => checkingFashion[part] is not null ? COSTUME_SLOT_STATE.LOCK
        : curFashion[part] != wearer.Worn(part) ? COSTUME_SLOT_STATE.WEAR_TRY
        : curFashion[part] == 0 ? COSTUME_SLOT_STATE.NONE : COSTUME_SLOT_STATE.CUR_EQUIP;

    /// <summary>What has just been bought is the player's now.</summary>
    public void TakeOverBought()
    {
        for (int part = 0; part < Parts; part++)
            if (checkingFashion[part] is { } tried && Bag.GetHaveItemToScriptIdx(tried.table_idx) is [var bought, ..])
                Wear(part, bought.server_idx);
    }

    /// <summary>What must be put on, and what must only be taken off. What is put on takes the place of what was worn.</summary>
    public (long[] Equip, long[] Release) GetChanges()
    {
        (long[] equip, long[] release) = (new long[Parts], new long[Parts]);
        for (int part = 0; part < Parts; part++)
        {
            if (checkingFashion[part] is not null || curFashion[part] == wearer.Worn(part)) continue;
            if (curFashion[part] == 0) release[part] = Bag.GetServerUniqueId(wearer.Worn(part));
            else equip[part] = Bag.GetServerUniqueId(curFashion[part]);
        }
        return (equip, release);
    }
}
