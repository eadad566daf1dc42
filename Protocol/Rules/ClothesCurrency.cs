namespace NetMessage;

/// <summary>The currency for single pieces of clothing, for golfers and caddies.</summary>
public static class ClothesCurrency
{
    public const eITEM_TYPE Kind = eITEM_TYPE.CASH;
}
