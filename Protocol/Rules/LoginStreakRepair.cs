namespace NetMessage;

/// <summary>The price for continuing a series of daily logins after a missed day.</summary>
public static class LoginStreakRepair
{
    public const eITEM_TYPE Currency = eITEM_TYPE.CASH;

    public const int Price = 100;
}
