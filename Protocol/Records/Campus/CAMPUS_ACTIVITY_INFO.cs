namespace NetMessage;

public class CAMPUS_ACTIVITY_INFO
{
    public eCAMPUS_PLACE placeId;
    public short openedActivityId;
    public short activityId;
    public eCAMPUS_ACTIVITY_GRADE activityGrade;
    public DBTIMESTAMP activityStartTime = new();
    public CAMPUS_ACTIVITY_CHAR_INFO[] activityCharInfo = NewRecords.Array<CAMPUS_ACTIVITY_CHAR_INFO>(2);
}
