namespace NetMessage;

/// <summary>Base of every message. A message's class name without its "s" is the name of its id.</summary>
public abstract class AsyncSocketClass
{
    /// <summary>An eNETWORK_ERROR_MSG value; 0 for whatever is no failure.</summary>
    public virtual ushort ErrorCode => 0;
}
