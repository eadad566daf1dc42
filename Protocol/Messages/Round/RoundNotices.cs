/*
 * One-way notices for an activated skill card and the current hot-time entries.
 */
namespace NetMessage;

public sealed class sGAME_NOT_SKILL_CARD_ACTIVATE : AsyncSocketClass
{
    public int skillCardId;
    public byte skillCardLevel;
}

public sealed class sGAME_NOT_HOTTIME_DATA : AsyncSocketClass
{
    public List<HOTTIME_DATA> hotTimeData = [];
}
