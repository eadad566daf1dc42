/*
 * Tests the rounds of a league season that are broken off, resumed, repeated, refused or given up.
 * BeginSeason comes first, as it starts the server and the season; a test then requests a round
 * through CNetwork and lets ScriptedGolfer play its holes. To interrupt a round, the tests end the
 * program with Kill or close the connection, and CommonSteps leads back into the game. What counts
 * in the end is read from Season: the tries, the cards and the results.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A round of the league continues after the program has ended, counts, and can be repeated.</summary>
public sealed class InterruptedLeagueTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// Asked for at each use instead of being kept, because the tests restart the game, and data
    /// from before would belong to the program that has ended.
    /// </summary>
    static SingleModeData Season => SingleModeManager.Instance.m_data;

    /// <summary>
    /// Starts a server and a new season, and returns when the game is ready for a round. A POST
    /// season is requested without a piece of gear, the others with a putter.
    /// </summary>
    void BeginSeason(eSINGLE_LEAGUE_TYPE type = eSINGLE_LEAGUE_TYPE.HALF)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.StartLeagueSeason(1, type, type == eSINGLE_LEAGUE_TYPE.POST ? eGEAR_TYPE.NONE : eGEAR_TYPE.PUTTER,
            static () => { }, static () => { });
        // The season's number alone isn't enough, as the game may still be waiting for an answer,
        // and a round is to be requested next.
        pilot.WaitSilently("the season begins", static () => Season.SeasonId != 0 && !CNetwork.Instance.mSeqProcess.IsWait);
    }

    /// <summary>
    /// Starts the first game of a new season and plays one of its three holes. It includes
    /// BeginSeason, so a test must not call that as well.
    /// </summary>
    void PlayFirstHole()
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        ScriptedGolfer.PlayHole(pilot, 1);
    }

    void BreakOffAtSecondHole()
    {
        // Waiting for the aim makes sure that the first hole is finished and the second has really
        // begun before the program ends.
        pilot.WaitSilently("the second hole begins", static () =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Kill();
    }

    /// <summary>
    /// Expects a round that was broken off at the second hole. The first hole isn't played again,
    /// so its score must come from before the break.
    /// </summary>
    void FinishRound()
    {
        CommonSteps.ReturnToRound(pilot);
        for (int hole = 2; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.ReturnFromRound(pilot);
    }

    [Fact]
    public void An_interrupted_round_counts_in_full_when_it_ends()
    {
        PlayFirstHole();
        SceneObject?[] clubs = CPlayerManager.MyPlayerInstance()!.GetClubObjects();
        // one of the clubs is lent
        Assert.Equal(("CLUB_M01PI_GRIP", "CLUB_M02PP_GRIP"),
            (clubs[(int)eCLUB_GROUP.CG_IRON]!.Name, clubs[(int)eCLUB_GROUP.CG_PUTTER]!.Name));
        BreakOffAtSecondHole();
        FinishRound();
        // Single fails if the resumed round has left a second card or none at all.
        List<int> scores = Season.Season.Cards.Single().Scores;
        // One try, three holes including the one before the break, and a result equal to their
        // sum. For scores of 4, 3 and 5, the result would have to be 12.
        Assert.Equal((1, 3, scores.Sum()), (Season.GetTryCount(1), scores.Count, Season.GetResult(1).Score));
        Assert.Equal(scores.Sum(), Season.MyPlayer!.GetRoundTotalScore(1));
        Assert.IsType<UI_SingleLeagueMainNew>(UIWindowManager.Instance!.CurrentMenuBase);
        // otherwise, it would be offered instead of another device's round
        Assert.False(Q4.GAME.SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
    }

    /// <summary>The next stroke reports whose tee shot was the longest.</summary>
    [Theory]
    [InlineData(0.6f, 1)]
    [InlineData(0.45f, 0)]
    public void The_longest_tee_shot_is_rewarded_even_if_the_next_stroke_followed_a_break(float ownFraction, int expectedCount)
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        pilot.WaitSilently("the golfer aims", IsAiming, 60f);
        RoomManager room = RoomManager.Instance;
        CTerrain terrain = CTerrain.Instance;
        // The fractions are parts of the way from the tee to the hole. The rivals reach 0.5 and
        // 0.4, so 0.6 is the longest and earns one reward, while 0.45 beats only one rival and
        // earns none.
        RecordTeeShot(room.m_tMyPlayer, ownFraction);
        foreach ((int i, float fraction) in new[] { 0.5f, 0.4f }.Index())
        {
            // Gives the two rivals the ids -2 and -3, so they differ from each other and from the
            // player's positive id.
            var rival = new NetAIPlayer(-2 - i, "Wren", NetAIPlayer.NPC_SCORE_TYPE.eNPC_SCORE_TYPE_FIXEDSCORE);
            room.AddPlayer(rival);
            RecordTeeShot(rival, fraction);
        }
        // The records were added by hand, so they have to be written before the program ends.
        // Otherwise, there would be no tee shots to compare after the return.
        Q4.GAME.SingleRoundingSave.Instance.Save(immediate: true);
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitSilently("the ball waits", IsAiming, 60f);
        ScriptedGolfer.Swing(pilot);
        // The recorded tee shot and this swing make two strokes. A count of 3 means that the game
        // has moved on to the next one and has dealt with the swing.
        pilot.WaitUntil("the ball lies still", static () => CPlayerManager.MyPlayerInstance()!.GetHoleShotCount() == 3, 60f);
        Assert.Equal(expectedCount, RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mLongestTeeShotCount);

        static bool IsAiming() =>
            CEngine.Instance!.IsHoleStart() && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM };

        // Hole 1 and stroke 1 mark the record as a tee shot. The end point lies on the straight
        // line to the hole and is then placed on the ground.
        void RecordTeeShot(NetPlayer player, float fraction) => player.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord
        {
            mHole = 1, mShotCount = 1, PreBallPos = terrain.m_sTShotPos,
            CurBallPos = terrain.GetBallPosition(System.Numerics.Vector3.Lerp(terrain.m_sTShotPos, terrain.GetHolePos(), fraction)),
        });
    }

    /// <summary>The standings appear while a hole is introduced, and would cover the aim of a player who is in the middle of one.</summary>
    [Fact]
    public void Returning_to_the_ball_skips_the_standings()
    {
        PlayFirstHole();
        // Proves that the standings do appear when the hole begins normally. Only then does their
        // absence after the return mean anything.
        pilot.WaitSilently("the second hole begins",
            static () => UIWindowManager.Instance!.InGame?.GetGameUI<UIHoleStartLeaderBoard>() is { IsActive: true }, 60f);
        pilot.WaitSilently("the golfer aims", IsAimingAtSecondHole, 60f);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the ball lies still", IsAimingAtSecondHole, 60f);
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitSilently("the ball waits", IsAimingAtSecondHole, 60f);
        // Leaves the standings some time to appear, so that the check doesn't pass just because it
        // came too early.
        pilot.WaitSeconds(0.5f);
        Assert.False(UIWindowManager.Instance!.InGame!.GetGameUI<UIHoleStartLeaderBoard>()!.IsActive);

        static bool IsAimingAtSecondHole() =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM };
    }

    [Fact]
    public void A_round_starts_even_if_the_connection_broke_before_its_confirmation()
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        // The connection breaks when the server has opened the round, but the game hasn't yet
        // heard of it. Both sides then disagree on whether a round is being played.
        pilot.BlockUntilRoundIsOpen();
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the round is offered", static () => UIWindowManager.Instance!.GetPopup<UIPauseWindow>() is not null, 60f);
        pilot.WaitSeconds(1f);
        pilot.Tap("UIPopUpPauseWindow/OnClickStay");
        // All three holes are played, because the break came before the first stroke.
        for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.ReturnFromRound(pilot);
        // The lost confirmation must not cost a second try.
        Assert.Equal((1, 3), (Season.GetTryCount(1), Season.Season.Cards.Single().Scores.Count));
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_round_resumes_even_if_the_device_lost_its_season()
    {
        PlayFirstHole();
        BreakOffAtSecondHole();
        // If the files had another name, nothing would be deleted and the test would pass without
        // testing anything.
        Assert.NotEmpty(Directory.EnumerateFiles(pilot.DataFolder, "*SingleModeData*", SearchOption.AllDirectories));
        // Only the season's data goes. The saved round stays, so it can still be resumed.
        foreach (string seasonFile in Directory.EnumerateFiles(pilot.DataFolder, "*SingleModeData*", SearchOption.AllDirectories))
            File.Delete(seasonFile);
        FinishRound();
        Assert.Equal((1, 3), (Season.GetTryCount(1), Season.Season.Cards.Single().Scores.Count));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The program may end right after another round was refused.</summary>
    [Fact]
    public void A_resumed_round_counts_as_itself_even_if_another_was_requested_last()
    {
        PlayFirstHole();
        pilot.WaitSilently("the second hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        // Makes game 2 the latest one requested, while the round on the course still belongs to
        // game 1.
        SingleModeManager.Instance.StartRound(Season.GetGame(2)!);
        BreakOffAtSecondHole();
        FinishRound();
        // The try and the three scores must go to game 1. If the last request decided, the counts
        // would be 0 and 1 instead.
        Assert.Equal((1, 0, 3), (Season.GetTryCount(1), Season.GetTryCount(2), Season.Season.Cards.Single().Scores.Count));
    }

    [Fact]
    public void A_season_that_has_ended_without_its_prizes_leads_to_them()
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.POST);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.ReturnFromRound(pilot);
        bool isPhaseOver = false;
        // Ends the phase without opening the prizes. The program then quits before they are
        // collected, so the next visit to the menu has to notice that they are still due.
        CNetwork.Instance.EndLeaguePhase(() => isPhaseOver = true);
        pilot.WaitSilently("the rank is announced", () => isPhaseOver);
        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
        pilot.WaitSilently("the prizes are there", static () => UIWindowManager.Instance!.GetPopup<UI_SingleLeagueReward>() is not null);
    }

    [Fact]
    public void A_match_card_shows_everybody_who_met()
    {
        BeginSeason();
        UIWindowManager.Instance!.ShowSingleGameInfoPopup(Season.Phase.Games.First(static game => game.IsMatchPlay));
        pilot.WaitSeconds(0.5f);
        // Each slot stands for one match between two players, so 32 players would need 16 slots.
        Assert.Equal(Season.Players.Count / 2,
            UIWindowManager.Instance!.GetPopup<UI_SingleOpenPopupRank>()!.Object.GetAllInChildren<UI_SingleTourmentSlotParent>().Count);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Two tries are free.</summary>
    [Fact]
    public void A_round_can_be_repeated_from_its_result_at_the_same_price_as_in_the_menu()
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        uint goldBefore = 0;
        // Each pass plays a full round and starts the next one from its result. The first restart
        // begins the second try, which is free, and the second restart begins the third, which
        // costs gold.
        for (int tryCount = 1; tryCount <= 2; tryCount++)
        {
            for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
            CommonSteps.OpenPay(pilot);
            pilot.WaitSeconds(5f); // all coins have landed
            CommonSteps.CloseNewsPopups(pilot);
            // Overwritten in the second pass, so in the end it holds the gold right before the
            // paid restart. It is read after the coins have landed, since the pay would otherwise
            // distort the difference.
            goldBefore = PlayerMoney.Gold;
            Assert.Equal((tryCount, tryCount), (Season.GetTryCount(1), Season.Season.Cards.Count));
            pilot.Tap("RestartButton");
            pilot.WaitSeconds(1f);
            pilot.Tap("UIPopupLeftMain/Left");
            // The next pass needs a golfer at the first tee. After the last pass, this wait makes
            // sure that the paid round has begun before the gold is compared.
            pilot.WaitSilently("the round begins again", static () => CEngine.Instance!.m_nRoundingIndex == 1
                && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        }
        Assert.Equal(goldBefore - Season.GetGame(1)!.charge_count_1, PlayerMoney.Gold);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_result_of_a_worse_try_shows_the_points_that_still_count()
    {
        BeginSeason();
        // Puts a better result in place before the round, so that the one played now is the worse
        // try.
        Season.Season.Results[1] = new SingleLeagueResult(-9, 1, 0, 0, 1);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.OpenPay(pilot);
        // The screen must show the points of the result that is kept, not those of the round just
        // played.
        Assert.Equal($"{SingleModeManager.Instance.GetRankPointAtGame(Season.GetGame(1)!, 1)}",
            Scenes.FindAll<UIResultSingleRankInfo>().Single().m_RankPointText.text);
    }

    /// <summary>Otherwise, a paid try would be lost.</summary>
    [Fact]
    public void A_repeated_round_is_offered_after_a_new_login_if_its_start_was_never_confirmed()
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(1)!, [eCHAR_TYPE.D01]);
        for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        CommonSteps.OpenPay(pilot);
        UIRoundResultComplete buttons = UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.uiRoundResultComplete;
        buttons.ReStartGameButton();
        // The button is locked once the request is on its way, so the connection isn't broken too
        // early.
        pilot.WaitSilently("the round is requested", () => !buttons.buttonRestartGame.Get<Q4Button>()!.Interactable);
        pilot.BlockUntilRoundIsOpen();
        CNetwork.Instance.PushBackSocketClosePacket();
        // The loss has to be seen before the return is awaited. Otherwise, the next condition
        // could be true at once, with the old connection still in place.
        pilot.WaitUntil("the connection is lost", static () => !CNetwork.Instance.IsConnectToGameServer(), 5f);
        pilot.WaitUntil("the connection is back", static () => CNetwork.Instance.IsConnectToGameServer(), 20f);
        // Leaves the result, after which the round that was requested but never confirmed must be
        // offered.
        pilot.Tap("NextButton");
        pilot.WaitUntil("the round is offered", static () => UIWindowManager.Instance!.GetPopup<UIPauseWindow>() is not null, 60f);
    }

    /// <summary>
    /// Adds gear until the game itself reports a full bag, so the test needn't know how much fits
    /// in. The ids count up from 1000 to make each piece a different one.
    /// </summary>
    internal static void FillBag()
    {
        for (int i = 0; !InventoryManager.Instance.IsFullGearInventory(); i++)
            InventoryManager.Instance.SetServerGearItem(new GEARITEM { itemUniqueId = 1000 + i, itemId = 410011 }, isNew: false);
    }

    /// <summary>No answer will come, so nothing may wait for one. Near-pin balls bring no gear, and need no room.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void A_full_bag_is_reported_immediately(int gameIndex, bool isRefused)
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        FillBag();
        bool wasRefused = false;
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(gameIndex)!,
            [eCHAR_TYPE.D01]).Await(onRefused: () => wasRefused = true);
        // Read without letting the game run in between. Game 1 must be refused with nothing left
        // waiting, while game 3 must not be refused and does wait for its answer. Exactly one of
        // the two values is therefore true.
        Assert.Equal((isRefused, !isRefused), (wasRefused, CNetwork.Instance.mSeqProcess.IsWait));
    }

    /// <summary>The same applies outside the league.</summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME)]
    public void A_full_bag_prevents_a_round(eSINGLE_GAME_MODE mode)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        FillBag();
        // The request must be stopped on the device and never reach the server.
        Assert.False(CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(1010, [eCHAR_TYPE.D01], mode).IsSent);
    }

    /// <summary>
    /// Goes through the lobby first, so that the league's menu is entered anew and has to bring its
    /// data up to date.
    /// </summary>
    void EnterLeague()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitSilently("the lobby is there", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
    }

    /// <summary>There is only one try, and the server counts it.</summary>
    [Theory]
    [InlineData("ROUDINGSAVE/*")]
    [InlineData("*SingleModeData*")]
    public void Near_pin_balls_given_up_after_a_login_cost_a_try_even_without_saved_data(string deletedFiles)
    {
        const int NearPinGame = 3;
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(NearPinGame)!, [eCHAR_TYPE.D01]);
        pilot.WaitSilently("the first ball waits", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM },
            60f);
        pilot.Kill();
        // A pattern that begins with an asterisk is searched for in all folders, the other one
        // only in the folder it names.
        string[] files = deletedFiles.StartsWith('*') ? Directory.GetFiles(pilot.DataFolder, deletedFiles, SearchOption.AllDirectories)
            : Directory.GetFiles(pilot.DataFolder, deletedFiles);
        // Makes sure that something is really deleted.
        Assert.NotEmpty(files);
        foreach (string file in files) File.Delete(file);
        // Without the season's data, the saved round is still there, so it is offered and has to
        // be given up. Without the saved round, there is nothing to return to.
        if (deletedFiles.StartsWith('*')) CommonSteps.GiveUpRound(pilot);
        else CommonSteps.ReturnWithoutRound(pilot);
        EnterLeague();
        pilot.WaitSilently("the season is shown", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_SingleLeagueMainNew);
        // The device has lost part of what it knew, so the try must be known from the server.
        Assert.Equal(1, Season.GetTryCount(NearPinGame));
    }

    [Fact]
    public void A_match_given_up_is_neither_lost_nor_shown_as_lost()
    {
        const int CupGame = 7;
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GetGame(CupGame)!, [eCHAR_TYPE.D01]);
        pilot.WaitSilently("the match begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
            RoomManager.Instance.SingleGameMode)!.OnClickLeave();
        // Also ends when a card with a result appears, so that the wrong outcome is reported by
        // the check below and not by a long wait.
        pilot.WaitSilently("the player is back, or sees a card",
            static () => GamePilot.IsInLobby || UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 60f);
        Assert.True(GamePilot.IsInLobby);
        // The game must still be open to play, and the player must still be in the cup.
        Assert.Equal((SINGLE_MAIN_ITEM_STATE.PLAYING, false), (Season.GetState(Season.GetGame(CupGame)!), Season.IsOutOfCup));
    }

    /// <summary>
    /// A single refusal may come from a second device that has continued the season. After it, the server has reported the season's state.
    /// </summary>
    [Fact]
    public void A_season_whose_rounds_the_server_keeps_refusing_can_be_given_up()
    {
        BeginSeason();
        // Both passes request the last regular game, whose turn hasn't come, so the server refuses
        // it. Each refusal adds one error, which is why the number of errors is compared with the
        // pass: 1 after the first and 2 after the second.
        for (int refusal = 1; refusal <= 2; refusal++)
        {
            EnterLeague();
            pilot.WaitSilently("the season is shown", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_SingleLeagueMainNew);
            CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(
                Season.Phase.Games.Last(static game => game.game_type == eSINGLE_GAME_TYPE.REGULAR), [eCHAR_TYPE.D01]);
            pilot.WaitSilently("it is refused", () => pilot.Errors.Count == refusal);
            // Clears the messages of the refusal away, so that the next pass can enter the league
            // again.
            UIWindowManager.Instance!.CloseMenuDependentPopups(isForceDestroy: false);
        }
        // The log must name the reason for the refusals.
        Assert.Contains($"{eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX}", SingleModeManager.Instance.GetLogData());
        EnterLeague();
        // The same button leads back to the course when a round is offered. Here, it accepts
        // giving up the season, as the start menu and the season number 0 show afterwards.
        UIWindowManager.Instance!.GetPopup<UIPauseWindow>()!.OnClickStay();
        pilot.WaitSilently("a new one can begin", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_SingleStartLevel);
        Assert.Equal(0, Season.SeasonId);
    }
}
