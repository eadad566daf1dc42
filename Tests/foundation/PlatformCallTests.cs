using System.Text.Json.Nodes;
using vexa;

namespace Plumefrolic.Tests;

/// <summary>What the platform is asked, and how its answer is read.</summary>
public sealed class PlatformCallTests : IDisposable
{
    static readonly Dictionary<string, Action<Action<object?>>> Operations = new()
    {
        ["AuthV4.connectWithAuthKey"] = static tell => AuthV4.connectWithAuthKey("k", (_, player) => tell(player?.playerId)),
        ["AuthV4.checkProvider"] = static tell =>
            AuthV4.checkProvider(AuthV4.ProviderType.APPLE, (_, provider) => tell($"{provider.providerType} {provider.providerUserId}")),
        ["AuthV4.getProviderFriendsList"] = static tell => AuthV4.getProviderFriendsList(AuthV4.ProviderType.GOOGLE,
            (_, provider, friends) => tell($"{provider} {string.Join(' ', friends)}")),
        ["AuthV4.getPlayerInfo"] = static tell => tell(AuthV4.getPlayerInfo()?.did),
        ["AuthV4.getAgeGateU13"] = static tell => tell(AuthV4.getAgeGateU13()),
        ["AuthV4Helper.showConflict"] = static tell =>
        {
            var other = new AuthV4.Helper.ConflictSingleViewInfo(7);
            other.setValue("level", 3);
            other.setValue("level", 2.5);
            AuthV4.Helper.showConflict(other, (_, player) => tell(player?.playerId));
        },
        ["Promotion.getBannerInfo"] = static tell => Promotion.getBannerInfo(PromotionCampaignType.ALL, PromotionBannerType.ROLLING,
            (_, banners) => tell(string.Join(' ', banners.Select(static banner => $"{banner.pid}{banner.interworkData}")))),
        ["Promotion.getBadgeInfo"] = static tell =>
            Promotion.getBadgeInfo((_, badges) => tell(string.Join(' ', badges.Select(static badge => badge.target)))),
        ["Promotion.getAppInvitationData"] = static tell => Promotion.getAppInvitationData((_, data) =>
            tell($"{string.Join(' ', data.qrcode)} {data.stageCampaignList[0].goalCount} {data.stageCampaignList[0].item?["gold"]}")),
        ["Promotion.getOfferwallState"] = static tell => tell(Promotion.getOfferwallState()),
        ["PlatformHelper.share"] = static tell => PlatformHelper.share(
            new PlatformShare { shareType = PlatformShare.ShareType.TEXT, text = "hi" }, result => tell(result.errorCode)),
        ["PlatformHelper.showInAppBrowser"] = static tell =>
            PlatformHelper.showInAppBrowser(new InAppBrowserParam("u") { urlBarHiding = true }, result => tell(result.errorCode)),
        ["Analytics.showConsentMode"] = static tell => Analytics.showConsentMode(new Analytics.ConsentMode { title = "t" },
            (_, answers) => tell(string.Join(' ', answers.Select(static answer => answer.consentForDataUsage)))),
        ["Analytics.getConsent"] = static tell => tell(string.Join(' ', Analytics.getConsent("p"))),
    };

    readonly Platform platform = new();

    public PlatformCallTests() => VEXABridgePlugin.nativeCaller = platform;

    public void Dispose() => VEXABridgePlugin.nativeCaller = null;

