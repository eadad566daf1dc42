/*
 * Carries gear operations as plain data: listing, equipping, enchanting, upgrading, transferring,
 * fitting, locking and destroying gear, along with its scrolls and pieces. A REQ type, built on
 * AsyncSocketClass, holds the input, and the ANS type of the same name, built on Answer, holds the
 * outcome. Requests point at gear by unique id or GEAR_SIMPLE_INFO, while answers to operations
 * that rework a gear return a full GEARITEM. The types have no methods, and their list and record
 * fields start out empty but not null, so a message can be filled in place.
 */
namespace NetMessage;

public sealed class sGAME_REQ_GEARS_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_GEARS_INFO : Answer
{
    /// <summary>
    /// The outer list starts with no inner lists, so a group has to be added before any gear can go
    /// into it.
    /// </summary>
    public List<List<GEARITEM>> gearAllList = [];
}

public sealed class sGAME_REQ_EQUIP_GEAR : AsyncSocketClass
{
    public byte charSlot;
    /// <summary>
    /// A raw byte here, while sGAME_ANS_GEAR_ENCHANT and sGAME_REQ_ITEM_LOCK use eGEAR_TYPE, so
    /// moving a value between them takes an explicit cast.
    /// </summary>
    public byte gearType;
    public long itemUniqueId;
    public int specialGearGroupId;
}

/// <summary>
/// Repeats the four request values, so the receiver can apply the change without having kept the
/// request.
/// </summary>
public sealed class sGAME_ANS_EQUIP_GEAR : Answer
{
    public byte charSlot;
    public byte gearType;
    public long itemUniqueId;
    public int specialGearGroupId;
}

public sealed class sGAME_REQ_RELEASE_GEAR : AsyncSocketClass
{
    public byte charSlot;
    public byte gearType;
    public long itemUniqueId;
}

public sealed class sGAME_ANS_RELEASE_GEAR : Answer
{
    public byte charSlot;
    public byte gearType;
    public long itemUniqueId;
}

public sealed class sGAME_REQ_GEAR_ENCHANT : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO gearItem = new();
}

public sealed class sGAME_ANS_GEAR_ENCHANT : Answer
{
    public eGEAR_TYPE enchantGearType;
    /// <summary>
    /// The gear comes back whole, so the receiver can replace its own copy instead of working out
    /// what changed.
    /// </summary>
    public GEARITEM enchantGear = new();
    public List<ITEM_SIMPLE_INFO> paymentItems = [];
}

public sealed class sGAME_REQ_GEAR_DESTROY : AsyncSocketClass
{
    public List<GEAR_SIMPLE_INFO> gearItems = [];
}

public sealed class sGAME_ANS_GEAR_DESTROY : Answer
{
    public List<GEAR_SIMPLE_INFO> gearItems = [];
    public List<ITEM_INFO> rewardItems = [];
    public List<ITEM_INFO> bonusRewardItems = [];
    /// <summary>
    /// A list, because one request can name several gears; the upgrade and transfer answers, which
    /// delete a single gear, carry one id instead.
    /// </summary>
    public List<long> skillCardUniqueIds = [];
}

public sealed class sGAME_REQ_GEAR_UPGRADE : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO gearItem = new();
}

public sealed class sGAME_ANS_GEAR_UPGRADE : Answer
{
    /// <summary>
    /// Names the gear that is gone in the short form; resultGear gives the full state of the one
    /// that remains.
    /// </summary>
    public GEAR_SIMPLE_INFO deletedGear = new();
    public GEARITEM resultGear = new();
    public long skillCardUniqueId;
    public List<ITEM_SIMPLE_INFO> paymentItems = [];
}

public sealed class sGAME_REQ_GEAR_TRANSFER : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO targetGear = new();
    public GEAR_SIMPLE_INFO materialGear = new();
}

public sealed class sGAME_ANS_GEAR_TRANSFER : Answer
{
    public GEAR_SIMPLE_INFO deletedGear = new();
    public GEARITEM resultGear = new();
    public long skillCardUniqueId;
    public List<ITEM_SIMPLE_INFO> paymentItems = [];
}

public sealed class sGAME_REQ_GEAR_SCROLL_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_GEAR_SCROLL_INFO : Answer
{
    public List<GEAR_SCROLL_INFO> gearScrollInfos = [];
}

