namespace NetMessage;

/// <summary>Base of every answer to a request: zero in <see cref="err"/> is success, whatever <see cref="ack"/> says.</summary>
public abstract class Answer : AsyncSocketClass
{
    public byte ack; // an eACK_CODE value
    public ushort err; // an eNETWORK_ERROR_MSG value

    public override ushort ErrorCode => err;
}
