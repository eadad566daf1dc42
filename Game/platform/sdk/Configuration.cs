namespace vexa;

/// <summary>What the platform must know of the game before it can do anything for it.</summary>
public static class Configuration
{
    public static void setAppId(string appId) => Set(nameof(setAppId), appId);

    public static void setZone(ZoneType zone) => Set(nameof(setZone), $"{zone}");

    public static void setServerId(string serverId) => Set(nameof(setServerId), serverId);

    /// <summary>In which language the platform's own pages speak to the player.</summary>
    public static void setGameLanguage(string gameLanguage) => Set(nameof(setGameLanguage), gameLanguage);

    static void Set(string method, string value) => VEXABridgePlugin.Call(nameof(Configuration), method, parameters: (method, value));

    public enum ZoneType
    {
        SANDBOX = 0,
        TEST = 1,
        REAL = 2,
        DEV = 3,
    }
}
