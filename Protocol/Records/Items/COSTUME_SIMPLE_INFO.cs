namespace NetMessage;

/// <summary>A reference to a costume stack with a count.</summary>
public class COSTUME_SIMPLE_INFO
{
    public long itemUniqueId;
    public int itemCount;
}
