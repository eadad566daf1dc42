/*
 * Plays online rounds in the real game while a scripted server supplies the messages that the
 * network would bring. The constructor builds a room with the own player and one rival and stops
 * with the golfer waiting for the hole to open. Tests continue with BeginHole or WatchRival, send
 * strikes, flights or actions, let the pilot run and then read the state. Others leave that round
 * and come back through ReturnToMatch or ReturnToPair, which rebuild the room from a single
 * message with its history. The room, players, terrain, camera and gauge are singletons shared
 * with the game, so helpers and tests see the same state. A message takes effect while the pilot
 * runs, hence the steps and waits between sending and asserting.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Stroke play against a distant player. The server only listens, and the test sends its messages.</summary>
public sealed class OnlineRoundTests : IDisposable
{
    /// <summary>
    /// The key by which messages name the opponent. Tests that need further players use 78 and 79,
    /// so the keys must stay distinct from each other and from the own player's key.
    /// </summary>
    const long Rival = 77;
    /// <summary>
    /// TwoQuickShots goes out as the caddie's mission when the hole loads and is complete at a
    /// progress of 2. OtherHole is the second hole of two-hole rounds and also the play-off hole.
    /// WindJar is the spendable item that tests use to lower a golfer's wind.
    /// </summary>
    const int TwoQuickShots = 5, OtherHole = 1010201, WindJar = 14;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly ScriptedServer server;

    static RoomManager Room => RoomManager.Instance;

    /// <summary>
    /// The order matters: the lobby and the channel reply come first, then the stage, then the
    /// players, because StartGame works with the players who are in the room by then. The
    /// hole-loading message comes last. Each test begins with the hole loaded but not opened.
    /// </summary>
    public OnlineRoundTests()
    {
        pilot.EnterLobby();
        server = new ScriptedServer(pilot);
        Send(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER());
        // One step lets the game take in the channel reply before the stage is started.
        pilot.Step();
        Assert.True(CTerrain.Instance.StartStage(1010, 1));
        // The own golfer is D01 and the rival below gets D02, so the two decks can be told apart,
        // for example when a test changes the rival's stats or gear.
        Room.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D01]);
        Room.AddMyPlayer();
        Room.AddPlayer(
            new NetPlayer(new JOIN_INFO { userVexaKey = Rival, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02)] })
            {
                PlayerConnectingState = PlayerConnectState.PLAYING,
            });
        // The friendly mode is the default for these tests. Those about clan rounds overwrite this
        // property later, in the running round, instead of building another room.
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY;
        CEngine.Instance!.StartGame(new(eGAME_RULE.MULTI_STROKE, eNETWORK_TYPE.MULTI));
        // The own player is named as first to strike, so the view starts with the own golfer. No
        // wind is given, so the hole begins in still air until a test sets some. The hole stays
        // closed after this message; BeginHole sends the one that opens it.
        Send(new sGAME_NOT_GAME_HOLE_LOADING
        {
            firstShotUserVexaKey = Room.m_tMyPlayer.userVexaKey, envHolecupIndex = 1,
            caddieMissionId = TwoQuickShots
        });
        // The golfer instance does not exist until the hole has loaded. The property pattern is
        // simply false for null, so the wait covers both the loading and the change to PS_STANDBY.
        pilot.WaitUntil("the golfer waits", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_STANDBY }, 60f);
    }

    public void Dispose()
    {
        pilot.Dispose();
        server.Dispose();
    }

    static void Send(AsyncSocketClass message) => ScriptedServer.Send(message);

    /// <summary>
    /// Encodes the action with the game's own packet generator and takes over just the control
    /// data, so the receiving code decodes the same bytes as in a real round. The sender is the
    /// rival unless a test passes another key, as the one about echoed choices does with the own
    /// player's.
    /// </summary>
    static void SendAction(CPlayerAction action, long player = Rival) => Send(new sGAME_NOT_GAME_CONTROL_PLAY
    {
        controlPlayer = player, gameControlPlayData = CPlayerActionManager.GeneratePacket(action).gameControlPlayData,
    });

    /// <summary>
    /// Announces a stroke without its outcome. The ball starts from where the rival's ball source
    /// is at the moment of the call, so a test that moves the rival must do so first. The flight's
    /// result is a separate message from SendFlight, and tests vary the time between the two or
    /// leave the second out.
    /// </summary>
    static void SendStrike(CPlayer rival, Vector3 aim, eCLUB_TYPE club = eCLUB_TYPE.CT_1W, SKILL special = SKILL.NONE, float speed = 0.05f)
    {
        Vector3 tee = rival.m_sBallSourcePosition;
        Send(new sGAME_NOT_GAME_SHOT1
        {
            shotPlayerVexaKey = rival.mVexaID,
            shotInfo = new SHOT_INFO1
            {
                clubType = club, skill2 = special, impactZone = eIMPACT_ZONE.NICE, ballspeed = speed, Yangle = 15f,
                ballposx = tee.X, ballposy = tee.Y, ballposz = tee.Z, balldstx = aim.X, balldsty = aim.Y, balldstz = aim.Z,
            },
        });
    }

    /// <summary>Reports a ball that comes to rest within two seconds after it has left the tee.</summary>
    static void SendFlight(CPlayer rival, Vector3 stop, eTERRAIN_TYPE lie = eTERRAIN_TYPE.FAIRWAY)
    {
        // The lie in which the ball ends is the caller's choice: HOLE makes it a holed ball and
        // WATERHAZARD a lost one, while the path stays the same straight line. The stroke is
        // reported as played from the teeing ground even when a test has put the ball elsewhere.
        var flight = new SHOT_INFO_EX
        {
            shotType = eSHOT_TYPE.NORMAL, startAreaType = (sbyte)eTERRAIN_TYPE.TEEINGGROUND, endAreaType = (sbyte)lie,
            ballresultx = stop.X, ballresulty = stop.Y, ballresultz = stop.Z,
        };
        // Builds the path as evenly spaced points on a straight line, with 200 more on the clock
        // for each. With eleven points, for example, the times would run from 0 to 2000. The ball
        // therefore moves at constant speed and does not rise in an arc.
        for (int i = 0; i < flight.lshotbeziertime.Length; i++)
        {
            // The divisor is a float, so the fraction is not cut to 0 by integer division. It runs
            // from 0 at the ball source to exactly 1 at the last index, which puts the last point
            // on the resting place.
            Vector3 point = Vector3.Lerp(rival.m_sBallSourcePosition, stop, i / (flight.lshotbeziertime.Length - 1f));
            (flight.fshotbezier[i, 0], flight.fshotbezier[i, 1], flight.fshotbezier[i, 2], flight.lshotbeziertime[i]) =
                (point.X, point.Y, point.Z, i * 200);
        }
        // The stroke number is fixed at 1, so this helper suits a golfer's first reported stroke
        // on the hole; tests that depend on later numbers build their own message. The ball index
        // comes from the golfer, because in a match of pairs it tells which of the two balls was
        // struck.
        Send(new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = rival.mVexaID, shotCnt = 1, ballIndex = rival.m_nShotBallIndex,
            shotInfo = flight
        });
    }

    /// <summary>
    /// Opens the hole with the own golfer aiming and then asks the rule to show the rival. The view
    /// changes within the call, so CurPlayerInstance can be read as the rival right afterwards. The
    /// cast needs the stroke-play rule; matches of pairs use ProcessObserve of GameRuleSwitchMatch
    /// instead.
    /// </summary>
    void WatchRival()
    {
        BeginHole();
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
    }

    /// <summary>
    /// Opens the loaded hole and returns once the own golfer is in view and aiming. The start time
    /// is the current time, so the golfer has the full time for the hole.
    /// </summary>
    void BeginHole(params AsyncSocketClass[] laterNotices)
    {
        Send(new sGAME_NOT_GAME_HOLE_PLAY
        {
            firstShotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey,
            startTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP()
        });
        // The extra messages go out before the game runs again. They are therefore waiting
        // together with the opening message, as after a reconnection, instead of arriving at a
        // golfer who already aims.
        foreach (AsyncSocketClass notice in laterNotices) Send(notice);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    /// <summary>
    /// Hands the turn to the own player with a fresh clock. Many tests use it to pull the view from
    /// the rival back to the own golfer. It only sends, so the caller has to step or wait before
    /// the change can be seen.
    /// </summary>
    static void BeginTurn() => Send(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotStartTime = TimeManager.Instance.GetCurrentTime()
            .DBTIMESTAMP(), isTurnStart = true,
    });

    [Fact]
    public void A_meal_that_expires_during_a_round_helps_until_its_end()
    {
        const int Breakfast = 480001;
        PCIBuffManager buffManager = PCIBuffManager.Instance;
        // The meal expired an hour before it is added, so its bonus can come through only if the
        // expiry time is ignored while the round lasts.
        buffManager.AddServerBuffData(
            new ITEM_INFO { itemId = Breakfast, expirationTime = TimeManager.Instance.GetCurrentTime().AddHours(-1).DBTIMESTAMP() });
        // Comparing with the meal's own table value keeps the test valid when that value changes.
        // After EndGame the same query must give 0, because the expiry counts again outside the
        // round.
        Assert.Equal(buffManager.GetBuffValue(Breakfast, eABILITY_TYPE.POWER), buffManager.GetServerBuffValueByType(eABILITY_TYPE.POWER));
        CEngine.Instance!.EndGame();
        Assert.Equal(0, buffManager.GetServerBuffValueByType(eABILITY_TYPE.POWER));
    }

    /// <summary>
    /// The login has only reported meals that are still active, but the others still calculate with those from the beginning.
    /// </summary>
    [Fact]
    public void A_player_who_returns_to_a_match_is_as_strong_as_at_its_start()
    {
        const int Breakfast = 480001;
        PCIBuffManager buffManager = PCIBuffManager.Instance;
        // The field is read by ReturnToMatch, which puts it into the own player's join data, so it
        // has to be set before that call. The meal ran out a minute ago and must still count after
        // the return.
        meal = new BuffSimpleInfo { id = Breakfast, expirationTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-1).DBTIMESTAMP() };
        ReturnToMatch(static (_, _) => { }, Room.m_tMyPlayer.userVexaKey);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Equal(buffManager.GetBuffValue(Breakfast, eABILITY_TYPE.POWER), buffManager.GetServerBuffValueByType(eABILITY_TYPE.POWER));
    }

    [Fact]
    public void Only_the_server_counts_the_caddies_wish()
    {
        CaddieMissionManager missions = CaddieMissionManager.Instance;
        BeginHole();
        Send(new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = 1 });
        pilot.Step(2);
        // The constructor's loading message has made the mission active. One reported success of
        // the two needed leaves it active but not clear. No stroke is played here, so the count
        // can come only from the message.
        Assert.Equal((true, 1, false), (missions.IsCaddieMissionActive(), missions.m_nCaddieMissionCount, missions.IsCaddieMissionClear()));
        Send(new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = 2 });
        pilot.Step(2);
        Assert.True(missions.IsCaddieMissionClear());
    }

    /// <summary>The server sends everybody's choices to all players, including the one who made them.</summary>
    [Fact]
    public void A_late_echo_does_not_change_a_newer_choice()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        // The golfer must hold the skill before it can be selected. SKILL.COUNT stands in the
        // second slot, where no further skill is given.
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.WINDBREAKER, SKILL.COUNT, thishole: false);
        myGolfer.SetSkill(SKILL.WINDBREAKER, observeshot: false);
        Room.m_tMyPlayer.IsAutoPlaying = true; // switched on since then
        // The own player's key replaces the default sender, which turns this into the server's
        // echo of the own choice. By then automatic play is on. Applying the echo like a new
        // choice could disturb the state or the selected skill, and both are compared below.
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = SKILL.WINDBREAKER }, myGolfer.mVexaID);
        pilot.Step(2);
        Assert.Equal((PLAYERSTATE.PS_AIM, SKILL.WINDBREAKER), (myGolfer.PlayerState, myGolfer.GetCurSkill(SKILLTYPE.SPECIAL)));
    }

    /// <summary>Whatever arrives from the network, the player's own round must continue.</summary>
    [Fact]
    public void Invalid_data_from_another_device_does_no_harm()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        // One coordinate is not a number and one is infinite. Such values spread through any
        // position or camera calculation that takes them in, so their effects would show up in the
        // steps that follow.
        var invalidPoint = new Vector3(float.NaN, float.PositiveInfinity, 0f);
        SendAction(new CPlayerAction { m_eAction = (PLAYERACTION)99 });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.TOPVIEWMOVE, m_sVector = invalidPoint, m_fFloat = float.NaN });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = (SKILL)99 });
        // Neither 99 nor 98 is a name that these tests use for a skill. Both slots of the held
        // skills are filled with such values, because each is taken over separately.
        SendAction(new CPlayerAction
        {
            m_eAction = PLAYERACTION.HAVESPECIALSKILL, m_eSpecialSkill = (SKILL)99, m_eSpecialSkill2 = (SKILL)98
        });
        // The rival uses up an item that the own player does not have. The check below expects the
        // own stock to stay at 0: a message about another user must not touch the inventory.
        Send(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { itemUniqueId = 1, spendId = WindJar }] });
        foreach (PLAYERACTION action in (PLAYERACTION[])[PLAYERACTION.STARTAUTOPLAY, PLAYERACTION.RESERVEAUTOPLAY])
            SendAction(new CPlayerAction { m_eAction = action });
        pilot.Step(2);
        // only a golfer's own player decides on automatic play
        Assert.Equal((0, false), (InventoryManager.Instance.GetHaveItemCountToScriptIdx(WindJar), Room.IsAutoPlayMode));
        // A legal view change and gauge start bring the rival to PS_ACCURACY. Without a running
        // gauge, the press and the impact sent next would not reach the code that handles them.
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEW });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 3f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = (eIMPACT_ZONE)99 });
        pilot.WaitSeconds(1f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.SHOTINPUT, m_eImpactZone = (eIMPACT_ZONE)99, m_fFloat = float.NaN });
        pilot.WaitSeconds(1f);
        // The stroke itself now carries unusable values for club, zone, both skills, speed and
        // aim. The following five seconds give a wrongly accepted ball time to show an effect
        // before the next stroke.
        Send(new sGAME_NOT_GAME_SHOT1
        {
            shotPlayerVexaKey = Rival,
            shotInfo = new SHOT_INFO1
            {
                clubType = (eCLUB_TYPE)99, impactZone = (eIMPACT_ZONE)99, skill = (SKILL)99,
                skill2 = (SKILL)99, ballspeed = float.NaN, balldstx = float.NaN
            },
        });
        pilot.WaitSeconds(5f);
        // A point at 0.6 of the way from tee to cup, lowered to the terrain's height. The
        // assertion on its lie guards the test's premise: if the course changed, the next stroke
        // would no longer be the normal one from the fairway that it is meant to be.
        Vector3 cup = CTerrain.Instance.GetHolePos(),
            fairway = CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(CTerrain.Instance.m_sTShotPos, cup, 0.6f));
        Assert.Equal(eTERRAIN_TYPE.FAIRWAY, CTerrain.Instance.GetTerrainType(fairway));
        Send(new sGAME_NOT_GAME_SHOT1 // with an invalid place on the gauge, but otherwise normal
        {
            shotPlayerVexaKey = Rival,
            shotInfo = new SHOT_INFO1
            {
                clubType = eCLUB_TYPE.CT_PW, impactZone = eIMPACT_ZONE.MAX, ballspeed = 0.1f, Yangle = 40f,
                ballposx = fairway.X, ballposy = fairway.Y, ballposz = fairway.Z, balldstx = cup.X, balldsty = cup.Y, balldstz = cup.Z,
            },
        });
        pilot.WaitSeconds(5f);
        // The real check: after all of this, an ordinary turn must still bring the own golfer to
        // aim within ten seconds, and the pilot must have collected no errors on the way.
        BeginTurn();
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 10f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Where all play at once, nobody assigns turns: a lost stroke is followed by the next.</summary>
    [Fact]
    public void A_player_who_ran_out_of_time_plays_on()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = myGolfer.mVexaID });
        // GetHoleShotCount gives the number of the stroke to be played next: 1 on the tee and 2
        // after one stroke, even a lost one. No next-turn message is sent, so the golfer has to
        // return to PS_AIM without help.
        pilot.WaitUntil("the golfer aims again", () => myGolfer is { PlayerState: PLAYERSTATE.PS_AIM } && myGolfer.GetHoleShotCount() > 1,
            5f);
        Assert.True(myGolfer.m_RemainTime > 30f); // the hole's time keeps running
    }

    /// <summary>The hole's time is up while the gauge is running. There is nothing more to see of a player who has holed out.</summary>
    [Fact]
    public void A_player_who_ran_out_of_time_keeps_his_ball_in_view_when_another_holes_out()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The rival finishes the hole first. If the view later looked for somebody else to show,
        // this golfer would be the tempting but useless choice.
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        SendFlight(rival, CTerrain.Instance.GetHolePos(), eTERRAIN_TYPE.HOLE);
        pilot.WaitUntil("the rival has holed out", rival.IsHoleOut, 30f);
        // The turn is dated three minutes back, so the time has run out at the next step. That
        // saves waiting for the real clock.
        myGolfer.TurnStartTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-3).DBTIMESTAMP();
        pilot.Step();
        // The gauge completes another pass by hand, and after it the golfer must be in
        // PS_TIMEOVER. From this state he waits for the server's message, which follows half a
        // second later.
        CGauge.Instance.IncreaseGaugeShuttleCount();
        Assert.Equal(PLAYERSTATE.PS_TIMEOVER, myGolfer.PlayerState);
        pilot.WaitSeconds(0.5f);
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = myGolfer.mVexaID });
        // Besides the new aim and the higher stroke number, m_bMain must be true: the own golfer,
        // not the finished rival, has to be the one in view.
        pilot.WaitUntil("the golfer aims again", () => myGolfer is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM }
            && myGolfer.GetHoleShotCount() > 1, 5f);
    }

    /// <summary>The hole isn't over for the others. Until it is, the name cards must show the same as its result will.</summary>
    [Fact]
    public void A_player_who_never_holes_out_immediately_has_his_final_score()
    {
        BeginHole();
        int par = CTerrain.Instance.GetParNumber();
        NetPlayer rival = Room.GetPlayerByVexaID(Rival)!;
        // The rival's record is filled by hand with the most strokes a hole allows, twice its par.
        // On this par 4 that means 8 strokes and a score of +4.
        rival.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mPar = (byte)par, mShotCount = (byte)(2 * par), mScore = (sbyte)par });
        Send(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = Rival });
        pilot.Step(3);
        // The final score is one worse than the recorded one: for par 4, the record says +4 and
        // the room must report 5 as soon as the double-par message is handled.
        Assert.Equal(par + 1, Room.GetScore(rival));
    }

    /// <summary>The rival may have skipped the flight, or have a faster connection. Otherwise, the ball would vanish in the air.</summary>
    [Fact]
    public void The_last_ball_of_a_player_who_never_holes_out_comes_to_rest_in_view()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        // The point halfway to the cup is lowered to the terrain, so that the reported ball comes
        // to rest on the ground.
        Vector3 landingPoint =
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f));
        SendStrike(rival, landingPoint);
        SendFlight(rival, landingPoint);
        // The end of the hole is announced only after the ball is in the air. Sent earlier, the
        // message would not meet a flight that it could cut short.
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        Send(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = Rival });
        pilot.WaitUntil("the hole is over for him", () => rival.PlayerState == PLAYERSTATE.PS_DOUBLEPAR, 60f);
        // When the state changes to PS_DOUBLEPAR, the replay must already be over. A change in
        // mid-flight would leave this flag false, and the ball would not have been seen to land.
        Assert.True(CPhysics.Instance.m_bReplayEnd);
        pilot.WaitUntil("he leaves the hole", () => rival.PlayerState == PLAYERSTATE.PS_HOLEOUT, 15f);
    }

    /// <summary>The points for the last ball were shown when it came to rest.</summary>
    [Fact]
    public void A_player_who_never_holes_out_does_not_see_his_last_points_twice()
    {
        BeginHole();
        var notice =
            new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotCnt = 1, ballShotCount = 1, birdPointCnt = 1 };
        // One entry is filled and birdPointCnt says 1; the count tells the reader how many entries
        // are valid, so both must be changed together.
        notice.birdPoints[0] = new SHOT_BIRDPOINT { type = eSHOT_COMPENSATION.FAIRWAY, point = 2f };
        Send(notice);
        // Four seconds leave time for the points to be shown and to disappear. The list must then
        // still be hidden after the double-par message has been handled.
        pilot.WaitSeconds(4f);
        Send(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = Room.m_tMyPlayer.userVexaKey });
        pilot.WaitUntil("the hole is over", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_DOUBLEPAR },
            5f);
        Assert.False(UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!.objShotPointList.Active);
    }

    /// <summary>The server only ends the player's hole when everybody has seen the ball sink.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Losing_a_holes_last_ball_shows_no_place_to_continue(int remainingStrokes, bool canContinue)
    {
        BeginHole();
        // The stroke number is chosen from the limit of twice the par. On this par 4, one
        // remaining stroke means shotCnt 7, and none means 8. The ball ends in the water in both
        // cases, so the stroke count alone makes the difference.
        Send(new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotCnt = (byte)(2 * CTerrain.Instance.GetParNumber() - remainingStrokes),
            shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.WATERHAZARD },
        });
        pilot.Step(2);
        UIIngameShow words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!;
        // The notice is asked for directly instead of waiting for the camera and the state changes
        // that would lead to it. It must refuse by itself when no stroke is left.
        words.ShowLostBall(0f);
        Assert.Equal(canContinue, words.objLostBall.IsActive);
    }

    /// <summary>The others may already be back, and start again without the player.</summary>
    [Fact]
    public void Changes_in_the_room_while_the_card_is_open_apply_on_returning()
    {
        const long LatePlayer = 78, RemovedPlayer = 79;
        static sGAME_NOT_ROOM_JOIN CreateJoinNotice(long key) => new() { joinInfo = { userVexaKey = key } };
        // The rival leaves and then joins again in the loop below, next to two newcomers, one of
        // whom is removed at once. This covers a return, a late arrival and a removal, all before
        // the own player is back in the room.
        Send(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = Rival, masterVexaKey = Room.m_tMyPlayer.userVexaKey });
        foreach (long key in (long[])[Rival, LatePlayer, RemovedPlayer]) Send(CreateJoinNotice(key));
        Send(new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = RemovedPlayer });
        BeginHole();
        Room.SortRank();
        // While the round runs, its ranking holds the two who started it, including the rival who
        // left and rejoined. The keys are sorted because the test is about membership and not
        // about rank.
        Assert.Equal([Room.m_tMyPlayer.userVexaKey, Rival], Room.RankList.Select(static player => player.userVexaKey).Order());
        // ResetBeforeReturnRoom applies the waiting changes. The late player then appears, while
        // the removed one is gone without ever having been listed.
        Room.ResetBeforeReturnRoom();
        Room.SortRank();
        Assert.Equal([Room.m_tMyPlayer.userVexaKey, Rival, LatePlayer], Room.RankList.Select(static player => player.userVexaKey).Order());
    }

    [Fact]
    public void A_player_removed_while_reading_the_card_returns_to_the_lobby()
    {
        // A joined room is set, so ending the round would normally lead back to it, as in
        // LeaveRound. Only with this index does the test prove that the removal changes the
        // destination.
        FriendlyMatchManager.Instance.JoinRoomIndex = 7;
        BeginHole();
        Send(new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = Room.m_tMyPlayer.userVexaKey });
        pilot.Step(2);
        CEngine.Instance!.EndGame();
        // The wait accepts any menu, so that a wrong one fails at the comparison below with its
        // name instead of as a timeout.
        pilot.WaitUntil("a menu is open", static () => UIWindowManager.Instance?.CurrentMenuBase is not null, 60f);
        Assert.Equal(eMENU_MODE.LOBBY, UIWindowManager.Instance!.CurrentMenu);
    }

    /// <summary>A player who has finished the hole looks from one golfer to another, even while a ball is flying.</summary>
    [Fact]
    public void A_ball_no_longer_watched_flies_on_and_leaves_no_light_behind()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 tee = rival.m_sBallSourcePosition, stop = Vector3.Lerp(tee, CTerrain.Instance.GetHolePos(), 0.5f);
        SendStrike(rival, stop);
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        // The result is sent when the ball is already flying. Its reported path takes up to two
        // seconds, which leaves time to look away in the middle of it.
        SendFlight(rival, stop);
        pilot.WaitSeconds(0.3f);
        Assert.Contains(Scenes.FindAll<TrailRenderer>(), static trail => trail.Enabled);
        // FocusView moves the view to the own golfer while the rival's ball is still in the air.
        // After that neither a ball trail nor the swing's trail may stay lit, although the flight
        // goes on.
        CPlayerManager.MyPlayerInstance()!.FocusView();
        pilot.Step(2);
        Assert.DoesNotContain(Scenes.FindAll<TrailRenderer>(), static trail => trail.Enabled);
        Assert.False(CSwingTrail.Instance!.Object.Get<MeshRenderer>()!.Enabled);
        // The ball must be at least 1 m from its resting place and at least 1 m closer to it than
        // the tee is. It has then neither jumped to the end nor gone back to the start.
        Assert.InRange(CUtil.GetDistXZ(rival.GetBallPos(), stop), 1f, CUtil.GetDistXZ(tee, stop) - 1f);
        pilot.WaitSeconds(2f);
        // Two more seconds exceed the rest of the path, so the unwatched ball must have arrived by
        // now.
        Assert.Equal(0f, CUtil.GetDistXZ(rival.GetBallPos(), stop), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The word for a holed ball comes a little later. Otherwise, it would seem to be about a golfer who is still playing.
    /// </summary>
    [Fact]
    public void Looking_elsewhere_after_a_ball_has_dropped_shows_no_score_there()
    {
        WatchRival();
        UIIngameShow words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!;
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).StartImpactHoleInSuccess();
        CPlayerManager.MyPlayerInstance()!.FocusView();
        // Anything that is already on display is cleared, so a word seen after the three seconds
        // can come only from the delayed announcement that began before the view moved.
        words.HideImageText(eShowResultType.HOLE_RESULT);
        pilot.WaitSeconds(3f);
        Assert.False(words.IsShow);
    }

    /// <summary>Only players of the clan make the points worth more, not watchers.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void The_gauge_promises_what_a_clan_round_pays(bool isWatching, int players)
    {
        BeginHole();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        // The own player is counted only when not watching. With the rival that makes two clan
        // players, or one if the own player is an observer; those are the two expected values of
        // the theory.
        Room.m_tMyPlayer.IsObserverPlayer = isWatching;
        // The state is set directly, without a press, to bring up the gauge with its promise of
        // points. The step afterwards lets the display refresh.
        CPlayerManager.CurPlayerInstance()!.SetState(PLAYERSTATE.PS_POWER);
        pilot.Step();
        // The expected text is built from the game's own tables for the clan bonus and the
        // shuttle's points, so the test checks the number of players used and not the amounts.
        float bonusFactor = ClanWarManager.Instance.GetBuffValue(eBuffType.BIRDPOINT, players);
        Assert.Equal($"+{MathF.Round(CGamePoint.GetGamePointValue(eSHOT_COMPENSATION.SHUTTLE_1) * bonusFactor)}",
            UIWindowManager.Instance!.InGame!.Object.GetInChildren<UICurveGauge>(includeHidden: true)!.m_sBirdPointInfoText.Content);
    }

    /// <summary>Otherwise, the golfer would stand on the tee as if nothing had happened while the ball is in the air.</summary>
    [Fact]
    public void A_shot_that_began_unseen_is_joined_in_flight()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The own golfer is still in view, so this stroke runs for a second without being shown.
        // That is the situation a new watcher comes into.
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitSeconds(1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // A fresh swing would not reach PS_SHOT with the ball far out in so short a time. One
        // second is therefore a tight limit that tells joining in flight from replaying the
        // stroke.
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        Assert.True(CUtil.GetDistXZ(rival.GetBallPos(), rival.m_sBallSourcePosition) > 20f);
        pilot.WaitSeconds(0.5f);
        Assert.Equal(PLAYERANIMATION.PA_DRIVER_FINISH, rival.GetCurAnimation()); // the swing is over
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The player's golfer is putting, so the flag is out, but the rival's ball may hit it.</summary>
    [Fact]
    public void A_ball_joined_in_flight_heads_for_a_flag()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The own golfer is placed 3 m from the cup, and Reset makes the game work out the
        // situation there again. The assertion below confirms the premise that the flag is out for
        // him.
        myGolfer.SetPosition(CTerrain.Instance.GetBallPosition(CTerrain.Instance.GetHolePos() + new Vector3(0f, 0f, -3f)));
        myGolfer.Reset();
        Assert.False(CTerrain.Instance.GetFlagColliderEnable());
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitSeconds(1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        // Showing the rival must put the flag back into the physics, because his ball comes from
        // the tee and can strike it.
        Assert.True(CTerrain.Instance.GetFlagColliderEnable());
    }

    [Fact]
    public void A_ball_joined_in_the_castles_hands_has_its_places_light_out()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        PlacedShot.AddCourseSkill(COURSE.SKYCASTLE);
        Vector3 tee = rival.m_sBallSourcePosition, cup = CTerrain.Instance.GetHolePos();
        // Puts the course's skill object 30 m from the tee on the line to the cup. The height
        // difference is removed before normalising, so the 30 m are horizontal. The rival's ball
        // then has to pass it early in its flight.
        SceneObject.Find("/unique_skill_C01")!.Transform.Position = tee + Vector3.Normalize((cup - tee) with { Y = 0f }) * 30f;
        CTerrain.Instance.SetCourseSkill();
        // The place is lit before the stroke; without this check, the final assertion could
        // succeed just because there was never a light.
        Assert.True(IsSkillPlaceLit());
        SendStrike(rival, cup);
        pilot.WaitSeconds(1.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        // The course skill must have begun after the flight's start and before the present moment,
        // so its beginning lies in the part of the flight that nobody watched.
        Assert.InRange(CPhysics.Instance.m_fCourseSkillStartTime, 0.1f, CPhysics.Instance.GetCurTime());
        pilot.WaitSeconds(1f);
        Assert.False(IsSkillPlaceLit());

        // Searches the scene for a course-skill box that is visible at present. An object that
        // exists but is switched off counts as unlit.
        static bool IsSkillPlaceLit() => Scenes.FindAll<FieldEventConferrer>()
            .Exists(static box => box is { Type: FieldEventConferrer.TYPE.COURSESKILL, Object.ActiveInScene: true });
    }

    /// <summary>The rival's connection broke right after the strike.</summary>
    [Fact]
    public void A_stroke_lost_in_flight_leaves_its_ball_where_it_lay()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        pilot.WaitSeconds(0.5f);
        // The server takes back a stroke whose ball is half a second into its flight. No result
        // was ever sent for it.
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Rival });
        pilot.WaitSeconds(0.5f);
        Assert.Equal(PLAYERSTATE.PS_AIM, rival.PlayerState);
        // The ball must lie at its source again, and the golfer must be aiming from there. If the
        // flight had gone on, the ball would be many metres away by now.
        Assert.Equal(0f, CUtil.GetDistXZ(rival.GetBallPos(), rival.m_sBallSourcePosition), 0.1f);
    }

    /// <summary>The hole's time is up while the rival's gauge is running. The golfer aims again, but no message says where.</summary>
    [Fact]
    public void Watching_a_player_who_ran_out_of_time_shows_his_next_aim()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        // The usual aim is remembered before the rival turns it by 10 degrees around the ball. The
        // difference at that distance is far larger than the tolerance of 0.1, so the two cannot
        // be confused at the end.
        Vector3 usualAim = Target.AimPosition, turnedAim = CUtil.GetVectorRotateAroundYAxis(usualAim, rival.m_sBallSourcePosition, 10f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = turnedAim });
        // The aim glides to its new direction. Starting the gauge earlier would leave it unclear
        // whether the turned aim had really been shown before the time ran out.
        pilot.WaitUntil("the aim has turned", () => CUtil.GetDistXZ(turnedAim, Target.AimPosition) < 0.1f, 2f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 2f);
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Rival });
        pilot.WaitUntil("he aims again", () => rival is { PlayerState: PLAYERSTATE.PS_AIM } && rival.GetHoleShotCount() > 1, 2f);
        // The lost stroke resets the aim to the usual one. The rival's own game does the same
        // without reporting it, so the watcher's game has to reach the same aim by itself.
        Assert.Equal(0f, CUtil.GetDistXZ(usualAim, Target.AimPosition), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Nobody has seen the golfer go to the ball and aim.</summary>
    [Fact]
    public void The_caddie_stands_beside_a_golfer_joined_as_he_strikes()
    {
        WatchRival();
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The rival is moved halfway along the hole while nobody looks at him, so no walk to the
        // ball or aiming phase could have placed the caddie there.
        rival.SetPosition(CTerrain.Instance.GetBallPosition(GetPointOnHole(0.5f)));
        SendStrike(rival, GetPointOnHole(0.9f));
        // Two steps let the strike be taken in before the view changes. The rival is then already
        // past PS_AIM when he is joined, as the next assertion confirms.
        pilot.Step(2);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Step(2);
        Assert.True(rival is { m_bMain: true, PlayerState: > PLAYERSTATE.PS_AIM });
        // The range rules out both errors: below 0.5 m the caddie would stand on the ball, and
        // beyond 4 m it would have stayed behind, for example at the tee.
        Assert.InRange(CUtil.GetDistXZ(rival.m_CPet!.Transform.Position, rival.m_sBallSourcePosition), 0.5f, 4f);
    }

    [Fact]
    public void When_a_watched_player_leaves_the_view_moves_to_an_active_one()
    {
        const long Other = 78;
        Room.AddPlayer(new NetPlayer(CreateJoinInfo(Other, eCHAR_TYPE.D03)) { PlayerConnectingState = PlayerConnectState.PLAYING });
        // The round has already started with two players, so adding a third to the room is not
        // enough. The golfer has to be created and prepared for the hole by hand before it opens.
        CPlayerManager.GenerateInGamePlayer(Room.GetPlayerByVexaID(Other)!)!.InitHole();
        BeginHole();
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        pilot.WaitSeconds(1f);
        // The test does not fix which of the two opponents is shown first. It takes the one it
        // finds, disconnects that one and expects the other, so it does not depend on the order of
        // choice.
        long watched = CPlayerManager.CurPlayerInstance()!.mVexaID;
        Send(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = watched });
        pilot.WaitSeconds(3f);
        Assert.Equal(watched == Rival ? Other : Rival, CPlayerManager.CurPlayerInstance()!.mVexaID);
    }

    /// <summary>A player who was looking at a map, or at another ball at rest, must see the one that flies.</summary>
    [Theory]
    [InlineData("QuarterViewCamera")]
    [InlineData("ShotEndCamera")]
    public void A_ball_joined_in_flight_is_in_view(string view)
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The ball is struck before the camera is changed, so the view named by the theory is a
        // leftover that joining must replace.
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitSeconds(1f);
        CameraManager.Instance.ChangeState(view);
        pilot.WaitSeconds(0.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        pilot.WaitSeconds(1f);
        // Joining has to switch to the fixed camera and also place it near the moving ball. The
        // second check excludes a correct mode that still looks at the old place.
        Assert.True(CameraManager.Instance.IsFixedCam);
        Assert.InRange(Vector3.Distance(CameraManager.Instance.m_sCurPos, rival.GetBallPos()), 0f, 60f);
    }

    /// <summary>The whole way of the ball may already be known when the player starts to watch.</summary>
    [Fact]
    public void A_ball_joined_in_flight_comes_to_rest_in_view()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f);
        // The item is used for this stroke. It must be gone when the next stroke is aimed,
        // although the use and the strike both happened unseen.
        Send(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
        SendStrike(rival, stop);
        pilot.WaitSeconds(1f);
        var flight = new SHOT_INFO_EX
        {
            shotType = eSHOT_TYPE.NORMAL, startAreaType = (sbyte)eTERRAIN_TYPE.TEEINGGROUND, endAreaType = (sbyte)eTERRAIN_TYPE.FAIRWAY,
            ballresultx = stop.X, ballresulty = stop.Y, ballresultz = stop.Z,
        };
        // Only the last time on the path is set, to 8000. With SendFlight, the ball would rest
        // within two seconds of leaving the tee, and there would be hardly any flight left to join
        // after the waits in this test.
        flight.lshotbeziertime[^1] = 8000;
        Send(new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Rival, shotCnt = 1, shotInfo = flight });
        pilot.WaitSeconds(0.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        // Reaching PS_AIM means that the whole chain of flight, rest and next address has run
        // although the result was received before the watching began.
        pilot.WaitUntil("it rests, and the next stroke is aimed", () => rival.PlayerState == PLAYERSTATE.PS_AIM, 30f);
        Assert.False(rival.UsesItem(eSPEND_TYPE.WINDSHIELD));
    }

    /// <summary>
    /// A player who has skipped the flight is ahead of those who watch. They must see the stroke, not the golfer's face after the last one.
    /// </summary>
    [Fact]
    public void The_next_stroke_is_shown_even_while_its_golfer_is_still_in_focus()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f);
        SendStrike(rival, stop);
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        SendFlight(rival, stop);
        pilot.WaitUntil("it rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 30f);
        // The camera turns to the golfer after the shot, as it may when his ball has come to rest.
        // Half a second later his next stroke arrives and has to end this scene.
        CameraManager.Instance.StartCeremony(CAMERA_CEREMONY.CEREMONY_SHOTEND);
        pilot.WaitSeconds(0.5f);
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitUntil("the next one flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        // By the time the second ball flies, the ceremony must have given way to the shot, with no
        // error from the interrupted scene.
        Assert.False(CameraManager.Instance.IsCeremony);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_box_a_joined_ball_reaches_is_seen_opening()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        CTerrain terrain = CTerrain.Instance;
        // A box is set up and its place worked out for the rival, because its distance depends on
        // the golfer. The stroke is then aimed at that place instead of at the cup.
        terrain.SetSkillFieldEventSetting(1, 0);
        Vector3 box = terrain.SearchFieldEventPos(rival, SceneObject.Find("skill_line")!.Transform, 1, 0);
        // The speed is searched by simulation, so the ball really comes down near the box. With
        // the default speed the flight would not have to pass it.
        SendStrike(rival, box, speed: FindSpeedTo(rival, box));
        pilot.WaitSeconds(1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        Assert.NotNull(SceneObject.Find("SKILL"));
        SendFlight(rival, box);
        pilot.WaitUntil("the box opens", static () => SceneObject.Find("SKILL") is null, 20f);
        // The box opens while the ball is still in motion. If the state had already changed, it
        // would have vanished with the end of the stroke and not by being hit.
        Assert.Equal(PLAYERSTATE.PS_SHOT, rival.PlayerState);
    }

    /// <summary>The speed with which a ball stops near a place.</summary>
    static float FindSpeedTo(CPlayer golfer, Vector3 point)
    {
        // A separate physics object is used, so the trials do not disturb the shared CPhysics
        // instance that shows the real ball.
        var trial = new CPhysics();
        float speed = 0.03f;
        do
        {
            trial.SetPosition(golfer.m_sBallSourcePosition, replayshot: false);
            // The speed is raised before each trial, so the first one uses 0.0305. Club and launch
            // angle match the defaults of SendStrike, otherwise the speed found would not suit the
            // real stroke.
            trial.StartPhysics(new Strike(eCLUB_TYPE.CT_1W, new ShotLaunch(0f, 15f, 0f, speed += 0.0005f, 0f, 0f), point),
                ShotPurpose.TRIAL);
            trial.UpdatePhysics(isSimulate: true, 60f);
        }
        while (CUtil.GetDistXZ(trial.BallStoppedPosition, point) > 6f);
        // The search ends with the first speed whose ball stops within 6 m of the point. The point
        // has to be in reach of the club, and the small increase keeps the stopping place from
        // leaping over that circle.
        return speed;
    }

    /// <summary>
    /// On a slow connection, a short putt is over here before its result arrives. Otherwise, the golfer would stand there until the end of
    /// the hole.
    /// </summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(25f)]
    public void A_holed_ball_counts_as_holed_even_if_its_result_comes_late(float delay)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        // Only the strike is sent, so the game has to compute the flight itself and then wait for
        // the official outcome.
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 5f);
        // The end of the replay is awaited, and then the delay passes with the ball at rest. The
        // longer case holds the golfer in this state for 25 seconds.
        pilot.WaitUntil("it rests", static () => CPhysics.Instance.m_bReplayEnd, 20f);
        pilot.WaitSeconds(delay);
        SendFlight(rival, CTerrain.Instance.GetHolePos(), eTERRAIN_TYPE.HOLE);
        // Once the result says HOLE, the celebration must follow within two seconds, no matter how
        // long ago the ball stopped.
        pilot.WaitUntil("the golfer is happy", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 2f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>A special skill comes with its own club and aim, but the golfer may choose others.</summary>
    [Fact]
    public void A_special_shot_is_shown_with_its_golfers_club_and_aim()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        // An aim at a fifth of the way and a 7-iron differ from what a long stroke off the tee
        // would get, so values chosen by the skill itself would be noticed.
        Vector3 aim = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.2f);
        SendStrike(rival, aim, eCLUB_TYPE.CT_7I, SKILL.TORNADO);
        // The check is made while the skill is being cast, before the ball leaves. That is when
        // the watcher sees the club and the aim.
        pilot.WaitUntil("the skill is called", () => rival.PlayerState == PLAYERSTATE.PS_SKILLCAST, 2f);
        Assert.Equal((true, eCLUB_TYPE.CT_7I), (rival.IsSkillUse(SKILL.TORNADO), rival.m_eClubType));
        Assert.InRange(CUtil.GetDistXZ(aim, Target.AimPosition), 0f, 0.1f);
    }

    /// <summary>Otherwise, the ball would seem to land where it doesn't lie.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ball_joined_in_flight_flies_in_the_wind_of_its_strike(bool isGift)
    {
        BeginHole();
        // The wind is set to 8. The rival's jar brings it down to 5 for his ball alone, so the two
        // speeds show whose wind is in force.
        CTerrain.Instance.SetWind(8, 90);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // the server only knows items that somebody owns
        if (isGift) SendAction(new CPlayerAction { m_eAction = PLAYERACTION.ITEMUSE, m_nInt = WindJar });
        else Send(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitSeconds(1f);
        // The rival's stroke is under way but not in view, so the terrain must keep the wind of
        // the own golfer.
        Assert.Equal(8f, CTerrain.Instance.m_fCurWindSpeed); // for the player's own golfer
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitUntil("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        // When the flight is joined, the wind of the strike has to be restored: 8 lowered to 5 by
        // the jar, whichever of the two messages reported it.
        Assert.Equal(5f, CTerrain.Instance.m_fCurWindSpeed);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Each perfect shot in a row reduces the wind for the next one. This one ends the row, but was struck within it.</summary>
    [Fact]
    public void A_ball_joined_after_its_result_still_flies_in_its_own_wind()
    {
        const int StillAir = 314;
        BeginHole();
        CTerrain.Instance.SetWind(8, 90);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        rival.GetNetPlayer()!.deckInfos[0].charSkill[0] = new CHARACTER_SKILL_INFO { groupId = StillAir, level = 2 };
        // SetAbility recalculates the golfer from the changed deck. Without it, the new skill
        // would have no effect on the wind.
        rival.SetAbility();
        // The row of perfect shots is set before the strike. The result sent below does not
        // continue it, so the wind has to be remembered from the strike and cannot be worked out
        // again later.
        rival.GetNetPlayer()!.mRoundingRecords.mPerfectShotsInARow[(int)rival.mCharType] = 3;
        SendStrike(rival, CTerrain.Instance.GetHolePos());
        SendFlight(rival, CTerrain.Instance.GetHolePos());
        pilot.Step(3);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // State and wind are read directly after joining: 5 is the reduced wind of this stroke.
        // For the next ball the full 8 must be back, as the end of the test checks.
        Assert.Equal((PLAYERSTATE.PS_SHOT, 5f), (rival.PlayerState, CTerrain.Instance.m_fCurWindSpeed));
        pilot.WaitUntil("he steps up to his next ball", () => rival.PlayerState == PLAYERSTATE.PS_AIM, 60f);
        Assert.Equal(8f, CTerrain.Instance.m_fCurWindSpeed);
    }

    /// <summary>
    /// A player who has skipped the flight steps up to the next ball, and may use an item while watchers still see the last one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Items_another_player_uses_before_his_last_ball_rests_apply_to_the_next(bool strikesImmediately)
    {
        WatchRival();
        CTerrain.Instance.SetWind(8, 90);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f);
        // The first jar belongs to the first stroke and is used up with it. It makes sure that
        // clearing the old item does not also remove the second one.
        SendWindJar();
        SendStrike(rival, stop);
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        SendFlight(rival, stop);
        pilot.WaitUntil("it rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 30f);
        // This jar arrives while the first ball has stopped but the golfer has not yet stepped up
        // to the next. It must be kept for that stroke.
        SendWindJar();
        if (strikesImmediately) SendStrike(rival, CTerrain.Instance.GetHolePos());
        // Without an immediate strike the next stroke is seen at PS_AIM, and with one it is seen
        // as its ball flies. The item and the wind of 5 must be in force in both cases.
        pilot.WaitUntil("the next stroke is seen",
            () => rival.PlayerState == (strikesImmediately ? PLAYERSTATE.PS_SHOT : PLAYERSTATE.PS_AIM), 10f);
        Assert.Equal((true, 5f), (rival.UsesItem(eSPEND_TYPE.WINDSHIELD), CTerrain.Instance.m_fCurWindSpeed));
        Assert.Empty(pilot.Errors);

        static void SendWindJar() =>
            Send(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
    }

    /// <summary>
    /// A player who has skipped the flight may be watched again at once. Otherwise, the remaining distance would cover the next aim.
    /// </summary>
    [Theory]
    [InlineData(eTERRAIN_TYPE.FAIRWAY)]
    [InlineData(eTERRAIN_TYPE.WATERHAZARD)]
    public void Words_about_a_resting_ball_give_way_to_the_next_turn(eTERRAIN_TYPE lie)
    {
        CEngine.Instance!.m_fLookCharacterShotEndDirectionPercent = 0f;
        WatchRival();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f);
        SendStrike(rival, stop);
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        SendFlight(rival, stop, lie);
        pilot.WaitUntil("it rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 30f);
        UIIngameShow words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!;
        // Which notice appears depends on the lie: the remaining distance on the fairway or the
        // lost ball in the water. One of them must be up, or there would be nothing to clear.
        Assert.True(words.objRemainDistance.Active || words.objLostBall.IsActive);
        // The next aim is set directly, without the pause that normally follows a ball at rest.
        // That is how it looks when the golfer is watched again at once.
        rival.SetState(PLAYERSTATE.PS_AIM);
        pilot.WaitSeconds(1f);
        Assert.False(words.objRemainDistance.Active || words.objLostBall.IsActive);
        // Image texts carry the name of their kind on the parent object. None of the shot-result
        // kind may remain under the root, even if the two notices above are already hidden.
        Assert.DoesNotContain(words.imageTextRoot.Object.GetAllInChildren<UIRect>(),
            static message => message.Parent!.Object.Name == nameof(eShowResultType.SHOT_RESULT));
    }

    /// <summary>Nobody saw the rival choose, or the rival's last ball was still moving.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Choices_another_player_made_unseen_show_as_soon_as_he_aims(bool isEarly)
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f);
        // The 9 m sideways keep this aim off the straight line to the cup, so it cannot be
        // mistaken for the aim that the game would choose itself.
        Vector3 aim =
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(stop, CTerrain.Instance.GetHolePos(), 0.6f) + new Vector3(9f, 0f, 0f));
        if (isEarly) WatchRivalNow();
        SendStrike(rival, stop);
        // If the rival is not watched yet, the first half of the condition is true and the wait
        // ends at once. Otherwise it lasts until the ball is in the air.
        pilot.WaitUntil("the ball flies", () => !isEarly || rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        SendFlight(rival, stop);
        pilot.Step(2);
        // Both choices belong to the second stroke but arrive right after the first one's result.
        // In the early case the first ball is still moving on the screen, so they have to be held
        // back until the golfer aims.
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aim });
        if (!isEarly)
        {
            // In the other case, six seconds pass before anybody looks. The first ball has come to
            // rest by then, and the choices must be found in what was recorded.
            pilot.WaitSeconds(6f);
            WatchRivalNow();
        }
        pilot.WaitUntil("he aims", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM }, 30f);
        // Two more steps after PS_AIM allow the stored choices to be applied; the aim and the
        // shape are then compared.
        pilot.Step(2);
        Assert.Equal(0f, CUtil.GetDistXZ(aim, Target.AimPosition), 0.1f);
        Assert.Equal(SKILL.DRAWSHOT, rival.GetCurSkill(SKILLTYPE.NORMAL));
        Assert.Empty(pilot.Errors);

        static void WatchRivalNow() => ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
    }

    /// <summary>The server gets no messages about it before the hole is open.</summary>
    [Fact]
    public void An_aim_set_while_waiting_is_sent_on_teeing_off()
    {
        // The drag turns the aim while the golfer is still on standby, before the hole is open.
        // The step lets the game react to it.
        UIManager.Instance!.TouchOnDragCallback!(new Vector2(120f, 0f));
        pilot.Step();
        BeginHole();
        var sentAction = new CPlayerAction();
        // The newest action is taken from the timeline of the own player's last shot and decoded
        // like a received message. It must be an aiming move whose target equals the aim now on
        // the screen.
        sentAction.ReadPacketMessage(new sGAME_NOT_GAME_CONTROL_PLAY
        {
            gameControlPlayData = Room.m_tMyPlayer.mRoundingRecords.mRecords.LastShotTimeline!.PlayerActionDataList[^1].PlayerActionData,
        });
        Assert.Equal((PLAYERACTION.FIXEDVIEWMOVE, Target.AimPosition), (sentAction.m_eAction, sentAction.m_sVector));
    }

    /// <summary>A new watcher sees the golfer before this message arrives.</summary>
    [Fact]
    public void Another_players_available_items_show_as_soon_as_they_are_announced()
    {
        const int Soda = 12;
        WatchRival();
        // The announcement holds one list for each player index. Index 1 selects the second list;
        // the first one is empty, so reading the wrong entry would leave the button without its
        // count.
        Room.GetPlayerByVexaID(Rival)!.playerIndex = 1;
        UISpendItemButton button = UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!.m_sItemButtonList
            .Find(static button => button.m_eSpendType == eSPEND_TYPE.PERFECTDRINK)!;
        // The count must not already read x7, otherwise the final comparison would prove nothing
        // about the message.
        Assert.NotEqual("x7", button.m_sItemCount.text);
        Send(new sGAME_NOT_ROOM_JOINER_SPEND_ITEMS { spendInfos = [[], [new SPEND_ITEM { spendId = Soda, spendCnt = 7 }]] });
        pilot.Step(2);
        Assert.Equal((true, "x7"), (button.Object.Active, button.m_sItemCount.text));
    }

    /// <summary>The rival stays as transparent as before while choosing a shot and swinging, and disappears with the ball.</summary>
    [Fact]
    public void A_player_who_strikes_beside_the_own_golfer_is_seen_until_his_ball_is_away()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 point = CTerrain.Instance.GetBallPosition(Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f));
        // The own golfer stands 3 m beyond the rival's ball, on the line from the tee. UnitXZ
        // drops the height, so the distance is measured on the ground.
        CPlayerManager.MyPlayerInstance()!.SetPosition(point + 3f * BallMaths.UnitXZ(point - rival.m_sBallSourcePosition));
        rival.SetPosition(point);
        rival.SetState(PLAYERSTATE.PS_AIM);
        rival.SetClub(eCLUB_TYPE.CT_SW);
        // After one second the fading is complete. The pair then measured, shown with an opacity
        // of 0.4, is the reference for the next two comparisons.
        pilot.WaitSeconds(1f);
        (bool, float) fadedAppearance = GetAppearance();
        Assert.Equal((true, 0.4f), fadedAppearance);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        pilot.WaitSeconds(0.1f);
        // This confirms that the choice has been handled and the club still fits. Otherwise, an
        // unchanged appearance might just mean that nothing had happened yet.
        Assert.True(rival.IsSkillUse(SKILL.DRAWSHOT) && rival.IsAbleClub(rival.m_eClubType));
        Assert.Equal(fadedAppearance, GetAppearance());
        SendStrike(rival, CTerrain.Instance.GetHolePos(), eCLUB_TYPE.CT_7I);
        pilot.WaitSeconds(1f);
        Assert.Equal(fadedAppearance, GetAppearance());
        SendFlight(rival, CTerrain.Instance.GetHolePos());
        pilot.WaitSeconds(1f);
        // One second after the flight was reported, the rival is fading out, so the opacity lies
        // between the reference and zero. Two seconds later he must be hidden completely.
        Assert.InRange(GetAppearance().Opacity, 0.1f, 0.3f);
        pilot.WaitSeconds(2f);
        Assert.False(rival.m_bShow);

        (bool IsShown, float Opacity) GetAppearance() => (rival.m_bShow, rival.m_sPlayerShaderObject!.m_fTransparency);
    }

    /// <summary>Players must see where the balls beside theirs end up.</summary>
    [Fact]
    public void A_ball_struck_beside_the_own_golfer_is_visible()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f);
        SendStrike(rival, stop);
        SendFlight(rival, stop);
        pilot.WaitSeconds(1f);
        // The rival is not the golfer in view, yet his ball has to be drawn while it flies.
        Assert.Equal((false, true), (rival.m_bMain, rival.m_CBall!.IsVisible));
        pilot.WaitSeconds(2f);
        Assert.Equal(0f, CUtil.GetDistXZ(stop, rival.GetBallPos()), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_watcher_sees_the_same_gusts_as_the_golfer()
    {
        // The two units make the wind differ in strength and change between strokes. The friendly
        // match's option FAST sets the level from which the gusts are drawn.
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleType =
                eSPECIAL_RULE_CATEGORY.WIND, ruleInfoIndex = [(int)SPECIAL_RULE_WIND_UNIT.INTENSITY, (int)SPECIAL_RULE_WIND_UNIT.CHANGE],
        });
        FriendlyMatchManager.Instance.MultiFriendlyMatchOption.windSpeed = eWIND_VELOCITY.FAST;
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!, myGolfer = CPlayerManager.MyPlayerInstance()!;
        (float, float) GetWindWhileWatching()
        {
            CPlayerManager.SetActive(myGolfer, true);
            // Leaves a wind that the rules would not produce: an angle of 400 is beyond a full
            // circle. If changing to the rival did not set his own wind, this value would be
            // returned and seen.
            CTerrain.Instance.SetWind(1, 400);
            CPlayerManager.SetActive(rival, true);
            return (CTerrain.Instance.m_fCurWindSpeed, CTerrain.Instance.m_fCurWindAngle);
        }
        Assert.Equal((0f, 0f), GetWindWhileWatching()); // as announced for the hole
        // With a record of one stroke, the rival is now about to play his second. The first stroke
        // keeps the wind announced for the hole, and from the second on a gust is drawn.
        rival.GetNetPlayer()!.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1 });
        (float Speed, float Angle) gust = GetWindWhileWatching();
        Assert.InRange(gust.Speed, 3.6f, 7.4f);
        // Looking away and back must give the identical gust. It has to follow from the stroke's
        // circumstances, because a new random draw would differ from what the golfer himself sees.
        Assert.Equal(gust, GetWindWhileWatching());
    }

    /// <summary>A player who returns to the round, or whose machine was busy, receives both strokes at once.</summary>
    [Fact]
    public void A_stroke_arriving_during_the_last_one_flies_in_its_own_gust()
    {
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(
            new() { ruleType = eSPECIAL_RULE_CATEGORY.WIND, ruleInfoIndex = [(int)SPECIAL_RULE_WIND_UNIT.INTENSITY] });
        FriendlyMatchManager.Instance.MultiFriendlyMatchOption.windSpeed = eWIND_VELOCITY.FAST;
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 cup = CTerrain.Instance.GetHolePos();
        // The first stroke is played in the still air that was announced for the hole, so any wind
        // at the end must belong to the second one.
        SendStrike(rival, cup);
        pilot.WaitUntil("the first swing is seen", () => rival.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 2f);
        SendFlight(rival, Vector3.Lerp(rival.m_sBallSourcePosition, cup, 0.5f));
        // The second strike arrives while the first swing is still being shown, directly after the
        // first result. The game has to finish or shorten the first stroke before it starts this
        // one.
        SendStrike(rival, cup);
        // StrokeNumber separates the two flights; without it the first ball in the air would
        // already satisfy the wait, with the wrong wind.
        pilot.WaitUntil("the second ball flies", () => rival is { PlayerState: PLAYERSTATE.PS_SHOT, StrokeNumber: 2 }, 5f);
        Assert.InRange(CTerrain.Instance.m_fCurWindSpeed, 3.6f, 7.4f); // the first one flew in still air
    }

    /// <summary>A shape that no player has chosen isn't reported.</summary>
    [Fact]
    public void A_watcher_sees_the_shape_the_rules_give_a_shot()
    {
        // The rule allows two shapes. The one listed first, HIGHSHOT, must apply to a golfer who
        // has not chosen.
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleType = eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY, ruleInfoIndex = [(int)SKILL.HIGHSHOT, (int)SKILL.DRAWSHOT],
        });
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        CPlayerManager.SetActive(rival, true);
        Assert.Equal(SKILL.HIGHSHOT, rival.GetCurSkill(SKILLTYPE.NORMAL));
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        pilot.Step(2);
        // The view goes to the own golfer and back. Without a memory of the rival's choice, the
        // second change would put the rule's first shape in place again.
        CPlayerManager.SetActive(CPlayerManager.MyPlayerInstance(), true);
        CPlayerManager.SetActive(rival, true);
        Assert.Equal(SKILL.DRAWSHOT, rival.GetCurSkill(SKILLTYPE.NORMAL)); // the rival's own choice among them
    }

    /// <summary>The box is as far out as each golfer drives, until that golfer has opened it.</summary>
    [Fact]
    public void A_watcher_sees_the_golfers_skill_box_and_not_his_own()
    {
        static bool IsBoxVisible() => SceneObject.Find("SKILL") is not null;
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        CTerrain.Instance.SetSkillFieldEvent(myGolfer, isHoleStart: true);
        // The own golfer finds a skill on this hole, so his box is used up and must be invisible
        // while he is in view.
        myGolfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        BeginTurn();
        pilot.Step(2);
        Assert.False(IsBoxVisible());
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // The rival has not opened his box yet. The check comes right after the change of view,
        // without a step, so the box has to appear within the call.
        Assert.True(IsBoxVisible());
        // Now the rival opens his box too. The view goes back to the own golfer and returns, so
        // that the box is worked out anew for the rival.
        Send(new sGAME_NOT_FIELD_EVENT_GET { uniqueId = Rival, skillId = (int)SKILL.TORNADO });
        BeginTurn();
        pilot.Step(2);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.False(IsBoxVisible());
    }

    /// <summary>
    /// Finds the card by the name on display, including cards that are hidden at the moment. It
    /// returns null if no card carries the name, so the group must have been filled with the room's
    /// players before.
    /// </summary>
    static UI_NameCardMulti FindRivalsCard() =>
        UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object.GetAllInChildren<UI_NameCardMulti>(includeHidden: true)
        .Find(static card => card.m_sCurName.text == Room.GetPlayerByVexaID(Rival)!.DisplayName)!;

    /// <summary>
    /// Otherwise, the view would go to two golfers at once: the one who was touched, and the best of those who are still playing.
    /// </summary>
    [Fact]
    public void A_touch_on_anothers_card_does_not_interrupt_the_own_golfers_celebration()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        UI_NameCardMulti card = FindRivalsCard();
        myGolfer.SetState(PLAYERSTATE.PS_HOLEIN);
        card.OnClick();
        // During PS_HOLEIN the touch is ignored and the own golfer stays in view.
        Assert.Equal((true, false), (myGolfer.m_bMain, rival.m_bMain));
        myGolfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        // The celebration is over and the game reports it. This step moves the view on, and the
        // rival must then be the one golfer in view.
        myGolfer.GAME_REQ_GAME_SHOT_MOTION();
        Assert.Equal((false, true), (myGolfer.m_bMain, rival.m_bMain));
    }

    [Fact]
    public void The_cup_has_the_width_it_has_for_the_watched_golfer()
    {
        const int OpenDoor = 513;
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        rival.GetNetPlayer()!.deckInfos[0].charSkill[0] = new CHARACTER_SKILL_INFO { groupId = OpenDoor, level = 3 };
        // The rival's ability is recalculated after the deck has changed, because the cup's ratio
        // is taken from it when he comes into view.
        rival.SetAbility();
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.Equal(1.15f, CTerrain.Instance.HoleRatio);
        BeginTurn();
        pilot.Step(2);
        // Back at the own golfer, who lacks this skill, the ratio must be 1 again. A leftover 1.15
        // would let his balls drop too easily.
        Assert.Equal(1f, CTerrain.Instance.HoleRatio);
    }

    /// <summary>
    /// What the rival has learned lengthens a wedge less than a driver. Otherwise, a bubble would wait for the ball in the wrong place.
    /// </summary>
    [Theory]
    [InlineData(eCLUB_TYPE.CT_1W)]
    [InlineData(eCLUB_TYPE.CT_SW)]
    public void Other_players_clubs_reach_as_far_as_on_their_own_devices(eCLUB_TYPE club)
    {
        const int FullTurn = 201;
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        PLAY_DECK_INFO deck = rival.GetNetPlayer()!.deckInfos[0];
        // A base of 1000 is needed for a reach that later changes can be compared with.
        deck.eqGearTotalAbt[0] = 1000;
        float reachBefore = GetReach();
        deck.charSkill[0] = new CHARACTER_SKILL_INFO { groupId = FullTurn, level = 5 };
        float reachWithSkill = GetReach();
        // The skill is taken away again and replaced by 100 more points of gear. At level 5 it
        // must be worth exactly these 100 points, for a wedge as well as for a driver.
        deck.charSkill[0] = new CHARACTER_SKILL_INFO();
        deck.eqGearTotalAbt[0] += 100;
        // Two things are compared in one go: the skill really lengthens the club, and its effect
        // equals that of the gear. The call inside computes the reach with the extra points.
        Assert.Equal((true, GetReach()), (reachWithSkill > reachBefore, reachWithSkill));

        float GetReach()
        {
            // SetAbility takes the stats from the deck, and Reset lets the golfer's clubs follow
            // them. Both are needed before the distance is read.
            rival.SetAbility();
            rival.Reset();
            return rival.GetClubDist(club);
        }
    }

    /// <summary>All seven pieces are the same for both, whatever each has at home, and whatever cards are in it.</summary>
    [Fact]
    public void Equal_gear_rules_apply_to_other_players_looks_and_shots()
    {
        const int HeronWood = 410051, PowerCard = 1;
        NetPlayer rival = Room.GetPlayerByVexaID(Rival)!;
        PLAY_DECK_INFO deck = rival.deckInfos[0];
        (deck.eqGearTotalAbt[0], deck.eqSkillCardId[0], deck.eqSkillCardLevel[0]) = (5000, PowerCard, 1);
        // The stats are taken before the rule exists. They contain the deck's 5000 points and the
        // card's bonus.
        int[] ownStats = rival.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false)!;
        // The rule lends seven pieces with consecutive ids starting at HeronWood. They replace the
        // rival's gear and also what its card would add.
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(
            new() { ruleType = eSPECIAL_RULE_CATEGORY.GEAR_EQUIP, ruleInfoIndex = [.. Enumerable.Range(HeronWood, 7)] });
        int[] statsWithLentGear = rival.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false)!;
        Assert.Equal(Enumerable.Range(HeronWood, 7),
            rival.GetDeckInfo(eCHAR_TYPE.D02, isFriendChar: false)!.eqGearsInfo.Select(static gear => gear.itemId));
        int heronPower = Enumerable.Range(HeronWood, 7).Sum(static piece => ItemManager.Instance.GetItem(piece).gearInfo.power);
        // The lost power is the own gear's 5000 and the card's 10, less what the lent pieces
        // bring. Had the card still counted, the difference would be 10 smaller.
        Assert.Equal(5000 + 10 - heronPower, ownStats[0] - statsWithLentGear[0]);
        // Ending the round removes the lent gear, and the same query must return the original
        // stats.
        CEngine.Instance!.EndGame();
        Assert.Equal(ownStats, rival.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false));
    }

    /// <summary>
    /// The server has removed their points from the totals of the listed gear, because the game that reads a deck adds them.
    /// </summary>
    [Fact]
    public void Worn_cards_add_their_points_to_the_listed_gear_in_clan_rounds()
    {
        const int PowerCard = 1;
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        PLAY_DECK_INFO deck = Room.m_tMyPlayer.deckInfos[0];
        deck.eqSkillCardLevel[0] = 1;
        // The deck is read once with the card and once without. The difference is the card's 10
        // points, so the base stats of the golfer do not matter.
        Assert.Equal(10, GetPowerWith(PowerCard) - GetPowerWith(card: 0));

        int GetPowerWith(int card)
        {
            deck.eqSkillCardId[0] = card;
            // The stat has to be rebuilt after each change of the deck; a value stored before
            // would hide the card.
            CPlayerManager.MyPlayerInstance()!.SetPlayerStat();
            return CPlayerManager.MyPlayerInstance()!.GetPlayerStat(eABILITY_TYPE.POWER);
        }
    }

    /// <summary>Nobody else was watching the strike, and the next stroke is a new one.</summary>
    [Fact]
    public void A_watcher_after_a_stroke_sees_the_golfer_at_his_ball_without_its_help()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f);
        // The jar, the shape and the stroke all pass while the own golfer is in view. They are
        // spent when the ball rests, before the first look at the rival.
        Send(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        SendStrike(rival, stop);
        SendFlight(rival, stop);
        pilot.WaitUntil("the ball rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // On joining, the rival must stand at the resting place and not at the tee, with neither
        // the jar nor a skill carried over to his next stroke.
        Assert.Equal(0f, CUtil.GetDistXZ(rival.m_sBallSourcePosition, stop), 0.1f);
        Assert.Equal((false, false), (rival.UsesItem(eSPEND_TYPE.WINDSHIELD), rival.IsSkillUse()));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>A ball beside the player's own golfer takes longer to come down than its player needs for the next stroke.</summary>
    [Theory]
    [InlineData(SKILL.COUNT)]
    [InlineData(SKILL.DRAWSHOT)]
    public void A_putt_counts_as_one_even_if_its_golfer_has_not_been_seen_at_the_ball(SKILL skillBefore)
    {
        BeginHole();
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = skillBefore });
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The first ball comes to lie 2 m beside the cup, so the second stroke is a short putt.
        Vector3 cup = CTerrain.Instance.GetHolePos(), lie = CTerrain.Instance.GetTerrainHeightPosition(cup + new Vector3(2f, 0f, 0f));
        SendStroke(rival.m_sBallSourcePosition, lie, eCLUB_TYPE.CT_1W, eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.GREEN, 1);
        // The first flight is given much longer than this one second. The putt therefore arrives
        // before the golfer has been seen walking to the green.
        pilot.WaitSeconds(1f);
        SendStroke(lie, cup, eCLUB_TYPE.CT_LP, eTERRAIN_TYPE.GREEN, eTERRAIN_TYPE.HOLE, 2);
        pilot.Step(2);
        // The last record must describe a putt from a short distance with two shuttles. A golfer
        // still thought to be on the tee, or a skill left from before, must not change how it is
        // counted.
        Assert.True(rival.GetNetPlayer()!.mRoundingRecords.mRecords.GetLastShotRecord() is
        {
            mPuttingCount: 1,
            mPutt3: 1, mShuttle1: 0, mShuttle2: 1
        });
        Assert.Empty(pilot.Errors);

        void SendStroke(Vector3 from, Vector3 to, eCLUB_TYPE club, eTERRAIN_TYPE startLie, eTERRAIN_TYPE endLie, byte stroke)
        {
            // Unlike SendStrike and SendFlight, this helper takes start and end explicitly,
            // because the rival's ball source still lies at the tee when the putt is sent.
            Send(new sGAME_NOT_GAME_SHOT1
            {
                shotPlayerVexaKey = Rival,
                shotInfo = new SHOT_INFO1
                {
                    clubType = club, impactZone = eIMPACT_ZONE.NICE, ballspeed = 0.05f, ballposx = from.X, ballposy = from.Y,
                    ballposz = from.Z,
                    balldstx = to.X, balldsty = to.Y, balldstz = to.Z,
                },
            });
            var shot = new SHOT_INFO_EX
            {
                shotType = eSHOT_TYPE.NORMAL, clubType = (sbyte)club, startAreaType = (sbyte)startLie, endAreaType = (sbyte)endLie,
                shuttleCnt = 2,
                ballposx = from.X, ballposy = from.Y, ballposz = from.Z, ballresultx = to.X, ballresulty = to.Y, ballresultz = to.Z,
            };
            // Each point of the path gets the time 6000, so the ball is not down when the next
            // stroke follows.
            Array.Fill(shot.lshotbeziertime, 6000);
            Send(new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Rival, shotCnt = stroke, ballShotCount = stroke, shotInfo = shot });
        }
    }

    /// <summary>Skills also come without a box: by luck, or when other games report what their golfers hold.</summary>
    [Fact]
    public void A_box_a_golfer_has_opened_does_not_reappear()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        // The first skill comes from the box and marks the hole as done. The second comes without
        // a box and must not erase that mark.
        myGolfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        myGolfer.GetSpecialSkill(SKILL.WINDBREAKER, thishole: false);
        Send(new sGAME_NOT_FIELD_EVENT_GET { uniqueId = Rival, skillId = (int)SKILL.TORNADO });
        // The rival's box is reported first, then his game announces the same skill again as an
        // action. This later message says nothing about a box and must leave the mark in place.
        SendAction(new CPlayerAction
        {
            m_eAction = PLAYERACTION.GETSPECIALSKILL, m_eSpecialSkill = SKILL.TORNADO, m_eSpecialSkill2 = SKILL.COUNT
        });
        pilot.Step(2);
        Assert.All(Room.Players, static player => Assert.True(player.IsAcquiredSpecialSkillInCurrentHole()));
    }

    /// <summary>A card in the gear may use one that the golfer doesn't hold.</summary>
    [Theory]
    [InlineData(SKILL.WINDBREAKER, true)]
    [InlineData(SKILL.TORNADO, false)]
    public void A_stroke_takes_only_its_own_special_skill_from_a_rival(SKILL usedSkill, bool keepsSkill)
    {
        BeginHole();
        // The rival announces what he holds: one skill, with SKILL.COUNT for the empty second
        // place.
        SendAction(new CPlayerAction
        {
            m_eAction = PLAYERACTION.HAVESPECIALSKILL, m_eSpecialSkill = SKILL.TORNADO,
            m_eSpecialSkill2 = SKILL.COUNT
        });
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        SendStrike(rival, CTerrain.Instance.GetHolePos(), special: usedSkill);
        pilot.Step(2);
        // A stroke with WINDBREAKER leaves the held TORNADO alone, while one with TORNADO empties
        // the list. The comparison must be by skill and not by the mere fact that a special skill
        // was used.
        Assert.Equal(keepsSkill ? [SKILL.TORNADO] : [], rival.GetNetPlayer()!.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>The points that gear adds are paid by the server at the end.</summary>
    [Fact]
    public void The_result_lists_what_the_strokes_earned()
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        var ability = new AbilityData { idx = 1, effect = eABILITY_EFFECT.GREENBIRDPOINT, value = 3f };
        // The ability has to be known to ItemManager before it is given to the team. It would add
        // points on the green, and these must not slip into only one of the two totals compared
        // later.
        ItemManager.Instance.AddAbilityData(ability, ABILITY_SOURCE.GEAR_SET);
        InGameDataManager.Instance.SetTeamAbility(myGolfer, [ability]);
        Vector3 stop = CTerrain.Instance.GetHolePos() + new Vector3(2f, 0f, 0f);
        var notice = new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = myGolfer.mVexaID, shotCnt = 1, ballShotCount = 1,
            shotInfo = new SHOT_INFO_EX
            {
                shotType = eSHOT_TYPE.NORMAL, startAreaType = (sbyte)eTERRAIN_TYPE.TEEINGGROUND, endAreaType = (sbyte)eTERRAIN_TYPE.GREEN,
                remainDistance = 2f,
                gaugeCatchzoneType = (sbyte)myGolfer.GetImpactZone(), shuttleCnt = 1, ballresultx = stop.X, ballresulty = stop.Y,
                ballresultz = stop.Z,
            },
        };
        // The points are calculated by the server's own code from this stroke: first on the green,
        // longest drive, no skill found. The client is thus tested with amounts as they would
        // really be paid.
        Server.StrokePay.AddBirdPoints(notice, CTerrain.Instance.GetParNumber(),
            new StrokeBonuses.Context(HasFoundSkill: false, IsLongestDrive: true, IsFirstOnGreen: true));
        Send(notice);
        pilot.Step(2);
        Q4.GAME.RoundingRecord round = Room.m_tMyPlayer.mRoundingRecords;
        // The hole's result is made before the totals are read, so that the finished hole is part
        // of the round.
        Room.m_tMyPlayer.MakeHoleResult();
        Assert.True(round.TotalBirdPoint > 0f);
        // The list contains whole points, while the round adds up fractions, so the sum is cut to
        // an integer before it is compared. The check above it excludes agreement at zero.
        Assert.Equal((int)round.TotalBirdPoint, RoundBirdPoints.FromRound(round, CTerrain.Instance.mCurStage, hasGivenUp: false).Total);
    }

    /// <summary>For holes that the player hasn't seen, or that the game has forgotten, the server only reports the points.</summary>
    [Fact]
    public void Clan_mates_are_thanked_only_for_what_they_have_added()
    {
        BeginHole();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        Q4.GAME.RoundingRecord round = Room.m_tMyPlayer.mRoundingRecords;
        // A hole for which just the total of 60 points is known, without the strokes behind it.
        // None of these points may be attributed to the clan.
        round.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 9, mShotCount = 4, mBirdPoint = 60f });
        var notice =
            new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotCnt = 1, ballShotCount = 1, birdPointCnt = 1 };
        // The stroke pays 2 points more than a perfect shot is worth alone. These 2 are what clan
        // mates have added, and they must be the number on the single line that thanks them.
        notice.birdPoints[0] =
            new SHOT_BIRDPOINT
            {
                type = eSHOT_COMPENSATION.PERFECTSHOT,
                point = Server.StrokePay.PointsFor(eSHOT_COMPENSATION.PERFECTSHOT) + 2f
            };
        Send(notice);
        pilot.Step(2);
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME);
        List<UIHoleResutBirdpointSingleSlot> lines =
            UIWindowManager.Instance.HoleResult!.m_BirdPointBoard.Object.GetAllInChildren<UIHoleResutBirdpointSingleSlot>(
                includeHidden: true);
        Assert.Equal(
            "2", Assert.Single(lines, static line => line.nameText.text == CTextData.GetText("BIRDPOINT_COMPANY")).birdpointText.Content);
    }

    /// <summary>The game can't know everything that gear adds.</summary>
    [Fact]
    public void The_card_after_a_clan_round_adds_up_to_what_was_paid()
    {
        BeginHole();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        // The strokes seen on this device add up to 60 points.
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 1, mShotCount = 4, mBirdPoint = 60f });
        // The server has paid 75 points, and attributes a different number, 23, to gear. The card
        // must show the seen 60 and the rest up to the payment, 75 - 60 = 15, instead of the 23.
        Send(new sGAME_NOT_CLUB_MATCH_MODE_REWARD
        {
            birdPoint = 75,
            birdPointCntList = [new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDPOINT_ABILITY, cnt = 23 }]
        });
        pilot.Step(2);
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_RESULT);
        pilot.WaitSeconds(0.5f);
        Assert.Equal("60 (+15)", UIWindowManager.Instance.HoleResult!.m_BirdPointBoard.m_TotalBirdPointInfo.m_Sum!.text);
    }

    /// <summary>
    /// The play-off hole of the match to which <see cref="ReturnToMatch"/> leads, played from its second place; 0 while there is no
    /// play-off.
    /// </summary>
    int playOffHoleId;

    /// <summary>
    /// With 2, the match that ReturnToMatch builds has OtherHole as its second hole. Like the other
    /// fields here, it is read during that call and has to be set before.
    /// </summary>
    byte holeCount = 1;

    /// <summary>A trick that the player's caddie has learned.</summary>
    long caddieTrick;

    /// <summary>The meal that was active when the match began.</summary>
    BuffSimpleInfo? meal;

    /// <summary>Friends can also play stroke play.</summary>
    eMULTI_GAME_MODE mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH;

    /// <summary>
    /// The wind that the room message announces for the hole; the default of 0 means still air.
    /// </summary>
    double announcedWind;

    /// <summary>The player's form, as the server reports it.</summary>
    PLAYER_FORM form = new();

    /// <summary>Leaves the round, and returns to a match that has continued.</summary>
    void ReturnToMatch(Action<GAMEHISTORY_INFO, GAMEHISTORY_INFO> setHistory, long turnPlayer, params AsyncSocketClass[] laterNotices)
    {
        // Key, hole and saved memory are read first, because leaving the round takes the hole out
        // of play. The steps after that are: leave, restore the memory, describe the room with its
        // history, and open the hole.
        long me = Room.m_tMyPlayer.userVexaKey;
        uint hole = CTerrain.Instance.mCurHole!.mID;
        SharedRoundMemory? memory = SharedRoundMemory.Load();
        LeaveRound();
        if (memory is not null) LocalSaveManager.Instance!.Save("SharedRound", memory); // disconnected, but the round wasn't given up
        // One message carries all that a returning player learns: the rules, the holes, whose turn
        // it is and the history. The 255 as starting place is sent when there is no play-off and
        // is replaced below if there is one.
        var roomState = new sGAME_ANS_ROOM_WAITPLAYERJOIN
        {
            roomInfo = { mode = mode, stageIdx = 1010, holeCount = holeCount, usableSpend = true },
            gameHistory = { turnUniqueId = turnPlayer, roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = 2 },
            envHolecupIndex = 1, envWindPower = announcedWind, extraTimeHoleStartPos = 255, forms = [form],
        };
        roomState.roomInfo.courseHoleIds[0] = (int)hole;
        if (holeCount > 1) roomState.roomInfo.courseHoleIds[1] = OtherHole;
        // A play-off becomes the second entry of the course and is marked as the current hole,
        // starting from place 2.
        if (playOffHoleId != 0)
            (roomState.holeArrayIndex, roomState.extraTimeHoleStartPos, roomState.roomInfo.courseHoleIds[1]) = (1, 2, playOffHoleId);
        (roomState.joinInfo[0], roomState.joinInfo[1]) = (CreateJoinInfo(me, eCHAR_TYPE.D01), CreateJoinInfo(Rival, eCHAR_TYPE.D02));
        roomState.joinInfo[0].deckInfos[0].caddieSkill[0] = caddieTrick;
        if (meal is not null) (roomState.joinInfo[0].buffInfos[0], roomState.joinInfo[0].buffCount) = (meal, 1);
        // The callback receives the own history first and the rival's second. It runs before the
        // room message is sent, so a test can also use it to send something that has to arrive
        // earlier.
        GAMEHISTORY_INFO[] histories = roomState.gameHistory.gameHistory;
        (histories[0].userVexaKey, histories[1].userVexaKey) = (me, Rival);
        setHistory(histories[0], histories[1]);
        Send(roomState);
        DBTIMESTAMP now = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        // The rival is named as first to strike whatever the test does. Whose turn it is now
        // follows from the history or from the next-player message.
        Send(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = Rival, startTime = now });
        foreach (AsyncSocketClass notice in laterNotices) Send(notice);
        // The next-player message is the default ending. A test that passes its own messages
        // replaces it, which is how a return without an assigned turn is produced.
        if (laterNotices.Length == 0)
            Send(new sGAME_NOT_GAME_NEXT_PLAYER
            {
                nextShotPlayerVexaKey = turnPlayer, isOrderTurn = true, isTurnStart = true,
                shotStartTime = now
            });
    }

    void LeaveRound()
    {
        // Ending the round gives up the saved memory, so it is loaded before and written back
        // after. The room index makes EndGame lead to the friendly match's room, whose menu is
        // awaited at the end.
        SharedRoundMemory? memory = SharedRoundMemory.Load();
        FriendlyMatchManager.Instance.JoinRoomIndex = 1;
        CEngine.Instance!.EndGame();
        if (memory is not null) LocalSaveManager.Instance.Save("SharedRound", memory); // a game that loses its connection forgets nothing
        pilot.WaitUntil("the room is back", static () => UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>() is not null, 60f);
    }

    /// <summary>The messages about the hole must apply there, not to the lobby in which the player still is.</summary>
    [Fact]
    public void A_watcher_who_joins_on_the_second_hole_sees_who_plays()
    {
        const long Other = 78;
        const int NoWind = 200;
        var hole = (int)CTerrain.Instance.mCurHole!.mID;
        LeaveRound();
        (Room.IsObserverMode, Room.ObserverTargetPlayerVexaKey) = (true, Rival);
        // The second of two holes is being played: holeArrayIndex is 1, counted from zero. A wind
        // of 5 is announced, but the rule sent separately takes it away.
        var roomState = new sGAME_ANS_JOIN_ROOM_OBSERVER
        {
            roomInfo = { mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH, stageIdx = 1010, holeCount = 2 },
            gameHistory = { turnUniqueId = Other, roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = 2 },
            envHolecupIndex = 1, envWindPower = 5, extraTimeHoleStartPos = 255, holeArrayIndex = 1,
        };
        (roomState.roomInfo.courseHoleIds[0], roomState.roomInfo.courseHoleIds[1]) = (hole, OtherHole);
        (roomState.joinInfo[0], roomState.joinInfo[1]) = (CreateJoinInfo(Rival, eCHAR_TYPE.D01), CreateJoinInfo(Other, eCHAR_TYPE.D02));
        (roomState.gameHistory.gameHistory[0].userVexaKey, roomState.gameHistory.gameHistory[1].userVexaKey) = (Rival, Other);
        (roomState.gameHistory.gameHistory[0].shotCount, roomState.gameHistory.gameHistory[0].mapTile) = (4, (byte)eTERRAIN_TYPE.HOLE);
        DBTIMESTAMP now = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        // The request is completed first, so that the game expects the observer's answer. The
        // rule, the room, the opening of the hole and the turn then follow in the order in which
        // they build on one another.
        CNetwork.Instance.GAME_REQ_JOIN_ROOM_OBSERVER(Rival, roomIndex: 1).Await();
        Send(new sGAME_ANS_ROOM_SPECIAL_INFO { userSpecialRuleInfos = [new SPECIAL_RULE_INFO { groupSubID = NoWind }] });
        Send(roomState);
        Send(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = Rival, startTime = now });
        Send(new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = Other, isOrderTurn = true, isTurnStart = true, shotStartTime = now });
        pilot.WaitUntil("the golfer whose turn it is aims",
            static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Other, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // The announced 5 must have been replaced by the rule. A rule applied too late, after the
        // hole was set up, would leave a watcher with more wind than the players have.
        Assert.Equal(0f, CTerrain.Instance.m_fCurWindSpeed); // the same as for the players
        // a birdie counts as one
        Assert.Equal((5, -1), Room.OwnSide.mRoundingRecords.mRecords.GetLastShotRecord() is { } last ? (last.mPar, last.mScore) : default);
        Assert.Equal(Rival, Room.OwnSide.userVexaKey);
        // The touch asks for a change of the followed player. It takes effect when the server's
        // answer arrives, so the answer has to be sent before the new side is checked.
        UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object.GetAllInChildren<UINameCardMatch>()
            .ForEach(static card => card.OnClick());
        Send(new sGAME_ANS_CHANGE_OBSERVATION());
        pilot.WaitSeconds(0.5f);
        Assert.Equal(Other, Room.OwnSide.userVexaKey); // the server sends the result of the followed player
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The golfer with whom the hole began is no longer in view, so nobody waits until it stands at its ball.</summary>
    [Fact]
    public void A_watcher_who_switches_players_as_the_hole_is_shown_hears_how_it_continues()
    {
        const long Other = 78;
        BeginHole();
        // The name is given because the pilot finds the card to tap by its label. No golfer is
        // created by hand here; the next hole is loaded afterwards and brings all players of the
        // room.
        Room.AddPlayer(new NetPlayer(CreateJoinInfo(Other, eCHAR_TYPE.D03))
        {
            Name = "Finch", PlayerConnectingState = PlayerConnectState.PLAYING
        });
        (Room.IsObserverMode, Room.ObserverTargetPlayerVexaKey) = (true, Rival);
        // The second hole is announced while the first is open, with the rival as first player.
        // That makes him the golfer with whom the hole is shown.
        Send(new sGAME_NOT_GAME_HOLE_LOADING { holeArrayIndex = 1, firstShotUserVexaKey = Rival, envHolecupIndex = 1 });
        // Both conditions are needed: the rival could still be in view on the old hole, and the
        // index may change before his introduction begins.
        pilot.WaitUntil("the hole is shown",
            static () => CEngine.Instance!.m_nRoundingIndex == 2 && RivalInView is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Init(); // joined in the middle
        pilot.Step();
        pilot.Tap("NameCard - Finch");
        Assert.Equal(Other, CPlayerManager.CurPlayerInstance()!.mVexaID);
        // Messages that arrive during the introduction may be held until the first golfer is
        // ready. The view has left that golfer, so the test makes sure that this one is still
        // handled.
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Other });
        pilot.WaitUntil("his lost stroke counts", static () => CPlayerManager.GetRoomPlayerByVexaID(Other)!.GetHoleShotCount() > 1, 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Another stroke would be in vain: both continue together, each with the other's ball.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_after_his_stroke_waits_for_his_partner()
    {
        long[] players = ReturnToPair();
        // ReturnToPair reports the own stroke as struck by default, so the partner has to be shown
        // instead of the own golfer.
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        // Three quiet seconds prove that the view stays there and that the own golfer does not
        // begin another turn by himself.
        pilot.WaitSeconds(3f);
        Assert.True(CPlayerManager.CurPlayerInstance() is { mVexaID: Partner });
        // A single player in this call gets ball 1, the one that the partner began with. Only with
        // this message may the own golfer aim.
        SendNextPlayers(eSLOT_TEAM.RED_SLOT, players[0]);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 10f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_player_who_rejoins_his_pair_after_his_ball_was_counted_out_plays_the_other()
    {
        // Ball 0 has twice the par in strokes and counts as finished, although the last stroke was
        // not the own player's.
        long[] players = ReturnToPair(hasStruck: false, strokes: (byte)(2 * CTerrain.Instance.GetParNumber()));
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        SendNextPlayers(eSLOT_TEAM.RED_SLOT, players[0]);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 10f);
        // The other ball has not been struck, so the golfer must stand on the tee. The place of
        // the finished ball, halfway along the hole, would be wrong.
        Assert.Equal(0f, CUtil.GetDistXZ(CTerrain.Instance.m_sTShotPos, CPlayerManager.CurPlayerInstance()!.m_sBallSourcePosition), 0.01f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The server knows the saved time of the holes before, and at the end of this one also that of the strokes the player hasn't seen.
    /// </summary>
    [Fact]
    public void A_player_who_rejoins_a_pairs_match_sees_how_much_time_everybody_saved()
    {
        const int SavedOnHole = 30, SeenSavedOnHole = 12;
        // One value for each player, in the order that ReturnToPair returns: the own pair first,
        // then the opponents.
        int[] savedBefore = [40, 0, 25, 7];
        long[] players = ReturnToPair(savedSeconds: savedBefore);
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        // An iterator that reads the room anew each time it is enumerated, so both comparisons see
        // current totals.
        IEnumerable<int> GetSavedSeconds() =>
            players.Select(static key => Room.GetPlayerByVexaID(key)!.mRoundingRecords.TotalShotRemainTime);
        Assert.Equal(savedBefore, GetSavedSeconds());
        // Strokes seen on this device have saved 12 seconds so far. They are part of the 30 that
        // the server reports at the end, and must not be added on top.
        foreach (long key in players)
            Room.GetPlayerByVexaID(key)!.mRoundingRecords.mRecords.PushShotRecord(
                new Q4.GAME.ShotRecord { mShotCount = 3, mRemainTime = SeenSavedOnHole });
        var holeResult = new sGAME_NOT_GAME_HOLE_RESULT { count = 4 };
        for (int i = 0; i < players.Length; i++)
            (holeResult.data[i].playerVexaKey, holeResult.data[i].ballIndex, holeResult.data[i].remainTime) = (players[i], i % 2,
                SavedOnHole);
        ((GameRuleSwitchMatch)Room.CurGameRule!).EndHoleResultDirection([new MessageParam(holeResult)]);
        // The first player had 40 seconds and now has 70. A total of 82 would mean that the 12
        // seen here were counted twice.
        Assert.Equal(savedBefore.Select(static seconds => seconds + SavedOnHole), GetSavedSeconds());
    }

    [Fact]
    public void A_finished_player_is_told_to_wait_only_until_the_others_continue()
    {
        long[] players = ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.WaitSeconds(3f);
        // Both balls of the own pair are entered as holed, so the own player has nothing left to
        // play.
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        // Both opponents have struck and stand by. With nobody in action, the waiting notice is
        // the right thing to show.
        foreach (long other in players[2..]) CPlayerManager.GetRoomPlayerByVexaID(other)!.SetState(PLAYERSTATE.PS_SHOTEND);
        Room.CurGameRule!.WatchOthers();
        UIInGameSwitch sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIInGameSwitch>()!;
        pilot.WaitUntil("the notice is shown", () => sign.m_rootWaitObject.Active, 5f);
        SendNextPlayers(eSLOT_TEAM.BLUE_SLOT, players[2..]);
        // Either opponent will do, since both have been given a turn. The notice must be gone at
        // the moment one of them comes into view.
        pilot.WaitUntil("the others are seen", () => CPlayerManager.CurPlayerInstance() is { } watchedGolfer
            && players[2..].Contains(watchedGolfer.mVexaID),
            10f);
        Assert.False(sign.m_rootWaitObject.Active);
    }

    /// <summary>The server only knows the points of each ball, which the partners take turns to play.</summary>
    [Fact]
    public void A_member_who_returns_to_his_pair_keeps_his_bird_points()
    {
        var stroke = new Q4.GAME.ShotRecord { mShotCount = 1 };
        stroke.AddBirdPoint(eSHOT_COMPENSATION.PERFECTSHOT, 10f);
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(stroke);
        // The stroke is saved before leaving, because the return reads the own points from this
        // memory. The pair's history that the server sends has no room for them in this test.
        SharedRoundMemory.Save();
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        Assert.Equal(10f, Room.m_tMyPlayer.mRoundingRecords.TotalBirdPoint);
    }

    /// <summary>After the last ball has come to rest, some seconds pass until the next hole or the card.</summary>
    [Fact]
    public void Opponents_are_marked_as_watchable_only_while_they_play()
    {
        long[] players = ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        // The marks come in card order: the own player, the partner, the rival, the other
        // opponent. The own pair has finished both balls, so the two opponents are left.
        Assert.Equal([false, false, true, true], GetMarksAfterMotion(eSLOT_TEAM.RED_SLOT, 0, 1));
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        SendStrike(rival, GetPointOnHole(1f));
        SendFlight(rival, GetPointOnHole(1f), eTERRAIN_TYPE.HOLE);
        pilot.WaitUntil("his ball has dropped", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        // The rival's ball has dropped, but the server has not closed the turn yet. His mark must
        // go at once, while his partner keeps one.
        Assert.Equal([false, false, false, true], GetMarks()); // while the partner is still aiming
        Assert.Equal([false, false, false, true], GetMarksAfterMotion(eSLOT_TEAM.BLUE_SLOT));
        // One ball is left for two opponents. The rival is given the turn with it, so the mark
        // moves from his partner to him.
        SendNextPlayers(eSLOT_TEAM.BLUE_SLOT, players[2]); // they take turns with the remaining ball
        Assert.Equal([false, false, true, false], GetMarks());
        // The last ball is finished and nobody is playing, so no mark may remain during the
        // seconds before the next screen.
        Assert.Equal([false, false, false, false], GetMarksAfterMotion(eSLOT_TEAM.BLUE_SLOT, 1));

        IEnumerable<bool> GetMarksAfterMotion(eSLOT_TEAM team, params int[] finishedBalls)
        {
            // The finished balls are entered before the end of the motion is announced, because
            // the cards are refreshed with that message. Without any numbers, the turn ends but no
            // ball is finished.
            Room.GetParty((int)team)!.HoleOutList.AddRange(finishedBalls);
            Send(new sGAME_NOT_GAME_SHOT_MOTION_END { team = team });
            return GetMarks();
        }

        IEnumerable<bool> GetMarks()
        {
            pilot.Step(2);
            return UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object.GetAllInChildren<UINameCardSwitchPlayer>()
                .Select(static card => card.m_CanWatch.Active);
        }
    }

    /// <summary>The game knows at once that the ball will drop, and must show it all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_player_sees_the_ball_on_its_way_to_the_cup(bool isLast)
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.WaitSeconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        // In the last case the opponents' other ball is already holed, so the rival's is the final
        // one of the hole.
        if (isLast) Room.GetParty(isMyParty: false)!.HoleOutList.Add(1);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        SendStrike(rival, GetPointOnHole(1f));
        SendFlight(rival, GetPointOnHole(1f), eTERRAIN_TYPE.HOLE);
        pilot.WaitUntil("it rolls", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 5f);
        // With a ball left, the rival's partner has to stand by, otherwise he might be the better
        // golfer to watch.
        if (!isLast) CPlayerManager.GetRoomPlayerByVexaID(79)!.SetState(PLAYERSTATE.PS_SHOTEND);
        // The view is asked for while the ball is rolling. Its result already says that it drops,
        // but this must not make the rival count as finished.
        Room.CurGameRule!.WatchOthers();
        Assert.Equal(Rival, CPlayerManager.CurPlayerInstance()!.mVexaID);
        pilot.WaitUntil("it has dropped", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The rest of its way isn't worth a look, and some seconds pass until the hole's result.</summary>
    [Fact]
    public void A_player_whose_last_ball_is_about_to_drop_is_not_said_to_play_on()
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.WaitSeconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        Room.GetParty(isMyParty: false)!.HoleOutList.Add(1);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        SendStrike(rival, GetPointOnHole(1f));
        SendFlight(rival, GetPointOnHole(1f), eTERRAIN_TYPE.HOLE);
        // The ball is moving, but what remains of its way is too short for the game to offer it
        // for watching. The wait looks for this narrow moment.
        pilot.WaitUntil("it rolls on", () => rival.PlayerState == PLAYERSTATE.PS_SHOT && !rival.IsEnableObserveByShotTime(), 5f);
        Room.CurGameRule!.WatchOthers();
        pilot.WaitSeconds(2f);
        // Two seconds later the ball has dropped. In the meantime no sign may have claimed that
        // the opponents are still playing.
        Assert.Equal((PLAYERSTATE.PS_HOLEIN, false),
            (rival.PlayerState, UIWindowManager.Instance!.InGame!.GetGameUI<UIInGameSwitch>()!.m_rootWaitObject.Active));
    }

    /// <summary>Some seconds pass until the card. The player's clock must stop, because a stroke would be in vain.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_aiming_as_the_other_pair_gives_up_has_no_stroke_left(bool isWatched)
    {
        // Whether the own stroke has been played decides who is in view: the partner if it has,
        // the own golfer if it has not.
        long[] players = ReturnToPair(hasStruck: isWatched);
        // The comparison with isWatched picks the right golfer for both cases, since m_bMyPlayer
        // is false for the partner.
        pilot.WaitUntil("the golfer aims",
            () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.m_bMyPlayer != isWatched, 60f);
        Send(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = Rival });
        var holeResult = new sGAME_NOT_GAME_HOLE_RESULT { count = 4 };
        // The first two players are the own pair and win; the opponents lose. These messages end
        // the match while a golfer is still aiming.
        for (int i = 0; i < players.Length; i++)
            (holeResult.data[i].playerVexaKey, holeResult.data[i].holeResult) = (players[i], i < 2 ? eRESULT.WINNER : eRESULT.LOSE);
        Send(holeResult);
        Send(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.WINNER, playHoleCnt = 1 });
        pilot.WaitSeconds(1f);
        // One second after the result, neither the shot button nor a running clock may be left,
        // although the golfer had not finished his turn.
        Assert.Equal((false, false),
            (UIWindowManager.Instance!.InGame!.UiShotButton!.IsActive, CPlayerManager.CurPlayerInstance()!.IsShowRemainTime()));
        pilot.WaitUntil("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 15f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The other opponent has struck and gone to the ball, and only seems to aim.</summary>
    [Fact]
    public void A_finished_player_sees_the_opponent_who_still_has_to_strike()
    {
        long[] players = ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.WaitSeconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The rival strikes and then goes to his ball. He looks like an aiming golfer, but his
        // turn is over until his partner has struck as well.
        SendStrike(rival, GetPointOnHole(0.3f));
        SendFlight(rival, GetPointOnHole(0.3f));
        pilot.WaitUntil("his ball rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 5f);
        pilot.WaitUntil("he has gone to it", () => rival.PlayerState == PLAYERSTATE.PS_AIM, 5f);
        // Without a request, the opponent with a stroke still to play is shown. A request for the
        // rival must be honoured all the same.
        Assert.Equal(players[3], GetWatchedPlayer());
        Assert.Equal(Rival, GetWatchedPlayer(Rival)); // by a touch on the rival's card
        // A new turn for both: each may now strike, and the order among them decides.
        SendNextPlayers(eSLOT_TEAM.BLUE_SLOT, players[2..]);
        pilot.WaitSeconds(0.1f);
        CPlayerManager.GetRoomPlayerByVexaID(players[3])!.FocusView();
        Assert.Equal(Rival, GetWatchedPlayer()); // the first of those who may be about to strike, as both are now
        // The lost turn is assigned to the ball that this golfer has at the moment; the balls have
        // just been swapped, so the index has to be read from him.
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER
        {
            timeOverPlayerVexaKey = players[3],
            ballIndex = CPlayerManager.GetRoomPlayerByVexaID(players[3])!.m_nShotBallIndex
        });
        Assert.Equal(Rival, GetWatchedPlayer()); // the other one has run out of time

        long GetWatchedPlayer(long requestedPlayer = 0)
        {
            // The pause lets the last change of view and the walk to the ball come to an end, so
            // the request is judged in a settled state. Key 0 stands for no particular player.
            pilot.WaitSeconds(3f);
            ((GameRuleSwitchMatch)Room.CurGameRule!).ProcessObserve(isMyParty: false, requestedPlayer);
            return CPlayerManager.CurPlayerInstance()!.mVexaID;
        }
    }

    /// <summary>They strike whenever they like, and then stand at their balls until both have struck.</summary>
    [Fact]
    public void A_finished_player_is_led_to_an_opponent_in_action()
    {
        long[] players = ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.WaitSeconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        // The rival began with ball 0. A struck ball without a seen stroke must be enough to pass
        // him over in favour of his partner.
        Room.GetParty(isMyParty: false)!.GetBall(0)!.IsStruck = true; // before this device joined the hole
        Room.CurGameRule!.WatchOthers();
        Assert.Equal(players[3], CPlayerManager.CurPlayerInstance()!.mVexaID);
        // In this order the rival gets ball 1 and his partner ball 0, the reverse of the start.
        SendNextPlayers(eSLOT_TEAM.BLUE_SLOT, players[2..]);
        pilot.WaitSeconds(1f);
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER
        {
            timeOverPlayerVexaKey = players[3],
            ballIndex = CPlayerManager.GetRoomPlayerByVexaID(players[3])!.m_nShotBallIndex
        });
        pilot.WaitUntil("the other one is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Rival }, 3f);
        // With the order reversed, the rival gets ball 0 back and his partner ball 1. The view
        // stays with the rival until he has struck.
        SendNextPlayers(eSLOT_TEAM.BLUE_SLOT, players[3], Rival); // now with the rival's own ball
        pilot.WaitSeconds(3f);
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        SendStrike(rival, GetPointOnHole(0.3f));
        SendFlight(rival, GetPointOnHole(0.3f));
        // After the rival's ball has come to rest, his partner still has to play, so the view must
        // move on without another message.
        pilot.WaitUntil("his partner is seen after his stroke", () => CPlayerManager.CurPlayerInstance()!.mVexaID == players[3], 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The server's message arrives at about the moment when the partner's stroke has been seen here, and may be first.</summary>
    [Fact]
    public void Watching_a_partner_shows_that_the_pair_swaps_balls()
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.WaitSeconds(3f);
        CPlayer partner = CPlayerManager.CurPlayerInstance()!;
        SendStrike(partner, GetPointOnHole(0.3f));
        SendFlight(partner, GetPointOnHole(0.3f));
        pilot.WaitUntil("his ball rests", () => partner.PlayerState == PLAYERSTATE.PS_SHOTEND, 20f);
        // The end of the turn is announced when the ball has stopped but before the game has noted
        // the stroke as completely seen. The notice about the swap has to wait for both, in
        // whichever order they come.
        Send(new sGAME_NOT_GAME_SHOT_MOTION_END { team = eSLOT_TEAM.RED_SLOT });
        pilot.WaitUntil("it has been seen", () => partner.m_playerPacketState == PLAYERSTATE.PS_SHOTEND, 5f);
        // The notice must be up although the view was on the partner and not on the own golfer.
        Assert.True(UIWindowManager.Instance!.InGame!.GetGameUI<UIInGameSwitch>()!.m_rootObject.Active);
    }

    [Fact]
    public void Watching_a_partner_shows_the_players_around_him()
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_SHOTEND);
        CPlayer other = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        other.SetState(PLAYERSTATE.PS_AIM);
        // The opponent is put 5 m beside the watched partner, where he would be in the picture. He
        // is shown relative to the partner, since the own golfer is not the one in view.
        other.SetPosition(CPlayerManager.CurPlayerInstance()!.m_sBallSourcePosition + Vector3.UnitX * 5f);
        pilot.WaitSeconds(0.1f);
        Assert.True(other.m_bShow);
    }

    /// <summary>The partner simply continues.</summary>
    [Fact]
    public void A_watched_partner_has_his_time_again_after_a_break()
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        CPlayer partner = CPlayerManager.CurPlayerInstance()!;
        DateTime now = TimeManager.Instance.GetCurrentTime();
        // The partner's turn is dated back by a minute, so his displayed time is used up before
        // the message arrives.
        partner.TurnStartTime = now.AddMinutes(-1).DBTIMESTAMP();
        PLAYERSTATE ownState = CPlayerManager.MyPlayerInstance()!.PlayerState;
        // The server opens the hole again for the partner and his ball 1, with the current time as
        // start. The own golfer's state is compared before and after, because the message is not
        // about him.
        Send(new sGAME_NOT_GAME_HOLE_PLAYS
        {
            plays = [new HOLE_PLAY { firstShotPlayerVexaKey = Partner, startTime = now.DBTIMESTAMP(), ballIndex = 1 }]
        });
        pilot.WaitUntil("his time runs", () => partner.m_RemainTime > 10f, 5f);
        Assert.True(partner.IsShowRemainTime());
        Assert.Equal(ownState, CPlayerManager.MyPlayerInstance()!.PlayerState);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The partner's connection broke during the swing. The server waits ten seconds longer for an absent player, while a present one has a
    /// short turn after a missed one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Waiting_for_an_absent_player_shows_all_his_time(bool isDisconnected)
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        if (isDisconnected) Send(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Partner });
        // The partner loses a stroke with ball 1 and gets it back for another turn. The index has
        // to match in both messages, and SendNextPlayers gives a single player ball 1.
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Partner, ballIndex = 1 });
        SendNextPlayers(eSLOT_TEAM.RED_SLOT, Partner);
        pilot.WaitSeconds(1f);
        // An absent partner gets the normal period plus ten seconds, and a present one the shorter
        // period after a missed stroke.
        double fullTime = isDisconnected ? TimeManager.Instance.SHOT_PERIOD.TotalSeconds + 10
            : TimeManager.Instance.SHOT_PENALTY_PERIOD.TotalSeconds;
        // One second has passed, so the remaining time is a little below the full one. The range
        // of five seconds allows for that and still separates the two periods if they differ by
        // more.
        Assert.InRange(CPlayerManager.GetRoomPlayerByVexaID(Partner)!.m_RemainTime, fullTime - 5, fullTime);
    }

    /// <summary>The golfer's own last stroke may have been with another ball.</summary>
    [Fact]
    public void A_pairs_golfer_goes_to_the_ball_he_plays()
    {
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        CPlayer other = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // The last position is stored with the pair and the ball, not with the golfer. His ball
        // now lies at 0.3 of the hole although he has not struck it himself.
        Room.GetParty(isMyParty: false)!.PushShotRecord(other.m_nShotBallIndex,
            new Q4.GAME.ShotRecord { mShotCount = 1, CurBallPos = GetPointOnHole(0.3f) });
        other.SetState(PLAYERSTATE.PS_SHOTEND);
        pilot.WaitUntil("he has gone to his ball", () => other.PlayerState == PLAYERSTATE.PS_AIM, 5f);
        Assert.Equal(0f, CUtil.GetDistXZ(GetPointOnHole(0.3f), other.m_sBallSourcePosition), 0.01f);
    }

    /// <summary>The server only reports the last skill that was found, and counts the strokes by the pair's balls.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_still_has_both_skills()
    {
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1 });
        // Both skills are held locally and saved. The message that ReturnToPair builds names
        // neither, so they can come back only from the memory.
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: true);
        SharedRoundMemory.Save();
        ReturnToPair();
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        Assert.Equal([SKILL.BLACKHOLE, SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>They affect the next balls, in the same way on all screens.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_knows_what_everybody_has_left()
    {
        PLAYER_FORM[] forms = [CreateForm(Room.m_tMyPlayer.userVexaKey, 2, 12), CreateForm(Rival, 3, 21)];
        // The forms describe the own player and the rival, while savedSeconds covers all four in
        // player order, so the rival's 25 stands in third place.
        ReturnToPair(savedSeconds: [40, 0, 25, 0], forms: forms);
        pilot.WaitUntil("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        // The seconds from earlier holes and those from the current one are added: 40 + 12 for the
        // own player and 25 + 21 for the rival. The perfect shots in a row are taken over
        // unchanged.
        Assert.Equal([(2, 40 + 12), (3, 25 + 21)], forms.Select(static form => Room.GetPlayerByVexaID(form.userVexaKey)!.mRoundingRecords)
            .Select(static round => (round.mPerfectShotsInARow.Values.Single(), round.TotalShotRemainTime)));
        Assert.Equal(12f, Room.m_tMyPlayer.mRoundingRecords.SpareTime);

        static PLAYER_FORM CreateForm(long player, int perfect, int seconds) =>
            new() { userVexaKey = player, perfectShots = perfect, savedSeconds = seconds, spareSeconds = seconds };
    }

    /// <summary>
    /// The own player's team mate in matches of pairs. The opponents there are Rival and 79.
    /// </summary>
    const long Partner = 78;

    /// <summary>
    /// The position in the list decides the ball: the first player gets ball 1 and the second ball
    /// 0. Since the hole starts with ball 0 for the first of each pair, naming a pair in its usual
    /// order swaps the balls. No more than two players fit into one call.
    /// </summary>
    static void SendNextPlayers(eSLOT_TEAM team, params long[] players) => Send(new sGAME_NOT_GAME_NEXT_PLAYERS
    {
        team = team,
        nextPlayers = [.. players.Select(static (player, ball) => new NEXT_PLAYER
        {
            nextShotPlayerVexaKey = player, ballIndex = 1 - ball, isTurnStart = true, shotStartTime = TimeManager.Instance.GetCurrentTime()
                .DBTIMESTAMP(),
        })],
    });

    /// <summary>The hole began long ago, and the player's time is running.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_on_his_turn_aims_from_the_ball()
    {
        ReturnToPair(hasStruck: false);
        // Accepts any state from the introduction on, except PS_COUNT, so that a wrongly shown
        // introduction is caught by the assertion and not skipped by the wait.
        pilot.WaitUntil("the golfer stands there", static () => CPlayerManager.CurPlayerInstance() is
        {
            m_bMyPlayer: true,
            PlayerState: >= PLAYERSTATE.PS_INTRO and not PLAYERSTATE.PS_COUNT
        }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        Assert.NotEqual(PLAYERSTATE.PS_INTRO, golfer.PlayerState);
        // The golfer's time is already running, so he has three seconds to get ready to strike.
        pilot.WaitUntil("the golfer aims", () => golfer.PlayerState == PLAYERSTATE.PS_AIM, 3f);
        Assert.Equal(0f, CUtil.GetDistXZ(GetPointOnHole(0.5f), golfer.m_sBallSourcePosition), 0.01f);
        // The club has to suit the place at mid-hole, and the target has to lie closer to the cup
        // than the ball does. Both would be wrong if they were left over from the tee.
        Assert.True(golfer.IsAbleClub(golfer.m_eClubType), $"{golfer.m_eClubType}");
        Assert.True(CUtil.GetDistXZ(golfer.m_sTargetPinPosition, CTerrain.Instance.GetHolePos()) < CUtil.GetDistXZ(
            golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()));
    }

    /// <summary>Returns to a match of pairs whose first balls have left the tee.</summary>
    /// <returns>The players, starting with the player's own pair.</returns>
    /// <param name="savedSeconds">The seconds saved on the holes before, by player.</param>
    long[] ReturnToPair(bool hasStruck = true, int[]? savedSeconds = null, byte strokes = 1, params PLAYER_FORM[] forms)
    {
        // This order determines everything below: index / 2 is the team and index % 2 the ball.
        // The own player is therefore in team 0 with ball 0.
        long[] players = [Room.m_tMyPlayer.userVexaKey, Partner, Rival, 79];
        var hole = (int)CTerrain.Instance.mCurHole!.mID;
        // The point is worked out while the hole is still loaded, before the round is left.
        Vector3 ballPosition = GetPointOnHole(0.5f);
        LeaveRound();
        var roomState = new sGAME_ANS_ROOM_WAITPLAYERJOIN
        {
            roomInfo = { mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, stageIdx = 1010, holeCount = 1 },
            gameHistory = { turnUniqueId = players[0], roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = 4 },
            envHolecupIndex = 1, extraTimeHoleStartPos = 255, forms = [.. forms],
        };
        roomState.roomInfo.courseHoleIds[0] = hole;
        DBTIMESTAMP now = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        var plays = new sGAME_NOT_GAME_HOLE_PLAYS();
        for (int i = 0; i < players.Length; i++)
        {
            roomState.joinInfo[i] = CreateJoinInfo(players[i], (eCHAR_TYPE)i);
            (roomState.joinInfo[i].playerIndex, roomState.joinInfo[i].team) = ((byte)i, (eSLOT_TEAM)(i / 2));
            // The same key goes into the player's history and into the last stroke of his ball, so
            // each of the four balls has somebody who struck it last.
            roomState.gameHistory.gameHistory[i].userVexaKey = roomState.gameHistory.lastShot[i / 2, i % 2].shotPlayerVexaKey = players[i];
            // Without given values all players start with 0 saved seconds.
            roomState.gameHistory.gameHistory[i].totalRemainTime = savedSeconds?[i] ?? 0;
            plays.plays.Add(new HOLE_PLAY { firstShotPlayerVexaKey = players[i], startTime = now, ballIndex = i % 2 });
        }
        // Details are filled in for the own player's first ball alone. The flag says whether its
        // stroke in this turn has been made, and the stroke count is separate from it: a ball can
        // lie at mid-hole and still be waiting to be struck.
        LASTSHOTINFO lastShot = roomState.gameHistory.lastShot[0, 0];
        (lastShot.isShotted, lastShot.shotCount, lastShot.posX, lastShot.posY, lastShot.posZ) = (hasStruck, strokes, ballPosition.X,
            ballPosition.Y, ballPosition.Z);
        Send(roomState);
        // The room has to exist before the hole can be opened, so this message comes second. It
        // replaces the single hole-play and next-player messages of stroke play.
        Send(plays);
        return players;
    }

    /// <summary>
    /// Gives 0 for the tee and 1 for the cup, with values between on the straight line, set down as
    /// a ball on the ground. It reads the current hole, so the result changes when another one is
    /// loaded.
    /// </summary>
    static Vector3 GetPointOnHole(float fraction)
    {
        CTerrain terrain = CTerrain.Instance;
        return terrain.GetBallPosition(Vector3.Lerp(terrain.m_sTShotPos, terrain.GetHolePos(), fraction));
    }

    /// <summary>
    /// Describes a player's ball as the server remembers it: the strokes made so far and where it
    /// lies.
    /// </summary>
    static void SetBall(GAMEHISTORY_INFO history, byte strokes, Vector3 point) =>
        (history.shotCount, history.posX, history.posY, history.posZ) = (strokes, point.X, point.Y, point.Z);

    [Fact]
    public void A_player_who_rejoins_a_match_stands_where_his_ball_lay()
    {
        const long DrumAbility = 202040101, FreeSodaTrick = 202010101;
        const int Chalk = 11, Soda = 12;
        caddieTrick = FreeSodaTrick;
        Vector3 lie = GetPointOnHole(0.6f);
        // The saved record has two strokes, the same number that the server reports below. That
        // makes it usable as the source of details that the server does not send.
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 2, mPerfectCount = 2, mFairwayOn = true });
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: true);
        Room.m_tMyPlayer.AcquireFieldItemInCurrentHole();
        SharedRoundMemory.Save();
        // The clan's ability is sent before the return, since the rebuilt round has to find it in
        // place.
        Send(new sGAME_ANS_ROOM_COMMON_ABT_INFO { abtIDs = [DrumAbility] });
        ReturnToMatch((own, _) =>
        {
            // The history gives two strokes, one of the two skills and two uses each of Chalk and
            // Soda. The rest has to come from the memory saved above.
            SetBall(own, 2, lie);
            own.fieldSkillInfo.id = (int)SKILL.TORNADO;
            own.spendItemUse[0] = new SPEND_ITEM { spendId = Chalk, spendCnt = 2 };
            own.spendItemUse[1] = new SPEND_ITEM { spendId = Soda, spendCnt = 2 };
        }, Room.m_tMyPlayer.userVexaKey);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        // Two strokes are behind the golfer, so the next one has the number 3.
        Assert.Equal(3, golfer.GetHoleShotCount());
        Assert.Equal(0f, CUtil.GetDistXZ(lie, golfer.m_sBallSourcePosition), 0.01f);
        // the card shows them
        Assert.True(Room.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord() is { mPerfectCount: 2, mFairwayOn: true });
        // the server only reports the last one
        Assert.Equal([SKILL.BLACKHOLE, SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        Assert.Equal(
            (1, true, true), (Room.m_tMyPlayer.mRoundingRecords.mFieldItemGetCount, Room.m_tMyPlayer.IsAcquiredFieldItemInCurrentHole(),
                Room.m_tMyPlayer.IsAcquiredSpecialSkillInCurrentHole())); // no box appears again
        Q4.GAME.SpendItemRecords spendRecords = Room.m_tMyPlayer.mRoundingRecords.mSpendRecords;
        // the round's limit counts them
        Assert.Equal([(Chalk, 2), (Soda, 1)], spendRecords.TotalSpendItem.Select(static item => (item.spendId, item.spendCnt)));
        // free items were used first
        Assert.Equal((0, 0), (spendRecords.CheckFreeItemUseRound(Soda, 1), spendRecords.CheckFreeItemUseRound(Chalk, 2)));
        Assert.True(UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!.IsActive);
        Assert.Single(InGameDataManager.Instance.ClubAbilities); // the clan still helps
        Assert.True(CaddieMissionManager.Instance.IsCaddieMissionActive()); // the caddie's wish is still active
        Assert.Equal(eFIELD_ITEM_POS.NONE, Room.m_tMyPlayer.GetFieldItemHole()); // friendly rounds aren't paid
    }

    /// <summary>The server counts a stroke that was never played, and only knows the last skill that was found.</summary>
    [Fact]
    public void A_player_who_missed_his_turn_offline_still_has_his_skills()
    {
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 2 });
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: false);
        SharedRoundMemory.Save();
        ReturnToMatch((own, _) =>
        {
            // The server counts 4 strokes where the memory has 2. The difference must not make the
            // memory useless for the skills, although the strokes themselves no longer match.
            SetBall(own, 4, GetPointOnHole(0.6f));
            own.fieldSkillInfo.id = (int)SKILL.TORNADO;
        }, Rival);
        pilot.Step(2);
        Assert.Equal([SKILL.BLACKHOLE, SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>Even if it breaks before the server has confirmed the stroke.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Disconnecting_after_the_strike_still_uses_up_its_skill(bool isConfirmed)
    {
        BeginHole();
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: false);
        // The memory is saved before the strike, so it still lists both skills. Which one has been
        // used must be learned from elsewhere.
        SharedRoundMemory.Save();
        if (isConfirmed)
            Send(new sGAME_NOT_GAME_SHOT1
            {
                shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey,
                shotInfo = new SHOT_INFO1 { skill2 = SKILL.TORNADO }
            });
        pilot.Step(2);
        // The form reports one used skill and its kind. ReturnToMatch sends it with the room, so
        // it is set first; from it the game can remove TORNADO and keep BLACKHOLE.
        form = new PLAYER_FORM { userVexaKey = Room.m_tMyPlayer.userVexaKey, usedSkills = 1, lastSkill = (int)SKILL.TORNADO };
        ReturnToMatch((own, _) => SetBall(own, 1, GetPointOnHole(0.6f)), Rival);
        pilot.Step(2);
        Assert.Equal([SKILL.BLACKHOLE], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>The player's time is running, and showing the hole first would take up to nine seconds of it.</summary>
    [Fact]
    public void A_player_who_rejoins_on_his_turn_on_the_tee_aims_immediately()
    {
        // The own messages replace the next-player message, so the golfer learns from the room and
        // the hole-play message that it is his turn.
        ReturnToMatch(static (_, _) => { }, Room.m_tMyPlayer.userVexaKey, new sGAME_ANS_AI_CHANGE(),
            new sGAME_NOT_GAME_HOLE_PLAY
            {
                firstShotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey,
                startTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP()
            });
        pilot.WaitUntil("the hole is there", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_INIT }, 60f);
        // Two seconds are too short for the introduction of the hole, so the golfer can aim in
        // time only if it is left out.
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 2f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>In this round, the strokes are the player's own, and no longer the pair's.</summary>
    [Fact]
    public void A_player_who_was_in_a_pair_before_still_returns_to_his_own_ball()
    {
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;
        // The parties of a match of pairs are set up and the mode is then changed back, so that
        // leftovers of the earlier match exist when the stroke-play round is rejoined.
        Room.SetParty();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY;
        Vector3 lie = GetPointOnHole(0.6f);
        ReturnToMatch((own, _) => SetBall(own, 2, lie), Rival);
        pilot.Step(2);
        // The strokes and the position must be the player's own: two strokes make the next the
        // third, and the ball lies at the reported point.
        Assert.Equal((3, lie), (Room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleShotCount(1), Room.m_tMyPlayer.CurBallPos));
    }

    /// <summary>All games draw the same gust for the player's stroke. Otherwise, the others would see the ball fly elsewhere.</summary>
    [Fact]
    public void A_player_who_rejoins_in_mid_hole_strikes_in_the_gust_the_others_see()
    {
        const int GustsRule = 210;
        const double AnnouncedSpeed = 5;
        (mode, announcedWind) = (eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY, AnnouncedSpeed);
        Vector3 lie = GetPointOnHole(0.6f);
        ReturnToMatch((own, _) =>
        {
            SetBall(own, 2, lie);
            // Sent from within the callback, the rule arrives before the room message. The wind of
            // the stroke is worked out while the round is rebuilt, and the rule must be known by
            // then.
            Send(new sGAME_ANS_ROOM_SPECIAL_INFO { userSpecialRuleInfos = [new SPECIAL_RULE_INFO { groupSubID = GustsRule }] });
        }, Rival, new sGAME_ANS_AI_CHANGE());
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CTerrain terrain = CTerrain.Instance;
        double gustSpeed = terrain.m_dDefaultWindSpeed;
        // A speed different from the announced 5 proves that a gust was drawn. Otherwise the
        // comparison below would hold for the unchanged wind as well.
        Assert.NotEqual(AnnouncedSpeed, gustSpeed);
        // NextShot draws the wind for the same stroke in the ordinary way. The speed must be the
        // same, so the draw after the return has to start from the same circumstances.
        CPlayerManager.CurPlayerInstance()!.NextShot(); // as if the player had never been away
        Assert.Equal(gustSpeed, terrain.m_dDefaultWindSpeed);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The round may have begun on another device. Otherwise, a hole with the same number of strokes would be taken from the card of an old
    /// round.
    /// </summary>
    [Fact]
    public void A_round_rejoined_on_a_new_device_starts_without_old_data()
    {
        // The old record also has two strokes on hole 1, but a par of 5 and two perfect shots,
        // which the hole being played does not have.
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 2, mPar = 5, mPerfectCount = 2 });
        // Another opening time marks the saved memory as belonging to a different round.
        Room.OpeningTime = DateTime.UnixEpoch;
        SharedRoundMemory.Save();
        Vector3 lie = GetPointOnHole(0.6f);
        ReturnToMatch((own, _) => SetBall(own, 2, lie), Rival);
        pilot.Step(2);
        // The record must be built from the server's data: no perfect shots are known, and the par
        // is the real 4. Values of 2 and 5 would come from the old round.
        Assert.Equal((0, 4), Room.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord() is { } last
            ? (last.mPerfectCount, last.mPar) : default);
    }

    /// <summary>Otherwise, luck would be drawn twice: when the hole loads, and when the player steps up to the tee.</summary>
    [Fact]
    public void The_second_player_on_the_tee_has_no_more_luck_than_the_first()
    {
        const long WindyPocket = 354160101;
        ReturnToMatch(static (_, _) => { }, Rival);
        pilot.WaitUntil("the hole is there", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_STANDBY },
            60f);
        // The ability is set once the hole is loaded and the golfer waits, so it would be drawn
        // too early if the rival's turn triggered it.
        InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = WindyPocket;
        pilot.WaitUntil("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // The rival is aiming and the own golfer has not stepped up yet, so nothing may have been
        // found.
        Assert.Empty(Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        BeginTurn();
        pilot.Step(2);
        // The own turn brings exactly one skill. A second draw would show up as another entry in
        // the list.
        Assert.Equal([SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>Otherwise, a player could disconnect and come back for another skill.</summary>
    [Fact]
    public void A_restarted_hole_brings_the_same_skill()
    {
        const int LuckyDip = 280;
        InGameSpecialRuleManager rules = InGameSpecialRuleManager.Instance;
        rules.SetSpecialRuleByIndices([LuckyDip]);
        List<SKILL> heldSkills = Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills;
        var foundSkills = new HashSet<SKILL>();
        for (int i = 0; i < 10; i++)
        {
            // The list is emptied before each draw, so that the single entry afterwards is the one
            // just found. This imitates ten starts of the same hole.
            heldSkills.Clear();
            CPlayerManager.MyPlayerInstance()!.FoundSkills.AddFreeSkillsForHole();
            foundSkills.Add(Assert.Single(heldSkills));
        }
        // Ten draws with one distinct result: the skill follows from the round and the hole and
        // not from a new random number.
        Assert.Single(foundSkills);
    }

    /// <summary>A full set of Glowworm has such luck. The server is only told about the first line.</summary>
    [Fact]
    public void Lucky_chalk_draws_a_second_line_in_online_rounds_too()
    {
        const int Glowworm = 410061, Chalk = 11;
        // At 100, the chance of the set becomes a certainty and the test does not depend on luck.
        ItemManager.Instance.GetGearSetAbilityData(330040102)!.value = 100f;
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!;
        InventoryManager inventory = InventoryManager.Instance;
        // All seven pieces are put on the golfer, because the ability belongs to the complete set.
        // SetAbility below makes it count.
        for (int i = 0; i < 7; i++)
            inventory.SetServerGearItem(
                new GEARITEM { itemUniqueId = 1 + i, itemId = Glowworm + i, equipCharSlot = (byte)myGolfer.mCharType },
                isNew: false);
        inventory.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 1, spendId = Chalk, spendCnt = 10 }, isNew: false, isAdd: false);
        myGolfer.SetAbility();
        // A place 3 m from the cup is needed for an item that helps with putting. Reset lets the
        // game recognise the new situation before the golfer aims.
        myGolfer.SetPosition(CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + new Vector3(3f, 0f, 0f)));
        myGolfer.Reset();
        myGolfer.SetState(PLAYERSTATE.PS_AIM);
        SpendItemData chalk = ItemManager.Instance.GetSpendItem(eSPEND_TYPE.PUTTINGGUIDE)!;
        UISpendItem itemBar = UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!;
        itemBar.UseSpendItem(chalk);
        // The server confirms the first use and reports 9 left of 10.
        Send(new sGAME_NOT_SPEND_USE
        {
            spendUser = myGolfer.mVexaID,
            spendItem = [new SPEND_ITEM { itemUniqueId = 1, spendId = Chalk, spendCnt = 9 }]
        });
        pilot.Step(2);
        // After a lucky use the item must be available again instead of being marked as in use, so
        // that the second line can be drawn.
        Assert.False(myGolfer.IsSpendItemInUse(chalk.type));
        itemBar.UseSpendItem(chalk);
        pilot.Step(2);
        // The second use is free: the item is now active, but the stock is still 9 although no
        // further message has come.
        Assert.Equal((true, 9), (myGolfer.IsSpendItemInUse(chalk.type), inventory.GetHaveItemCountToScriptIdx(Chalk)));
        // The round's record also has a single use, so the free one does not count against the
        // limit.
        Assert.Equal(1, Assert.Single(Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.TotalSpendItem).spendCnt);
    }

    /// <summary>The item is reported again, but the round has already counted it.</summary>
    [Fact]
    public void Items_used_before_a_disconnection_still_help_the_stroke()
    {
        const int Soda = 12;
        // Passed along with the opening message, the item arrives before the golfer aims, as it
        // does after a reconnection.
        BeginHole(new sGAME_NOT_SPEND_USE
        {
            spendUser = Room.m_tMyPlayer.userVexaKey,
            spendItem = [new SPEND_ITEM { spendId = Soda, spendCnt = 4 }]
        });
        Assert.True(CPlayerManager.MyPlayerInstance()!.UsesItem(eSPEND_TYPE.PERFECTDRINK));
        // The item is active for the stroke, while the list of the round's used items stays empty,
        // because this message repeats an earlier use.
        Assert.Empty(Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.TotalSpendItem);
    }

    /// <summary>The player may have been loading the last hole while the others finished it.</summary>
    [Fact]
    public void A_late_player_catches_up_on_the_next_hole()
    {
        // The match must have a second hole before the room message is built.
        holeCount = 2;
        ReturnToMatch(static (_, _) => { }, Rival);
        pilot.WaitUntil("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Send(new sGAME_ANS_AI_CHANGE());
        // The loading of the second hole, its opening and a lost stroke on it are sent together.
        // The last two arrive long before the hole is ready, and have to be kept until then.
        Send(new sGAME_NOT_GAME_HOLE_LOADING { holeArrayIndex = 1, firstShotUserVexaKey = Rival, envHolecupIndex = 1 });
        Send(new sGAME_NOT_GAME_HOLE_PLAY
        {
            firstShotPlayerVexaKey = Rival,
            startTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP()
        });
        Send(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Rival });
        // Both conditions are needed, since the index already changes while the hole is still
        // loading.
        pilot.WaitUntil("the next hole is open", static () => CEngine.Instance!.m_nRoundingIndex == 2 && CEngine.Instance.IsHoleStart(),
            60f);
        pilot.Step(2);
        Assert.Equal(3, CPlayerManager.GetRoomPlayerByVexaID(Rival)!.GetHoleShotCount());
        Assert.Empty(pilot.Errors);
    }

    /// <summary>On a long hole, a single stroke from the tee would decide nothing.</summary>
    [Fact]
    public void A_player_who_rejoins_a_play_off_finds_its_starting_place()
    {
        // The field makes ReturnToMatch add this hole as the current one and send a starting
        // place.
        playOffHoleId = OtherHole;
        ReturnToMatch(static (_, _) => { }, Room.m_tMyPlayer.userVexaKey);
        pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        // The golfer must stand between 30 and 160 m from the cup, far closer than the tee of a
        // par 5.
        Assert.InRange(golfer.m_fHoleDistXZ, 30f, 160f);
        Assert.Equal((5, eSCORE.SCORE_EAGLE), (CTerrain.Instance.GetParNumber(), golfer.GetCurHoleScore())); // two strokes are given
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Players often give up after a lost hole, when the next one is announced but not yet loaded.</summary>
    [Fact]
    public void A_player_who_is_left_alone_between_two_holes_sees_that_he_has_won()
    {
        holeCount = 2;
        ReturnToMatch(static (_, _) => { }, Rival);
        pilot.WaitUntil("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Send(new sGAME_ANS_AI_CHANGE());
        // The second hole is announced, and one second later the rival gives up. The result thus
        // arrives between the two holes, when neither is in a state to be finished normally.
        Send(new sGAME_NOT_GAME_HOLE_LOADING { holeArrayIndex = 1, firstShotUserVexaKey = Rival, envHolecupIndex = 1 });
        pilot.WaitSeconds(1f);
        Send(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = Rival });
        Send(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.WINNER, playHoleCnt = 2 });
        // The arrow on the card becomes active when the player can go on from it, so the card is
        // complete and not just opened.
        pilot.WaitUntil("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 15f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// Null unless the rival is the golfer in view. Conditions can therefore test the view and his
    /// state in a single pattern.
    /// </summary>
    static CPlayer? RivalInView => CPlayerManager.CurPlayerInstance() is { mVexaID: Rival } rival ? rival : null;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_player_who_rejoins_while_the_rival_aims_sees_it(byte strokes)
    {
        Vector3 lie = GetPointOnHole(0.5f);
        ReturnToMatch((own, rival) =>
        {
            // On the tee the histories stay empty, as the server sends them when nobody has
            // struck.
            if (strokes == 0) return;
            SetBall(own, strokes, GetPointOnHole(0.4f));
            SetBall(rival, strokes, lie);
        }, Rival);
        pilot.WaitUntil("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // The state is checked again after three seconds, because a late message or an
        // introduction started by mistake could still pull the golfer out of his aim.
        pilot.WaitSeconds(3f);
        Assert.True(RivalInView is { PlayerState: PLAYERSTATE.PS_AIM });
        Assert.Equal(strokes + 1, RivalInView!.GetHoleShotCount());
        Assert.True(UIWindowManager.Instance!.InGame!.GetGameUI<UIPauseButton>()!.IsActive);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>A golfer plays only once in a game between clans, and a round that is given up counts as played.</summary>
    [Fact]
    public void The_price_of_leaving_a_clan_round_is_shown_first()
    {
        BeginHole();
        UIWindowManager windows = UIWindowManager.Instance!;
        Room.GetPlayerByVexaID(Rival)!.PlayerConnectingState = PlayerConnectState.DISCONNECTED;
        // The first reading is the reference in a friendly round with the rival absent. The next
        // two differ from it in the mode, and the last one also in the rival's presence.
        string usualWarning = ReadWarning();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        Assert.Equal(CTextData.GetText("INGAME_MENU_12"), ReadWarning());
        Assert.NotEqual(usualWarning, ReadWarning());
        Room.GetPlayerByVexaID(Rival)!.PlayerConnectingState = PlayerConnectState.PLAYING;
        Assert.Equal(CTextData.GetText("INGAME_MENU_08"), ReadWarning());

        string ReadWarning()
        {
            UIPauseWindow window = windows.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode)!;
            string warning = window.giveUpWarningDescription.text;
            pilot.Step(2);
            Assert.True(window.mClock.ActiveInScene); // an unfinished hole counts as the worst
            // The window is closed and its disappearance awaited before the text is returned; the
            // next call has to open a new one that reflects the changed room.
            window.OnClickStay();
            pilot.WaitUntil("the window is closed", () => windows.GetPopup<UIPauseWindow>() is null, 5f);
            return warning;
        }
    }

    /// <summary>
    /// The data of a joining player with a standard deck for the golfer. Tests for returning,
    /// absent and additional players change single fields of it.
    /// </summary>
    static JOIN_INFO CreateJoinInfo(long key, eCHAR_TYPE golfer) =>
        new() { userVexaKey = key, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(golfer)] };

    [Fact]
    public void Other_players_are_seen_aiming_and_stopping_the_gauge()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aim =
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f));
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEWMOVE, m_sVector = aim, m_fFloat = 60f });
        // The shown aim moves gradually, so it is awaited before the view changes.
        pilot.WaitUntil("the aim has arrived", () => CUtil.GetDistXZ(Target.AimPosition, aim) < 0.1f, 1f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEW });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", () => CameraManager.Instance.IsFixedCam && rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 1f);

        // The time is read from the running gauge at this moment and sent as the rival's press.
        // The gauge runs on until the message is handled, and has to stop at the sent time all the
        // same.
        float cursorTime = CGauge.GetBarGaugeImpactTime();
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.SHOTINPUT, m_eImpactZone = eIMPACT_ZONE.NICE, m_fFloat = cursorTime });
        pilot.WaitUntil("it stops", static () => !CGauge.Instance.m_bGaugeRunState, 5f);
        Assert.Equal((cursorTime, eIMPACT_ZONE.NICE), (CGauge.Instance.GetCursorTime(), CGauge.Instance.m_eImpactZone));
        // The press alone must not start the ball. The state stays PS_ACCURACY until the strike is
        // sent.
        Assert.Equal(PLAYERSTATE.PS_ACCURACY, rival.PlayerState); // the shot itself has its own message
        SendStrike(rival, aim);
        pilot.WaitUntil("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 5f);
        Assert.Empty(pilot.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_improved_elsewhere_stays_on_its_side_of_the_gauge(bool isEarly)
    {
        WatchRival();
        CGauge gauge = CGauge.Instance;
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", static () => CPlayerManager.CurPlayerInstance()!.PlayerState == PLAYERSTATE.PS_ACCURACY, 1f);
        // The press was made halfway into the NORMAL zone, but the rival's game has improved it to
        // GOOD. The cursor therefore has to move, towards the better zone.
        SendAction(new CPlayerAction
        {
            m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = eIMPACT_ZONE.GOOD,
            m_fFloat = gauge.GetCursorTime(eIMPACT_ZONE.NORMAL, 0.5f, isEarly)
        });
        pilot.WaitUntil("the press is improved", static () => CPlayerManager.CurPlayerInstance()!.PlayerState == PLAYERSTATE.PS_CRUSH, 5f);
        pilot.WaitSeconds(1.5f);
        // The cursor ends at the edge of the GOOD zone, on the same side of the centre as the
        // press. For an early press, a position on the late side would look like a different
        // stroke.
        Assert.Equal(gauge.GetCursorTime(eIMPACT_ZONE.GOOD, 0.99f, isEarly), gauge.GetCursorTime(), 0.005f);
    }

    [Fact]
    public void Another_players_gauge_stays_visible_while_the_map_is_open()
    {
        WatchRival();
        // The watcher has opened the map, which has no place for the gauge. The start of the
        // rival's gauge must bring the fixed view back.
        CameraManager.Instance.ChangeState(nameof(QuarterViewCamera));
        pilot.Step(2);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", static () =>
            CameraManager.Instance.IsFixedCam && CPlayerManager.CurPlayerInstance()!.PlayerState == PLAYERSTATE.PS_ACCURACY, 1f);
    }

    /// <summary>A player who has finished the hole looks from one golfer to another, even while one of them is swinging.</summary>
    [Fact]
    public void A_gauge_no_longer_watched_does_not_run_on_for_another_player()
    {
        WatchRival();
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", static () => CGauge.Instance.m_bGaugeRunState, 1f);
        // The view returns to the own golfer in the middle of the rival's swing. The gauge is
        // shared by all golfers, so it has to be stopped with the change.
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        Assert.False(CEngine.Instance!.IsGaugeRunState());
    }

    /// <summary>A player who looks from one golfer to another must see where each of them aims.</summary>
    [Theory]
    [InlineData(PLAYERACTION.FIXEDVIEWMOVE)]
    [InlineData(PLAYERACTION.QUARTERVIEWMOVE)]
    public void An_aim_no_longer_watched_does_not_move_another_players(PLAYERACTION kind)
    {
        BeginHole();
        Vector3 ownAim = Target.AimPosition;
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitSeconds(1f);
        // The rival's aim is moved far away, and after two steps it is still gliding there when
        // the view returns. The movement must not carry on with the own golfer's aim.
        SendAction(new CPlayerAction { m_eAction = kind, m_sVector = ownAim + new Vector3(30f, 0f, 30f), m_fFloat = 100f });
        pilot.Step(2);
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        pilot.WaitSeconds(1f);
        Assert.Equal(0f, CUtil.GetDistXZ(ownAim, Target.AimPosition), 0.1f);
    }

    /// <summary>A quick player does both while the aim still seems to move, and a slow connection delivers both at once.</summary>
    /// <param name="distanceToCup">The distance to the cup in metres; 0 on the tee.</param>
    [Theory]
    [InlineData(140f, PLAYERACTION.QUARTERVIEWMOVE, PLAYERACTION.TOPVIEW)]
    [InlineData(140f, PLAYERACTION.FIXEDVIEWMOVE, PLAYERACTION.SPECIALSKILL)]
    [InlineData(140f, PLAYERACTION.QUARTERVIEWMOVE, PLAYERACTION.SPECIALSKILL)]
    [InlineData(0f, PLAYERACTION.FIXEDVIEWMOVE, PLAYERACTION.ITEMUSE)]
    public void Actions_right_after_aiming_are_shown_as_if_the_player_had_waited(float distanceToCup, PLAYERACTION aimAction,
        PLAYERACTION nextAction)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 cup = CTerrain.Instance.GetHolePos();
        // With a distance, the ball is put that far from the cup on the line from the tee. With 0
        // it stays on the tee, which the tee item needs.
        if (distanceToCup > 0f)
            rival.SetPosition(CTerrain.Instance.GetBallPosition(cup + BallMaths.UnitXZ(rival.m_sBallSourcePosition - cup) * distanceToCup));
        (eCLUB_TYPE club, Vector3 aim, Vector3 cameraPosition) = GetViewAfter(pause: 1f);
        (eCLUB_TYPE quickClub, Vector3 quickAim, Vector3 quickCameraPosition) = GetViewAfter(pause: 0f);
        // The two runs differ in the pause between the actions. The slow run gives the reference,
        // and the quick one must end with the same club, aim and camera.
        Assert.Equal(club, quickClub);
        Assert.InRange(Vector3.Distance(aim, quickAim), 0f, 0.1f);
        Assert.InRange(Vector3.Distance(cameraPosition, quickCameraPosition), 0f, 1f);

        (eCLUB_TYPE Club, Vector3 Aim, Vector3 Eye) GetViewAfter(float pause)
        {
            // Puts the golfer back to the start of the stroke at the same ball, so that the second
            // run does not begin with the aim and club of the first.
            rival.InitHole(rival.m_sBallSourcePosition, rival.m_sBallSourcePosition);
            rival.SetState(PLAYERSTATE.PS_AIM);
            if (aimAction == PLAYERACTION.QUARTERVIEWMOVE) SendAction(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
            pilot.WaitSeconds(2f);
            Vector3 ball = rival.m_sBallSourcePosition, turnedAim = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, ball, 10f);
            // The aim is turned by 10 degrees and, away from the tee, also shortened to 0.7 of its
            // distance. A shorter aim can call for another club, which makes a mix-up in the order
            // visible.
            SendAction(new CPlayerAction
            {
                m_eAction = aimAction, m_sVector = Vector3.Lerp(ball, turnedAim, distanceToCup > 0f ? 0.7f : 1f), m_fFloat = 60f
            });
            pilot.WaitSeconds(pause);
            // The message fills the fields for both a skill and an item; the kind of the action
            // decides which of them counts.
            SendAction(new CPlayerAction
            {
                m_eAction = nextAction, m_eSpecialSkill = SKILL.BURSTBACKSPIN,
                m_nInt = ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!.table_idx
            });
            // After four seconds the movements have ended, so both runs are compared at rest.
            pilot.WaitSeconds(4f);
            return (rival.m_eClubType, Target.AimPosition, CameraManager.Instance.m_sCurPos);
        }
    }

    /// <summary>
    /// A player who looks from one golfer to another doesn't wait for a swing. Otherwise, the golfer's card would only show the stroke with
    /// the next one.
    /// </summary>
    [Theory]
    [InlineData(SKILL.NONE, PLAYERSTATE.PS_REPLAYSWING)]
    [InlineData(SKILL.BUBBLESHOT, PLAYERSTATE.PS_OBJECTAPPEAR)]
    [InlineData(SKILL.BURSTBACKSPIN, PLAYERSTATE.PS_SKILLCAST)]
    public void A_ball_no_longer_watched_before_its_flight_lands_unseen(SKILL skill, PLAYERSTATE expectedState)
    {
        WatchRival();
        pilot.WaitSeconds(1f);
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 stop = GetPointOnHole(0.6f);
        SendStrike(rival, stop, eCLUB_TYPE.CT_4W, skill);
        // Each skill has its own stage before the ball leaves, and the wait stops at that stage,
        // so no flight has begun when the view changes.
        pilot.WaitUntil("the stroke is staged", () => rival.PlayerState == expectedState, 10f);
        SendFlight(rival, stop);
        pilot.Step(2);
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        // Nobody watches the staging any more, so it has to be skipped and the ball brought to
        // rest within five seconds.
        pilot.WaitUntil("the ball rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // The check comes directly after joining: the golfer is already aiming his next stroke
        // from where the unseen ball came to rest.
        Assert.Equal((true, PLAYERSTATE.PS_AIM), (rival.m_bMain, rival.PlayerState));
        Assert.Equal(0f, CUtil.GetDistXZ(stop, rival.m_sBallSourcePosition), 0.1f);
    }

    /// <summary>
    /// A player who has moved the map away from the aim looks at something else, and the map's distance counts from there.
    /// </summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(-60f)]
    public void Another_players_map_glides_wherever_he_looks(float mapOffset)
    {
        WatchRival();
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
        pilot.WaitSeconds(3f);
        Vector3 aim = Target.AimPosition;
        MoveMap(aim);
        pilot.WaitSeconds(1f);
        Vector3 before = CameraManager.Instance.m_sCurPos;
        // The map moves by 3 m. The distance and the offset stay the same, so the camera has no
        // reason for a large movement.
        MoveMap(aim + Vector3.UnitX * 3f);
        for (int i = 0; i < 10; i++)
        {
            pilot.Step();
            // None of ten single steps may take the camera more than 6 m from its place. A jump
            // that was corrected later would be missed by a check at the end alone.
            Assert.InRange(Vector3.Distance(before, CameraManager.Instance.m_sCurPos), 0f, 6f);
        }

        void MoveMap(Vector3 point) =>
            SendAction(new CPlayerAction
            {
                m_eAction = PLAYERACTION.QUARTERVIEWMOVE, m_sVector = point, m_fFloat = 120f, m_fFloat2 = mapOffset
            });
    }

    /// <summary>
    /// The gauge still seems to run for a moment after the press, and the ball's result is reported a moment after the strike.
    /// </summary>
    [Theory]
    [InlineData(PLAYERSTATE.PS_ACCURACY)]
    [InlineData(PLAYERSTATE.PS_SHOT)]
    public void A_stroke_is_still_shown_after_looking_away_briefly(PLAYERSTATE expectedState)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 stop = GetPointOnHole(0.6f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitUntil("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 2f);
        // The strike is sent without its result. In the first case the gauge is still shown
        // running when the view changes, in the second the ball is already flying.
        SendStrike(rival, stop, eCLUB_TYPE.CT_4W);
        pilot.Step(2);
        pilot.WaitUntil("the stroke has reached that state", () => rival.PlayerState == expectedState, 10f);
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        pilot.Step(2);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // The result arrives after the view has returned. The stroke must have been kept until
        // then, instead of being finished when the view left it.
        SendFlight(rival, stop);
        pilot.WaitUntil("the ball is seen", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
    }

    /// <summary>
    /// The gauge starts a moment later here than there, and a player who joins the round receives everything that the golfer has done at
    /// once.
    /// </summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(0.25f)]
    public void A_swing_cancelled_immediately_is_not_shown_continuing(float delay)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aim = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, rival.m_sBallSourcePosition, 10f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aim });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        // With no delay, the start and the cancellation arrive together. With a quarter of a
        // second, the gauge may be in the middle of starting.
        pilot.WaitSeconds(delay);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGECANCEL });
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
        pilot.WaitSeconds(1f);
        // The cancelled swing leaves the golfer aiming, the map open and the aim where it was
        // turned before the gauge started.
        Assert.Equal((PLAYERSTATE.PS_AIM, true), (rival.PlayerState, CameraManager.Instance.IsQuarterViewCam));
        Assert.Equal(0f, CUtil.GetDistXZ(aim, Target.AimPosition), 0.1f);
    }

    /// <summary>The gauge still runs here for a moment.</summary>
    [Fact]
    public void Actions_after_a_cancelled_swing_are_shown()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 turnedAim = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, rival.m_sBallSourcePosition, 10f);
        // The action is sent in the same moment as the cancellation, before the gauge has stopped
        // here. It is tried with an aim, a skill and another start, because each takes a different
        // way.
        CancelSwingAndDo(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = turnedAim });
        Assert.Equal((PLAYERSTATE.PS_AIM, 0f), (rival.PlayerState, MathF.Round(CUtil.GetDistXZ(turnedAim, Target.AimPosition))));
        CancelSwingAndDo(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = SKILL.BURSTBACKSPIN });
        Assert.True(rival is { PlayerState: PLAYERSTATE.PS_AIM } && rival.IsSkillUse(SKILL.BURSTBACKSPIN));
        CancelSwingAndDo(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        Assert.Equal(PLAYERSTATE.PS_ACCURACY, rival.PlayerState);

        void CancelSwingAndDo(CPlayerAction action)
        {
            SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
            pilot.WaitUntil("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 2f);
            SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGECANCEL });
            SendAction(action);
            pilot.WaitSeconds(1f);
        }
    }

    [Theory]
    [InlineData(PLAYERACTION.FIXEDVIEWMOVE)]
    [InlineData(PLAYERACTION.QUARTERVIEWMOVE)]
    [InlineData(PLAYERACTION.QUARTERVIEWMOVE, PLAYERACTION.FIXEDVIEW)]
    [InlineData(PLAYERACTION.QUARTERVIEW, PLAYERACTION.TOPVIEW)]
    [InlineData(PLAYERACTION.SPECIALSKILL, PLAYERACTION.FIXEDVIEW)]
    public void Joining_an_aiming_player_shows_what_a_constant_watcher_would_see(params PLAYERACTION[] actions)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 turnedAim = CUtil.GetVectorRotateAroundYAxis(GetPointOnHole(0.3f), rival.m_sBallSourcePosition, 10f);
        // The rival's actions are shown one after the other with a second between them, so the
        // watcher sees each of them finished.
        foreach (PLAYERACTION kind in actions)
        {
            SendAction(new CPlayerAction
            {
                m_eAction = kind, m_sVector = turnedAim, m_fFloat = 60f, m_fFloat2 = 20f, m_eSpecialSkill = SKILL.TORNADO
            });
            pilot.WaitSeconds(1f);
        }
        (eCLUB_TYPE club, PLAYERACTION nextView, Vector3 aim, Vector3 cameraPosition) = GetView();
        // The view leaves and returns without any new message. What is shown afterwards must come
        // from the recorded actions.
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        // Club and next view are compared exactly, while the aim and camera get a small tolerance
        // for the end of their movement.
        Assert.Equal((club, nextView), (GetView().Club, GetView().Next));
        Assert.InRange(Vector3.Distance(aim, Target.AimPosition), 0f, 0.1f);
        Assert.InRange(Vector3.Distance(cameraPosition, GetView().Eye), 0f, 1f);

        (eCLUB_TYPE Club, PLAYERACTION Next, Vector3 Aim, Vector3 Eye) GetView()
        {
            // The camera needs time to come to rest, so each reading waits first. That makes the
            // two readings comparable.
            pilot.WaitSeconds(4f);
            return (rival.m_eClubType, CameraManager.Instance.NextView, Target.AimPosition, CameraManager.Instance.m_sCurPos);
        }
    }

    [Theory]
    [InlineData(PLAYERACTION.GAUGESTART, PLAYERSTATE.PS_ACCURACY)]
    [InlineData(PLAYERACTION.GAUGECANCEL, PLAYERSTATE.PS_AIM)]
    public void Joining_a_swinging_player_shows_the_gauge_running(PLAYERACTION lastAction, PLAYERSTATE expectedState)
    {
        WatchRival();
        BeginTurn();
        pilot.WaitUntil("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        // Both messages arrive while the own golfer is in view. If the last one starts the gauge,
        // the rival must be found swinging; if it cancels, he must be found aiming.
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        SendAction(new CPlayerAction { m_eAction = lastAction });
        pilot.WaitSeconds(0.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.WaitSeconds(0.5f);
        Assert.Equal((Rival, expectedState),
            (CPlayerManager.CurPlayerInstance()!.mVexaID, CPlayerManager.CurPlayerInstance()!.PlayerState));
    }

    [Fact]
    public void A_player_who_finished_the_hole_watches_the_others()
    {
        WatchRival();
        Assert.Equal(Rival, CPlayerManager.CurPlayerInstance()!.mVexaID);
        BeginTurn();
        pilot.Step(2);
        Assert.True(CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM });
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The game knows at once that the ball will drop, and must show it all the same.</summary>
    /// <param name="delay">Seconds after the strike.</param>
    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.2f, true)]
    [InlineData(1.4f, false)]
    public void A_finished_player_sees_a_friends_ball_on_its_way_to_the_cup(float delay, bool usesCard)
    {
        BeginHole();
        CPlayer myGolfer = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 cup = CTerrain.Instance.GetHolePos();
        rival.SetPosition(CTerrain.Instance.GetBallPosition(cup + BallMaths.UnitXZ(rival.m_sBallSourcePosition - cup) * 3f));
        // A putt from 3 m with less speed than the default, so the ball takes its time to the cup.
        SendStrike(rival, cup, eCLUB_TYPE.CT_MP, speed: 0.02f);
        SendFlight(rival, cup, eTERRAIN_TYPE.HOLE);
        pilot.WaitSeconds(delay);
        // Confirms that the ball is still moving after the delay, which is the situation in
        // question.
        Assert.Equal(PLAYERSTATE.PS_SHOT, rival.PlayerState);
        myGolfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        if (usesCard)
        {
            CPlayerManager.SetActive(myGolfer, false); // the player watches somebody else
            // The card is the other way to the same golfer. Unlike WatchOthers, it names him, and
            // must accept him although his result is known.
            FindRivalsCard().OnClick();
        }
        else Room.CurGameRule!.WatchOthers();
        Assert.Equal(Rival, CPlayerManager.CurPlayerInstance()!.mVexaID);
        pilot.WaitUntil("it has dropped", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// A result that only tells the game that the hole is over: both players are named, as the
    /// count says, but no scores are given.
    /// </summary>
    static sGAME_NOT_GAME_HOLE_RESULT CreateHoleResult()
    {
        var result = new sGAME_NOT_GAME_HOLE_RESULT { count = 2 };
        (result.data[0].playerVexaKey, result.data[1].playerVexaKey) = (Room.m_tMyPlayer.userVexaKey, Rival);
        return result;
    }

    /// <summary>A player who joins later only knows the rival as absent.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_player_sees_that_he_is_waiting_for_a_disconnected_one(bool joinsLater)
    {
        BeginHole();
        JOIN_INFO rivalInfo = CreateJoinInfo(Rival, eCHAR_TYPE.D02);
        rivalInfo.aiPlayer = true;
        // The same absence in two forms: a player who was there sees the connection close, while
        // one who joins later receives join data that marks the rival as replaced.
        Send(joinsLater ? new sGAME_NOT_ROOM_UPDATE { joinInfo = rivalInfo } : new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Step(2);
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        pilot.WaitUntil("the rival is watched", static () => CPlayerManager.CurPlayerInstance()!.mVexaID == Rival, 5f);
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        Assert.True(sign.IsActive);
        // The result of the hole ends the waiting, so the notice must go although the rival has
        // not come back.
        Send(CreateHoleResult());
        pilot.Step(2);
        Assert.False(sign.IsActive); // the hole is over
    }

    [Fact]
    public void Watching_a_player_who_disconnects_shows_that_he_is_awaited()
    {
        BeginHole();
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        pilot.WaitSeconds(1f);
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        Assert.Equal((Rival, false), (CPlayerManager.CurPlayerInstance()!.mVexaID, sign.IsActive));
        Send(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.WaitUntil("the notice is shown", () => sign.IsActive, 5f);
        // An action from the rival shows that he is playing again. That is enough to remove the
        // notice, without a separate message about his return.
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGECANCEL });
        pilot.Step(2);
        Assert.False(sign.IsActive);
    }

    /// <summary>The rival's game starts the stroke again.</summary>
    [Theory]
    [InlineData(PLAYERSTATE.PS_AIM)]
    [InlineData(PLAYERSTATE.PS_ACCURACY)]
    [InlineData(PLAYERSTATE.PS_CRUSH)]
    public void A_disconnected_players_swing_and_skill_do_not_continue(PLAYERSTATE lastState)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = SKILL.BURSTBACKSPIN });
        if (lastState > PLAYERSTATE.PS_AIM) SendAction(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.WaitSeconds(0.5f);
        // The press needs a gauge that runs, so it comes after the pause; its time is taken from
        // the gauge as it is now.
        if (lastState == PLAYERSTATE.PS_CRUSH)
            SendAction(new CPlayerAction
            {
                m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = eIMPACT_ZONE.NICE,
                m_fFloat = CGauge.Instance.GetCursorTime()
            });
        pilot.WaitUntil("he has reached that state", () => rival.PlayerState == lastState && rival.IsSkillUse(SKILL.BURSTBACKSPIN), 2f);
        Send(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Step(2);
        // Closing the connection takes the stroke back to its beginning: the golfer aims and the
        // skill is no longer selected.
        Assert.Equal((PLAYERSTATE.PS_AIM, false), (rival.PlayerState, rival.IsSkillUse()));
        // The rival returns with new join data. His next action must be shown again, which proves
        // that nothing of the interrupted stroke blocks him.
        Send(new sGAME_NOT_ROOM_UPDATE { joinInfo = CreateJoinInfo(Rival, eCHAR_TYPE.D02) });
        Vector3 aim = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, rival.m_sBallSourcePosition, 10f);
        SendAction(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aim });
        pilot.WaitSeconds(1f);
        Assert.Equal(0f, CUtil.GetDistXZ(aim, Target.AimPosition), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Both have lost their connections, and one of them returns sooner.</summary>
    [Fact]
    public void A_player_waiting_for_somebody_sees_him_return()
    {
        const long Other = 78;
        Room.AddPlayer(new NetPlayer(CreateJoinInfo(Other, eCHAR_TYPE.D03)));
        Room.GetPlayerByVexaID(Rival)!.PlayerConnectingState = PlayerConnectState.DISCONNECTED;
        // The additional golfer is created by hand, since the round began without him. Neither he
        // nor the rival is connected as playing.
        CPlayerManager.GenerateInGamePlayer(Room.GetPlayerByVexaID(Other)!)!.InitHole();
        BeginHole();
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        pilot.WaitUntil("the notice is shown", () => sign.IsActive, 5f);
        // The one who returns sooner is chosen as the golfer who is not in view, so that the view
        // has to move for the test to succeed.
        long returningPlayer = CPlayerManager.CurPlayerInstance()!.mVexaID == Rival ? Other : Rival;
        foreach (long player in (ReadOnlySpan<long>)[Rival, Other])
        {
            Send(new sGAME_NOT_ROOM_UPDATE { joinInfo = CreateJoinInfo(player, Room.GetPlayerByVexaID(player)!.CharType) });
            // Without a percentage, this message says that loading has begun. Both players are
            // back in the room but cannot play yet, so the notice stays.
            Send(new sGAME_NOT_GAME_LOADING { userVexaKey = player });
        }
        pilot.WaitSeconds(3f);
        Assert.True(sign.IsActive); // their games are still loading
        Send(new sGAME_NOT_GAME_LOADING { userVexaKey = returningPlayer, percent = 100 });
        pilot.Step(2);
        Assert.Equal((returningPlayer, false), (CPlayerManager.CurPlayerInstance()!.mVexaID, sign.IsActive));
        // Now the other one is ready too. The view is already with a golfer who plays and has no
        // reason to change again.
        foreach (long player in (ReadOnlySpan<long>)[Rival, Other])
            Send(new sGAME_NOT_GAME_LOADING { userVexaKey = player, percent = 100 });
        pilot.Step(2);
        Assert.Equal(returningPlayer, CPlayerManager.CurPlayerInstance()!.mVexaID); // the view stays with the watched golfer
    }

    /// <summary>
    /// An absent player may come back, and is shown with a note that the others are waiting. Once the hole is over, nobody waits.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_view_moves_to_an_absent_player_only_while_the_hole_is_played(bool isOver)
    {
        BeginHole();
        Send(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Step(2);
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        // If the hole is over, this arrives before the view is asked to move, so the own golfer
        // stays in view and no notice appears. Otherwise the absent rival is shown with the
        // notice.
        if (isOver) Send(CreateHoleResult());
        pilot.Step(2);
        Room.CurGameRule!.WatchOthers();
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        Assert.Equal((isOver, !isOver), (CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, sign.IsActive));
        // In the other case the hole ends only now, and the notice has to disappear afterwards.
        if (!isOver) Send(CreateHoleResult());
        pilot.WaitSeconds(0.5f);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void The_servers_result_ends_the_round()
    {
        WatchRival();
        // The match data has to be there before the result arrives, because the screens after the
        // card read it.
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO(), isUpdate: false);
        // The score is derived from the strokes: 5 on this par 4 gives +1, and 4 gives 0, so the
        // rival wins.
        sGAME_NOT_GAME_HOLE_RESULT._DATA CreateEntry(long key, byte shot, eRESULT result) =>
            new() { playerVexaKey = key, shot = shot, score = (sbyte)(shot - CTerrain.Instance.GetParNumber()), holeResult = result };
        Send(new sGAME_NOT_GAME_HOLE_RESULT
        {
            count = 2, data = [CreateEntry(Room.m_tMyPlayer.userVexaKey, 5, eRESULT.LOSE), CreateEntry(Rival, 4, eRESULT.WINNER)],
        });
        Send(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.LOSE, playHoleCnt = 1 });
        // The screens follow one another: card, music, result, lobby. Each wait looks for
        // something that appears when its screen can be used, and the short pauses before the taps
        // let its animations end.
        pilot.WaitUntil("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 20f);
        pilot.WaitUntil("the result's music begins", static () => SoundManager.Instance!.PlayingBgmName == "result", 5f);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickNext");
        pilot.WaitUntil("the result is shown", static () => UIWindowManager.Instance!.InGame?.UiRoundResultGroup
            is UIRoundResultMatch { m_SharedRankText: { Object.ActiveInScene: true, Content: "PLACE 2" } }, 20f);
        Assert.False(TutorialDataManager.Instance.EnableDefeatedGameTipNotification); // a second place is no defeat
        pilot.WaitSeconds(1.5f);
        pilot.Tap("NextButton");
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 60f);
        Assert.Empty(pilot.Errors);
    }

    static bool IsAtLogin => CSceneMgr.Instance.CurrentScene is SceneLogin { IsLoadCompleted: true };

    [Fact]
    public void Giving_up_shows_what_it_cost()
    {
        // The own player gives up. The server reports it to all, then sends the result, and
        // finally answers the request, in this order.
        BeginHole();
        Send(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = Room.m_tMyPlayer.userVexaKey });
        Send(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.LOSE });
        Send(new sGAME_ANS_GAME_DROP_OUT());
        pilot.WaitUntil("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 20f);
        Assert.False(CPlayerManager.MyPlayerInstance()!.IsShowRemainTime()); // its last seconds would tick behind the card
    }

    /// <summary>The others may still return to their round, and the room belongs to them.</summary>
    [Fact]
    public void Giving_up_on_waiting_alone_enters_no_room()
    {
        BeginHole();
        // With a joined room, the end of the round would lead back to it. The break of the waiting
        // room and the answer to giving up must lead to the lobby instead.
        FriendlyMatchManager.Instance.JoinRoomIndex = 1;
        Send(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        Send(new sGAME_NOT_WAIT_ROOM_BREAK());
        Send(new sGAME_ANS_GAME_DROP_OUT());
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby && UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY,
            60f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Leaving_as_the_round_ends_leads_to_the_lobby()
    {
        BeginHole();
        Send(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.WINNER });
        // The result and the answer to leaving arrive together. The first would open the card, the
        // second closes the round.
        Send(new sGAME_ANS_LEAVE_ROOM_OBSERVER());
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        // The card is normally shown after some seconds, so the test waits long enough for a
        // delayed one to turn up in the lobby.
        pilot.WaitSeconds(15f);
        Assert.Null(UIWindowManager.Instance!.HoleResult);
    }

    /// <summary>
    /// BeginHole is not called here, so the message that opens the hole never comes. The game has
    /// to give up waiting by itself, for which the long limit leaves time.
    /// </summary>
    [Fact]
    public void A_hole_that_is_never_opened_leads_to_the_login() => pilot.WaitUntil("the login is back", static () => IsAtLogin, 150f);

    /// <summary>From there, the player can return to the others.</summary>
    [Fact]
    public void A_lost_connection_leads_to_the_login()
    {
        // Reports an hour of sleep directly, instead of letting the connection time out. The round
        // is beyond saving after that, and the game must leave it without an error.
        CEngine.HandleWakeUp(TimeSpan.FromHours(1)); // the machine has slept through it
        pilot.WaitUntil("the login is back", static () => IsAtLogin, 60f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Of_two_holes_announced_together_the_second_is_played()
    {
        CEngine engine = CEngine.Instance!;
        foreach (byte hole in (byte[])[1, 2])
        {
            engine.m_nRoundingIndex = hole;
            // Both calls are made before the pilot runs, so the second comes while the first is
            // still waiting for its second to pass.
            engine.LoadNextHoleDelay(1f);
        }
        pilot.WaitSeconds(3f);
        // Loading raises the index by one: from 2 it becomes 3. The first announcement must have
        // been replaced, otherwise the index would have been raised twice.
        Assert.Equal(3, engine.m_nRoundingIndex);
    }
}
