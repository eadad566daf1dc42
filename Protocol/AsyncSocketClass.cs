namespace NetMessage;

/// <summary>The base class of all messages. Without its initial "s", the name of a class is the name of its message id.</summary>
public abstract class AsyncSocketClass
{
    /// <summary>An eNETWORK_ERROR_MSG value; 0 if there is no error.</summary>
    public virtual ushort ErrorCode => 0;
}
