namespace NetMessage;

/// <summary>
/// How hard it blows, in metres per second, where those who play together have chosen the wind. Game and server draw it alike.
/// </summary>
public static class RoomWind
{
    public static (float Least, float Most) RangeOf(eWIND_VELOCITY wind) => wind switch
    {
        eWIND_VELOCITY.SLOW => (0f, 2f),
        eWIND_VELOCITY.NORMAL => (2f, 4f),
        eWIND_VELOCITY.FAST => (4f, 7f),
        _ => (0f, 0f),
    };

    /// <summary>What was chosen where it blows like this.</summary>
    public static eWIND_VELOCITY KindOf(double speed) =>
        Enum.GetValues<eWIND_VELOCITY>().First(wind => speed <= RangeOf(wind).Most || wind == eWIND_VELOCITY.FAST);
}
