/*
 * Loads owned emoticons and their slots, opens slots and equips emoticons. Each REQ type has an
 * ANS partner derived from Answer, and slot state travels as EMOTICON_SLOT_INFO throughout.
 */
namespace NetMessage;

public sealed class sGAME_REQ_EMOTICON_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_EMOTICON_INFO : Answer
{
    public List<int> emoticonInfos = [];
    public List<EMOTICON_SLOT_INFO> emoticonSlotInfos = [];
}

public sealed class sGAME_REQ_EMOTICON_SLOT_OPEN : AsyncSocketClass
{
    public int slotIndex;
}

public sealed class sGAME_ANS_EMOTICON_SLOT_OPEN : Answer
{
    public EMOTICON_SLOT_INFO openSlotInfo = new();
    /// <summary>
    /// Currency and amount belong together: payment cannot be booked without knowing which balance
    /// it concerns.
    /// </summary>
    public eITEM_TYPE paymentType;
    public int payment;
}

public sealed class sGAME_REQ_EMOTICON_EQUIP : AsyncSocketClass
{
    /// <summary>
    /// The answer does not repeat the character, so the requester must keep it to apply the
    /// returned slot.
    /// </summary>
    public eCHAR_TYPE equipChar;
    public EMOTICON_SLOT_INFO equipEmoticon = new();
}

public sealed class sGAME_ANS_EMOTICON_EQUIP : Answer
{
    public EMOTICON_SLOT_INFO equipEmoticon = new();
}
