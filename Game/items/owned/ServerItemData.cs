namespace Q4;

/// <summary>An item that the player owns, or a pile of identical ones, as sent by the server.</summary>
public sealed partial class ServerItemData
{
    public const byte NOBODY = SIZE_DEFINE.NOT_EQUIP;

    /// <summary>Stands for what the player doesn't own.</summary>
    public static readonly ServerItemData NULL = new();

    /// <summary>Its key in <see cref="InventoryManager"/>.</summary>
    public ulong server_idx;
    public byte rank;
    public int enchant_count;
    public int fitting_count;

    /// <summary>The golfer it is fitted to.</summary>
    public byte fitting_char_slot = NOBODY;
    public int table_idx;
    public byte is_lock;
    public bool is_new;

    // The golfer who wears it
    public byte equip_char_slot = NOBODY;
    public byte equip_caddie_slot = NOBODY;

    /// <summary>Of gear: the card in it. 0 for none.</summary>
    public ulong equip_skillcard_slot;

    /// <summary>Of a card: the gear that it is in. 0 for none.</summary>
    public ulong equip_gear_slot;

    /// <summary>
    /// The gear's total stats in tenths of a point, followed by the parts that come from its rank, from enchanting and from fitting.
    /// </summary>
    public short[] gear_abt = new short[(int)eABILITY_TYPE.MAX];
    public short[] gear_rank_abt = new short[(int)eABILITY_TYPE.MAX];
    public short[] gear_enchant_abt = new short[(int)eABILITY_TYPE.MAX];
    public short[] gear_fitting_abt = new short[(int)eABILITY_TYPE.MAX];

    public int Count { get; set; } = 1;

    public bool is_scroll => itemInfo.IsScroll();

    public bool is_gear_piece => itemInfo.IsGearPiece();

    /// <summary>Gear that is fitted to a golfer can't be worn by others.</summary>
    public bool Fits(eCHAR_TYPE golfer) => fitting_char_slot == NOBODY || fitting_char_slot == (byte)golfer;

    /// <summary>Neither worn nor in use.</summary>
    public bool IsFree => equip_char_slot == NOBODY && equip_gear_slot == 0;

    public ItemData itemInfo => field ??= Items.GetItem(table_idx);
}
