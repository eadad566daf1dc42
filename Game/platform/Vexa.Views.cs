using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Pages that the platform shows over the game: news, terms, help. A device without a platform has none, and stays quiet.</content>
public sealed partial class Vexa
{
    public static void ShowNews() => ShowPromotion("NEWS", isForced: true);

    public static void ShowNotice() => ShowPromotion("NOTICE", isForced: true);

    /// <summary>What the publisher wants everybody to see once.</summary>
    public static void ShowPromotionView() => ShowPromotion("BANNER", isForced: false);

    static void ShowPromotion(string type, bool isForced) => Show("Promotion", "showPromotion", ("promotionType", type), ("isForced", isForced));

    /// <summary>A page of the publisher's own, such as the odds of a box.</summary>
    public static void ShowCustomContents(string key) => Show("Promotion", "showCustomContents", ("customType", "VIEW"), ("contentsKey", key));

    public static void ShowDirectBanner(string key) => Show("Promotion", "showCustomContents", ("customType", "DIRECT"), ("contentsKey", key));

    public static void ShowOfferwall() => Show("Promotion", "showOfferwall");

    /// <summary>Where players ask for help.</summary>
    public static void VexaWebViewInquery() => Show("AuthV4", "showInquiry");

    public static void VexaWebViewTerm() => Show("AuthV4", "showTerms");

    static void Show(string service, string view, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        VEXABridgePlugin.Call(service, view, null, parameters);
}
