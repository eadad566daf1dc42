namespace vexa;

/// <summary>The publisher's community pages, and pictures for them.</summary>
public static class SocialV4
{
    public enum ProviderType
    {
        VEXA = 0,
        FACEBOOK = 1,
    }

    public enum ViewType
    {
        FullScreen = 0,
        Frame = 1,
    }

    public static void showCommunity(ProviderType providerType, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(SocialV4), "showCommunity", listener, ("providerType", $"{providerType}"));

    public static void showCommunity(ProviderType providerType, ViewType viewType, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(SocialV4), "showCommunity", listener, ("providerType", $"{providerType}"),
            ("viewType", $"{viewType}"));

    public static void sharePhoto(ProviderType providerType, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(SocialV4), "sharePhoto", listener, ("providerType", $"{providerType}"));
}
