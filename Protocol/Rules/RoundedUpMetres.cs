namespace NetMessage;

/// <summary>The distances for which the league rewards balls near the pin. Shared by game and server.</summary>
public static class RoundedUpMetres
{
    /// <summary>Rounds up to full metres.</summary>
    public static int Of(int millimetres) => (millimetres + 999) / 1000;
}
