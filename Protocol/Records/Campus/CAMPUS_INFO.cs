namespace NetMessage;

public class CAMPUS_INFO
{
    public int teamActivityPoint;
    public List<CAMPUS_ACTIVITY_INFO> activities = [];
}
