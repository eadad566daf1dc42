/*
 * Tests how achievements are counted, stored, announced and passed on, with VexaSocialManager at
 * the centre. Progress lies in the settings under a key for each achievement and player, and
 * opening the honour wall brings it in line with the server. OpenHonourWall does this and returns
 * once the answers are in, so a test may change the settings before and after it. CallRecorder
 * takes the place of the native bridge and keeps its calls as text.
 */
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
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        GooglePGSAchievementData parAchievement = VexaSocialManager.Instance.Achievements[NAME_KEY.THIS_IS_BASIC];
        // Must have the same form as the key the game uses itself, or the test would read and
        // delete something else. The player's id is only known after the login.
        string countKey = $"{parAchievement.strPID}_{LoginData.Instance.playerID}";
        Settings.Current.Set(countKey, 3); // counted without a network
        // The first visit hands the count to the server. After the deletion, the second visit can
        // only get the three pars from there.
        OpenHonourWall();
        Settings.Current.Delete(countKey);
        OpenHonourWall();
        Assert.Equal(3, Settings.Current.GetInt(countKey)); // otherwise they would be won again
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
        VexaSocialManager achievementManager = VexaSocialManager.Instance;
        (GooglePGSAchievementData eagle, GooglePGSAchievementData chip) =
            (achievementManager.Achievements[NAME_KEY.EAGLE_EYE], achievementManager.Achievements[NAME_KEY.ANIMAL_INSTINCT]);
        // Two strokes on a par 4 make an eagle, and a ball holed from a distance of 40 also counts
        // as a chip, so this single stroke can earn both honours.
        var shot = new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.HOLE } },
            Record = new Q4.GAME.ShotRecord(), Par = 4, StrokeCount = 2, StartDistanceToCup = 40f,
        };
        ((IShotListener)achievementManager).OnShot(null!, shot);
        achievementManager.CountShotAchievements();
        Assert.Equal((isEagle ? 1 : 0, 1), (VexaSocialManager.GetSteps(eagle), VexaSocialManager.GetSteps(chip)));
        // Counted, but not yet announced, because the ball hasn't come to rest for the player.
        Assert.DoesNotContain(chip.Name, UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text ?? "");
        // The next access to Instance has to create a new manager, so the announcement can't rely
        // on anything the old one remembered.
        VexaSocialManager.Delete(); // the program ends at that moment
        ((IShotListener)VexaSocialManager.Instance).OnRest(null!, shot);
        pilot.WaitSeconds(0.5f);
        string announcement = UIWindowManager.Instance.GetInstancePopup<UI_InstanceMsg>()!.m_Text.text;
        Assert.Equal((isEagle, true), (announcement.Contains(eagle.Name), announcement.Contains(chip.Name)));
    }

    [Fact]
    public void The_honour_wall_appears_before_a_rounds_options()
    {
        pilot.EnterLobby();
        LoginData.Instance.teamName = "Larks";
        UIPopupOption options = UIWindowManager.Instance!.ShowPopupOption(UIWindowBase.EnumUIWindowType.overlayPopup_15)!;
        pilot.WaitSeconds(0.5f);
        options.OnClickAchievements();
        // The wall must use the same window type as the options it was opened from, to appear in
        // their layer instead of behind them.
        Assert.Equal(options.WindowType, UIWindowManager.Instance!.GetPopup<UIPopupAchievements>()!.WindowType);
    }

    /// <summary>Platforms only hear about accounts that are linked to them.</summary>
    [Theory]
    [InlineData(AuthV4.ProviderType.APPLE, "reportAchievement center-twenty-forged 5, reportScore center-iron-open 4012")]
    [InlineData(AuthV4.ProviderType.GOOGLE, "achievementsIncrement twenty-forged 1, leaderboardsSubmitScore iron-open 4012")]
    [InlineData(AuthV4.ProviderType.VEXA, "achievementsIncrement twenty-forged 1")]
    public void Linked_platforms_receive_honours_and_the_best_round(AuthV4.ProviderType provider, string expectedCalls)
    {
        pilot.EnterLobby();
        var platform = new CallRecorder();
        VEXABridgePlugin.nativeCaller = platform;
        LoginData.Instance.teamName = "Larks";
        LoginData.Instance.AddProvider(new AuthV4.ProviderInfo { providerType = provider });
        VexaSocialManager.Instance.IncrementAchievements(NAME_KEY.INTENSION_MANIA);
        VexaSocialManager.Instance.SubmitLeaderboardScore(grade: 3, score: -4, birdPoint: 12.7f);
        // Only for APPLE are calls without "report" ignored. For the others the whole list has to
        // match, so an additional call fails the test, such as a score sent for VEXA.
        Assert.Equal(expectedCalls.Split(", "),
            platform.Calls.Where(call => provider != AuthV4.ProviderType.APPLE || call.StartsWith("report")));
    }

    /// <summary>
    /// Writes each call as its method, an identifier and a value. A key that is missing adds
    /// nothing to the text, so the names used by different platforms can stand side by side, and
    /// only the one that is present shows.
    /// </summary>
    sealed class CallRecorder : IVEXABridgeNativeCaller
    {
        public List<string> Calls { get; } = [];

        public JsonObject callNative(JsonObject call)
        {
            Calls.Add($"{call["method"]} {call["achievementIdentifier"]}{call["incrementalAchievementId"]}{call["leaderboardIdentifier"]}"
                + $"{call["leaderboardId"]} {call["percent"]}{call["value"]}{call["score"]}");
            return [];
        }
    }

    /// <summary>
    /// Opens the wall, waits for the three pars and closes it again. The text must read 3/10, so
    /// this only works in a test that has a count of 3 in the settings or on the server.
    /// </summary>
    void OpenHonourWall()
    {
        ProviderGoogle.showAchievements(static _ => { });
        pilot.WaitUntil("three pars are counted",
            static () => SceneObject.Find("UIPopupAchievements")?.GetInChildren<UIAchievement>()?.m_Steps.text == "3/10");
        WaitForServerAnswers(); // for the answer
        WaitForServerAnswers(); // for what the game sends then
        UIWindowManager.Instance!.GetPopup<UIPopupAchievements>()!.OnClose();
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>Waits for the answers to all earlier requests, which come in order.</summary>
    void WaitForServerAnswers()
    {
        bool isAnswered = false;
        // The content of this answer doesn't matter. Its arrival shows that the requests sent
        // before it have been answered, too.
        WebManager.Instance.GAME_REQ_PRIDES(_ => isAnswered = true);
        pilot.WaitUntil("the server has answered", () => isAnswered);
    }
}
