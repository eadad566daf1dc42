namespace NetMessage;

/// <summary>The best clear of one learning-mode group.</summary>
public class LEARNING_MODE_CLEAR_INFO
{
    public long groupId;
    public byte level;
    public byte grade;
}