public sealed class sGAME_REQ_GEAR_SCROLL_SELL : AsyncSocketClass
{
    public long itemUniqueId;
    public int itemSellCount;
}

public sealed class sGAME_ANS_GEAR_SCROLL_SELL : Answer
{
    public long itemUniqueId;
    /// <summary>
    /// What is left after the sale, not the number sold, so it replaces a stored count and must not
    /// be subtracted from it.
    /// </summary>
    public int remainItemCount;
    public eITEM_TYPE remainMoneyType;
    public int remainMoneyCount;
}

public sealed class sGAME_REQ_ITEM_LOCK : AsyncSocketClass
{
    public byte itemType;
    public eGEAR_TYPE type;
    public long itemUniqueID;
    /// <summary>
    /// A byte rather than a bool, unlike isLock in sGAME_ANS_SKILL_CARD_LOCK, so it has to be set
    /// and tested as a number.
    /// </summary>
    public byte isLock;
}

/// <summary>
/// Adds nothing to Answer, so the sender has to remember which item it asked to lock or unlock.
/// </summary>
public sealed class sGAME_ANS_ITEM_LOCK : Answer;

public sealed class sGAME_REQ_GEAR_PIECE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_GEAR_PIECE_INFO : Answer
{
    public List<GEAR_PIECE> gearPieceInfos = [];
}

public sealed class sGAME_REQ_GEAR_PIECE_EXCHANGE : AsyncSocketClass
{
    public int gearPieceId;
    public int ExchangeCount;
}

public sealed class sGAME_ANS_GEAR_PIECE_EXCHANGE : Answer
{
    public GEAR_PIECE gainGearPieceItem = new();
    public long materialUniqueId;
    public int remainMaterialCount;
    /// <summary>
    /// Stored as a byte, whereas the scroll sale answer gives its money type as eITEM_TYPE.
    /// </summary>
    public byte costMoneyType;
    public int remainMoney;
}

public sealed class sGAME_REQ_GEAR_FITTING : AsyncSocketClass
{
    public byte fittingCharSlot;
    public GEAR_SIMPLE_INFO fittingGearItem = new();
    public GEAR_SIMPLE_INFO selectGearItem = new();
}

public sealed class sGAME_ANS_GEAR_FITTING : Answer
{
    public bool bestResult;
    public GEARITEM fittingGear = new();
    public GEAR_SIMPLE_INFO selectGearItem = new();
    public List<ITEM_SIMPLE_INFO> paymentItems = [];
    public List<long> skillCardUniqueIds = [];
}

public sealed class sGAME_REQ_GEAR_GRADE_BONUS_RESET : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO targetGear = new();
}

/// <summary>
/// Shares its three fields with the enchant redistribution, enchant init and fitting init answers;
/// they are separate types, so a change to one does not reach the others.
/// </summary>
public sealed class sGAME_ANS_GEAR_GRADE_BONUS_RESET : Answer
{
    public GEARITEM resultGear = new();
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_GEAR_ENCHANT_REDIST : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO targetGear = new();
}

public sealed class sGAME_ANS_GEAR_ENCHANT_REDIST : Answer
{
    public GEARITEM resultGear = new();
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_GEAR_ENCHANT_INIT : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO targetGear = new();
}

public sealed class sGAME_ANS_GEAR_ENCHANT_INIT : Answer
{
    public GEARITEM resultGear = new();
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_GEAR_FITTING_INIT : AsyncSocketClass
{
    public GEAR_SIMPLE_INFO targetGear = new();
}

public sealed class sGAME_ANS_GEAR_FITTING_INIT : Answer
{
    public GEARITEM resultGear = new();
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_GEAR_FITTING_RESET : AsyncSocketClass
{
    /// <summary>
    /// Typed as eCHAR_TYPE here but as a plain byte under the same name in sGAME_REQ_GEAR_FITTING.
    /// </summary>
    public eCHAR_TYPE fittingCharSlot;
    public GEAR_SIMPLE_INFO targetGear = new();
}

public sealed class sGAME_ANS_GEAR_FITTING_RESET : Answer
{
    public bool bestResult;
    public GEARITEM resultGear = new();
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_GEAR_SLOT_INCREMENT : AsyncSocketClass;

public sealed class sGAME_ANS_GEAR_SLOT_INCREMENT : Answer
{
    public byte gearSlotTableId;
}
