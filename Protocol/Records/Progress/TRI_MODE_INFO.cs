namespace NetMessage;

/// <summary>Progress in the weekly tri-mode.</summary>
public class TRI_MODE_INFO
{
    public byte clearedStage;
}
