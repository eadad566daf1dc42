namespace NetMessage;

public class COSTUME_LOCK_STATUS
{
    public long itemUniqueId;
    public bool isLock;
}
