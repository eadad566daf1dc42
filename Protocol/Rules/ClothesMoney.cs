namespace NetMessage;

/// <summary>What single pieces of clothing are paid with, golfers' and caddies'.</summary>
public static class ClothesMoney
{
    public const eITEM_TYPE Kind = eITEM_TYPE.CASH;
}
