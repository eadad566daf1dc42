namespace NetMessage;

/// <summary>By these, balls near the pin are paid in the league. Game and server go by the same rule.</summary>
public static class BegunMetres
{
    /// <summary>A metre counts as soon as it has begun.</summary>
    public static int Of(int millimetres) => (millimetres + 999) / 1000;
}
