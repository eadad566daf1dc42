namespace NetMessage;

/// <summary>The box for a full row of flags after a match, once a day. It needs one of the player's keys.</summary>
public static class KeyBox
{
    /// <summary>Whether an offer in the shop table is this box.</summary>
    public static bool Is(eITEM_TYPE price, eITEM_TYPE goods) => price == eITEM_TYPE.CUPIN_KEY && goods == eITEM_TYPE.LUCKYBOX;
}
