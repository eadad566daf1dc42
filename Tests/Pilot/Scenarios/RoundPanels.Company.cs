using System.Numerics;
using NetMessage;
using Q4.GAME;

namespace Plumefrolic.Pilot;

/// <content>The panels of rounds with other players: online, in teams and in parties.</content>
sealed partial class RoundPanels
{
    /// <summary>As long and as wide as names can be.</summary>
    static readonly string[] Names = ["WOMBATMASTER", "Thunderwhomp", "Quietfeather"];

    static readonly CGamePoint[] Earned =
        [new(eSHOT_COMPENSATION.GREEN, 2f), new(eSHOT_COMPENSATION.APPROACH_3, 3f), new(eSHOT_COMPENSATION.CHIPIN, 5f)];

    static void Company(GamePilot pilot)
    {
        Room.m_tMyPlayer.Name = "MAMMOTHWHISK";
        foreach (eCHAR_TYPE golfer in Deck)
        {
            NetAIPlayer.NPC_TEAM_TYPE side = golfer == Deck[1] ? NetAIPlayer.NPC_TEAM_TYPE.ALLY : NetAIPlayer.NPC_TEAM_TYPE.ENEMY;
            var player = new NetAIPlayer(golfer, (int)golfer + 1) { m_eTeamType = side, Name = Names[Array.IndexOf(Deck, golfer)] };
            Room.AddPlayer(player);
            CPlayerManager.GenerateInGamePlayer(player);
        }
        Hud.CurrentUINameCardGroup!.IsActive = false;
        Online(pilot);
        Teams(pilot);
        Match(pilot);
        SwitchMatch(pilot);
    }

