namespace NetMessage;

/// <summary>One mail with its attachment.</summary>
public class MAIL_INFO
{
    public long mailUniqueId;
    public ushort contentId; // content kind, an eMAIL_CONTENT_ID value
    public char[] subtitle = new char[100]; // title (MAX_MAIL_TITLE_SIZE)
    public char[] subContents = new char[300]; // body (MAX_MAIL_CONTENT_SIZE)
    public byte attachType; // attachment item kind
    public byte attachSubType; // attachment sub kind
    public int attachId; // attachment item table index
    public int attachCount;
    public byte logType;
    public DBTIMESTAMP validDate = new();
    public DBTIMESTAMP sendDate = new(); // sending time
}
