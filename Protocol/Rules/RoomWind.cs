namespace NetMessage;

/// <summary>The speed of the wind in metres per second, for rounds in which the players choose it. Shared by game and server.</summary>
public static class RoomWind
{
    public static (float Min, float Max) GetRange(eWIND_VELOCITY wind) => wind switch
    {
        eWIND_VELOCITY.SLOW => (0f, 2f),
        eWIND_VELOCITY.NORMAL => (2f, 4f),
        eWIND_VELOCITY.FAST => (4f, 7f),
        _ => (0f, 0f),
    };

    /// <summary>The players' choice that fits a speed.</summary>
    public static eWIND_VELOCITY GetKind(double speed) =>
        Enum.GetValues<eWIND_VELOCITY>().First(wind => speed <= GetRange(wind).Max || wind == eWIND_VELOCITY.FAST);
}
