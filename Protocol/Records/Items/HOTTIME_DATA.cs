namespace NetMessage;

public class HOTTIME_DATA
{
    public byte gameMode;
    public byte rewardType;
    public float multiplyValue;
    public DBTIMESTAMP startTime = new();
    public DBTIMESTAMP closeTime = new();
}
