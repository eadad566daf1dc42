namespace NetMessage;

public class STAGE_MODE_CHAPTER_INFO
{
    public byte starCnt;
    public byte receivedStarRewardId;
    public byte clearedStageId;
    public sbyte[] questList = new sbyte[25];
}