    static void Online(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.MULTI_STROKE;
        UI_NameCardGroupMulti cards = Place<UI_NameCardGroupMulti>("UI_NameCardMulti", Hud.Rect);
        Hud.m_HandRow.MoveToFront();
        byte strokes = 4;
        foreach (NetPlayer player in Room.Players)
            player.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mHole = 1, mPar = 4, mShotCount = strokes += 2 });
        cards.Init();
        cards.IsActive = true;
        long[] others = [.. Room.Players.Where(static player => player != Room.m_tMyPlayer).Select(static player => player.userVexaKey)];
        cards.MarksOf(others[0])!.ShowLoadingUI(40);
        cards.MarksOf(others[1])!.ShowConnectStateUI(poor: true);
        cards.SetEmoticon(Room.m_tMyPlayer.userVexaKey, 600102);
        cards.SetEmoticon(others[1], 600003);
        UIHoleStartLeaderBoard board = Place<UIHoleStartLeaderBoard>("UI_InGame_SINGLE_LeaderBoard");
        board.IsActive = true;
        pilot.Seconds(2.5f);
        pilot.Picture("online");
        board.IsActive = false;
        UIEmoticonGroup company = Place<UIEmoticonGroup>("UI_Emoticon_WATCH", Hud.m_HandRow);
        Room.ObserverUserCount = 3;
        company.IsActive = true;
        company.SetUIEmoticon(true);
        company.uiEmoticon.Show();
        BallNames(pilot);
        company.uiEmoticon.Hide();
        LoginData.Instance.teamName = Names[0];
        (Room.NetworkType, Room.MultiGameMode) = (eNETWORK_TYPE.MULTI, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB);
        Hud.UIGameBaseActive(true, typeof(UIChatButton));
        pilot.Seconds(0.3f);
        pilot.Tap("BTN_CHAT");
        pilot.Seconds(0.6f);
        pilot.Picture("chat");
        UIWindowManager.Instance!.GetPopup<UI_Chat>()!.OnClose();
        pilot.Seconds(0.5f);
        (Room.NetworkType, Room.MultiGameMode) = (eNETWORK_TYPE.SINGLE, 0);
        company.IsActive = cards.IsActive = false;
    }

    /// <summary>The others have played, and their balls lie on the fairway.</summary>
    static void BallNames(GamePilot pilot)
    {
        int side = 0;
        foreach (CPlayer golfer in CPlayerManager.RoomPlayers().Where(static golfer => !golfer.m_bMyPlayer))
        {
            Room.GetPlayerByVexaID(golfer.mVexaID)!.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mHole = 1, mShotCount = 1 });
            CTerrain terrain = CTerrain.Instance;
            Vector3 ahead = Vector3.Lerp(terrain.m_sTShotPos, terrain.GetHolePos(), 0.3f) + Vector3.UnitX * (++side * 14f - 28f);
            golfer.SetPosition(terrain.GetTerrainHeightPosition(ahead));
        }
        Hud.GetGameUI<UIBallNames>()!.OnInitFinish(1);
        pilot.Seconds(1f);
        pilot.Picture("company");
    }

    static void Teams(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.STROKE_TEAM;
        int score = 2;
        foreach (NetPlayer player in Room.Players)
        {
            score--;
            var hole = new Record { mHole = 1, mPar = 4, mShotCount = (byte)(4 + score), mScore = (sbyte)score, mHoleOut = true };
            player.mRoundingRecords.mRecords.PushHoleRecord(hole);
            player.mRoundingRecords.mRecords.PushHoleRecord(
                new Record { mHole = 2, mPar = 4, mShotCount = 9, mScore = (sbyte)(score * 10) });
        }
        UI_NameCardGroupTeam teams = Place<UI_NameCardGroupTeam>("UI_NameCardTeam");
        teams.Init();
        teams.IsActive = true;
        pilot.Seconds(2.8f);
        pilot.Picture("teams");
        pilot.Tap("FoldCards");
        pilot.Seconds(0.3f);
        pilot.Picture("teams-folded");
        teams.IsActive = false;
    }

    static void Match(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.MATCH;
        UINameCardGroupMatch cards = Place<UINameCardGroupMatch>("UI_NameCardMatch");
        cards.Init();
        cards.IsActive = true;
        pilot.Seconds(1.2f);
        pilot.Picture("match");
        cards.IsActive = false;
    }

    static void SwitchMatch(GamePilot pilot)
    {
        NetPlayer[] players = [.. Room.Players];
        for (int i = 0; i < players.Length; i++)
        {
            players[i].team = (eSLOT_TEAM)(i / 2);
            var shot = new ShotRecord { mHole = 1, mShotCount = (byte)(i == 0 ? 1 : 2), mRemainTime = (byte)(4 + i * 3) };
            players[i].mRoundingRecords.mRecords.PushShotRecord(shot);
            CPlayerManager.GetRoomPlayerByVexaID(players[i].userVexaKey)!.m_nShotBallIndex = i % 2;
        }
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;
        Room.SetParty();
        Room.m_GameRuleType = eGAME_RULE.SWITCH_MATCH;
        Hud.GetGameUI<UIBallNames>()!.OnInitFinish(1);
        UINameCardGroupSwitch cards = Place<UINameCardGroupSwitch>("UI_NameCardGroupSwitch");
        cards.Init();
        cards.IsActive = true;
        cards.SetEmoticon(players[0].userVexaKey, 600102);
        cards.SetEmoticon(players[2].userVexaKey, 600003);
        pilot.Seconds(1f);
        pilot.Picture("switch-emotes");
        UIInGameSwitch panel = Place<UIInGameSwitch>("UI_InGame_Switch");
        panel.OpenSwitch(isMyParty: true);
        Hud.GetGameUI<UIBirdPoint>()!.IsActive = true;
        UIIngameShow words = Hud.GetGameUI<UIIngameShow>()!;
        words.OnInitHole(1);
        words.ShowBirdPoint(pv.BirdPointType.BOUND, Earned, totalPoint: 7f, remainDistance: 2f, hitDistance: 90f, teeShotGapDistance: 0f);
        pilot.Seconds(1.6f);
        pilot.Picture("switch");
        panel.OpenHoleOut(isMyParty: false, isGiveUp: false);
        pilot.Seconds(1.6f);
        pilot.Picture("switch-through");
        panel.IsActive = false;
        panel.OpenWaitProcess(isMyParty: false);
        pilot.Seconds(1.5f);
        pilot.Picture("switch-waits");
        panel.IsActive = cards.IsActive = false;
    }
}
