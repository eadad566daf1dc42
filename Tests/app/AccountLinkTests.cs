using System.Text.Json.Nodes;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using vexa;

namespace Plumefrolic.Tests;

/// <summary>A platform that knows accounts of other providers.</summary>
public sealed class AccountLinkTests : IDisposable
{
    const long OtherPlayer = 4711;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly ScriptedPlatform platform = new();

    public AccountLinkTests()
    {
        VEXABridgePlugin.nativeCaller = platform;
        platform.Answers["setup"] = new JsonObject { ["did"] = "1", ["providerTypeList"] = new JsonArray("GOOGLE") };
        pilot.StartServer(AdjustableClock.StartingOn(DayOfWeek.Tuesday)); // a season of team matches is running
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
    }

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void A_new_account_link_returns_to_the_lobby_by_itself()
    {
        long player = LoginData.Instance.playerID;
        platform.Answers["connect"] = new JsonObject();
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickOption");
        pilot.WaitSeconds(1f);
        pilot.Tap("TabAccount");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("LinkGOOGLE");
        pilot.WaitUntil("the login begins anew", static () => CSceneMgr.Instance.CurrentScene is SceneLogin);
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby);
        Assert.Equal((player, false), (LoginData.Instance.playerID, LoginData.Instance.isGuestLogin));
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void An_account_that_is_already_linked_asks_the_player_to_choose()
    {
        var other = new JsonObject { ["playerId"] = OtherPlayer, ["playerToken"] = "word" };
        other["providerInfoData"] = new JsonArray(new JsonObject { ["providerType"] = 3 });
        platform.Answers["connect"] = new JsonObject { ["resultAPI"] = new JsonObject { ["errorCode"] = -11 }, ["conflictPlayer"] = other };
        platform.Answers["selectConflict"] = new JsonObject { ["playerInfo"] = other.DeepClone() };
        Vexa.Instance!.Connect(AuthV4.ProviderType.GOOGLE);
        pilot.WaitUntil("the teams are offered", static () => SceneObject.Find("UIAccountSelect") is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OtherTeam");
        pilot.WaitUntil("the other player, who is new here, picks a leader",
            static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect);
        Assert.Equal(OtherPlayer, LoginData.Instance.playerID);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Friends_appear_with_the_pictures_they_chose()
    {
        var profile = new JsonObject { ["playerId"] = OtherPlayer, ["playerImageUrl"] = ProfileSpritePool.AllPictures[0] };
        platform.Answers["getProfile"] = new JsonObject { ["profileInfoList"] = new JsonArray(profile) };
        var friend = new FRIEND_INFO { friendVexaKey = OtherPlayer };
        friend.teamName.Put("Wrens");
        FriendManager.Instance.SetServerFriendInfo(friend);
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.FRIEND);
        pilot.WaitUntil("his picture is there",
            static () => SceneObject.Find("FriendWrens")?.Get<UI_FriendButton>()!.m_ImgProfile.m_Frame.Active == true);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Team_match_opponents_appear_with_the_pictures_they_chose()
    {
        var profile = new JsonObject { ["playerId"] = OtherPlayer, ["playerImageUrl"] = ProfileSpritePool.AllPictures[0] };
        platform.Answers["getProfile"] = new JsonObject { ["profileInfoList"] = new JsonArray(profile) };
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.WaitUntil("the menu is open", static () => UIWindowManager.Instance!.GetMenu<UITeamMatchMain>() is not null);
        UIWindowManager.Instance.ShowPopupTeamMatchCompare(new Q4.TeamMatchUserInfo { vexaKey = OtherPlayer }, failedToReceive: true);
        pilot.WaitUntil("his picture is there",
            static () => UIWindowManager.Instance!.GetPopup<UITeamMatchComparePopup>()?.redUserInfo.m_vexaIcon.m_Frame.Active == true);
    }

    [Fact]
    public void Pictures_that_failed_to_load_are_requested_again()
    {
        ProfileSpritePool pictures = ProfileSpritePool.Instance;
        string picture = ProfileSpritePool.AllPictures[0];
        platform.Answers["getProfile"] = new JsonObject { ["resultAPI"] = new JsonObject { ["errorCode"] = -11 } };
        Assert.Equal("", pictures.GetSprite(OtherPlayer));
        pictures.StartRequestFromFailList();
        pilot.WaitSeconds(0.5f);
        platform.Answers["getProfile"] =
            new JsonObject
            {
                ["profileInfoList"] = new JsonArray(
                    new JsonObject { ["playerId"] = OtherPlayer, ["playerImageUrl"] = picture })
            };
        Assert.Equal("", pictures.GetSprite(OtherPlayer));
        pictures.StartRequestFromFailList();
        pilot.WaitSeconds(0.5f);
        Assert.Equal(picture, pictures.GetSprite(OtherPlayer));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Answers some calls by script, and leaves the others to the device.</summary>
    sealed class ScriptedPlatform : IVEXABridgeNativeCaller
    {
        readonly VEXABridgeDeviceCaller device = new();

        public Dictionary<string, JsonObject> Answers { get; } = [];

        public JsonObject callNative(JsonObject call)
        {
            if (!Answers.TryGetValue($"{call["method"]}", out JsonObject? scriptedAnswer)) return device.callNative(call);
            JsonObject answer = scriptedAnswer.DeepClone().AsObject();
            answer["resultAPI"] ??= new JsonObject();
            foreach (string field in (string[])["class", "method", "handler"]) answer[field] = call[field]!.DeepClone();
            VEXABridgePlugin.callEngine(answer.ToJsonString());
            return [];
        }
    }
}
