namespace NetMessage;

public class CLUB_WAR_SUMMARY_CLUB
{
    public long clubUniqueId;
    public short remainCount;
    public short totalCount;
}
