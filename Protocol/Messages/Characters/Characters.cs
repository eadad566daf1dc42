/*
 * Declares the records that list the characters and create a new one.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CHARLIST_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_CHARLIST_INFO : Answer
{
    public List<CHAR_DECK_PACKET> charDeckInfos = [];
    public byte count;
    /// <summary>
    /// Has a place for the whole roster, so its length says nothing about how many characters the
    /// player owns.
    /// </summary>
    public CHARACTER_INFO[] charInfos = NewRecords.Array<CHARACTER_INFO>(GolferRoster.Count);
    public List<CHARACTER_SKILL_INFO> charSkillInfos = [];
}

public sealed class sGAME_REQ_CREATE_CHAR : AsyncSocketClass
{
    public byte slotIndex;
}

public sealed class sGAME_ANS_CREATE_CHAR : Answer
{
    public byte slotIndex;
}

/// <summary>
/// Delivers the new character with its 7 gear items and 4 costumes, whereas the answer to the
/// request just repeats the slot.
/// </summary>
public sealed class sGAME_NOT_CREATE_CHAR : AsyncSocketClass
{
    public CHARACTER_INFO charInfo = new();
    public GEARITEM[] defaultGear = NewRecords.Array<GEARITEM>(7);
    public COSTUME[] defaultCostume = NewRecords.Array<COSTUME>(4);
}
