namespace NetMessage;

/// <summary>The base class of all answers. An answer is successful if <see cref="err"/> is 0, regardless of <see cref="ack"/>.</summary>
public abstract class Answer : AsyncSocketClass
{
    public byte ack; // an eACK_CODE value
    public ushort err; // an eNETWORK_ERROR_MSG value

    public override ushort ErrorCode => err;
}
