namespace NetMessage;

/// <summary>The player's state in one learning-mode group.</summary>
public class LEARNING_MODE_INFO
{
    public long groupId;
    public byte modeLevel;
    public byte modeGrade;
    public byte currentStageNumber;
    public byte currentEntryCnt; // entries left
    public byte purchaseEntryCnt; // entries bought
    public DBTIMESTAMP lastPlayedDate = new();
}
