namespace NetMessage;

/// <summary>One mail with its attachment.</summary>
public class MAIL_INFO
{
    public long mailUniqueId;
    public ushort contentId; // content kind, an eMAIL_CONTENT_ID value
    public char[] subtitle = new char[100]; // title
    public char[] subContents = new char[300]; // body
    public byte attachType;
    public byte attachSubType;
    public int attachId; // attachment item table index
    public int attachCount;
    public byte logType;
    public DBTIMESTAMP validDate = new();
    public DBTIMESTAMP sendDate = new();
}
