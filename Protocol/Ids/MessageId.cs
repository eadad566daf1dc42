namespace NetMessage;

/// <summary>The number of a message. Members of the enumerations that the game uses turn into it by themselves.</summary>
public readonly record struct MessageId(short Value)
{
    public static implicit operator MessageId(eSERVER_GAME_REQ id) => new((short)id);

    public static implicit operator MessageId(eSERVER_GAME_ANS id) => new((short)id);

    public static implicit operator MessageId(eSERVER_GAME_NOT id) => new((short)id);

    public static implicit operator MessageId(eCLIENT_INTERFACE_NOT id) => new((short)id);

    public override string ToString() => MessageCatalog.NameOf(this) ?? Value.ToString();
}
