/*
 * Carries skill card operations: listing, equipping on a gear, releasing, enchanting, destroying
 * and locking. A card is named by its unique id throughout, and only the listing returns
 * SKILL_CARD records. Answers repeat the ids involved, so a receiver can find the cards to update.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SKILL_CARD_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SKILL_CARD_INFO : Answer
{
    public List<SKILL_CARD> skillCardInfos = [];
}

public sealed class sGAME_REQ_SKILL_CARD_EQUIP : AsyncSocketClass
{
    public long skillCardUniqueId;
    public GEAR_SIMPLE_INFO equipGear = new();
}

public sealed class sGAME_ANS_SKILL_CARD_EQUIP : Answer
{
    public long skillCardUniqueId;
    public GEAR_SIMPLE_INFO equipGear = new();
}

public sealed class sGAME_REQ_SKILL_CARD_RELEASE : AsyncSocketClass
{
    public long skillCardUniqueId;
}

public sealed class sGAME_ANS_SKILL_CARD_RELEASE : Answer
{
    public long skillCardUniqueId;
    public eITEM_TYPE paymentItemType;
    public int remainPayment;
}

public sealed class sGAME_REQ_SKILL_CARD_ENCHANT : AsyncSocketClass
{
    public long skillCardUniqueId;
    public long materialCardUniqueId;
}

public sealed class sGAME_ANS_SKILL_CARD_ENCHANT : Answer
{
    /// <summary>
    /// The outcome has its own enum next to whatever Answer holds, so a handled request and a
    /// successful enchant are separate questions.
    /// </summary>
    public eSKILL_CARD_ENCHANT result;
    public long materialCardUniqueId;
    public long skillCardUniqueId;
    public byte skillCardEnchantLevel;
}

public sealed class sGAME_REQ_SKILL_CARD_DESTROY : AsyncSocketClass
{
    public List<long> skillCardItems = [];
}

public sealed class sGAME_ANS_SKILL_CARD_DESTROY : Answer
{
    public List<long> skillCardItems = [];
    public List<ITEM_INFO> rewardItems = [];
}

/// <summary>
/// The request has no wanted state, only the card; the resulting state comes back in isLock of the
/// answer.
/// </summary>
public sealed class sGAME_REQ_SKILL_CARD_LOCK : AsyncSocketClass
{
    public long skillCardUniqueId;
}

public sealed class sGAME_ANS_SKILL_CARD_LOCK : Answer
{
    public long skillCardUniqueId;
    public bool isLock;
}
