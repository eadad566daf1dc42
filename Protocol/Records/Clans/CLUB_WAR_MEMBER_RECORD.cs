namespace NetMessage;

/// <summary>A member's clan-war record for one character.</summary>
public class CLUB_WAR_MEMBER_RECORD
{
    public eCHAR_TYPE charType;
    public long userVexaKey;
    public CLUB_WAR_MEMBER_RECORD_DATA recordData = new();
}
