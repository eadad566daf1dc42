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
    const long Rival = 77;
    const int TwoQuickShots = 5, OtherHole = 1010201, WindJar = 14;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly FarServer server;

    static RoomManager Room => RoomManager.Instance;

    public OnlineRoundTests()
    {
        pilot.EnterLobby();
        server = new FarServer(pilot);
        Say(new sGAME_ANS_MULTIPLAY_CHANNEL_ENTER());
        pilot.Step();
        Assert.True(CTerrain.Instance.StartStage(1010, 1));
        Room.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D01]);
        Room.AddMyPlayer();
        Room.AddPlayer(
            new NetPlayer(new JOIN_INFO { userVexaKey = Rival, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02)] })
            {
                PlayerConnectingState = PlayerConnectState.PLAYING,
            });
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY;
        CEngine.Instance!.StartGame(new(eGAME_RULE.MULTI_STROKE, eNETWORK_TYPE.MULTI));
        Say(new sGAME_NOT_GAME_HOLE_LOADING
        {
            firstShotUserVexaKey = Room.m_tMyPlayer.userVexaKey, envHolecupIndex = 1,
            caddieMissionId = TwoQuickShots
        });
        pilot.Until("the golfer waits", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_STANDBY }, 60f);
    }

    public void Dispose()
    {
        pilot.Dispose();
        server.Dispose();
    }

    static void Say(AsyncSocketClass word) => FarServer.Say(word);

    static void Do(CPlayerAction action, long player = Rival) => Say(new sGAME_NOT_GAME_CONTROL_PLAY
    {
        controlPlayer = player, gameControlPlayData = CPlayerActionManager.GeneratePacket(action).gameControlPlayData,
    });

    static void Drive(CPlayer rival, Vector3 aim, eCLUB_TYPE club = eCLUB_TYPE.CT_1W, SKILL special = SKILL.NONE, float speed = 0.05f)
    {
        Vector3 tee = rival.m_sBallSourcePosition;
        Say(new sGAME_NOT_GAME_SHOT1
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
    static void TellWay(CPlayer rival, Vector3 stop, eTERRAIN_TYPE lie = eTERRAIN_TYPE.FAIRWAY)
    {
        var told = new SHOT_INFO_EX
        {
            shotType = eSHOT_TYPE.NORMAL, startAreaType = (sbyte)eTERRAIN_TYPE.TEEINGGROUND, endAreaType = (sbyte)lie,
            ballresultx = stop.X, ballresulty = stop.Y, ballresultz = stop.Z,
        };
        for (int i = 0; i < told.lshotbeziertime.Length; i++)
        {
            Vector3 point = Vector3.Lerp(rival.m_sBallSourcePosition, stop, i / (told.lshotbeziertime.Length - 1f));
            (told.fshotbezier[i, 0], told.fshotbezier[i, 1], told.fshotbezier[i, 2], told.lshotbeziertime[i]) =
                (point.X, point.Y, point.Z, i * 200);
        }
        Say(new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = rival.mVexaID, shotCnt = 1, ballIndex = rival.m_nShotBallIndex,
            shotInfo = told
        });
    }

    void WatchRival()
    {
        BeginHole();
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
    }

    void BeginHole(params AsyncSocketClass[] then)
    {
        Say(new sGAME_NOT_GAME_HOLE_PLAY
        {
            firstShotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey,
            startTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP()
        });
        foreach (AsyncSocketClass notice in then) Say(notice);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    static void BeginTurn() => Say(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotStartTime = TimeManager.Instance.GetCurrentTime()
            .DBTIMESTAMP(), isTurnStart = true,
    });

    [Fact]
    public void A_meal_that_expires_during_a_round_helps_until_its_end()
    {
        const int Breakfast = 480001;
        PCIBuffManager treats = PCIBuffManager.Instance;
        treats.AddServerBuffData(
            new ITEM_INFO { itemId = Breakfast, expirationTime = TimeManager.Instance.GetCurrentTime().AddHours(-1).DBTIMESTAMP() });
        Assert.Equal(treats.GetBuffValue(Breakfast, eABILITY_TYPE.POWER), treats.GetServerBuffValueByType(eABILITY_TYPE.POWER));
        CEngine.Instance!.EndGame();
        Assert.Equal(0, treats.GetServerBuffValueByType(eABILITY_TYPE.POWER));
    }

    /// <summary>
    /// The login has only reported meals that are still active, but the others still calculate with those from the beginning.
    /// </summary>
    [Fact]
    public void A_player_who_returns_to_a_match_is_as_strong_as_at_its_start()
    {
        const int Breakfast = 480001;
        PCIBuffManager treats = PCIBuffManager.Instance;
        meal = new BuffSimpleInfo { id = Breakfast, expirationTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-1).DBTIMESTAMP() };
        Return(static (_, _) => { }, Room.m_tMyPlayer.userVexaKey);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Equal(treats.GetBuffValue(Breakfast, eABILITY_TYPE.POWER), treats.GetServerBuffValueByType(eABILITY_TYPE.POWER));
    }

    [Fact]
    public void Only_the_server_counts_the_caddies_wish()
    {
        CaddieMissionManager wishes = CaddieMissionManager.Instance;
        BeginHole();
        Say(new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = 1 });
        pilot.Step(2);
        Assert.Equal((true, 1, false), (wishes.IsCaddieMissionActive(), wishes.m_nCaddieMissionCount, wishes.IsCaddieMissionClear()));
        Say(new sGAME_NOT_CADDIE_MISSION_PROGRESS { caddieMissionProgress = 2 });
        pilot.Step(2);
        Assert.True(wishes.IsCaddieMissionClear());
    }

    /// <summary>The server sends everybody's choices to all players, including the one who made them.</summary>
    [Fact]
    public void A_late_echo_does_not_change_a_newer_choice()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.WINDBREAKER, SKILL.COUNT, thishole: false);
        own.SetSkill(SKILL.WINDBREAKER, observeshot: false);
        Room.m_tMyPlayer.IsAutoPlaying = true; // switched on since then
        Do(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = SKILL.WINDBREAKER }, own.mVexaID);
        pilot.Step(2);
        Assert.Equal((PLAYERSTATE.PS_AIM, SKILL.WINDBREAKER), (own.PlayerState, own.GetCurSkill(SKILLTYPE.SPECIAL)));
    }

    /// <summary>Whatever arrives from the network, the player's own round must continue.</summary>
    [Fact]
    public void Invalid_data_from_another_device_does_no_harm()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        var nowhere = new Vector3(float.NaN, float.PositiveInfinity, 0f);
        Do(new CPlayerAction { m_eAction = (PLAYERACTION)99 });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.TOPVIEWMOVE, m_sVector = nowhere, m_fFloat = float.NaN });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = (SKILL)99 });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.HAVESPECIALSKILL, m_eSpecialSkill = (SKILL)99, m_eSpecialSkill2 = (SKILL)98 });
        Say(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { itemUniqueId = 1, spendId = WindJar }] });
        foreach (PLAYERACTION own in (PLAYERACTION[])[PLAYERACTION.STARTAUTOPLAY, PLAYERACTION.RESERVEAUTOPLAY])
            Do(new CPlayerAction { m_eAction = own });
        pilot.Step(2);
        // only a golfer's own player decides on automatic play
        Assert.Equal((0, false), (InventoryManager.Instance.GetHaveItemCountToScriptIdx(WindJar), Room.IsAutoPlayMode));
        Do(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEW });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 3f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = (eIMPACT_ZONE)99 });
        pilot.Seconds(1f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.SHOTINPUT, m_eImpactZone = (eIMPACT_ZONE)99, m_fFloat = float.NaN });
        pilot.Seconds(1f);
        Say(new sGAME_NOT_GAME_SHOT1
        {
            shotPlayerVexaKey = Rival,
            shotInfo = new SHOT_INFO1
            {
                clubType = (eCLUB_TYPE)99, impactZone = (eIMPACT_ZONE)99, skill = (SKILL)99,
                skill2 = (SKILL)99, ballspeed = float.NaN, balldstx = float.NaN
            },
        });
        pilot.Seconds(5f);
        Vector3 cup = CTerrain.Instance.GetHolePos(),
            fairway = CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(CTerrain.Instance.m_sTShotPos, cup, 0.6f));
        Assert.Equal(eTERRAIN_TYPE.FAIRWAY, CTerrain.Instance.GetTerrainType(fairway));
        Say(new sGAME_NOT_GAME_SHOT1 // with an invalid place on the gauge, but otherwise normal
        {
            shotPlayerVexaKey = Rival,
            shotInfo = new SHOT_INFO1
            {
                clubType = eCLUB_TYPE.CT_PW, impactZone = eIMPACT_ZONE.MAX, ballspeed = 0.1f, Yangle = 40f,
                ballposx = fairway.X, ballposy = fairway.Y, ballposz = fairway.Z, balldstx = cup.X, balldsty = cup.Y, balldstz = cup.Z,
            },
        });
        pilot.Seconds(5f);
        BeginTurn();
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 10f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Where all play at once, nobody assigns turns: a lost stroke is followed by the next.</summary>
    [Fact]
    public void A_player_who_ran_out_of_time_plays_on()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = own.mVexaID });
        pilot.Until("the golfer aims again", () => own is { PlayerState: PLAYERSTATE.PS_AIM } && own.GetHoleShotCount() > 1, 5f);
        Assert.True(own.m_RemainTime > 30f); // the hole's time keeps running
    }

    /// <summary>The hole's time is up while the gauge is running. There is nothing more to see of a player who has holed out.</summary>
    [Fact]
    public void A_player_who_ran_out_of_time_keeps_his_ball_in_view_when_another_holes_out()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, CTerrain.Instance.GetHolePos());
        TellWay(rival, CTerrain.Instance.GetHolePos(), eTERRAIN_TYPE.HOLE);
        pilot.Until("the rival has holed out", rival.IsHoleOut, 30f);
        own.TurnStartTime = TimeManager.Instance.GetCurrentTime().AddMinutes(-3).DBTIMESTAMP();
        pilot.Step();
        CGauge.Instance.IncreaseGaugeShuttleCount();
        Assert.Equal(PLAYERSTATE.PS_TIMEOVER, own.PlayerState);
        pilot.Seconds(0.5f);
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = own.mVexaID });
        pilot.Until("the golfer aims again", () => own is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM }
            && own.GetHoleShotCount() > 1, 5f);
    }

    /// <summary>The hole isn't over for the others. Until it is, the name cards must show the same as its result will.</summary>
    [Fact]
    public void A_player_who_never_holes_out_immediately_has_his_final_score()
    {
        BeginHole();
        int par = CTerrain.Instance.GetParNumber();
        NetPlayer rival = Room.GetPlayerByVexaID(Rival)!;
        rival.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mPar = (byte)par, mShotCount = (byte)(2 * par), mScore = (sbyte)par });
        Say(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = Rival });
        pilot.Step(3);
        Assert.Equal(par + 1, Room.ScoreOf(rival));
    }

    /// <summary>The rival may have skipped the flight, or have a faster connection. Otherwise, the ball would vanish in the air.</summary>
    [Fact]
    public void The_last_ball_of_a_player_who_never_holes_out_comes_to_rest_in_view()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 ahead =
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f));
        Drive(rival, ahead);
        TellWay(rival, ahead);
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        Say(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = Rival });
        pilot.Until("the hole is over for him", () => rival.PlayerState == PLAYERSTATE.PS_DOUBLEPAR, 60f);
        Assert.True(CPhysics.Instance.m_bReplayEnd);
        pilot.Until("he leaves the hole", () => rival.PlayerState == PLAYERSTATE.PS_HOLEOUT, 15f);
    }

    /// <summary>The points for the last ball were shown when it came to rest.</summary>
    [Fact]
    public void A_player_who_never_holes_out_does_not_see_his_last_points_twice()
    {
        BeginHole();
        var notice =
            new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotCnt = 1, ballShotCount = 1, birdPointCnt = 1 };
        notice.birdPoints[0] = new SHOT_BIRDPOINT { type = eSHOT_COMPENSATION.FAIRWAY, point = 2f };
        Say(notice);
        pilot.Seconds(4f);
        Say(new sGAME_NOT_GAME_DOUBLEPAR { doubleParUserVexaKey = Room.m_tMyPlayer.userVexaKey });
        pilot.Until("the hole is over", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_DOUBLEPAR }, 5f);
        Assert.False(UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!.objShotPointList.Active);
    }

    /// <summary>The server only ends the player's hole when everybody has seen the ball sink.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Losing_a_holes_last_ball_shows_no_place_to_continue(int left, bool goesOn)
    {
        BeginHole();
        Say(new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotCnt = (byte)(2 * CTerrain.Instance.GetParNumber() - left),
            shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.WATERHAZARD },
        });
        pilot.Step(2);
        UIIngameShow words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!;
        words.ShowLostBall(0f);
        Assert.Equal(goesOn, words.objLostBall.IsActive);
    }

    /// <summary>The others may already be back, and start again without the player.</summary>
    [Fact]
    public void Changes_in_the_room_while_the_card_is_open_apply_on_returning()
    {
        const long Late = 78, Gone = 79;
        static sGAME_NOT_ROOM_JOIN Join(long key) => new() { joinInfo = { userVexaKey = key } };
        Say(new sGAME_NOT_ROOM_LEAVE { leaveUserVexaKey = Rival, masterVexaKey = Room.m_tMyPlayer.userVexaKey });
        foreach (long key in (long[])[Rival, Late, Gone]) Say(Join(key));
        Say(new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = Gone });
        BeginHole();
        Room.SortRank();
        Assert.Equal([Room.m_tMyPlayer.userVexaKey, Rival], Room.RankList.Select(static player => player.userVexaKey).Order());
        Room.ResetBeforeReturnRoom();
        Room.SortRank();
        Assert.Equal([Room.m_tMyPlayer.userVexaKey, Rival, Late], Room.RankList.Select(static player => player.userVexaKey).Order());
    }

    [Fact]
    public void A_player_removed_while_reading_the_card_returns_to_the_lobby()
    {
        FriendlyMatchManager.Instance.JoinRoomIndex = 7;
        BeginHole();
        Say(new sGAME_NOT_ROOM_KICK { leaveUserVexaKey = Room.m_tMyPlayer.userVexaKey });
        pilot.Step(2);
        CEngine.Instance!.EndGame();
        pilot.Until("a menu is open", static () => UIWindowManager.Instance?.CurrentMenuBase is not null, 60f);
        Assert.Equal(eMENU_MODE.LOBBY, UIWindowManager.Instance!.CurrentMenu);
    }

    /// <summary>A player who has finished the hole looks from one golfer to another, even while a ball is flying.</summary>
    [Fact]
    public void A_ball_no_longer_watched_flies_on_and_leaves_no_light_behind()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 tee = rival.m_sBallSourcePosition, stop = Vector3.Lerp(tee, CTerrain.Instance.GetHolePos(), 0.5f);
        Drive(rival, stop);
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        TellWay(rival, stop);
        pilot.Seconds(0.3f);
        Assert.Contains(Scenes.FindAll<TrailRenderer>(), static trail => trail.Enabled);
        CPlayerManager.MyPlayerInstance()!.FocusView();
        pilot.Step(2);
        Assert.DoesNotContain(Scenes.FindAll<TrailRenderer>(), static trail => trail.Enabled);
        Assert.False(CSwingTrail.Instance!.Object.Get<MeshRenderer>()!.Enabled);
        Assert.InRange(CUtil.GetDistXZ(rival.GetBallPos(), stop), 1f, CUtil.GetDistXZ(tee, stop) - 1f);
        pilot.Seconds(2f);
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
        words.HideImageText(eShowResultType.HOLE_RESULT);
        pilot.Seconds(3f);
        Assert.False(words.IsShow);
    }

    /// <summary>Only players of the clan make the points worth more, not watchers.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void The_gauge_promises_what_a_clan_round_pays(bool looksOn, int players)
    {
        BeginHole();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        Room.m_tMyPlayer.IsObserverPlayer = looksOn;
        CPlayerManager.CurPlayerInstance()!.SetState(PLAYERSTATE.PS_POWER);
        pilot.Step();
        float worth = ClanWarManager.Instance.GetBuffValue(eBuffType.BIRDPOINT, players);
        Assert.Equal($"+{MathF.Round(CGamePoint.GetGamePointValue(eSHOT_COMPENSATION.SHUTTLE_1) * worth)}",
            UIWindowManager.Instance!.InGame!.Object.GetInChildren<UICurveGauge>(hidden: true)!.m_sBirdPointInfoText.Content);
    }

    /// <summary>Otherwise, the golfer would stand on the tee as if nothing had happened while the ball is in the air.</summary>
    [Fact]
    public void A_shot_that_began_unseen_is_joined_in_flight()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Seconds(1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        Assert.True(CUtil.GetDistXZ(rival.GetBallPos(), rival.m_sBallSourcePosition) > 20f);
        pilot.Seconds(0.5f);
        Assert.Equal(PLAYERANIMATION.PA_DRIVER_FINISH, rival.GetCurAnimation()); // the swing is over
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The player's golfer is putting, so the flag is out, but the rival's ball may hit it.</summary>
    [Fact]
    public void A_ball_joined_in_flight_heads_for_a_flag()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        own.SetPosition(CTerrain.Instance.GetBallPosition(CTerrain.Instance.GetHolePos() + new Vector3(0f, 0f, -3f)));
        own.Reset();
        Assert.False(CTerrain.Instance.GetFlagColliderEnable());
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Seconds(1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        Assert.True(CTerrain.Instance.GetFlagColliderEnable());
    }

    [Fact]
    public void A_ball_joined_in_the_castles_hands_has_its_places_light_out()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        PlacedShot.LendSkill(COURSE.SKYCASTLE);
        Vector3 tee = rival.m_sBallSourcePosition, cup = CTerrain.Instance.GetHolePos();
        SceneObject.Find("/unique_skill_C01")!.Transform.Position = tee + Vector3.Normalize((cup - tee) with { Y = 0f }) * 30f;
        CTerrain.Instance.SetCourseSkill();
        Assert.True(IsPlaceLit());
        Drive(rival, cup);
        pilot.Seconds(1.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        Assert.InRange(CPhysics.Instance.m_fCourseSkillStartTime, 0.1f, CPhysics.Instance.GetCurTime());
        pilot.Seconds(1f);
        Assert.False(IsPlaceLit());

        static bool IsPlaceLit() => Scenes.FindAll<FieldEventConferrer>()
            .Exists(static box => box is { Type: FieldEventConferrer.TYPE.COURSESKILL, Object.ActiveInScene: true });
    }

    /// <summary>The rival's connection broke right after the strike.</summary>
    [Fact]
    public void A_stroke_lost_in_flight_leaves_its_ball_where_it_lay()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        pilot.Seconds(0.5f);
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Rival });
        pilot.Seconds(0.5f);
        Assert.Equal(PLAYERSTATE.PS_AIM, rival.PlayerState);
        Assert.Equal(0f, CUtil.GetDistXZ(rival.GetBallPos(), rival.m_sBallSourcePosition), 0.1f);
    }

    /// <summary>The hole's time is up while the rival's gauge is running. The golfer aims again, but no message says where.</summary>
    [Fact]
    public void Watching_a_player_who_ran_out_of_time_shows_his_next_aim()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 usual = Target.AimPosition, aside = CUtil.GetVectorRotateAroundYAxis(usual, rival.m_sBallSourcePosition, 10f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aside });
        pilot.Until("the aim has turned", () => CUtil.GetDistXZ(aside, Target.AimPosition) < 0.1f, 2f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 2f);
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Rival });
        pilot.Until("he aims again", () => rival is { PlayerState: PLAYERSTATE.PS_AIM } && rival.GetHoleShotCount() > 1, 2f);
        Assert.Equal(0f, CUtil.GetDistXZ(usual, Target.AimPosition), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Nobody has seen the golfer go to the ball and aim.</summary>
    [Fact]
    public void The_caddie_stands_beside_a_golfer_joined_as_he_strikes()
    {
        WatchRival();
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        rival.SetPosition(CTerrain.Instance.GetBallPosition(OnTheWay(0.5f)));
        Drive(rival, OnTheWay(0.9f));
        pilot.Step(2);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Step(2);
        Assert.True(rival is { m_bMain: true, PlayerState: > PLAYERSTATE.PS_AIM });
        Assert.InRange(CUtil.GetDistXZ(rival.m_CPet!.Transform.Position, rival.m_sBallSourcePosition), 0.5f, 4f);
    }

    [Fact]
    public void When_a_watched_player_leaves_the_view_moves_to_an_active_one()
    {
        const long Other = 78;
        Room.AddPlayer(new NetPlayer(Joined(Other, eCHAR_TYPE.D03)) { PlayerConnectingState = PlayerConnectState.PLAYING });
        CPlayerManager.GenerateInGamePlayer(Room.GetPlayerByVexaID(Other)!)!.InitHole();
        BeginHole();
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        pilot.Seconds(1f);
        long watched = CPlayerManager.CurPlayerInstance()!.mVexaID;
        Say(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = watched });
        pilot.Seconds(3f);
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
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Seconds(1f);
        CameraManager.Instance.ChangeState(view);
        pilot.Seconds(0.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        pilot.Seconds(1f);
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
        Say(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
        Drive(rival, stop);
        pilot.Seconds(1f);
        var told = new SHOT_INFO_EX
        {
            shotType = eSHOT_TYPE.NORMAL, startAreaType = (sbyte)eTERRAIN_TYPE.TEEINGGROUND, endAreaType = (sbyte)eTERRAIN_TYPE.FAIRWAY,
            ballresultx = stop.X, ballresulty = stop.Y, ballresultz = stop.Z,
        };
        told.lshotbeziertime[^1] = 8000;
        Say(new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Rival, shotCnt = 1, shotInfo = told });
        pilot.Seconds(0.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        pilot.Until("it rests, and the next stroke is aimed", () => rival.PlayerState == PLAYERSTATE.PS_AIM, 30f);
        Assert.False(rival.HasSpent(eSPEND_TYPE.WINDSHIELD));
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
        Drive(rival, stop);
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        TellWay(rival, stop);
        pilot.Until("it rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 30f);
        CameraManager.Instance.StartCeremony(CAMERA_CEREMONY.CEREMONY_SHOTEND);
        pilot.Seconds(0.5f);
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Until("the next one flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        Assert.False(CameraManager.Instance.IsCeremony);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void The_box_a_joined_ball_reaches_is_seen_opening()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        CTerrain terrain = CTerrain.Instance;
        terrain.SetSkillFieldEventSetting(1, 0);
        Vector3 box = terrain.SearchFieldEventPos(rival, SceneObject.Find("skill_line")!.Transform, 1, 0);
        Drive(rival, box, speed: SpeedTo(rival, box));
        pilot.Seconds(1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
        Assert.NotNull(SceneObject.Find("SKILL"));
        TellWay(rival, box);
        pilot.Until("the box opens", static () => SceneObject.Find("SKILL") is null, 20f);
        Assert.Equal(PLAYERSTATE.PS_SHOT, rival.PlayerState);
    }

    /// <summary>The speed with which a ball stops near a place.</summary>
    static float SpeedTo(CPlayer golfer, Vector3 point)
    {
        var trial = new CPhysics();
        float speed = 0.03f;
        do
        {
            trial.SetPosition(golfer.m_sBallSourcePosition, replayshot: false);
            trial.StartPhysics(new Strike(eCLUB_TYPE.CT_1W, new ShotLaunch(0f, 15f, 0f, speed += 0.0005f, 0f, 0f), point),
                ShotPurpose.TRIAL);
            trial.UpdatePhysics(isSimulate: true, 60f);
        }
        while (CUtil.GetDistXZ(trial.BallStoppedPosition, point) > 6f);
        return speed;
    }

    /// <summary>
    /// On a slow connection, a short putt is over here before its result arrives. Otherwise, the golfer would stand there until the end of
    /// the hole.
    /// </summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(25f)]
    public void A_holed_ball_counts_as_holed_even_if_its_result_comes_late(float late)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 5f);
        pilot.Until("it rests", static () => CPhysics.Instance.m_bReplayEnd, 20f);
        pilot.Seconds(late);
        TellWay(rival, CTerrain.Instance.GetHolePos(), eTERRAIN_TYPE.HOLE);
        pilot.Until("the golfer is happy", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 2f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>A special skill comes with its own club and aim, but the golfer may choose others.</summary>
    [Fact]
    public void A_special_shot_is_shown_with_its_golfers_club_and_aim()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aim = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.2f);
        Drive(rival, aim, eCLUB_TYPE.CT_7I, SKILL.TORNADO);
        pilot.Until("the skill is called", () => rival.PlayerState == PLAYERSTATE.PS_SKILLCAST, 2f);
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
        CTerrain.Instance.SetWind(8, 90);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        // the server only knows items that somebody owns
        if (isGift) Do(new CPlayerAction { m_eAction = PLAYERACTION.ITEMUSE, m_nInt = WindJar });
        else Say(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
        Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Seconds(1f);
        Assert.Equal(8f, CTerrain.Instance.m_fCurWindSpeed); // for the player's own golfer
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Until("the ball is seen to fly", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_SHOT }, 1f);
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
        rival.SetAbility();
        rival.GetNetPlayer()!.mRoundingRecords.mPerfectShotsInARow[(int)rival.mCharType] = 3;
        Drive(rival, CTerrain.Instance.GetHolePos());
        TellWay(rival, CTerrain.Instance.GetHolePos());
        pilot.Step(3);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.Equal((PLAYERSTATE.PS_SHOT, 5f), (rival.PlayerState, CTerrain.Instance.m_fCurWindSpeed));
        pilot.Until("he steps up to his next ball", () => rival.PlayerState == PLAYERSTATE.PS_AIM, 60f);
        Assert.Equal(8f, CTerrain.Instance.m_fCurWindSpeed);
    }

    /// <summary>
    /// A player who has skipped the flight steps up to the next ball, and may use an item while watchers still see the last one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Items_another_player_uses_before_his_last_ball_rests_apply_to_the_next(bool strikesAtOnce)
    {
        WatchRival();
        CTerrain.Instance.SetWind(8, 90);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f);
        UseJar();
        Drive(rival, stop);
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        TellWay(rival, stop);
        pilot.Until("it rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 30f);
        UseJar();
        if (strikesAtOnce) Drive(rival, CTerrain.Instance.GetHolePos());
        pilot.Until("the next stroke is seen", () => rival.PlayerState == (strikesAtOnce ? PLAYERSTATE.PS_SHOT : PLAYERSTATE.PS_AIM), 10f);
        Assert.Equal((true, 5f), (rival.HasSpent(eSPEND_TYPE.WINDSHIELD), CTerrain.Instance.m_fCurWindSpeed));
        Assert.Empty(pilot.Errors);

        static void UseJar() => Say(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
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
        Drive(rival, stop);
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        TellWay(rival, stop, lie);
        pilot.Until("it rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 30f);
        UIIngameShow words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!;
        Assert.True(words.objRemainDistance.Active || words.objLostBall.IsActive);
        rival.SetState(PLAYERSTATE.PS_AIM);
        pilot.Seconds(1f);
        Assert.False(words.objRemainDistance.Active || words.objLostBall.IsActive);
        Assert.DoesNotContain(words.imageTextRoot.Object.GetAllInChildren<UIRect>(),
            static word => word.Parent!.Object.Name == nameof(eShowResultType.SHOT_RESULT));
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
        Vector3 aim =
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(stop, CTerrain.Instance.GetHolePos(), 0.6f) + new Vector3(9f, 0f, 0f));
        if (isEarly) Look();
        Drive(rival, stop);
        pilot.Until("the ball flies", () => !isEarly || rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
        TellWay(rival, stop);
        pilot.Step(2);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aim });
        if (!isEarly)
        {
            pilot.Seconds(6f);
            Look();
        }
        pilot.Until("he aims", () => rival is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM }, 30f);
        pilot.Step(2);
        Assert.Equal(0f, CUtil.GetDistXZ(aim, Target.AimPosition), 0.1f);
        Assert.Equal(SKILL.DRAWSHOT, rival.GetCurSkill(SKILLTYPE.NORMAL));
        Assert.Empty(pilot.Errors);

        static void Look() => ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
    }

    /// <summary>The server gets no messages about it before the hole is open.</summary>
    [Fact]
    public void An_aim_set_while_waiting_is_sent_on_teeing_off()
    {
        UIManager.Instance!.TouchOnDragCallback!(new Vector2(120f, 0f));
        pilot.Step();
        BeginHole();
        var told = new CPlayerAction();
        told.ReadPacketMessage(new sGAME_NOT_GAME_CONTROL_PLAY
        {
            gameControlPlayData = Room.m_tMyPlayer.mRoundingRecords.mRecords.LastShotTimeline!.PlayerActionDataList[^1].PlayerActionData,
        });
        Assert.Equal((PLAYERACTION.FIXEDVIEWMOVE, Target.AimPosition), (told.m_eAction, told.m_sVector));
    }

    /// <summary>A new watcher sees the golfer before this message arrives.</summary>
    [Fact]
    public void Another_players_available_items_show_as_soon_as_they_are_announced()
    {
        const int Soda = 12;
        WatchRival();
        Room.GetPlayerByVexaID(Rival)!.playerIndex = 1;
        UISpendItemButton button = UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!.m_sItemButtonList
            .Find(static button => button.m_eSpendType == eSPEND_TYPE.PERFECTDRINK)!;
        Assert.NotEqual("x7", button.m_sItemCount.text);
        Say(new sGAME_NOT_ROOM_JOINER_SPEND_ITEMS { spendInfos = [[], [new SPEND_ITEM { spendId = Soda, spendCnt = 7 }]] });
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
        CPlayerManager.MyPlayerInstance()!.SetPosition(point + 3f * BallMaths.UnitXZ(point - rival.m_sBallSourcePosition));
        rival.SetPosition(point);
        rival.SetState(PLAYERSTATE.PS_AIM);
        rival.SetClub(eCLUB_TYPE.CT_SW);
        pilot.Seconds(1f);
        (bool, float) faint = Seen();
        Assert.Equal((true, 0.4f), faint);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        pilot.Seconds(0.1f);
        Assert.True(rival.IsSkillUse(SKILL.DRAWSHOT) && rival.IsAbleClub(rival.m_eClubType));
        Assert.Equal(faint, Seen());
        Drive(rival, CTerrain.Instance.GetHolePos(), eCLUB_TYPE.CT_7I);
        pilot.Seconds(1f);
        Assert.Equal(faint, Seen());
        TellWay(rival, CTerrain.Instance.GetHolePos());
        pilot.Seconds(1f);
        Assert.InRange(Seen().Opacity, 0.1f, 0.3f);
        pilot.Seconds(2f);
        Assert.False(rival.m_bShow);

        (bool IsShown, float Opacity) Seen() => (rival.m_bShow, rival.m_sPlayerShaderObject!.m_fTransparency);
    }

    /// <summary>Players must see where the balls beside theirs end up.</summary>
    [Fact]
    public void A_ball_struck_beside_the_own_golfer_is_visible()
    {
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 stop = Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.5f);
        Drive(rival, stop);
        TellWay(rival, stop);
        pilot.Seconds(1f);
        Assert.Equal((false, true), (rival.m_bMain, rival.m_CBall!.IsVisible));
        pilot.Seconds(2f);
        Assert.Equal(0f, CUtil.GetDistXZ(stop, rival.GetBallPos()), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_watcher_sees_the_same_gusts_as_the_golfer()
    {
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleType =
                eSPECIAL_RULE_CATEGORY.WIND, ruleInfoIndex = [(int)SPECIAL_RULE_WIND_UNIT.INTENSITY, (int)SPECIAL_RULE_WIND_UNIT.CHANGE],
        });
        FriendlyMatchManager.Instance.MultiFriendlyMatchOption.windSpeed = eWIND_VELOCITY.FAST;
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!, own = CPlayerManager.MyPlayerInstance()!;
        (float, float) Watch()
        {
            CPlayerManager.SetActive(own, true);
            CTerrain.Instance.SetWind(1, 400);
            CPlayerManager.SetActive(rival, true);
            return (CTerrain.Instance.m_fCurWindSpeed, CTerrain.Instance.m_fCurWindAngle);
        }
        Assert.Equal((0f, 0f), Watch()); // as announced for the hole
        rival.GetNetPlayer()!.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1 });
        (float Speed, float Angle) gust = Watch();
        Assert.InRange(gust.Speed, 3.6f, 7.4f);
        Assert.Equal(gust, Watch());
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
        Drive(rival, cup);
        pilot.Until("the first swing is seen", () => rival.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 2f);
        TellWay(rival, Vector3.Lerp(rival.m_sBallSourcePosition, cup, 0.5f));
        Drive(rival, cup);
        pilot.Until("the second ball flies", () => rival is { PlayerState: PLAYERSTATE.PS_SHOT, StrokeNumber: 2 }, 5f);
        Assert.InRange(CTerrain.Instance.m_fCurWindSpeed, 3.6f, 7.4f); // the first one flew in still air
    }

    /// <summary>A shape that no player has chosen isn't reported.</summary>
    [Fact]
    public void A_watcher_sees_the_shape_the_rules_give_a_shot()
    {
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleType = eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY, ruleInfoIndex = [(int)SKILL.HIGHSHOT, (int)SKILL.DRAWSHOT],
        });
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        CPlayerManager.SetActive(rival, true);
        Assert.Equal(SKILL.HIGHSHOT, rival.GetCurSkill(SKILLTYPE.NORMAL));
        Do(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        pilot.Step(2);
        CPlayerManager.SetActive(CPlayerManager.MyPlayerInstance(), true);
        CPlayerManager.SetActive(rival, true);
        Assert.Equal(SKILL.DRAWSHOT, rival.GetCurSkill(SKILLTYPE.NORMAL)); // the rival's own choice among them
    }

    /// <summary>The box is as far out as each golfer drives, until that golfer has opened it.</summary>
    [Fact]
    public void A_watcher_sees_the_golfers_skill_box_and_not_his_own()
    {
        static bool IsBoxSeen() => SceneObject.Find("SKILL") is not null;
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        CTerrain.Instance.SetSkillFieldEventSetting(1, 0);
        CTerrain.Instance.SetSkillFieldEvent(own, first: true);
        own.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        BeginTurn();
        pilot.Step(2);
        Assert.False(IsBoxSeen());
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.True(IsBoxSeen());
        Say(new sGAME_NOT_FIELD_EVENT_GET { uniqueId = Rival, skillId = (int)SKILL.TORNADO });
        BeginTurn();
        pilot.Step(2);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.False(IsBoxSeen());
    }

    static UI_NameCardMulti RivalsCard() =>
        UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object.GetAllInChildren<UI_NameCardMulti>(hidden: true)
        .Find(static card => card.m_sCurName.text == Room.GetPlayerByVexaID(Rival)!.DisplayName)!;

    /// <summary>
    /// Otherwise, the view would go to two golfers at once: the one who was touched, and the best of those who are still playing.
    /// </summary>
    [Fact]
    public void A_touch_on_anothers_card_does_not_interrupt_the_own_golfers_celebration()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        UI_NameCardMulti card = RivalsCard();
        own.SetState(PLAYERSTATE.PS_HOLEIN);
        card.OnClick();
        Assert.Equal((true, false), (own.m_bMain, rival.m_bMain));
        own.SetState(PLAYERSTATE.PS_HOLEOUT);
        own.GAME_REQ_GAME_SHOT_MOTION();
        Assert.Equal((false, true), (own.m_bMain, rival.m_bMain));
    }

    [Fact]
    public void The_cup_has_the_width_it_has_for_the_watched_golfer()
    {
        const int OpenDoor = 513;
        BeginHole();
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        rival.GetNetPlayer()!.deckInfos[0].charSkill[0] = new CHARACTER_SKILL_INFO { groupId = OpenDoor, level = 3 };
        rival.SetAbility();
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.Equal(1.15f, CTerrain.Instance.HoleRatio);
        BeginTurn();
        pilot.Step(2);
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
        deck.eqGearTotalAbt[0] = 1000;
        float before = Reach();
        deck.charSkill[0] = new CHARACTER_SKILL_INFO { groupId = FullTurn, level = 5 };
        float learned = Reach();
        deck.charSkill[0] = new CHARACTER_SKILL_INFO();
        deck.eqGearTotalAbt[0] += 100;
        Assert.Equal((true, Reach()), (learned > before, learned));

        float Reach()
        {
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
        int[] own = rival.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false)!;
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(
            new() { ruleType = eSPECIAL_RULE_CATEGORY.GEAR_EQUIP, ruleInfoIndex = [.. Enumerable.Range(HeronWood, 7)] });
        int[] lent = rival.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false)!;
        Assert.Equal(Enumerable.Range(HeronWood, 7),
            rival.GetDeckInfo(eCHAR_TYPE.D02, isFriendChar: false)!.eqGearsInfo.Select(static gear => gear.itemId));
        int heron = Enumerable.Range(HeronWood, 7).Sum(static piece => ItemManager.Instance.GetItem(piece).gearInfo.power);
        Assert.Equal(5000 + 10 - heron, own[0] - lent[0]);
        CEngine.Instance!.EndGame();
        Assert.Equal(own, rival.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false));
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
        Assert.Equal(10, PowerWith(PowerCard) - PowerWith(card: 0));

        int PowerWith(int card)
        {
            deck.eqSkillCardId[0] = card;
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
        Say(new sGAME_NOT_SPEND_USE { spendUser = Rival, spendItem = [new SPEND_ITEM { spendId = WindJar }] });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = SKILL.DRAWSHOT });
        Drive(rival, stop);
        TellWay(rival, stop);
        pilot.Until("the ball rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.Equal(0f, CUtil.GetDistXZ(rival.m_sBallSourcePosition, stop), 0.1f);
        Assert.Equal((false, false), (rival.HasSpent(eSPEND_TYPE.WINDSHIELD), rival.IsSkillUse()));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>A ball beside the player's own golfer takes longer to come down than its player needs for the next stroke.</summary>
    [Theory]
    [InlineData(SKILL.COUNT)]
    [InlineData(SKILL.DRAWSHOT)]
    public void A_putt_counts_as_one_even_if_its_golfer_has_not_been_seen_at_the_ball(SKILL before)
    {
        BeginHole();
        Do(new CPlayerAction { m_eAction = PLAYERACTION.NORMALSKILL, m_eNormalSkill = before });
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 cup = CTerrain.Instance.GetHolePos(), lie = CTerrain.Instance.GetTerrainHeightPosition(cup + new Vector3(2f, 0f, 0f));
        Tell(rival.m_sBallSourcePosition, lie, eCLUB_TYPE.CT_1W, eTERRAIN_TYPE.TEEINGGROUND, eTERRAIN_TYPE.GREEN, 1);
        pilot.Seconds(1f);
        Tell(lie, cup, eCLUB_TYPE.CT_LP, eTERRAIN_TYPE.GREEN, eTERRAIN_TYPE.HOLE, 2);
        pilot.Step(2);
        Assert.True(rival.GetNetPlayer()!.mRoundingRecords.mRecords.GetLastShotRecord() is
        {
            mPuttingCount: 1,
            mPutt3: 1, mShuttle1: 0, mShuttle2: 1
        });
        Assert.Empty(pilot.Errors);

        void Tell(Vector3 from, Vector3 to, eCLUB_TYPE club, eTERRAIN_TYPE start, eTERRAIN_TYPE end, byte stroke)
        {
            Say(new sGAME_NOT_GAME_SHOT1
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
                shotType = eSHOT_TYPE.NORMAL, clubType = (sbyte)club, startAreaType = (sbyte)start, endAreaType = (sbyte)end,
                shuttleCnt = 2,
                ballposx = from.X, ballposy = from.Y, ballposz = from.Z, ballresultx = to.X, ballresulty = to.Y, ballresultz = to.Z,
            };
            Array.Fill(shot.lshotbeziertime, 6000);
            Say(new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Rival, shotCnt = stroke, ballShotCount = stroke, shotInfo = shot });
        }
    }

    /// <summary>Skills also come without a box: by luck, or when other games report what their golfers hold.</summary>
    [Fact]
    public void A_box_a_golfer_has_opened_does_not_reappear()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        own.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        own.GetSpecialSkill(SKILL.WINDBREAKER, thishole: false);
        Say(new sGAME_NOT_FIELD_EVENT_GET { uniqueId = Rival, skillId = (int)SKILL.TORNADO });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GETSPECIALSKILL, m_eSpecialSkill = SKILL.TORNADO, m_eSpecialSkill2 = SKILL.COUNT });
        pilot.Step(2);
        Assert.All(Room.Players, static player => Assert.True(player.IsAcquiredSpecialSkillInCurrentHole()));
    }

    /// <summary>A card in the gear may use one that the golfer doesn't hold.</summary>
    [Theory]
    [InlineData(SKILL.WINDBREAKER, true)]
    [InlineData(SKILL.TORNADO, false)]
    public void A_stroke_takes_only_its_own_special_skill_from_a_rival(SKILL played, bool keeps)
    {
        BeginHole();
        Do(new CPlayerAction
        {
            m_eAction = PLAYERACTION.HAVESPECIALSKILL, m_eSpecialSkill = SKILL.TORNADO,
            m_eSpecialSkill2 = SKILL.COUNT
        });
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, CTerrain.Instance.GetHolePos(), special: played);
        pilot.Step(2);
        Assert.Equal(keeps ? [SKILL.TORNADO] : [], rival.GetNetPlayer()!.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>The points that gear adds are paid by the server at the end.</summary>
    [Fact]
    public void The_result_lists_what_the_strokes_earned()
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        var gear = new AbilityData { idx = 1, effect = eABILITY_EFFECT.GREENBIRDPOINT, value = 3f };
        ItemManager.Instance.AddAbilityData(gear, ABILITY_SOURCE.GEAR_SET);
        InGameDataManager.Instance.SetTeamAbility(own, [gear]);
        Vector3 stop = CTerrain.Instance.GetHolePos() + new Vector3(2f, 0f, 0f);
        var notice = new sGAME_NOT_GAME_SHOT2
        {
            shotPlayerVexaKey = own.mVexaID, shotCnt = 1, ballShotCount = 1,
            shotInfo = new SHOT_INFO_EX
            {
                shotType = eSHOT_TYPE.NORMAL, startAreaType = (sbyte)eTERRAIN_TYPE.TEEINGGROUND, endAreaType = (sbyte)eTERRAIN_TYPE.GREEN,
                remainDistance = 2f,
                gaugeCatchzoneType = (sbyte)own.GetImpactZone(), shuttleCnt = 1, ballresultx = stop.X, ballresulty = stop.Y,
                ballresultz = stop.Z,
            },
        };
        Server.StrokePay.Pay(notice, CTerrain.Instance.GetParNumber(),
            [eSHOT_COMPENSATION.FIRST_ONGREEN, eSHOT_COMPENSATION.LONGEST_TEE_SHOT]);
        Say(notice);
        pilot.Step(2);
        Q4.GAME.RoundingRecord round = Room.m_tMyPlayer.mRoundingRecords;
        Room.m_tMyPlayer.MakeHoleResult();
        Assert.True(round.TotalBirdPoint > 0f);
        Assert.Equal((int)round.TotalBirdPoint, RoundBirdPoints.FromRound(round, CTerrain.Instance.mCurStage, gaveUp: false).Total);
    }

    /// <summary>For holes that the player hasn't seen, or that the game has forgotten, the server only reports the points.</summary>
    [Fact]
    public void Clan_mates_are_thanked_only_for_what_they_have_added()
    {
        BeginHole();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        Q4.GAME.RoundingRecord round = Room.m_tMyPlayer.mRoundingRecords;
        round.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 9, mShotCount = 4, mBirdPoint = 60f });
        var notice =
            new sGAME_NOT_GAME_SHOT2 { shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey, shotCnt = 1, ballShotCount = 1, birdPointCnt = 1 };
        notice.birdPoints[0] =
            new SHOT_BIRDPOINT
            {
                type = eSHOT_COMPENSATION.PERFECTSHOT,
                point = Server.StrokePay.PointsFor(eSHOT_COMPENSATION.PERFECTSHOT) + 2f
            };
        Say(notice);
        pilot.Step(2);
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME);
        List<UIHoleResutBirdpointSingleSlot> lines =
            UIWindowManager.Instance.HoleResult!.m_BirdPointBoard.Object.GetAllInChildren<UIHoleResutBirdpointSingleSlot>(hidden: true);
        Assert.Equal(
            "2", Assert.Single(lines, static line => line.nameText.text == CTextData.GetText("BIRDPOINT_COMPANY")).birdpointText.Content);
    }

    /// <summary>The game can't know everything that gear adds.</summary>
    [Fact]
    public void The_card_after_a_clan_round_adds_up_to_what_was_paid()
    {
        BeginHole();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record { mHole = 1, mShotCount = 4, mBirdPoint = 60f });
        Say(new sGAME_NOT_CLUB_MATCH_MODE_REWARD
        {
            birdPoint = 75,
            birdPointCntList = [new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDPOINT_ABILITY, cnt = 23 }]
        });
        pilot.Step(2);
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_RESULT);
        pilot.Seconds(0.5f);
        Assert.Equal("60 (+15)", UIWindowManager.Instance.HoleResult!.m_BirdPointBoard.m_TotalBirdPointInfo.m_Sum!.text);
    }

    /// <summary>
    /// The play-off hole of the match to which <see cref="Return"/> leads, played from its second place; 0 while there is no play-off.
    /// </summary>
    int playOff;

    byte holes = 1;

    /// <summary>A trick that the player's caddie has learned.</summary>
    long trick;

    /// <summary>The meal that was active when the match began.</summary>
    BuffSimpleInfo? meal;

    /// <summary>Friends can also play stroke play.</summary>
    eMULTI_GAME_MODE mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH;

    double wind;

    /// <summary>The player's form, as the server reports it.</summary>
    PLAYER_FORM form = new();

    /// <summary>Leaves the round, and returns to a match that has continued.</summary>
    void Return(Action<GAMEHISTORY_INFO, GAMEHISTORY_INFO> tell, long turn, params AsyncSocketClass[] then)
    {
        long me = Room.m_tMyPlayer.userVexaKey;
        uint hole = CTerrain.Instance.mCurHole!.mID;
        SharedRoundMemory? known = SharedRoundMemory.Load();
        LeaveRound();
        if (known is not null) LocalSaveManager.Instance!.Save("SharedRound", known); // disconnected, but the round wasn't given up
        var stand = new sGAME_ANS_ROOM_WAITPLAYERJOIN
        {
            roomInfo = { mode = mode, stageIdx = 1010, holeCount = holes, usableSpend = true },
            gameHistory = { turnUniqueId = turn, roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = 2 },
            envHolecupIndex = 1, envWindPower = wind, extraTimeHoleStartPos = 255, forms = [form],
        };
        stand.roomInfo.courseHoleIds[0] = (int)hole;
        if (holes > 1) stand.roomInfo.courseHoleIds[1] = OtherHole;
        if (playOff != 0) (stand.holeArrayIndex, stand.extraTimeHoleStartPos, stand.roomInfo.courseHoleIds[1]) = (1, 2, playOff);
        (stand.joinInfo[0], stand.joinInfo[1]) = (Joined(me, eCHAR_TYPE.D01), Joined(Rival, eCHAR_TYPE.D02));
        stand.joinInfo[0].deckInfos[0].caddieSkill[0] = trick;
        if (meal is not null) (stand.joinInfo[0].buffInfos[0], stand.joinInfo[0].buffCount) = (meal, 1);
        GAMEHISTORY_INFO[] told = stand.gameHistory.gameHistory;
        (told[0].userVexaKey, told[1].userVexaKey) = (me, Rival);
        tell(told[0], told[1]);
        Say(stand);
        DBTIMESTAMP now = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        Say(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = Rival, startTime = now });
        foreach (AsyncSocketClass notice in then) Say(notice);
        if (then.Length == 0)
            Say(new sGAME_NOT_GAME_NEXT_PLAYER
            {
                nextShotPlayerVexaKey = turn, isOrderTurn = true, isTurnStart = true,
                shotStartTime = now
            });
    }

    void LeaveRound()
    {
        SharedRoundMemory? kept = SharedRoundMemory.Load();
        FriendlyMatchManager.Instance.JoinRoomIndex = 1;
        CEngine.Instance!.EndGame();
        if (kept is not null) LocalSaveManager.Instance.Save("SharedRound", kept); // a game that loses its connection forgets nothing
        pilot.Until("the room is back", static () => UIWindowManager.Instance!.GetMenu<UI_MultiFriendlyMatchRoom>() is not null, 60f);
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
        var stand = new sGAME_ANS_JOIN_ROOM_OBSERVER
        {
            roomInfo = { mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH, stageIdx = 1010, holeCount = 2 },
            gameHistory = { turnUniqueId = Other, roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = 2 },
            envHolecupIndex = 1, envWindPower = 5, extraTimeHoleStartPos = 255, holeArrayIndex = 1,
        };
        (stand.roomInfo.courseHoleIds[0], stand.roomInfo.courseHoleIds[1]) = (hole, OtherHole);
        (stand.joinInfo[0], stand.joinInfo[1]) = (Joined(Rival, eCHAR_TYPE.D01), Joined(Other, eCHAR_TYPE.D02));
        (stand.gameHistory.gameHistory[0].userVexaKey, stand.gameHistory.gameHistory[1].userVexaKey) = (Rival, Other);
        (stand.gameHistory.gameHistory[0].shotCount, stand.gameHistory.gameHistory[0].mapTile) = (4, (byte)eTERRAIN_TYPE.HOLE);
        DBTIMESTAMP now = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        CNetwork.Instance.GAME_REQ_JOIN_ROOM_OBSERVER(Rival, roomIndex: 1).Await();
        Say(new sGAME_ANS_ROOM_SPECIAL_INFO { userSpecialRuleInfos = [new SPECIAL_RULE_INFO { groupSubID = NoWind }] });
        Say(stand);
        Say(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = Rival, startTime = now });
        Say(new sGAME_NOT_GAME_NEXT_PLAYER { nextShotPlayerVexaKey = Other, isOrderTurn = true, isTurnStart = true, shotStartTime = now });
        pilot.Until("the golfer whose turn it is aims",
            static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Other, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Equal(0f, CTerrain.Instance.m_fCurWindSpeed); // the same as for the players
        // a birdie counts as one
        Assert.Equal((5, -1), Room.OwnSide.mRoundingRecords.mRecords.GetLastShotRecord() is { } last ? (last.mPar, last.mScore) : default);
        Assert.Equal(Rival, Room.OwnSide.userVexaKey);
        UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Object.GetAllInChildren<UINameCardMatch>()
            .ForEach(static card => card.OnClick());
        Say(new sGAME_ANS_CHANGE_OBSERVATION());
        pilot.Seconds(0.5f);
        Assert.Equal(Other, Room.OwnSide.userVexaKey); // the server sends the result of the followed player
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The golfer with whom the hole began is no longer in view, so nobody waits until it stands at its ball.</summary>
    [Fact]
    public void A_watcher_who_switches_players_as_the_hole_is_shown_hears_how_it_continues()
    {
        const long Other = 78;
        BeginHole();
        Room.AddPlayer(new NetPlayer(Joined(Other, eCHAR_TYPE.D03)) { Name = "Finch", PlayerConnectingState = PlayerConnectState.PLAYING });
        (Room.IsObserverMode, Room.ObserverTargetPlayerVexaKey) = (true, Rival);
        Say(new sGAME_NOT_GAME_HOLE_LOADING { holeArrayIndex = 1, firstShotUserVexaKey = Rival, envHolecupIndex = 1 });
        pilot.Until("the hole is shown",
            static () => CEngine.Instance!.m_nRoundingIndex == 2 && RivalInView is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        UIWindowManager.Instance!.InGame!.CurrentUINameCardGroup!.Init(); // joined in the middle
        pilot.Step();
        pilot.Tap("NameCard - Finch");
        Assert.Equal(Other, CPlayerManager.CurPlayerInstance()!.mVexaID);
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Other });
        pilot.Until("his lost stroke counts", static () => CPlayerManager.GetRoomPlayerByVexaID(Other)!.GetHoleShotCount() > 1, 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Another stroke would be in vain: both continue together, each with the other's ball.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_after_his_stroke_waits_for_his_partner()
    {
        long[] players = ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        Assert.True(CPlayerManager.CurPlayerInstance() is { mVexaID: Partner });
        SayNext(eSLOT_TEAM.RED_SLOT, players[0]);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 10f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_player_who_rejoins_his_pair_after_his_ball_was_counted_out_plays_the_other()
    {
        long[] players = ReturnToPair(hasStruck: false, strokes: (byte)(2 * CTerrain.Instance.GetParNumber()));
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        SayNext(eSLOT_TEAM.RED_SLOT, players[0]);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 10f);
        Assert.Equal(0f, CUtil.GetDistXZ(CTerrain.Instance.m_sTShotPos, CPlayerManager.CurPlayerInstance()!.m_sBallSourcePosition), 0.01f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The server knows the saved time of the holes before, and at the end of this one also that of the strokes the player hasn't seen.
    /// </summary>
    [Fact]
    public void A_player_who_rejoins_a_pairs_match_sees_how_much_time_everybody_saved()
    {
        const int OnHole = 30, SeenOfIt = 12;
        int[] before = [40, 0, 25, 7];
        long[] players = ReturnToPair(saved: before);
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        IEnumerable<int> Saved() => players.Select(static key => Room.GetPlayerByVexaID(key)!.mRoundingRecords.TotalShotRemainTime);
        Assert.Equal(before, Saved());
        foreach (long key in players)
            Room.GetPlayerByVexaID(key)!.mRoundingRecords.mRecords.PushShotRecord(
                new Q4.GAME.ShotRecord { mShotCount = 3, mRemainTime = SeenOfIt });
        var end = new sGAME_NOT_GAME_HOLE_RESULT { count = 4 };
        for (int i = 0; i < players.Length; i++)
            (end.data[i].playerVexaKey, end.data[i].ballIndex, end.data[i].remainTime) = (players[i], i % 2, OnHole);
        ((GameRuleSwitchMatch)Room.CurGameRule!).EndHoleResultDirection([new MessageParam(end)]);
        Assert.Equal(before.Select(static seconds => seconds + OnHole), Saved());
    }

    [Fact]
    public void A_finished_player_is_told_to_wait_only_until_the_others_continue()
    {
        long[] players = ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        foreach (long other in players[2..]) CPlayerManager.GetRoomPlayerByVexaID(other)!.SetState(PLAYERSTATE.PS_SHOTEND);
        Room.CurGameRule!.WatchOthers();
        UIInGameSwitch sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIInGameSwitch>()!;
        pilot.Until("the notice is shown", () => sign.m_rootWaitObject.Active, 5f);
        SayNext(eSLOT_TEAM.BLUE_SLOT, players[2..]);
        pilot.Until("the others are seen", () => CPlayerManager.CurPlayerInstance() is { } shown && players[2..].Contains(shown.mVexaID),
            10f);
        Assert.False(sign.m_rootWaitObject.Active);
    }

    /// <summary>After the last ball has come to rest, some seconds pass until the next hole or the card.</summary>
    [Fact]
    public void Opponents_are_marked_as_watchable_only_while_they_play()
    {
        long[] players = ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        Assert.Equal([false, false, true, true], MarksAfter(eSLOT_TEAM.RED_SLOT, 0, 1));
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, OnTheWay(1f));
        TellWay(rival, OnTheWay(1f), eTERRAIN_TYPE.HOLE);
        pilot.Until("his ball has dropped", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        Assert.Equal([false, false, false, true], Marks()); // while the partner is still aiming
        Assert.Equal([false, false, false, true], MarksAfter(eSLOT_TEAM.BLUE_SLOT));
        SayNext(eSLOT_TEAM.BLUE_SLOT, players[2]); // they take turns with the remaining ball
        Assert.Equal([false, false, true, false], Marks());
        Assert.Equal([false, false, false, false], MarksAfter(eSLOT_TEAM.BLUE_SLOT, 1));

        IEnumerable<bool> MarksAfter(eSLOT_TEAM team, params int[] holed)
        {
            Room.GetParty((int)team)!.HoleOutList.AddRange(holed);
            Say(new sGAME_NOT_GAME_SHOT_MOTION_END { team = team });
            return Marks();
        }

        IEnumerable<bool> Marks()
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
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        if (isLast) Room.GetParty(isMyParty: false)!.HoleOutList.Add(1);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, OnTheWay(1f));
        TellWay(rival, OnTheWay(1f), eTERRAIN_TYPE.HOLE);
        pilot.Until("it rolls", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 5f);
        if (!isLast) CPlayerManager.GetRoomPlayerByVexaID(79)!.SetState(PLAYERSTATE.PS_SHOTEND);
        Room.CurGameRule!.WatchOthers();
        Assert.Equal(Rival, CPlayerManager.CurPlayerInstance()!.mVexaID);
        pilot.Until("it has dropped", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The rest of its way isn't worth a look, and some seconds pass until the hole's result.</summary>
    [Fact]
    public void A_player_whose_last_ball_is_about_to_drop_is_not_said_to_play_on()
    {
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        Room.GetParty(isMyParty: false)!.HoleOutList.Add(1);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, OnTheWay(1f));
        TellWay(rival, OnTheWay(1f), eTERRAIN_TYPE.HOLE);
        pilot.Until("it rolls on", () => rival.PlayerState == PLAYERSTATE.PS_SHOT && !rival.IsEnableObserveByShotTime(), 5f);
        Room.CurGameRule!.WatchOthers();
        pilot.Seconds(2f);
        Assert.Equal((PLAYERSTATE.PS_HOLEIN, false),
            (rival.PlayerState, UIWindowManager.Instance!.InGame!.GetGameUI<UIInGameSwitch>()!.m_rootWaitObject.Active));
    }

    /// <summary>Some seconds pass until the card. The player's clock must stop, because a stroke would be in vain.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_aiming_as_the_other_pair_gives_up_has_no_stroke_left(bool isWatched)
    {
        long[] players = ReturnToPair(hasStruck: isWatched);
        pilot.Until("the golfer aims",
            () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.m_bMyPlayer != isWatched, 60f);
        Say(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = Rival });
        var end = new sGAME_NOT_GAME_HOLE_RESULT { count = 4 };
        for (int i = 0; i < players.Length; i++)
            (end.data[i].playerVexaKey, end.data[i].holeResult) = (players[i], i < 2 ? eRESULT.WINNER : eRESULT.LOSE);
        Say(end);
        Say(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.WINNER, playHoleCnt = 1 });
        pilot.Seconds(1f);
        Assert.Equal((false, false),
            (UIWindowManager.Instance!.InGame!.UiShotButton!.IsActive, CPlayerManager.CurPlayerInstance()!.IsShowRemainTime()));
        pilot.Until("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 15f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The other opponent has struck and gone to the ball, and only seems to aim.</summary>
    [Fact]
    public void A_finished_player_sees_the_opponent_who_still_has_to_strike()
    {
        long[] players = ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        CPlayer rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Drive(rival, OnTheWay(0.3f));
        TellWay(rival, OnTheWay(0.3f));
        pilot.Until("his ball rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 5f);
        pilot.Until("he has gone to it", () => rival.PlayerState == PLAYERSTATE.PS_AIM, 5f);
        Assert.Equal(players[3], Watch());
        Assert.Equal(Rival, Watch(Rival)); // by a touch on the rival's card
        SayNext(eSLOT_TEAM.BLUE_SLOT, players[2..]);
        pilot.Seconds(0.1f);
        CPlayerManager.GetRoomPlayerByVexaID(players[3])!.FocusView();
        Assert.Equal(Rival, Watch()); // the first of those who may be about to strike, as both are now
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER
        {
            timeOverPlayerVexaKey = players[3],
            ballIndex = CPlayerManager.GetRoomPlayerByVexaID(players[3])!.m_nShotBallIndex
        });
        Assert.Equal(Rival, Watch()); // the other one has run out of time

        long Watch(long asked = 0)
        {
            pilot.Seconds(3f);
            ((GameRuleSwitchMatch)Room.CurGameRule!).ProcessObserve(isMyParty: false, asked);
            return CPlayerManager.CurPlayerInstance()!.mVexaID;
        }
    }

    /// <summary>They strike whenever they like, and then stand at their balls until both have struck.</summary>
    [Fact]
    public void A_finished_player_is_led_to_an_opponent_in_action()
    {
        long[] players = ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        Room.GetParty(isMyParty: true)!.HoleOutList.AddRange([0, 1]);
        Room.GetParty(isMyParty: false)!.GetBall(0)!.IsStruck = true; // before this device joined the hole
        Room.CurGameRule!.WatchOthers();
        Assert.Equal(players[3], CPlayerManager.CurPlayerInstance()!.mVexaID);
        SayNext(eSLOT_TEAM.BLUE_SLOT, players[2..]);
        pilot.Seconds(1f);
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER
        {
            timeOverPlayerVexaKey = players[3],
            ballIndex = CPlayerManager.GetRoomPlayerByVexaID(players[3])!.m_nShotBallIndex
        });
        pilot.Until("the other one is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Rival }, 3f);
        SayNext(eSLOT_TEAM.BLUE_SLOT, players[3], Rival); // now with the rival's own ball
        pilot.Seconds(3f);
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Drive(rival, OnTheWay(0.3f));
        TellWay(rival, OnTheWay(0.3f));
        pilot.Until("his partner is seen after his stroke", () => CPlayerManager.CurPlayerInstance()!.mVexaID == players[3], 20f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The server's message arrives at about the moment when the partner's stroke has been seen here, and may be first.</summary>
    [Fact]
    public void Watching_a_partner_shows_that_the_pair_swaps_balls()
    {
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        pilot.Seconds(3f);
        CPlayer partner = CPlayerManager.CurPlayerInstance()!;
        Drive(partner, OnTheWay(0.3f));
        TellWay(partner, OnTheWay(0.3f));
        pilot.Until("his ball rests", () => partner.PlayerState == PLAYERSTATE.PS_SHOTEND, 20f);
        Say(new sGAME_NOT_GAME_SHOT_MOTION_END { team = eSLOT_TEAM.RED_SLOT });
        pilot.Until("it has been seen", () => partner.m_playerPacketState == PLAYERSTATE.PS_SHOTEND, 5f);
        Assert.True(UIWindowManager.Instance!.InGame!.GetGameUI<UIInGameSwitch>()!.m_rootObject.Active);
    }

    [Fact]
    public void Watching_a_partner_shows_the_players_around_him()
    {
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_SHOTEND);
        CPlayer other = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        other.SetState(PLAYERSTATE.PS_AIM);
        other.SetPosition(CPlayerManager.CurPlayerInstance()!.m_sBallSourcePosition + Vector3.UnitX * 5f);
        pilot.Seconds(0.1f);
        Assert.True(other.m_bShow);
    }

    /// <summary>The partner simply continues.</summary>
    [Fact]
    public void A_watched_partner_has_his_time_again_after_a_break()
    {
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        CPlayer partner = CPlayerManager.CurPlayerInstance()!;
        DateTime now = TimeManager.Instance.GetCurrentTime();
        partner.TurnStartTime = now.AddMinutes(-1).DBTIMESTAMP();
        PLAYERSTATE own = CPlayerManager.MyPlayerInstance()!.PlayerState;
        Say(new sGAME_NOT_GAME_HOLE_PLAYS
        {
            plays = [new HOLE_PLAY { firstShotPlayerVexaKey = Partner, startTime = now.DBTIMESTAMP(), ballIndex = 1 }]
        });
        pilot.Until("his time runs", () => partner.m_RemainTime > 10f, 5f);
        Assert.True(partner.IsShowRemainTime());
        Assert.Equal(own, CPlayerManager.MyPlayerInstance()!.PlayerState);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The partner's connection broke during the swing. The server waits ten seconds longer for an absent player, while a present one has a
    /// short turn after a missed one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Waiting_for_an_absent_player_shows_all_his_time(bool isAway)
    {
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        if (isAway) Say(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Partner });
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Partner, ballIndex = 1 });
        SayNext(eSLOT_TEAM.RED_SLOT, Partner);
        pilot.Seconds(1f);
        double whole = isAway ? TimeManager.Instance.SHOT_PERIOD.TotalSeconds + 10 : TimeManager.Instance.SHOT_PENALTY_PERIOD.TotalSeconds;
        Assert.InRange(CPlayerManager.GetRoomPlayerByVexaID(Partner)!.m_RemainTime, whole - 5, whole);
    }

    /// <summary>The golfer's own last stroke may have been with another ball.</summary>
    [Fact]
    public void A_pairs_golfer_goes_to_the_ball_he_plays()
    {
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        CPlayer other = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Room.GetParty(isMyParty: false)!.PushShotRecord(other.m_nShotBallIndex,
            new Q4.GAME.ShotRecord { mShotCount = 1, CurBallPos = OnTheWay(0.3f) });
        other.SetState(PLAYERSTATE.PS_SHOTEND);
        pilot.Until("he has gone to his ball", () => other.PlayerState == PLAYERSTATE.PS_AIM, 5f);
        Assert.Equal(0f, CUtil.GetDistXZ(OnTheWay(0.3f), other.m_sBallSourcePosition), 0.01f);
    }

    /// <summary>The server only reports the last skill that was found, and counts the strokes by the pair's balls.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_still_has_both_skills()
    {
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 1 });
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: true);
        SharedRoundMemory.Keep();
        ReturnToPair();
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        Assert.Equal([SKILL.BLACKHOLE, SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>They affect the next balls, in the same way on all screens.</summary>
    [Fact]
    public void A_player_who_rejoins_his_pair_knows_what_everybody_has_left()
    {
        PLAYER_FORM[] told = [Form(Room.m_tMyPlayer.userVexaKey, 2, 12), Form(Rival, 3, 21)];
        ReturnToPair(saved: [40, 0, 25, 0], forms: told);
        pilot.Until("the partner is seen", static () => CPlayerManager.CurPlayerInstance() is { mVexaID: Partner }, 60f);
        Assert.Equal([(2, 40 + 12), (3, 25 + 21)], told.Select(static form => Room.GetPlayerByVexaID(form.userVexaKey)!.mRoundingRecords)
            .Select(static round => (round.mPerfectShotsInARow.Values.Single(), round.TotalShotRemainTime)));
        Assert.Equal(12f, Room.m_tMyPlayer.mRoundingRecords.SpareTime);

        static PLAYER_FORM Form(long player, int perfect, int seconds) =>
            new() { userVexaKey = player, perfectShots = perfect, savedSeconds = seconds, spareSeconds = seconds };
    }

    const long Partner = 78;

    static void SayNext(eSLOT_TEAM team, params long[] players) => Say(new sGAME_NOT_GAME_NEXT_PLAYERS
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
        pilot.Until("the golfer stands there", static () => CPlayerManager.CurPlayerInstance() is
        {
            m_bMyPlayer: true,
            PlayerState: >= PLAYERSTATE.PS_INTRO and not PLAYERSTATE.PS_COUNT
        }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        Assert.NotEqual(PLAYERSTATE.PS_INTRO, golfer.PlayerState);
        pilot.Until("the golfer aims", () => golfer.PlayerState == PLAYERSTATE.PS_AIM, 3f);
        Assert.Equal(0f, CUtil.GetDistXZ(OnTheWay(0.5f), golfer.m_sBallSourcePosition), 0.01f);
        Assert.True(golfer.IsAbleClub(golfer.m_eClubType), $"{golfer.m_eClubType}");
        Assert.True(CUtil.GetDistXZ(golfer.m_sTargetPinPosition, CTerrain.Instance.GetHolePos()) < CUtil.GetDistXZ(
            golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()));
    }

    /// <summary>Returns to a match of pairs whose first balls have left the tee.</summary>
    /// <returns>The players, starting with the player's own pair.</returns>
    /// <param name="saved">The seconds saved on the holes before, by player.</param>
    long[] ReturnToPair(bool hasStruck = true, int[]? saved = null, byte strokes = 1, params PLAYER_FORM[] forms)
    {
        long[] players = [Room.m_tMyPlayer.userVexaKey, Partner, Rival, 79];
        var hole = (int)CTerrain.Instance.mCurHole!.mID;
        Vector3 lie = OnTheWay(0.5f);
        LeaveRound();
        var stand = new sGAME_ANS_ROOM_WAITPLAYERJOIN
        {
            roomInfo = { mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, stageIdx = 1010, holeCount = 1 },
            gameHistory = { turnUniqueId = players[0], roomState = eROOM_STATE.ROOM_STATE_PLAY, playerCount = 4 },
            envHolecupIndex = 1, extraTimeHoleStartPos = 255, forms = [.. forms],
        };
        stand.roomInfo.courseHoleIds[0] = hole;
        DBTIMESTAMP now = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        var plays = new sGAME_NOT_GAME_HOLE_PLAYS();
        for (int i = 0; i < players.Length; i++)
        {
            stand.joinInfo[i] = Joined(players[i], (eCHAR_TYPE)i);
            (stand.joinInfo[i].playerIndex, stand.joinInfo[i].team) = ((byte)i, (eSLOT_TEAM)(i / 2));
            stand.gameHistory.gameHistory[i].userVexaKey = stand.gameHistory.lastShot[i / 2, i % 2].shotPlayerVexaKey = players[i];
            stand.gameHistory.gameHistory[i].totalRemainTime = saved?[i] ?? 0;
            plays.plays.Add(new HOLE_PLAY { firstShotPlayerVexaKey = players[i], startTime = now, ballIndex = i % 2 });
        }
        LASTSHOTINFO own = stand.gameHistory.lastShot[0, 0];
        (own.isShotted, own.shotCount, own.posX, own.posY, own.posZ) = (hasStruck, strokes, lie.X, lie.Y, lie.Z);
        Say(stand);
        Say(plays);
        return players;
    }

    static Vector3 OnTheWay(float fraction)
    {
        CTerrain terrain = CTerrain.Instance;
        return terrain.GetBallPosition(Vector3.Lerp(terrain.m_sTShotPos, terrain.GetHolePos(), fraction));
    }

    static void LieAt(GAMEHISTORY_INFO told, byte strokes, Vector3 point) =>
        (told.shotCount, told.posX, told.posY, told.posZ) = (strokes, point.X, point.Y, point.Z);

    [Fact]
    public void A_player_who_rejoins_a_match_stands_where_his_ball_lay()
    {
        const long Drum = 202040101, FreeSoda = 202010101;
        const int Chalk = 11, Soda = 12;
        trick = FreeSoda;
        Vector3 lie = OnTheWay(0.6f);
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 2, mPerfectCount = 2, mFairwayOn = true });
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: true);
        Room.m_tMyPlayer.AcquireFieldItemInCurrentHole();
        SharedRoundMemory.Keep();
        Say(new sGAME_ANS_ROOM_COMMON_ABT_INFO { abtIDs = [Drum] });
        Return((own, _) =>
        {
            LieAt(own, 2, lie);
            own.fieldSkillInfo.id = (int)SKILL.TORNADO;
            own.spendItemUse[0] = new SPEND_ITEM { spendId = Chalk, spendCnt = 2 };
            own.spendItemUse[1] = new SPEND_ITEM { spendId = Soda, spendCnt = 2 };
        }, Room.m_tMyPlayer.userVexaKey);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        Assert.Equal(3, golfer.GetHoleShotCount());
        Assert.Equal(0f, CUtil.GetDistXZ(lie, golfer.m_sBallSourcePosition), 0.01f);
        // the card shows them
        Assert.True(Room.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord() is { mPerfectCount: 2, mFairwayOn: true });
        // the server only reports the last one
        Assert.Equal([SKILL.BLACKHOLE, SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        Assert.Equal(
            (1, true, true), (Room.m_tMyPlayer.mRoundingRecords.mFieldItemGetCount, Room.m_tMyPlayer.IsAcquiredFieldItemInCurrentHole(),
            Room.m_tMyPlayer.IsAcquiredSpecialSkillInCurrentHole())); // no box appears again
        Q4.GAME.SpendItemRecords spent = Room.m_tMyPlayer.mRoundingRecords.mSpendRecords;
        // the round's limit counts them
        Assert.Equal([(Chalk, 2), (Soda, 1)], spent.TotalSpendItem.Select(static used => (used.spendId, used.spendCnt)));
        // free items were used first
        Assert.Equal((0, 0), (spent.CheckFreeItemUseRound(Soda, 1), spent.CheckFreeItemUseRound(Chalk, 2)));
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
        SharedRoundMemory.Keep();
        Return((own, _) =>
        {
            LieAt(own, 4, OnTheWay(0.6f));
            own.fieldSkillInfo.id = (int)SKILL.TORNADO;
        }, Rival);
        pilot.Step(2);
        Assert.Equal([SKILL.BLACKHOLE, SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>Even if it breaks before the server has confirmed the stroke.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Disconnecting_after_the_strike_still_uses_up_its_skill(bool hasHeard)
    {
        BeginHole();
        Room.m_tMyPlayer.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.TORNADO, thishole: false);
        SharedRoundMemory.Keep();
        if (hasHeard)
            Say(new sGAME_NOT_GAME_SHOT1
            {
                shotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey,
                shotInfo = new SHOT_INFO1 { skill2 = SKILL.TORNADO }
            });
        pilot.Step(2);
        form = new PLAYER_FORM { userVexaKey = Room.m_tMyPlayer.userVexaKey, usedSkills = 1, lastSkill = (int)SKILL.TORNADO };
        Return((own, _) => LieAt(own, 1, OnTheWay(0.6f)), Rival);
        pilot.Step(2);
        Assert.Equal([SKILL.BLACKHOLE], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>The player's time is running, and showing the hole first would take up to nine seconds of it.</summary>
    [Fact]
    public void A_player_who_rejoins_on_his_turn_on_the_tee_aims_immediately()
    {
        Return(static (_, _) => { }, Room.m_tMyPlayer.userVexaKey, new sGAME_ANS_AI_CHANGE(),
            new sGAME_NOT_GAME_HOLE_PLAY
            {
                firstShotPlayerVexaKey = Room.m_tMyPlayer.userVexaKey,
                startTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP()
            });
        pilot.Until("the hole is there", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_INIT }, 60f);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 2f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>In this round, the strokes are the player's own, and no longer the pair's.</summary>
    [Fact]
    public void A_player_who_was_in_a_pair_before_still_returns_to_his_own_ball()
    {
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;
        Room.SetParty();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY;
        Vector3 lie = OnTheWay(0.6f);
        Return((own, _) => LieAt(own, 2, lie), Rival);
        pilot.Step(2);
        Assert.Equal((3, lie), (Room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleShotCount(1), Room.m_tMyPlayer.CurBallPos));
    }

    /// <summary>All games draw the same gust for the player's stroke. Otherwise, the others would see the ball fly elsewhere.</summary>
    [Fact]
    public void A_player_who_rejoins_in_mid_hole_strikes_in_the_gust_the_others_see()
    {
        const int Gusts = 210;
        const double Announced = 5;
        (mode, wind) = (eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY, Announced);
        Vector3 lie = OnTheWay(0.6f);
        Return((own, _) =>
        {
            LieAt(own, 2, lie);
            Say(new sGAME_ANS_ROOM_SPECIAL_INFO { userSpecialRuleInfos = [new SPECIAL_RULE_INFO { groupSubID = Gusts }] });
        }, Rival, new sGAME_ANS_AI_CHANGE());
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CTerrain terrain = CTerrain.Instance;
        double felt = terrain.m_dDefaultWindSpeed;
        Assert.NotEqual(Announced, felt);
        CPlayerManager.CurPlayerInstance()!.NextShot(); // as if the player had never been away
        Assert.Equal(felt, terrain.m_dDefaultWindSpeed);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// The round may have begun on another device. Otherwise, a hole with the same number of strokes would be taken from the card of an old
    /// round.
    /// </summary>
    [Fact]
    public void A_round_rejoined_on_a_new_device_starts_without_old_data()
    {
        Room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new Q4.GAME.ShotRecord { mHole = 1, mShotCount = 2, mPar = 5, mPerfectCount = 2 });
        Room.Opened = DateTime.UnixEpoch;
        SharedRoundMemory.Keep();
        Vector3 lie = OnTheWay(0.6f);
        Return((own, _) => LieAt(own, 2, lie), Rival);
        pilot.Step(2);
        Assert.Equal((0, 4), Room.m_tMyPlayer.mRoundingRecords.mRecords.GetLastShotRecord() is { } last
            ? (last.mPerfectCount, last.mPar) : default);
    }

    /// <summary>Otherwise, luck would be drawn twice: when the hole loads, and when the player steps up to the tee.</summary>
    [Fact]
    public void The_second_player_on_the_tee_has_no_more_luck_than_the_first()
    {
        const long WindyPocket = 354160101;
        Return(static (_, _) => { }, Rival);
        pilot.Until("the hole is there", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_STANDBY }, 60f);
        InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = WindyPocket;
        pilot.Until("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Empty(Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        BeginTurn();
        pilot.Step(2);
        Assert.Equal([SKILL.TORNADO], Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>Otherwise, a player could disconnect and come back for another skill.</summary>
    [Fact]
    public void A_restarted_hole_brings_the_same_skill()
    {
        const int LuckyDip = 280;
        InGameSpecialRuleManager rules = InGameSpecialRuleManager.Instance;
        rules.SetSpecialRuleByIndices([LuckyDip]);
        List<SKILL> held = Room.m_tMyPlayer.mRoundingRecords.mSpecialSkills;
        var found = new HashSet<SKILL>();
        for (int i = 0; i < 10; i++)
        {
            held.Clear();
            CPlayerManager.MyPlayerInstance()!.Found.TakeSkillsOfHole();
            found.Add(Assert.Single(held));
        }
        Assert.Single(found);
    }

    /// <summary>A full set of Glowworm has such luck. The server is only told about the first line.</summary>
    [Fact]
    public void Lucky_chalk_draws_a_second_line_in_online_rounds_too()
    {
        const int Glowworm = 410061, Chalk = 11;
        ItemManager.Instance.GetGearSetAbilityData(330040102)!.value = 100f;
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!;
        InventoryManager bag = InventoryManager.Instance;
        for (int i = 0; i < 7; i++)
            bag.SetServerGearItem(new GEARITEM { itemUniqueId = 1 + i, itemId = Glowworm + i, equipCharSlot = (byte)own.mCharType },
                isNew: false);
        bag.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 1, spendId = Chalk, spendCnt = 10 }, isNew: false, isAdd: false);
        own.SetAbility();
        own.SetPosition(CTerrain.Instance.GetTerrainHeightPosition(CTerrain.Instance.GetHolePos() + new Vector3(3f, 0f, 0f)));
        own.Reset();
        own.SetState(PLAYERSTATE.PS_AIM);
        SpendItemData chalk = ItemManager.Instance.GetSpendItem(eSPEND_TYPE.PUTTINGGUIDE)!;
        UISpendItem things = UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!;
        things.UseSpendItem(chalk);
        Say(new sGAME_NOT_SPEND_USE
        {
            spendUser = own.mVexaID,
            spendItem = [new SPEND_ITEM { itemUniqueId = 1, spendId = Chalk, spendCnt = 9 }]
        });
        pilot.Step(2);
        Assert.False(own.IsSpendItemInUse(chalk.type));
        things.UseSpendItem(chalk);
        pilot.Step(2);
        Assert.Equal((true, 9), (own.IsSpendItemInUse(chalk.type), bag.GetHaveItemCountToScriptIdx(Chalk)));
        Assert.Equal(1, Assert.Single(Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.TotalSpendItem).spendCnt);
    }

    /// <summary>The item is reported again, but the round has already counted it.</summary>
    [Fact]
    public void Items_used_before_a_disconnection_still_help_the_stroke()
    {
        const int Soda = 12;
        BeginHole(new sGAME_NOT_SPEND_USE
        {
            spendUser = Room.m_tMyPlayer.userVexaKey,
            spendItem = [new SPEND_ITEM { spendId = Soda, spendCnt = 4 }]
        });
        Assert.True(CPlayerManager.MyPlayerInstance()!.HasSpent(eSPEND_TYPE.PERFECTDRINK));
        Assert.Empty(Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.TotalSpendItem);
    }

    /// <summary>The player may have been loading the last hole while the others finished it.</summary>
    [Fact]
    public void A_late_player_catches_up_on_the_next_hole()
    {
        holes = 2;
        Return(static (_, _) => { }, Rival);
        pilot.Until("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Say(new sGAME_ANS_AI_CHANGE());
        Say(new sGAME_NOT_GAME_HOLE_LOADING { holeArrayIndex = 1, firstShotUserVexaKey = Rival, envHolecupIndex = 1 });
        Say(new sGAME_NOT_GAME_HOLE_PLAY
        {
            firstShotPlayerVexaKey = Rival,
            startTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP()
        });
        Say(new sGAME_NOT_GAME_SHOT_TIMEOVER { timeOverPlayerVexaKey = Rival });
        pilot.Until("the next hole is open", static () => CEngine.Instance!.m_nRoundingIndex == 2 && CEngine.Instance.IsHoleStart(), 60f);
        pilot.Step(2);
        Assert.Equal(3, CPlayerManager.GetRoomPlayerByVexaID(Rival)!.GetHoleShotCount());
        Assert.Empty(pilot.Errors);
    }

    /// <summary>On a long hole, a single stroke from the tee would decide nothing.</summary>
    [Fact]
    public void A_player_who_rejoins_a_play_off_finds_its_starting_place()
    {
        playOff = OtherHole;
        Return(static (_, _) => { }, Room.m_tMyPlayer.userVexaKey);
        pilot.Until("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CPlayer golfer = CPlayerManager.CurPlayerInstance()!;
        Assert.InRange(golfer.m_fHoleDistXZ, 30f, 160f);
        Assert.Equal((5, eSCORE.SCORE_EAGLE), (CTerrain.Instance.GetParNumber(), golfer.GetCurHoleScore())); // two strokes are given
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Players often give up after a lost hole, when the next one is announced but not yet loaded.</summary>
    [Fact]
    public void A_player_who_is_left_alone_between_two_holes_sees_that_he_has_won()
    {
        holes = 2;
        Return(static (_, _) => { }, Rival);
        pilot.Until("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Say(new sGAME_ANS_AI_CHANGE());
        Say(new sGAME_NOT_GAME_HOLE_LOADING { holeArrayIndex = 1, firstShotUserVexaKey = Rival, envHolecupIndex = 1 });
        pilot.Seconds(1f);
        Say(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = Rival });
        Say(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.WINNER, playHoleCnt = 2 });
        pilot.Until("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 15f);
        Assert.Empty(pilot.Errors);
    }

    static CPlayer? RivalInView => CPlayerManager.CurPlayerInstance() is { mVexaID: Rival } rival ? rival : null;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_player_who_rejoins_while_the_rival_aims_sees_it(byte strokes)
    {
        Vector3 lie = OnTheWay(0.5f);
        Return((own, rival) =>
        {
            if (strokes == 0) return;
            LieAt(own, strokes, OnTheWay(0.4f));
            LieAt(rival, strokes, lie);
        }, Rival);
        pilot.Until("the rival aims", static () => RivalInView is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Seconds(3f);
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
        string elsewhere = Ask();
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB;
        Assert.Equal(CTextData.GetText("INGAME_MENU_12"), Ask());
        Assert.NotEqual(elsewhere, Ask());
        Room.GetPlayerByVexaID(Rival)!.PlayerConnectingState = PlayerConnectState.PLAYING;
        Assert.Equal(CTextData.GetText("INGAME_MENU_08"), Ask());

        string Ask()
        {
            UIPauseWindow window = windows.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode)!;
            string asked = window.giveUpWarningDescription.text;
            pilot.Step(2);
            Assert.True(window.mClock.ActiveInScene); // an unfinished hole counts as the worst
            window.OnClickStay();
            pilot.Until("the window is closed", () => windows.GetPopup<UIPauseWindow>() is null, 5f);
            return asked;
        }
    }

    static JOIN_INFO Joined(long key, eCHAR_TYPE golfer) =>
        new() { userVexaKey = key, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(golfer)] };

    [Fact]
    public void Other_players_are_seen_aiming_and_stopping_the_gauge()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aim =
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(rival.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), 0.3f));
        Do(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEWMOVE, m_sVector = aim, m_fFloat = 60f });
        pilot.Until("the aim has arrived", () => CUtil.GetDistXZ(Target.AimPosition, aim) < 0.1f, 1f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEW });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", () => CameraManager.Instance.IsFixedCam && rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 1f);

        float place = CGauge.GetBarGaugeImpactTime();
        Do(new CPlayerAction { m_eAction = PLAYERACTION.SHOTINPUT, m_eImpactZone = eIMPACT_ZONE.NICE, m_fFloat = place });
        pilot.Until("it stops", static () => !CGauge.Instance.m_bGaugeRunState, 5f);
        Assert.Equal((place, eIMPACT_ZONE.NICE), (CGauge.Instance.GetCursorTime(), CGauge.Instance.m_eImpactZone));
        Assert.Equal(PLAYERSTATE.PS_ACCURACY, rival.PlayerState); // the shot itself has its own message
        Drive(rival, aim);
        pilot.Until("the ball flies", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 5f);
        Assert.Empty(pilot.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_improved_elsewhere_stays_on_its_side_of_the_gauge(bool early)
    {
        WatchRival();
        CGauge gauge = CGauge.Instance;
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", static () => CPlayerManager.CurPlayerInstance()!.PlayerState == PLAYERSTATE.PS_ACCURACY, 1f);
        Do(new CPlayerAction
        {
            m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = eIMPACT_ZONE.GOOD,
            m_fFloat = gauge.GetCursorTime(eIMPACT_ZONE.NORMAL, 0.5f, early)
        });
        pilot.Until("the press is improved", static () => CPlayerManager.CurPlayerInstance()!.PlayerState == PLAYERSTATE.PS_CRUSH, 5f);
        pilot.Seconds(1.5f);
        Assert.Equal(gauge.GetCursorTime(eIMPACT_ZONE.GOOD, 0.99f, early), gauge.GetCursorTime(), 0.005f);
    }

    [Fact]
    public void Another_players_gauge_stays_visible_while_the_map_is_open()
    {
        WatchRival();
        CameraManager.Instance.ChangeState(nameof(QuarterViewCamera));
        pilot.Step(2);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", static () =>
            CameraManager.Instance.IsFixedCam && CPlayerManager.CurPlayerInstance()!.PlayerState == PLAYERSTATE.PS_ACCURACY, 1f);
    }

    /// <summary>A player who has finished the hole looks from one golfer to another, even while one of them is swinging.</summary>
    [Fact]
    public void A_gauge_no_longer_watched_does_not_run_on_for_another_player()
    {
        WatchRival();
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", static () => CGauge.Instance.m_bGaugeRunState, 1f);
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        Assert.False(CEngine.Instance!.IsGaugeRunState());
    }

    /// <summary>A player who looks from one golfer to another must see where each of them aims.</summary>
    [Theory]
    [InlineData(PLAYERACTION.FIXEDVIEWMOVE)]
    [InlineData(PLAYERACTION.QUARTERVIEWMOVE)]
    public void An_aim_no_longer_watched_does_not_move_another_players(PLAYERACTION kind)
    {
        BeginHole();
        Vector3 usual = Target.AimPosition;
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Seconds(1f);
        Do(new CPlayerAction { m_eAction = kind, m_sVector = usual + new Vector3(30f, 0f, 30f), m_fFloat = 100f });
        pilot.Step(2);
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        pilot.Seconds(1f);
        Assert.Equal(0f, CUtil.GetDistXZ(usual, Target.AimPosition), 0.1f);
    }

    /// <summary>A quick player does both while the aim still seems to move, and a slow connection delivers both at once.</summary>
    /// <param name="toCup">The distance to the cup in metres; 0 on the tee.</param>
    [Theory]
    [InlineData(140f, PLAYERACTION.QUARTERVIEWMOVE, PLAYERACTION.TOPVIEW)]
    [InlineData(140f, PLAYERACTION.FIXEDVIEWMOVE, PLAYERACTION.SPECIALSKILL)]
    [InlineData(140f, PLAYERACTION.QUARTERVIEWMOVE, PLAYERACTION.SPECIALSKILL)]
    [InlineData(0f, PLAYERACTION.FIXEDVIEWMOVE, PLAYERACTION.ITEMUSE)]
    public void Actions_right_after_aiming_are_shown_as_if_the_player_had_waited(float toCup, PLAYERACTION aims, PLAYERACTION then)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 cup = CTerrain.Instance.GetHolePos();
        if (toCup > 0f)
            rival.SetPosition(CTerrain.Instance.GetBallPosition(cup + BallMaths.UnitXZ(rival.m_sBallSourcePosition - cup) * toCup));
        (eCLUB_TYPE club, Vector3 aim, Vector3 eye) = After(pause: 1f);
        (eCLUB_TYPE quickClub, Vector3 quickAim, Vector3 quickEye) = After(pause: 0f);
        Assert.Equal(club, quickClub);
        Assert.InRange(Vector3.Distance(aim, quickAim), 0f, 0.1f);
        Assert.InRange(Vector3.Distance(eye, quickEye), 0f, 1f);

        (eCLUB_TYPE Club, Vector3 Aim, Vector3 Eye) After(float pause)
        {
            rival.InitHole(rival.m_sBallSourcePosition, rival.m_sBallSourcePosition);
            rival.SetState(PLAYERSTATE.PS_AIM);
            if (aims == PLAYERACTION.QUARTERVIEWMOVE) Do(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
            pilot.Seconds(2f);
            Vector3 ball = rival.m_sBallSourcePosition, aside = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, ball, 10f);
            Do(new CPlayerAction { m_eAction = aims, m_sVector = Vector3.Lerp(ball, aside, toCup > 0f ? 0.7f : 1f), m_fFloat = 60f });
            pilot.Seconds(pause);
            Do(new CPlayerAction
            {
                m_eAction = then, m_eSpecialSkill = SKILL.BURSTBACKSPIN,
                m_nInt = ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!.table_idx
            });
            pilot.Seconds(4f);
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
    public void A_ball_no_longer_watched_before_its_flight_lands_unseen(SKILL skill, PLAYERSTATE staged)
    {
        WatchRival();
        pilot.Seconds(1f);
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 stop = OnTheWay(0.6f);
        Drive(rival, stop, eCLUB_TYPE.CT_4W, skill);
        pilot.Until("the stroke is staged", () => rival.PlayerState == staged, 10f);
        TellWay(rival, stop);
        pilot.Step(2);
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        pilot.Until("the ball rests", () => rival.PlayerState == PLAYERSTATE.PS_SHOTEND, 5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.Equal((true, PLAYERSTATE.PS_AIM), (rival.m_bMain, rival.PlayerState));
        Assert.Equal(0f, CUtil.GetDistXZ(stop, rival.m_sBallSourcePosition), 0.1f);
    }

    /// <summary>
    /// A player who has moved the map away from the aim looks at something else, and the map's distance counts from there.
    /// </summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(-60f)]
    public void Another_players_map_glides_wherever_he_looks(float ahead)
    {
        WatchRival();
        Do(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
        pilot.Seconds(3f);
        Vector3 aim = Target.AimPosition;
        Look(aim);
        pilot.Seconds(1f);
        Vector3 before = CameraManager.Instance.m_sCurPos;
        Look(aim + Vector3.UnitX * 3f);
        for (int i = 0; i < 10; i++)
        {
            pilot.Step();
            Assert.InRange(Vector3.Distance(before, CameraManager.Instance.m_sCurPos), 0f, 6f);
        }

        void Look(Vector3 at) =>
            Do(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEWMOVE, m_sVector = at, m_fFloat = 120f, m_fFloat2 = ahead });
    }

    /// <summary>
    /// The gauge still seems to run for a moment after the press, and the ball's result is reported a moment after the strike.
    /// </summary>
    [Theory]
    [InlineData(PLAYERSTATE.PS_ACCURACY)]
    [InlineData(PLAYERSTATE.PS_SHOT)]
    public void A_stroke_is_still_shown_after_looking_away_briefly(PLAYERSTATE staged)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 stop = OnTheWay(0.6f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Until("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 2f);
        Drive(rival, stop, eCLUB_TYPE.CT_4W);
        pilot.Step(2);
        pilot.Until("the stroke has reached that state", () => rival.PlayerState == staged, 10f);
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        pilot.Step(2);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        TellWay(rival, stop);
        pilot.Until("the ball is seen", () => rival.PlayerState == PLAYERSTATE.PS_SHOT, 10f);
    }

    /// <summary>
    /// The gauge starts a moment later here than there, and a player who joins the round receives everything that the golfer has done at
    /// once.
    /// </summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(0.25f)]
    public void A_swing_cancelled_immediately_is_not_shown_continuing(float after)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aim = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, rival.m_sBallSourcePosition, 10f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aim });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Seconds(after);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGECANCEL });
        Do(new CPlayerAction { m_eAction = PLAYERACTION.QUARTERVIEW });
        pilot.Seconds(1f);
        Assert.Equal((PLAYERSTATE.PS_AIM, true), (rival.PlayerState, CameraManager.Instance.IsQuarterViewCam));
        Assert.Equal(0f, CUtil.GetDistXZ(aim, Target.AimPosition), 0.1f);
    }

    /// <summary>The gauge still runs here for a moment.</summary>
    [Fact]
    public void Actions_after_a_cancelled_swing_are_shown()
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aside = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, rival.m_sBallSourcePosition, 10f);
        ThinkAgain(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aside });
        Assert.Equal((PLAYERSTATE.PS_AIM, 0f), (rival.PlayerState, MathF.Round(CUtil.GetDistXZ(aside, Target.AimPosition))));
        ThinkAgain(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = SKILL.BURSTBACKSPIN });
        Assert.True(rival is { PlayerState: PLAYERSTATE.PS_AIM } && rival.IsSkillUse(SKILL.BURSTBACKSPIN));
        ThinkAgain(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        Assert.Equal(PLAYERSTATE.PS_ACCURACY, rival.PlayerState);

        void ThinkAgain(CPlayerAction then)
        {
            Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
            pilot.Until("the gauge runs", () => rival.PlayerState == PLAYERSTATE.PS_ACCURACY, 2f);
            Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGECANCEL });
            Do(then);
            pilot.Seconds(1f);
        }
    }

    [Theory]
    [InlineData(PLAYERACTION.FIXEDVIEWMOVE)]
    [InlineData(PLAYERACTION.QUARTERVIEWMOVE)]
    [InlineData(PLAYERACTION.QUARTERVIEWMOVE, PLAYERACTION.FIXEDVIEW)]
    [InlineData(PLAYERACTION.QUARTERVIEW, PLAYERACTION.TOPVIEW)]
    [InlineData(PLAYERACTION.SPECIALSKILL, PLAYERACTION.FIXEDVIEW)]
    public void Joining_an_aiming_player_shows_what_a_constant_watcher_would_see(params PLAYERACTION[] done)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Vector3 aside = CUtil.GetVectorRotateAroundYAxis(OnTheWay(0.3f), rival.m_sBallSourcePosition, 10f);
        foreach (PLAYERACTION kind in done)
        {
            Do(new CPlayerAction { m_eAction = kind, m_sVector = aside, m_fFloat = 60f, m_fFloat2 = 20f, m_eSpecialSkill = SKILL.TORNADO });
            pilot.Seconds(1f);
        }
        (eCLUB_TYPE club, PLAYERACTION next, Vector3 aim, Vector3 eye) = Seen();
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        Assert.Equal((club, next), (Seen().Club, Seen().Next));
        Assert.InRange(Vector3.Distance(aim, Target.AimPosition), 0f, 0.1f);
        Assert.InRange(Vector3.Distance(eye, Seen().Eye), 0f, 1f);

        (eCLUB_TYPE Club, PLAYERACTION Next, Vector3 Aim, Vector3 Eye) Seen()
        {
            pilot.Seconds(4f);
            return (rival.m_eClubType, CameraManager.Instance.NextView, Target.AimPosition, CameraManager.Instance.m_sCurPos);
        }
    }

    [Theory]
    [InlineData(PLAYERACTION.GAUGESTART, PLAYERSTATE.PS_ACCURACY)]
    [InlineData(PLAYERACTION.GAUGECANCEL, PLAYERSTATE.PS_AIM)]
    public void Joining_a_swinging_player_shows_the_gauge_running(PLAYERACTION last, PLAYERSTATE seen)
    {
        WatchRival();
        BeginTurn();
        pilot.Until("the view is back on the player's golfer", static () => CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, 1f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        Do(new CPlayerAction { m_eAction = last });
        pilot.Seconds(0.5f);
        ((GameRuleMultiStroke)Room.CurGameRule!).GetObserver(Rival, canShowingDisconnectedPlayer: false);
        pilot.Seconds(0.5f);
        Assert.Equal((Rival, seen), (CPlayerManager.CurPlayerInstance()!.mVexaID, CPlayerManager.CurPlayerInstance()!.PlayerState));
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
    /// <param name="late">Seconds after the strike.</param>
    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.2f, true)]
    [InlineData(1.4f, false)]
    public void A_finished_player_sees_a_friends_ball_on_its_way_to_the_cup(float late, bool byCard)
    {
        BeginHole();
        CPlayer own = CPlayerManager.MyPlayerInstance()!, rival = CPlayerManager.GetRoomPlayerByVexaID(Rival)!;
        Vector3 cup = CTerrain.Instance.GetHolePos();
        rival.SetPosition(CTerrain.Instance.GetBallPosition(cup + BallMaths.UnitXZ(rival.m_sBallSourcePosition - cup) * 3f));
        Drive(rival, cup, eCLUB_TYPE.CT_MP, speed: 0.02f);
        TellWay(rival, cup, eTERRAIN_TYPE.HOLE);
        pilot.Seconds(late);
        Assert.Equal(PLAYERSTATE.PS_SHOT, rival.PlayerState);
        own.SetState(PLAYERSTATE.PS_HOLEOUT);
        if (byCard)
        {
            CPlayerManager.SetActive(own, false); // the player watches somebody else
            RivalsCard().OnClick();
        }
        else Room.CurGameRule!.WatchOthers();
        Assert.Equal(Rival, CPlayerManager.CurPlayerInstance()!.mVexaID);
        pilot.Until("it has dropped", () => rival.PlayerState == PLAYERSTATE.PS_HOLEIN, 20f);
        Assert.Empty(pilot.Errors);
    }

    static sGAME_NOT_GAME_HOLE_RESULT HoleResult()
    {
        var result = new sGAME_NOT_GAME_HOLE_RESULT { count = 2 };
        (result.data[0].playerVexaKey, result.data[1].playerVexaKey) = (Room.m_tMyPlayer.userVexaKey, Rival);
        return result;
    }

    /// <summary>A player who joins later only knows the rival as absent.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_player_sees_that_he_is_waiting_for_a_disconnected_one(bool comesLater)
    {
        BeginHole();
        JOIN_INFO away = Joined(Rival, eCHAR_TYPE.D02);
        away.aiPlayer = true;
        Say(comesLater ? new sGAME_NOT_ROOM_UPDATE { joinInfo = away } : new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Step(2);
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        pilot.Until("the rival is watched", static () => CPlayerManager.CurPlayerInstance()!.mVexaID == Rival, 5f);
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        Assert.True(sign.IsActive);
        Say(HoleResult());
        pilot.Step(2);
        Assert.False(sign.IsActive); // the hole is over
    }

    [Fact]
    public void Watching_a_player_who_disconnects_shows_that_he_is_awaited()
    {
        BeginHole();
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        pilot.Seconds(1f);
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        Assert.Equal((Rival, false), (CPlayerManager.CurPlayerInstance()!.mVexaID, sign.IsActive));
        Say(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Until("the notice is shown", () => sign.IsActive, 5f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGECANCEL });
        pilot.Step(2);
        Assert.False(sign.IsActive);
    }

    /// <summary>The rival's game starts the stroke again.</summary>
    [Theory]
    [InlineData(PLAYERSTATE.PS_AIM)]
    [InlineData(PLAYERSTATE.PS_ACCURACY)]
    [InlineData(PLAYERSTATE.PS_CRUSH)]
    public void A_disconnected_players_swing_and_skill_do_not_continue(PLAYERSTATE last)
    {
        WatchRival();
        CPlayer rival = CPlayerManager.CurPlayerInstance()!;
        Do(new CPlayerAction { m_eAction = PLAYERACTION.SPECIALSKILL, m_eSpecialSkill = SKILL.BURSTBACKSPIN });
        if (last > PLAYERSTATE.PS_AIM) Do(new CPlayerAction { m_eAction = PLAYERACTION.GAUGESTART });
        pilot.Seconds(0.5f);
        if (last == PLAYERSTATE.PS_CRUSH)
            Do(new CPlayerAction
            {
                m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = eIMPACT_ZONE.NICE,
                m_fFloat = CGauge.Instance.GetCursorTime()
            });
        pilot.Until("he has reached that state", () => rival.PlayerState == last && rival.IsSkillUse(SKILL.BURSTBACKSPIN), 2f);
        Say(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Step(2);
        Assert.Equal((PLAYERSTATE.PS_AIM, false), (rival.PlayerState, rival.IsSkillUse()));
        Say(new sGAME_NOT_ROOM_UPDATE { joinInfo = Joined(Rival, eCHAR_TYPE.D02) });
        Vector3 aim = CUtil.GetVectorRotateAroundYAxis(Target.AimPosition, rival.m_sBallSourcePosition, 10f);
        Do(new CPlayerAction { m_eAction = PLAYERACTION.FIXEDVIEWMOVE, m_sVector = aim });
        pilot.Seconds(1f);
        Assert.Equal(0f, CUtil.GetDistXZ(aim, Target.AimPosition), 0.1f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Both have lost their connections, and one of them returns sooner.</summary>
    [Fact]
    public void A_player_waiting_for_somebody_sees_him_return()
    {
        const long Other = 78;
        Room.AddPlayer(new NetPlayer(Joined(Other, eCHAR_TYPE.D03)));
        Room.GetPlayerByVexaID(Rival)!.PlayerConnectingState = PlayerConnectState.DISCONNECTED;
        CPlayerManager.GenerateInGamePlayer(Room.GetPlayerByVexaID(Other)!)!.InitHole();
        BeginHole();
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule!.WatchOthers();
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        pilot.Until("the notice is shown", () => sign.IsActive, 5f);
        long back = CPlayerManager.CurPlayerInstance()!.mVexaID == Rival ? Other : Rival;
        foreach (long player in (ReadOnlySpan<long>)[Rival, Other])
        {
            Say(new sGAME_NOT_ROOM_UPDATE { joinInfo = Joined(player, Room.GetPlayerByVexaID(player)!.CharType) });
            Say(new sGAME_NOT_GAME_LOADING { userVexaKey = player });
        }
        pilot.Seconds(3f);
        Assert.True(sign.IsActive); // their games are still loading
        Say(new sGAME_NOT_GAME_LOADING { userVexaKey = back, percent = 100 });
        pilot.Step(2);
        Assert.Equal((back, false), (CPlayerManager.CurPlayerInstance()!.mVexaID, sign.IsActive));
        foreach (long player in (ReadOnlySpan<long>)[Rival, Other]) Say(new sGAME_NOT_GAME_LOADING { userVexaKey = player, percent = 100 });
        pilot.Step(2);
        Assert.Equal(back, CPlayerManager.CurPlayerInstance()!.mVexaID); // the view stays with the watched golfer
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
        Say(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        pilot.Step(2);
        CPlayerManager.MyPlayerInstance()!.SetState(PLAYERSTATE.PS_HOLEOUT);
        if (isOver) Say(HoleResult());
        pilot.Step(2);
        Room.CurGameRule!.WatchOthers();
        UIWaitingPlayer sign = UIWindowManager.Instance!.InGame!.GetGameUI<UIWaitingPlayer>()!;
        Assert.Equal((isOver, !isOver), (CPlayerManager.CurPlayerInstance()!.m_bMyPlayer, sign.IsActive));
        if (!isOver) Say(HoleResult());
        pilot.Seconds(0.5f);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void The_servers_result_ends_the_round()
    {
        WatchRival();
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO(), isUpdate: false);
        sGAME_NOT_GAME_HOLE_RESULT._DATA Entry(long key, byte shot, eRESULT result) =>
            new() { playerVexaKey = key, shot = shot, score = (sbyte)(shot - CTerrain.Instance.GetParNumber()), holeResult = result };
        Say(new sGAME_NOT_GAME_HOLE_RESULT
        {
            count = 2, data = [Entry(Room.m_tMyPlayer.userVexaKey, 5, eRESULT.LOSE), Entry(Rival, 4, eRESULT.WINNER)],
        });
        Say(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.LOSE, playHoleCnt = 1 });
        pilot.Until("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 20f);
        pilot.Until("the result's music begins", static () => SoundManager.Instance!.PlayingBgmName == "result", 5f);
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickNext");
        pilot.Until("the result is shown", static () => UIWindowManager.Instance!.InGame?.UiRoundResultGroup
            is UIRoundResultMatch { m_SharedRankText: { Object.ActiveInScene: true, Content: "PLACE 2" } }, 20f);
        Assert.False(TutorialDataManager.Instance.EnableDefeatedGameTipNotification); // a second place is no defeat
        pilot.Seconds(1.5f);
        pilot.Tap("NextButton");
        pilot.Until("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 60f);
        Assert.Empty(pilot.Errors);
    }

    static bool IsAtLogin => CSceneMgr.Instance.CurrentScene is SceneLogin { IsLoadCompleted: true };

    [Fact]
    public void Giving_up_shows_what_it_cost()
    {
        BeginHole();
        Say(new sGAME_NOT_GAME_DROP_OUT { playerVexaKey = Room.m_tMyPlayer.userVexaKey });
        Say(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.LOSE });
        Say(new sGAME_ANS_GAME_DROP_OUT());
        pilot.Until("the card is shown", static () => UIWindowManager.Instance!.HoleResult is { m_ImgArrow.Active: true }, 20f);
        Assert.False(CPlayerManager.MyPlayerInstance()!.IsShowRemainTime()); // its last seconds would tick behind the card
    }

    /// <summary>The others may still return to their round, and the room belongs to them.</summary>
    [Fact]
    public void Giving_up_on_waiting_alone_enters_no_room()
    {
        BeginHole();
        FriendlyMatchManager.Instance.JoinRoomIndex = 1;
        Say(new sGAME_NOT_PLAYER_CLOSE { closingUserVexaKey = Rival });
        Say(new sGAME_NOT_WAIT_ROOM_BREAK());
        Say(new sGAME_ANS_GAME_DROP_OUT());
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby && UIWindowManager.Instance!.CurrentMenu == eMENU_MODE.LOBBY,
            60f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Leaving_as_the_round_ends_leads_to_the_lobby()
    {
        BeginHole();
        Say(new sGAME_NOT_GAME_RESULT { gameResult = eRESULT.WINNER });
        Say(new sGAME_ANS_LEAVE_ROOM_OBSERVER());
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        pilot.Seconds(15f);
        Assert.Null(UIWindowManager.Instance!.HoleResult);
    }

    [Fact]
    public void A_hole_that_is_never_opened_leads_to_the_login() => pilot.Until("the login is back", static () => IsAtLogin, 150f);

    /// <summary>From there, the player can return to the others.</summary>
    [Fact]
    public void A_lost_connection_leads_to_the_login()
    {
        CEngine.WakeUp(TimeSpan.FromHours(1)); // the machine has slept through it
        pilot.Until("the login is back", static () => IsAtLogin, 60f);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Of_two_holes_announced_together_the_second_is_played()
    {
        CEngine engine = CEngine.Instance!;
        foreach (byte played in (byte[])[1, 2])
        {
            engine.m_nRoundingIndex = played;
            engine.LoadNextHoleDelay(1f);
        }
        pilot.Seconds(3f);
        Assert.Equal(3, engine.m_nRoundingIndex);
    }
}
