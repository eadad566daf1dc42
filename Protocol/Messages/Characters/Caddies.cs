/*
 * Declares the records for caddies: listing and creating them, assigning them to characters, and
 * changing their costumes, level, stats, skills and rank. Most requests name the caddie by its
 * slot, and their answers repeat the slot, so an answer can be applied without remembering the
 * request. Two notifications report mission progress without being asked.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CADDIE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_CADDIE_INFO : Answer
{
    /// <summary>
    /// Fixed at 15 entries, whereas the costumes and foods are lists of any length.
    /// </summary>
    public CADDIE_INFO[] caddieInfo = NewRecords.Array<CADDIE_INFO>(15);
    public List<CADDIE_COSTUME> caddieCostumeInfo = [];
    public List<CADDIE_FOOD> caddieFoodInfo = [];
}

public sealed class sGAME_REQ_CADDIE_CREATE : AsyncSocketClass
{
    public byte slotIndex;
    public byte moneyType;
}

public sealed class sGAME_ANS_CADDIE_CREATE : Answer
{
    public CADDIE_INFO caddieInfo = new();
    public byte moneyType;
    public int remainMoney;
    public int gainMileage;
}

public sealed class sGAME_REQ_CADDIE_EQUIP : AsyncSocketClass
{
    public byte caddieSlot;
    public byte equipCharSlot;
}

public sealed class sGAME_ANS_CADDIE_EQUIP : Answer
{
    public byte caddieSlot;
    public byte equipCharSlot;
    /// <summary>
    /// A further slot beside those of the request, as equipping one caddie can release another.
    /// </summary>
    public byte releaseCaddieSlot;
}

public sealed class sGAME_REQ_CADDIE_RELEASE : AsyncSocketClass
{
    public byte caddieSlot;
    public byte equipCharSlot;
}

public sealed class sGAME_ANS_CADDIE_RELEASE : Answer
{
    public byte caddieSlot;
    public byte equipCharSlot;
}

public sealed class sGAME_REQ_CADDIE_COSTUME_EQUIP : AsyncSocketClass
{
    public byte caddieSlot;
    /// <summary>
    /// Three places, as in the other records that equip or release costumes; all four have to keep
    /// the same length.
    /// </summary>
    public long[] itemUniqueId = new long[3];
}

public sealed class sGAME_ANS_CADDIE_COSTUME_EQUIP : Answer
{
    public byte caddieSlot;
    public long[] itemUniqueId = new long[3];
}

public sealed class sGAME_REQ_CADDIE_COSTUME_RELEASE : AsyncSocketClass
{
    public byte caddieSlot;
    public long[] itemUniqueId = new long[3];
}

public sealed class sGAME_ANS_CADDIE_COSTUME_RELEASE : Answer
{
    public byte caddieSlot;
    public long[] itemUniqueId = new long[3];
}

/// <summary>
/// Takes several costumes at once and names them by their kind, while equipping uses the unique ids
/// of owned items.
/// </summary>
public sealed class sGAME_REQ_CADDIE_COSTUME_BUY : AsyncSocketClass
{
    public List<int> caddieCostumeId = [];
}

public sealed class sGAME_ANS_CADDIE_COSTUME_BUY : Answer
{
    public List<CADDIE_COSTUME> caddieCostume = [];
    public int remainCp;
}

public sealed class sGAME_REQ_CADDIE_LEVEL_UP : AsyncSocketClass
{
    public byte caddieSlot;
    public long itemUniqueId;
    public int itemCount;
}

/// <summary>
/// Returns the resulting level, experience and stat points along with the remaining items, so the
/// client needn't compute them.
/// </summary>
public sealed class sGAME_ANS_CADDIE_LEVEL_UP : Answer
{
    public byte caddieSlot;
    public long itemUniqueId;
    public int remainItemCount;
    public byte caddieLevel;
    public int caddieExp;
    public byte caddieStatPoint;
}

public sealed class sGAME_REQ_CADDIE_STAT_UP : AsyncSocketClass
{
    public byte caddieSlot;
    /// <summary>
    /// Points to add for each of five stats; the answer's abt has five elements too.
    /// </summary>
    public byte[] addStatPoint = new byte[5];
}

public sealed class sGAME_ANS_CADDIE_STAT_UP : Answer
{
    public byte caddieSlot;
    public byte remainCaddieStatPoint;
    public byte[] abt = new byte[5];
}

public sealed class sGAME_REQ_CADDIE_STAT_RESET : AsyncSocketClass
{
    public byte caddieSlot;
}

/// <summary>
/// Has no counterpart in the request for the payment: the server reports which type was used and
/// how much of it remains.
/// </summary>
public sealed class sGAME_ANS_CADDIE_STAT_RESET : Answer
{
    public byte caddieSlot;
    public byte resetCaddieStatPoint;
    public eITEM_TYPE resetPaymentType;
    public int remainResetPaymentCount;
}

public sealed class sGAME_REQ_CADDIE_SKILL_ACTIVATE : AsyncSocketClass
{
    public byte caddieSlot;
    public byte skillSlot;
}

public sealed class sGAME_ANS_CADDIE_SKILL_ACTIVATE : Answer
{
    public byte caddieSlot;
    public byte skillSlot;
    /// <summary>
    /// The request names just the slots, so the ability becomes known with this answer.
    /// </summary>
    public long abilityId;
}

public sealed class sGAME_REQ_CADDIE_SKILL_RESET : AsyncSocketClass
{
    public byte caddieSlot;
}

public sealed class sGAME_ANS_CADDIE_SKILL_RESET : Answer
{
    public byte caddieSlot;
    /// <summary>
    /// Covers three skills at once, because the request resets a caddie and not a single skill
    /// slot.
    /// </summary>
    public long[] abilityIds = new long[3];
    public eITEM_TYPE resetPaymentType;
    public int resetPaymentTypeID;
    public int remainResetPaymentCount;
}

/// <summary>
/// Names no caddie, unlike the notification for evolution missions, which has a slot and a mission
/// id.
/// </summary>
public sealed class sGAME_NOT_CADDIE_MISSION_PROGRESS : AsyncSocketClass
{
    public int caddieMissionProgress;
}

public sealed class sGAME_REQ_CADDIE_EVOLUTION : AsyncSocketClass
{
    public byte caddieSlot;
}

public sealed class sGAME_ANS_CADDIE_EVOLUTION : Answer
{
    public byte caddieSlot;
    public byte caddieRank;
    /// <summary>
    /// An evolution can bring costumes along, hence the list beside the new rank.
    /// </summary>
    public List<CADDIE_COSTUME> caddieCostumeList = [];
}

public sealed class sGAME_NOT_CADDIE_EVOLUTION_MISSION_PROGRESS : AsyncSocketClass
{
    public byte caddieSlot;
    public byte caddieMissionId;
    public int caddieMissionProgress;
}
