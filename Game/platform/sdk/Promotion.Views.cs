using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <content>Pages over the game. Their listeners receive each event once.</content>
public static partial class Promotion
{
    static readonly string[] ViewEvents = ["OPEN", "CLOSE", "START_PLAYBACK", "FINISH_PLAYBACK"];
    static readonly string[] ExitEvents = ["OPEN", "CLOSE", "EXIT"];

    /// <param name="isForced">Whether to show it even if the player has hidden it for today.</param>
    public static void showPromotion(PromotionType promotionType, bool isForced,
        Action<ResultAPI, PromotionEventType>? listener = null) =>
        Show("showPromotion", listener, ("promotionType", $"{promotionType}"), ("isForced", isForced));

    /// <summary>Opens one of the publisher's own pages.</summary>
    public static void showCustomContents(PromotionCustomType customType, string contentsKey,
        Action<ResultAPI, PromotionEventType>? listener = null) =>
        Show("showCustomContents", listener, ("customType", $"{customType}"), ("contentsKey", contentsKey));

    public static void showCustomContentsOnGameWindow(PromotionCustomType customType, string contentsKey,
        Action<ResultAPI, PromotionEventType>? listener = null) =>
        Show("showCustomContentsOnGameWindow", listener, ("customType", $"{customType}"), ("contentsKey", contentsKey));

    public static void showNews(string menu, IEnumerable<int> giftPidList, Action<ResultAPI, PromotionEventType>? listener = null) =>
        Show("showNews", listener, ("menu", menu), ("giftPidList", Write(giftPidList)));

    public static void showOfferwall(Action<ResultAPI, PromotionEventType>? listener = null) => Show("showOfferwall", listener);

    public static void showReview(Action<ResultAPI, PromotionEventType>? listener = null) => Show("showReview", listener);

    /// <summary>Asks whether the player wants to leave.</summary>
    public static void showExit(Action<ResultAPI, PromotionEventType> listener) =>
        VEXABridgePlugin.OpenPage(nameof(Promotion), "showExit", ExitEvents, WrapEventListener(listener));

    /// <summary>Opens the store's own review dialog.</summary>
    public static void showNativeReview() => VEXABridgePlugin.Call(nameof(Promotion), "showNativeReview");

    public static OfferwallState getOfferwallState() =>
        ReadEnum(VEXABridgePlugin.Call(nameof(Promotion), "getOfferwallState")["offerwallState"], OfferwallState.UNKNOWN);

    static void Show(string method, Action<ResultAPI, PromotionEventType>? listener,
        params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.OpenPage(nameof(Promotion), method, ViewEvents, listener is null ? null : WrapEventListener(listener), parameters);

    static Action<ResultAPI, JsonObject> WrapEventListener(Action<ResultAPI, PromotionEventType> listener) =>
        (result, answer) => listener(result, ReadEnum(answer["promotionEventType"], PromotionEventType.OPEN));
}
