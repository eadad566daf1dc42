namespace NetMessage;

/// <summary>What it costs to go on after a missed day, where days in a row count.</summary>
public static class LoginReturn
{
    public const eITEM_TYPE Money = eITEM_TYPE.CASH;

    public const int Price = 100;
}