    [Theory]
    [InlineData("AuthV4.connectWithAuthKey", """{"authKey":"k"}""", """{"conflictPlayer":{"playerId":5}}""", "5")]
    [InlineData("AuthV4.connectWithAuthKey", """{"authKey":"k"}""", """{"conflictPlayer":{}}""", "")]
    [InlineData("AuthV4.checkProvider", """{"providerType":"APPLE"}""",
        """{"providerInfo":{"providerType":8,"providerUserId":"me"}}""", "APPLE me")]
    [InlineData("AuthV4.checkProvider", """{"providerType":"APPLE"}""", "{}", "GUEST ")]
    [InlineData("AuthV4.getProviderFriendsList", """{"providerType":"GOOGLE"}""",
        """{"providerType":"GOOGLE","providerUserIdList":{"ann":7}}""", "GOOGLE [ann, 7]")]
    [InlineData("AuthV4.getPlayerInfo", "{}", """{"getPlayerInfo":{"playerId":5,"did":"9"}}""", "9")]
    [InlineData("AuthV4.getAgeGateU13", "{}", """{"ageGateU13":true}""", "True")]
    [InlineData("AuthV4Helper.showConflict", """{"playerData":{"player_id":7,"game_data":{"level":"2.5"}}}""",
        """{"playerInfo":{"playerId":7}}""", "7")]
    [InlineData("Promotion.getBannerInfo", """{"campaignType":"all","bannerType":"rolling"}""",
        """{"bannerInfoList":[{"pid":1,"interworkData":"NULL"},{"pid":2,"interworkData":"x"}]}""", "1 2x")]
    [InlineData("Promotion.getBadgeInfo", "{}", """{"badgeInfoList":[{"target":"NEWS"},{"target":"else"},{}]}""",
        "NEWS CUSTOMBOARD CUSTOMBOARD")]
    [InlineData("Promotion.getAppInvitationData", "{}",
        """{"appInvitationData":{"qrcode":"0aff","stageCampaignList":[{"goalCount":3,"item":{"gold":20}}]}}""", "10 255 3 20")]
    [InlineData("Promotion.getOfferwallState", "{}", """{"offerwallState":"enabled"}""", "ENABLED")]
    [InlineData("Promotion.getOfferwallState", "{}", "{}", "UNKNOWN")]
    [InlineData("PlatformHelper.share", """{"shareType":1,"shareText":"hi","shareMedia":[]}""", "{}", "SUCCESS")]
    [InlineData("PlatformHelper.showInAppBrowser",
        """{"param":"{\"url\":\"u\",\"urlBarHiding\":true,\"autoRedirectToExternalBrowser\":false}"}""", "{}", "SUCCESS")]
    [InlineData("Analytics.showConsentMode",
        """{"consentMode":{"title":"t","companyName":"","privacyPolicy":"","formList":[]}}""",
        """{"statusList":[{"consentForDataUsage":"granted"}]}""", "granted")]
    [InlineData("Analytics.getConsent", """{"providerName":"p"}""", """{"settings":"{\"ad_storage\":\"denied\"}"}""",
        "[ad_storage, denied]")]
    public void The_platform_is_asked_in_its_words_and_understood(string operation, string asked, string answer, string heard)
    {
        platform.Answer = answer;
        object? told = null;
        Operations[operation](value => told = value);
        JsonObject call = platform.Call!;
        Assert.Equal(operation, $"{call["class"]}.{call["method"]}");
        foreach (string field in (string[])["targetObject", "class", "method", "platform", "handler"]) call.Remove(field);
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(asked), call), call.ToJsonString());
        Assert.Equal(heard, $"{told}");
    }

    [Fact]
    public void A_page_tells_of_each_event_once()
    {
        var heard = new List<PromotionEventType>();
        platform.Answer = null;
        Promotion.showPromotion(PromotionType.NEWS, isForced: true, (_, happened) => heard.Add(happened));
        foreach (string happened in (string[])["OPEN", "GOBACK", "EXIT", "close", "CLOSE", "FINISH_PLAYBACK"])
            platform.Tell($$"""{"promotionEventType":"{{happened}}"}""");
        Assert.Equal([PromotionEventType.OPEN, PromotionEventType.CLOSE, PromotionEventType.FINISH_PLAYBACK], heard);
    }

    sealed class Platform : IVEXABridgeNativeCaller
    {
        public JsonObject? Call { get; private set; }

        /// <summary>Nothing comes by itself while this is null.</summary>
        public string? Answer { get; set; }

        public JsonObject callNative(JsonObject call)
        {
            Call = call;
            if (Answer is null) return [];
            if (call["handler"] is not null) Tell(Answer);
            return JsonNode.Parse(Answer)!.AsObject();
        }

        public void Tell(string text)
        {
            JsonObject answer = JsonNode.Parse(text)!.AsObject();
            answer["resultAPI"] = new JsonObject();
            foreach (string field in (string[])["class", "method", "handler"]) answer[field] = Call![field]!.DeepClone();
            VEXABridgePlugin.callEngine(answer.ToJsonString());
        }
    }
}
