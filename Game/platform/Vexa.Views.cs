namespace Plumefrolic;

/// <content>Pages that the platform shows over the game: news, terms, help. A device without one has none, and stays quiet.</content>
public sealed partial class Vexa
{
    /// <summary>Whether there is a platform that has any.</summary>
    public static bool HasPages => VEXABridgePlugin.nativeCaller is not (null or VEXABridgeDeviceCaller);

    public static void ShowNews() => Promotion.showPromotion(PromotionType.NEWS, isForced: true);

    public static void ShowNotice() => Promotion.showPromotion(PromotionType.NOTICE, isForced: true);

    /// <summary>What the publisher wants everybody to see once.</summary>
    public static void ShowPromotionView() => Promotion.showPromotion(PromotionType.BANNER, isForced: false);

    /// <summary>A page of the publisher's own, such as the odds of a box.</summary>
    public static void ShowCustomContents(string key) =>
        Promotion.showCustomContents(PromotionCustomType.VIEW, key);

    public static void ShowDirectBanner(string key) =>
        Promotion.showCustomContents(PromotionCustomType.DIRECT, key);

    public static void ShowOfferwall()
    {
        if (Promotion.getOfferwallState() == OfferwallState.ENABLED) Promotion.showOfferwall();
    }

    /// <summary>Where players ask for help.</summary>
    public static void VexaWebViewInquery() => AuthV4.showInquiry();

    /// <summary>The store's page for reviews.</summary>
    public static void ShowReview() => Promotion.showReview();

    public static void VexaWebViewTerm() => AuthV4.showTerms();
}
