namespace Plumefrolic;

/// <content>Pages that the platform shows over the game: news, terms, help. Without a platform, nothing opens.</content>
public sealed partial class Vexa
{
    /// <summary>Whether there is a platform that can show pages.</summary>
    public static bool HasPages => VEXABridgePlugin.nativeCaller is not (null or VEXABridgeDeviceCaller);

    public static void ShowNews() => Promotion.showPromotion(PromotionType.NEWS, isForced: true);

    public static void ShowNotice() => Promotion.showPromotion(PromotionType.NOTICE, isForced: true);

    /// <summary>Shows the publisher's promotion, unless the player has hidden it for today.</summary>
    public static void ShowPromotionView() => Promotion.showPromotion(PromotionType.BANNER, isForced: false);

    /// <summary>Opens one of the publisher's own pages, such as the odds of a box.</summary>
    public static void ShowCustomContents(string key) =>
        Promotion.showCustomContents(PromotionCustomType.VIEW, key);

    public static void ShowDirectBanner(string key) =>
        Promotion.showCustomContents(PromotionCustomType.DIRECT, key);

    public static void ShowOfferwall()
    {
        if (Promotion.getOfferwallState() == OfferwallState.ENABLED) Promotion.showOfferwall();
    }

    /// <summary>Opens the page for support requests.</summary>
    public static void VexaWebViewInquery() => AuthV4.showInquiry();

    /// <summary>Opens the store's page for reviews.</summary>
    public static void ShowReview() => Promotion.showReview();

    public static void VexaWebViewTerm() => AuthV4.showTerms();
}
