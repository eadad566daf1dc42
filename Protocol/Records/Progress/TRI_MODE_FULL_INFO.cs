namespace NetMessage;

/// <summary>Progress in the weekly tri-mode with its season and group.</summary>
public class TRI_MODE_FULL_INFO : TRI_MODE_INFO
{
    public ushort seasonID;
    public int groupID;
}
