using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using static Plumefrolic.QuestManager;

namespace Plumefrolic.Tests;

/// <summary>The lobby's match button first shows a film to players who have never played a match.</summary>
public sealed class FirstMatchTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    static UIMenuBase? Menu => UIWindowManager.Instance?.CurrentMenuBase;

    void OpenMatchFilm(bool isWatched = true)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        ShouldSkipGuides = false;
        pilot.Tap("MatchButton");
        if (!isWatched) Loop.Pause(true);
        pilot.WaitUntil("both stand face to face", static () => Menu is UITutorialMatchMode);
        pilot.WaitSeconds(1f);
    }

    /// <summary>Skips the film. Both golfers are then about to walk to the first tee.</summary>
    void SkipFilm()
    {
        OpenMatchFilm();
        pilot.Press(Key.Back);
    }

    [Fact]
    public void The_first_match_leads_to_the_first_tee_only_once_unless_the_player_turns_back()
    {
        SkipFilm();
        pilot.WaitUntil("it is about to begin", static () => Menu is UITutorialMatchMode { m_StartCount.Content: "1" });
        pilot.WaitSeconds(0.9f);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the player has turned back", static () => GamePilot.IsInLobby && Menu is not UITutorialMatchMode);
        pilot.WaitSeconds(7f);
        Assert.True(GamePilot.IsInLobby, "The match has begun without the player.");

        pilot.Tap("MatchButton");
        pilot.WaitUntil("the match begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Equal("Oswin", RoomManager.Instance.GetOtherPlayer()?.DisplayName);
        CNetwork.Instance.ReqSingleGameResultForGiveUp();
        pilot.WaitUntil("a match that was left counts as played", static () => !UITutorialMatchMode.IsNeeded);
    }

    /// <summary>A player who has left before the menu was there sees the film another time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_has_turned_away_begins_no_match(bool leavesEarly)
    {
        OpenMatchFilm(isWatched: !leavesEarly);
        if (!leavesEarly)
        {
            Loop.Pause(true);
            pilot.WaitSeconds(60f);
            Assert.NotNull(Scenes.Find<OpeningFilm>()); // the film waits for the player
            Loop.Pause(false);
            pilot.WaitUntil("he has seen it to its end", static () => Menu is UITutorialMatchMode { m_Panel.Active: true }, 60f);
            Loop.Pause(true);
        }
        pilot.WaitUntil("he is back in the lobby", static () => GamePilot.IsInLobby && Menu is UIMainMenu, 60f);
        pilot.WaitSeconds(12f);
        Assert.IsType<UIMainMenu>(Menu);
        Loop.Pause(false);
        pilot.WaitUntil("he reads why", static () =>
            UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("MATCH_MISSED"), 10f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_clock_stays_visible_while_reading_and_a_timeout_repeats_the_swing_guide()
    {
        SkipFilm();
        pilot.WaitUntil("somebody explains the swing", static () => QuestManager.Instance!.IsSpeaking, 60f);
        Area clockArea = SpeechPlacement.GetArea(UIWindowManager.Instance!.InGame!.GetGameUI<UIRemainTime>()!.Rect);
        UITutorialInGameScript speech = QuestManager.Instance.UITutorialInGameControl.Object.GetInChildren<UITutorialInGameScript>()!;
        Assert.True(SpeechPlacement.GetArea(speech.root).Top < clockArea.Y);
        CPlayerManager.MyPlayerInstance()!.TurnStartTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-1).DBTIMESTAMP();
        pilot.WaitUntil("the stroke is lost, and the player aims again",
            static () =>
                CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() > 1, 90f);
        Assert.Equal(
            (true, false, ""), (QuestManager.Instance!.IsSpeaking, CGauge.Instance.BGaugePerfectStop, AccountNotes.Get("guide_swing")));
    }

    [Fact]
    public void A_full_bag_is_reported_before_the_film()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        for (int i = 0; !InventoryManager.Instance.IsFullGearInventory(); i++)
            InventoryManager.Instance.SetServerGearItem(new GEARITEM { itemUniqueId = 1000 + i, itemId = 410011 }, isNew: false);
        ShouldSkipGuides = false;
        pilot.Tap("MatchButton");
        pilot.WaitUntil("the player is told", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
        Assert.IsType<UIMainMenu>(Menu);
    }

    public void Dispose() => pilot.Dispose();
}
