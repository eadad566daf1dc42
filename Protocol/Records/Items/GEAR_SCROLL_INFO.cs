namespace NetMessage;

public class GEAR_SCROLL_INFO
{
    public long scrollUniqueID;
    public int scrollID;
    public int scrollCount;
}
