using System.Text.Json;

namespace vexa;

/// <summary>What the platform wants players to see.</summary>
public static class Promotion
{
    public static void getBannerInfo(Action<ResultAPI, IReadOnlyList<PromotionBannerInfo>> listener) =>
        VEXABridgePlugin.Call(nameof(Promotion), "getBannerInfo",
            (result, answer) => listener(result, answer["bannerInfoList"]?.Deserialize<List<PromotionBannerInfo>>() ?? []),
            ("campaignType", "event"), ("bannerType", "rolling"));
}
