using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>News, banners and other pages that the platform offers to players.</summary>
public static partial class Promotion
{
    public static void getBannerInfo(Action<ResultAPI, IReadOnlyList<PromotionBannerInfo>> listener) =>
        getBannerInfo(PromotionCampaignType.EVENT, PromotionBannerType.ROLLING, listener);

    public static void getBannerInfo(PromotionCampaignType campaignType, PromotionBannerType bannerType,
        Action<ResultAPI, IReadOnlyList<PromotionBannerInfo>> listener) =>
        Call("getBannerInfo", WrapBannerListener(listener), ("campaignType", $"{campaignType}".ToLowerInvariant()),
            ("bannerType", $"{bannerType}".ToLowerInvariant()));

    /// <summary>For campaigns and banners that the enums don't contain.</summary>
    public static void getBannerInfoString(string campaignType, string bannerType,
        Action<ResultAPI, IReadOnlyList<PromotionBannerInfo>> listener) =>
        Call("getBannerInfoString", WrapBannerListener(listener), ("campaignType", campaignType), ("bannerType", bannerType));

    /// <summary>Fetches the address of one of the publisher's own pages.</summary>
    public static void getViewInfo(PromotionCustomType customType, string contentsKey,
        Action<ResultAPI, IReadOnlyList<PromotionViewInfo>> listener) =>
        Call("getViewInfo", (result, answer) => listener(result, ReadList<PromotionViewInfo>(answer, "viewInfoList")),
            ("customType", $"{customType}"), ("contentsKey", contentsKey));

    /// <summary>Fetches which pages have something new.</summary>
    public static void getBadgeInfo(Action<ResultAPI, IReadOnlyList<PromotionBadgeInfo>> listener) =>
        Call("getBadgeInfo", (result, answer) => listener(result,
            [.. ReadList<JsonObject>(answer, "badgeInfoList").Select(PromotionBadgeInfo.Read)]));

    /// <summary>Fetches the links for inviting others, and the rewards for it.</summary>
    public static void getAppInvitationData(Action<ResultAPI, AppInvitationData> listener) =>
        Call("getAppInvitationData", (result, answer) => listener(result, AppInvitationData.Read(answer["appInvitationData"])));

    /// <summary>Fetches who has invited the player.</summary>
    public static void getAppInvitationSenderInfo(Action<ResultAPI, AppInvitationSenderInfo> listener) =>
        Call("getAppInvitationSenderInfo", (result, answer) => listener(result,
            Read<AppInvitationSenderInfo>(answer["senderInfo"]) ?? new AppInvitationSenderInfo()));

    public static void showUAShare(string inviteMessage, string inviteLink, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(Promotion), "showUAShare", listener, ("inviteMessage", inviteMessage), ("inviteLink", inviteLink));

    public static void setAdditionalInfo(string additionalInfo) =>
        VEXABridgePlugin.Call(nameof(Promotion), "setAdditionalInfo", parameters: ("setAdditionalInfo", additionalInfo));

    public static void updatePromotionData() => VEXABridgePlugin.Call(nameof(Promotion), "updatePromotionData");

    static Action<ResultAPI, JsonObject> WrapBannerListener(Action<ResultAPI, IReadOnlyList<PromotionBannerInfo>> listener) =>
        (result, answer) => listener(result, ReadList<PromotionBannerInfo>(answer, "bannerInfoList"));

    static void Call(string method, Action<ResultAPI, JsonObject> onAnswer, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(Promotion), method, onAnswer, parameters);
}
