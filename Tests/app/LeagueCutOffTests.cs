/*
 * Plays rounds of a league season, interrupts many of them, and compares the tries and score cards
 * afterwards. BeginSeason comes first, because the games are taken from the season's data. A test
 * then requests a game, lets ScriptedGolfer play, ends the program or the connection, and returns
 * through Newcomer. Other tests cover rounds that are refused or given up, a full bag, and what
 * the menus show.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A round of the league continues after the program has ended, and counts.</summary>
public sealed class LeagueCutOffTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// Read anew at each use, since a restarted game may hold other data than the one that was
    /// killed.
    /// </summary>
    static SingleModeData Season => SingleModeManager.Instance.m_data;

    /// <summary>
    /// A POST season is started without a type of gear, the others with the putter.
    /// </summary>
    void BeginSeason(eSINGLE_LEAGUE_TYPE type = eSINGLE_LEAGUE_TYPE.HALF)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.StartLeagueSeason(1, type, type == eSINGLE_LEAGUE_TYPE.POST ? eGEAR_TYPE.NONE : eGEAR_TYPE.PUTTER,
            static () => { }, static () => { });
        // The season has a number other than 0 once it exists. The end of the waiting matters as
        // well, because a request for a round follows.
        pilot.Wait("the season begins", static () => Season.SeasonId != 0 && !CNetwork.Instance.mSeqProcess.IsWait);
    }

    void PlayFirstHole()
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(1)!, [eCHAR_TYPE.D01]);
        ScriptedGolfer.PlayHole(pilot, 1);
    }

    /// <summary>
    /// Expects a round whose first hole is finished. At the aim hole 1 is complete and no stroke of
    /// hole 2 has been made, so the break falls between two holes.
    /// </summary>
    void BreakOffAtSecondHole()
    {
        pilot.Wait("the second hole begins", static () =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Kill();
    }

    /// <summary>
    /// The round has three holes, so these two complete the card begun by PlayFirstHole. The pay is
    /// collected at the end, and the tests look at the season after it.
    /// </summary>
    void PlayOn()
    {
        Newcomer.ReturnToRound(pilot);
        for (int hole = 2; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        Newcomer.CollectPay(pilot);
    }

    [Fact]
    public void An_interrupted_round_counts_in_full_when_it_ends()
    {
        PlayFirstHole();
        SceneObject?[] bag = CPlayerManager.MyPlayerInstance()!.GetClubObjects();
        // one of the clubs is lent
        Assert.Equal(("CLUB_M01PI_GRIP", "CLUB_M02PP_GRIP"), (bag[(int)eCLUB_GROUP.CG_IRON]!.Name, bag[(int)eCLUB_GROUP.CG_PUTTER]!.Name));
        BreakOffAtSecondHole();
        PlayOn();
        // Single fails if there is a second card, as there would be if the return had opened a new
        // round. The card's sum must then agree with the season's result and with the player's own
        // total.
        List<int> card = Season.Season.Cards.Single().Scores;
        Assert.Equal((1, 3, card.Sum()), (Season.GetTryCount(1), card.Count, Season.ResultOf(1).Score));
        Assert.Equal(card.Sum(), Season.MyPlayer!.GetRoundTotalScore(1));
        Assert.IsType<UI_SingleLeagueMainNew>(UIWindowManager.Instance!.CurrentMenuBase);
        // otherwise, it would be offered instead of another device's round
        Assert.False(Q4.GAME.SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
    }

    /// <summary>The next stroke reports whose tee shot was the longest.</summary>
    [Theory]
    [InlineData(0.6f, 1)]
    [InlineData(0.45f, 0)]
    public void The_longest_tee_shot_is_rewarded_even_if_the_next_stroke_followed_a_break(float own, int paid)
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(1)!, [eCHAR_TYPE.D01]);
        pilot.Wait("the golfer aims", Aims, 60f);
        RoomManager room = RoomManager.Instance;
        CTerrain terrain = CTerrain.Instance;
        // The lengths are fractions of the way from tee to hole. The rivals reach 0.5 and 0.4, so
        // 0.6 is the longest and is paid once, while 0.45 is beaten by 0.5 and gets nothing.
        Drive(room.m_tMyPlayer, own);
        foreach ((int i, float length) in new[] { 0.5f, 0.4f }.Index())
        {
            // The index starts at 0, so the rivals get the numbers -2 and -3, distinct from each
            // other.
            var rival = new NetAIPlayer(-2 - i, "Wren", NetAIPlayer.NPC_SCORE_TYPE.eNPC_SCORE_TYPE_FIXEDSCORE);
            room.AddPlayer(rival);
            Drive(rival, length);
        }
        // The tee shots were entered by hand and the program is killed in the next statement, so
        // they must be saved at once.
        Q4.GAME.SingleRoundingSave.Instance.Save(immediate: true);
        pilot.Kill();
        Newcomer.ReturnToRound(pilot);
        pilot.Wait("the ball waits", Aims, 60f);
        ScriptedGolfer.Swing(pilot);
        // The count reaches 3 when the tee shot entered above and this swing are both over, and by
        // then the longest tee shot has been settled.
        pilot.Until("the ball lies still", static () => CPlayerManager.MyPlayerInstance()!.GetHoleShotCount() == 3, 60f);
        Assert.Equal(paid, RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mLongestTeeShotCount);

        static bool Aims() => CEngine.Instance!.IsHoleStart() && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM };

        // Enters a finished first stroke on hole 1 without playing it. The point on the straight
        // line from tee to hole is turned into a ball position on the terrain: with 0.5 the ball
        // lies halfway.
        void Drive(NetPlayer player, float fraction) => player.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord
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
        // The standings must be seen here first. Otherwise their absence after the return would
        // prove nothing.
        pilot.Wait("the second hole begins",
            static () => UIWindowManager.Instance!.InGame?.GetGameUI<UIHoleStartLeaderBoard>() is { IsActive: true }, 60f);
        pilot.Wait("the golfer aims", AimsAtSecondHole, 60f);
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the ball lies still", AimsAtSecondHole, 60f);
        // One stroke of the second hole has been played, so the player returns to the middle of a
        // hole and not to its introduction.
        pilot.Kill();
        Newcomer.ReturnToRound(pilot);
        pilot.Wait("the ball waits", AimsAtSecondHole, 60f);
        // Gives standings that come a little late the time to appear before they are ruled out.
        pilot.Seconds(0.5f);
        Assert.False(UIWindowManager.Instance!.InGame!.GetGameUI<UIHoleStartLeaderBoard>()!.IsActive);

        static bool AimsAtSecondHole() =>
            CEngine.Instance!.m_nRoundingIndex == 2 && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM };
    }

    [Fact]
    public void A_round_starts_even_if_the_connection_broke_before_its_confirmation()
    {
        BeginSeason();
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(1)!, [eCHAR_TYPE.D01]);
        // The connection has to break after the request has gone out and before the game has dealt
        // with its confirmation. Earlier there would be no round to offer, and later it would be
        // an ordinary break.
        pilot.AwaitUnheardRound();
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.Until("the round is offered", static () => UIWindowManager.Instance!.GetPopup<UIPauseWindow>() is not null, 60f);
        pilot.Seconds(1f);
        pilot.Tap("UIPopUpPauseWindow/OnClickStay");
        for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        Newcomer.CollectPay(pilot);
        // One try and one card with three scores: the broken start must neither cost a second try
        // nor leave an empty card.
        Assert.Equal((1, 3), (Season.GetTryCount(1), Season.Season.Cards.Single().Scores.Count));
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_round_resumes_even_if_the_device_lost_its_season()
    {
        PlayFirstHole();
        BreakOffAtSecondHole();
        // If the pattern matched no file, nothing would be deleted and the test would pass without
        // testing anything.
        Assert.NotEmpty(Directory.EnumerateFiles(pilot.DataFolder, "*SingleModeData*", SearchOption.AllDirectories));
        foreach (string season in Directory.EnumerateFiles(pilot.DataFolder, "*SingleModeData*", SearchOption.AllDirectories))
            File.Delete(season);
        PlayOn();
        // The files with the season are gone, yet the hole played before the break must be on the
        // card: three scores, not two.
        Assert.Equal((1, 3), (Season.GetTryCount(1), Season.Season.Cards.Single().Scores.Count));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The program may end right after another round was refused.</summary>
    [Fact]
    public void A_resumed_round_counts_as_itself_even_if_another_was_requested_last()
    {
        PlayFirstHole();
        pilot.Wait("the second hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        // Game 2 becomes the one that was started last, while game 1 is still on the course.
        SingleModeManager.Instance.StartRound(Season.GameOf(2)!);
        BreakOffAtSecondHole();
        PlayOn();
        // The result must go to the game that was played: one try for game 1, none for game 2, and
        // a single card with three holes.
        Assert.Equal((1, 0, 3), (Season.GetTryCount(1), Season.GetTryCount(2), Season.Season.Cards.Single().Scores.Count));
    }

    [Fact]
    public void A_season_that_has_ended_without_its_prizes_leads_to_them()
    {
        // The season consists of its last phase here, so one round is enough to bring it to its
        // end.
        BeginSeason(eSINGLE_LEAGUE_TYPE.POST);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(1)!, [eCHAR_TYPE.D01]);
        for (int hole = 1; hole <= 3; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        Newcomer.CollectPay(pilot);
        bool told = false;
        CNetwork.Instance.EndLeaguePhase(() => told = true);
        pilot.Wait("the rank is announced", () => told);
        // The rank is known, but the program ends before the prizes have been taken. Entering the
        // menu after the next login must bring them up.
        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
        pilot.Wait("the prizes are there", static () => UIWindowManager.Instance!.GetPopup<UI_SingleLeagueReward>() is not null);
    }

    [Fact]
    public void A_match_card_shows_everybody_who_met()
    {
        BeginSeason();
        UIWindowManager.Instance!.ShowSingleGameInfoPopup(Season.Phase.Games.First(static game => game.IsMatchPlay));
        pilot.Seconds(0.5f);
        // Each slot stands for a pair, so eight players would need four slots.
        Assert.Equal(Season.Players.Count / 2,
            UIWindowManager.Instance!.GetPopup<UI_SingleOpenPopupRank>()!.Object.GetAllInChildren<UI_SingleTourmentSlotParent>().Count);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// Adds gear until the inventory calls itself full, so no capacity has to be known here. The
    /// unique numbers count up from 1000, so each piece is a new one and doesn't replace the last.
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
    public void A_full_bag_is_reported_immediately(int round, bool isRefused)
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        FillBag();
        bool refused = false;
        // No frame runs between the request and the check, so a refusal must arrive within the
        // call itself. Round 1 gives refused and not waiting; round 3 gives not refused and
        // waiting for the server's answer.
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(round)!, [eCHAR_TYPE.D01]).Await(refused: () => refused = true);
        Assert.Equal((isRefused, !isRefused), (refused, CNetwork.Instance.mSeqProcess.IsWait));
    }

    /// <summary>The same applies outside the league.</summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME)]
    public void A_full_bag_prevents_a_round(eSINGLE_GAME_MODE mode)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        FillBag();
        // The request must be stopped in the game, before anything goes to the server.
        Assert.False(CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(1010, [eCHAR_TYPE.D01], mode).IsSent);
    }

    /// <summary>
    /// Goes through the lobby even if the league is already open, so that its menu is entered anew
    /// and decides again what to show.
    /// </summary>
    void EnterLeague()
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Wait("the lobby is there", static () => UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.SINGLE_MODE);
    }

    /// <summary>There is only one try, and the server counts it.</summary>
    [Theory]
    [InlineData("ROUDINGSAVE/*")]
    [InlineData("*SingleModeData*")]
    public void Near_pin_balls_given_up_after_a_login_cost_a_try_even_without_saved_data(string lost)
    {
        const int Pin = 3;
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(Pin)!, [eCHAR_TYPE.D01]);
        // The first ball has not been played yet, but the try must count from here on.
        pilot.Wait("the first ball waits", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Kill();
        // A pattern with a leading star is searched for in all folders, while the other names one
        // folder and takes the files directly in it.
        string[] files = lost.StartsWith('*') ? Directory.GetFiles(pilot.DataFolder, lost, SearchOption.AllDirectories)
            : Directory.GetFiles(pilot.DataFolder, lost);
        Assert.NotEmpty(files);
        foreach (string file in files) File.Delete(file);
        // Without the season's data the saved round is still there and can be given up. Without
        // the saved round there is nothing to return to, and the login takes the other path.
        if (lost.StartsWith('*')) Newcomer.GiveRoundUp(pilot);
        else Newcomer.LoseRound(pilot);
        EnterLeague();
        pilot.Wait("the season is shown", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_SingleLeagueMainNew);
        Assert.Equal(1, Season.GetTryCount(Pin));
    }

    [Fact]
    public void A_match_given_up_is_neither_lost_nor_shown_as_lost()
    {
        const int Cup = 7;
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(Season.GameOf(Cup)!, [eCHAR_TYPE.D01]);
        pilot.Wait("the match begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Leaves through the pause window, as a player would, before a single stroke of the match.
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
            RoomManager.Instance.SingleGameMode)!.OnClickLeave();
        // Either outcome ends the wait, so a card shown by mistake fails at the next check at once
        // and not after 60 seconds.
        pilot.Wait("the player is back, or sees a card",
            static () => GamePilot.IsInLobby || UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 60f);
        Assert.True(GamePilot.IsInLobby);
        // The match can still be played and the player is still in the cup, so leaving has not
        // been taken for a defeat.
        Assert.Equal((SINGLE_MAIN_ITEM_STATE.PLAYING, false), (Season.GetState(Season.GameOf(Cup)!), Season.IsOutOfCup));
    }

    /// <summary>
    /// A single refusal may come from a second device that has continued the season. After it, the server has reported the season's state.
    /// </summary>
    [Fact]
    public void A_season_whose_rounds_the_server_keeps_refusing_can_be_given_up()
    {
        BeginSeason();
        // The season may be given up after the second refusal, so the loop makes exactly two.
        for (int refusal = 1; refusal <= 2; refusal++)
        {
            EnterLeague();
            pilot.Wait("the season is shown", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_SingleLeagueMainNew);
            // Asks for the last regular game of the phase, though none before it has been played.
            // Each refusal adds one error, so the number of errors tells that this one has
            // arrived.
            CNetwork.Instance.GAME_REQ_SINGLE_LEAGUE_GAME_START(
                Season.Phase.Games.Last(static game => game.game_type == eSINGLE_GAME_TYPE.REGULAR), [eCHAR_TYPE.D01]);
            pilot.Wait("it is refused", () => pilot.Errors.Count == refusal);
            // Popups left by the refusal would otherwise still be open when the league is entered
            // again.
            UIWindowManager.Instance!.CloseMenuDependentPopups(isForceDestroy: false);
        }
        EnterLeague();
        // The third visit brings up the question, and here the button for staying is the one that
        // gives the season up. Its number is 0 afterwards, which stands for no season.
        UIWindowManager.Instance!.GetPopup<UIPauseWindow>()!.OnClickStay();
        pilot.Wait("a new one can begin", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_SingleStartLevel);
        Assert.Equal(0, Season.SeasonId);
    }
}
