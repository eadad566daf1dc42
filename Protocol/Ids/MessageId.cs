namespace NetMessage;

/// <summary>The number of a message. The enumerations of message ids convert to it implicitly.</summary>
public readonly record struct MessageId(short Value)
{
    public static implicit operator MessageId(eSERVER_GAME_REQ id) => new((short)id);

    public static implicit operator MessageId(eSERVER_GAME_ANS id) => new((short)id);

    public static implicit operator MessageId(eSERVER_GAME_NOT id) => new((short)id);

    public static implicit operator MessageId(eCLIENT_INTERFACE_NOT id) => new((short)id);

    public override string ToString() => MessageCatalog.GetName(this) ?? Value.ToString();
}
