namespace NetMessage;

public class GRADEUP_PACKAGE_INFO
{
    public int packageId;
    public byte receivedGrade;
    public byte maxRewardGrade;
}
