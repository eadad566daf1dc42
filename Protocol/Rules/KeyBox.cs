namespace NetMessage;

/// <summary>The box that a full row of flags brings after a match, once a day. One of the player's keys opens it.</summary>
public static class KeyBox
{
    /// <summary>Whether an offer of the shop's table is this box.</summary>
    public static bool Is(eITEM_TYPE price, eITEM_TYPE goods) => price == eITEM_TYPE.CUPIN_KEY && goods == eITEM_TYPE.LUCKYBOX;
}
