using System.Text.Json.Nodes;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;
using vexa;

namespace Plumefrolic.Tests;

public sealed class HonourTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Honours_missing_on_the_server_are_restored()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        GooglePGSAchievementData pars = VexaSocialManager.Instance.Achievements[NAME_KEY.THIS_IS_BASIC];
        string counted = $"{pars.strPID}_{LoginData.Instance.playerID}";
        Settings.Current.Set(counted, 3); // counted without a network
        LookAtWall();
        Settings.Current.Delete(counted);
        LookAtWall();
        Assert.Equal(3, Settings.Current.GetInt(counted)); // otherwise they would be won again
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// If the round is saved while the ball is still flying, the stroke counts for all achievements, and they are announced when it is
    /// seen.
    /// </summary>
    [Theory]
    [InlineData(eGAME_RULE.SINGLE_STROKE, true)]
    [InlineData(eGAME_RULE.NEARPIN, false)]
    public void One_stroke_may_earn_several_honours_but_near_pin_games_earn_no_hole_honours(eGAME_RULE rule, bool isEagle)
    {
        pilot.EnterLobby();
        (LoginData.Instance.teamName, RoomManager.Instance.m_GameRuleType) = ("Larks", rule);
        VexaSocialManager honours = VexaSocialManager.Instance;
        (GooglePGSAchievementData eagle, GooglePGSAchievementData chip) =
            (honours.Achievements[NAME_KEY.EAGLE_EYE], honours.Achievements[NAME_KEY.ANIMAL_INSTINCT]);
        var shot = new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.HOLE } },
            Record = new Q4.GAME.ShotRecord(), Par = 4, Count = 2, StartDistanceToCup = 40f,
        };
        ((IShotListener)honours).OnShot(null!, shot);
        honours.CountStroke();
        Assert.Equal((isEagle ? 1 : 0, 1), (VexaSocialManager.StepsOf(eagle), VexaSocialManager.StepsOf(chip)));
        Assert.DoesNotContain(chip.Name, UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text ?? "");
        VexaSocialManager.Delete(); // the program ends at that moment
        ((IShotListener)VexaSocialManager.Instance).OnRest(null!, shot);
        pilot.Seconds(0.5f);
        string told = UIWindowManager.Instance.GetInstancePopup<UI_InstanceMsg>()!.m_Text.text;
        Assert.Equal((isEagle, true), (told.Contains(eagle.Name), told.Contains(chip.Name)));
    }

    [Fact]
    public void The_honour_wall_appears_before_a_rounds_options()
    {
        pilot.EnterLobby();
        LoginData.Instance.teamName = "Larks";
        UIPopupOption options = UIWindowManager.Instance!.ShowPopupOption(UIWindowBase.EnumUIWindowType.overlayPopup_15)!;
        pilot.Seconds(0.5f);
        options.OnClickAchievements();
        Assert.Equal(options.WindowType, UIWindowManager.Instance!.GetPopup<UIPopupAchievements>()!.WindowType);
    }

    /// <summary>Platforms only hear about accounts that are linked to them.</summary>
    [Theory]
    [InlineData(AuthV4.ProviderType.APPLE, "reportAchievement center-twenty-forged 5, reportScore center-iron-open 4012")]
    [InlineData(AuthV4.ProviderType.GOOGLE, "achievementsIncrement twenty-forged 1, leaderboardsSubmitScore iron-open 4012")]
    [InlineData(AuthV4.ProviderType.VEXA, "achievementsIncrement twenty-forged 1")]
    public void Linked_platforms_receive_honours_and_the_best_round(AuthV4.ProviderType provider, string heard)
    {
        pilot.EnterLobby();
        var platform = new Listener();
        VEXABridgePlugin.nativeCaller = platform;
        LoginData.Instance.teamName = "Larks";
        LoginData.Instance.AddProvider(new AuthV4.ProviderInfo { providerType = provider });
        VexaSocialManager.Instance.Step(NAME_KEY.INTENSION_MANIA);
        VexaSocialManager.Instance.SubmitLeaderboardScore(grade: 3, score: -4, birdPoint: 12.7f);
        Assert.Equal(heard.Split(", "), platform.Heard.Where(call => provider != AuthV4.ProviderType.APPLE || call.StartsWith("report")));
    }

    sealed class Listener : IVEXABridgeNativeCaller
    {
        public List<string> Heard { get; } = [];

        public JsonObject callNative(JsonObject call)
        {
            Heard.Add($"{call["method"]} {call["achievementIdentifier"]}{call["incrementalAchievementId"]}{call["leaderboardIdentifier"]}"
                + $"{call["leaderboardId"]} {call["percent"]}{call["value"]}{call["score"]}");
            return [];
        }
    }

    void LookAtWall()
    {
        ProviderGoogle.showAchievements(static _ => { });
        pilot.Until("three pars are counted",
            static () => SceneObject.Find("UIPopupAchievements")?.GetInChildren<UIAchievement>()?.m_Steps.text == "3/10");
        WaitForServer(); // for the answer
        WaitForServer(); // for what the game sends then
        UIWindowManager.Instance!.GetPopup<UIPopupAchievements>()!.OnClose();
        pilot.Seconds(0.5f);
    }

    /// <summary>Waits for the answers to all earlier requests, which come in order.</summary>
    void WaitForServer()
    {
        bool isAnswered = false;
        WebManager.Instance.GAME_REQ_PRIDES(_ => isAnswered = true);
        pilot.Until("the server has answered", () => isAnswered);
    }
}
