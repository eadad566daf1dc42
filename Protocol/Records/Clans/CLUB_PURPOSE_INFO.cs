namespace NetMessage;

public class CLUB_PURPOSE_INFO
{
    public byte purposeGroup;
    public DBTIMESTAMP purposeStartTime = new();
}
