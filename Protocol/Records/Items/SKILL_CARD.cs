namespace NetMessage;

public class SKILL_CARD
{
    public long itemUniqueId;
    public int itemId;
    public byte itemRank;
    public byte itemLevel;
    public eGEAR_TYPE equipGearType;
    public long equipGearUniqueId;
    public bool isLock;
}
