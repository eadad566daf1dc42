namespace NetMessage;

/// <summary>The three golfers who play the holes of one par in team matches. They are sent as a single number.</summary>
public static class TeamDeck
{
    public const int Size = 3;

    const int SlotBase = 1000;

    public static eCHAR_TYPE[] Unpack(long packed) =>
        [(eCHAR_TYPE)(packed / (SlotBase * SlotBase)), (eCHAR_TYPE)(packed / SlotBase % SlotBase), (eCHAR_TYPE)(packed % SlotBase)];

    public static int Pack(ReadOnlySpan<eCHAR_TYPE> deck) => ((int)deck[0] * SlotBase + (int)deck[1]) * SlotBase + (int)deck[2];

    /// <summary>All nine golfers, for par 5, par 4 and par 3.</summary>
    public static eCHAR_TYPE[] Unpack(TEAMRANKING_DEFENCE_INFO defence) =>
        [.. Unpack(defence.par5), .. Unpack(defence.par4), .. Unpack(defence.par3)];

    /// <param name="deck">All nine golfers.</param>
    public static TEAMRANKING_DEFENCE_INFO Pack(ReadOnlySpan<eCHAR_TYPE> deck, eCADDIE_TYPE caddie) => new()
    {
        par5 = Pack(deck[..Size]), par4 = Pack(deck[Size..]), par3 = Pack(deck[(Size * 2)..]), caddieType = caddie,
    };
}
