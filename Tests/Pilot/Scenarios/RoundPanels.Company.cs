using System.Numerics;
using NetMessage;
using Q4.GAME;

namespace Plumefrolic.Pilot;

/// <content>The panels of rounds with other players: online, in teams and in parties.</content>
sealed partial class RoundPanels
{
    /// <summary>As long and as wide as names can be.</summary>
    static readonly string[] LongNames = ["WOMBATMASTER", "Thunderwhomp", "Quietfeather"];

    static readonly CGamePoint[] EarnedPoints =
        [new(eSHOT_COMPENSATION.GREEN, 2f), new(eSHOT_COMPENSATION.APPROACH_3, 3f), new(eSHOT_COMPENSATION.CHIPIN, 5f)];

    static void ShowSharedRounds(GamePilot pilot)
    {
        Room.m_tMyPlayer.Name = "MAMMOTHWHISK";
        foreach (eCHAR_TYPE golfer in Deck)
        {
            NetAIPlayer.NPC_TEAM_TYPE teamType = golfer == Deck[1] ? NetAIPlayer.NPC_TEAM_TYPE.ALLY : NetAIPlayer.NPC_TEAM_TYPE.ENEMY;
            var player = new NetAIPlayer(golfer, (int)golfer + 1) { m_eTeamType = teamType, Name = LongNames[Array.IndexOf(Deck, golfer)] };
            Room.AddPlayer(player);
            CPlayerManager.GenerateInGamePlayer(player);
        }
        Hud.CurrentUINameCardGroup!.IsActive = false;
        ShowOnlineRound(pilot);
        ShowTeams(pilot);
        ShowMatch(pilot);
        ShowSwitchMatch(pilot);
    }

    static void ShowOnlineRound(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.MULTI_STROKE;
        UI_NameCardGroupMulti cards = CreatePanel<UI_NameCardGroupMulti>("UI_NameCardMulti", Hud.Rect);
        Hud.m_HandRow.MoveToFront();
        byte strokes = 4;
        foreach (NetPlayer player in Room.Players)
            player.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mHole = 1, mPar = 4, mShotCount = strokes += 2 });
        cards.Init();
        cards.IsActive = true;
        long[] others = [.. Room.Players.Where(static player => player != Room.m_tMyPlayer).Select(static player => player.userVexaKey)];
        cards.FindConnectionMarks(others[0])!.ShowLoadingUI(40);
        cards.FindConnectionMarks(others[1])!.ShowConnectStateUI(isPoor: true);
        cards.SetEmoticon(Room.m_tMyPlayer.userVexaKey, 600102);
        cards.SetEmoticon(others[1], 600003);
        UIHoleStartLeaderBoard board = CreatePanel<UIHoleStartLeaderBoard>("UI_InGame_SINGLE_LeaderBoard");
        board.IsActive = true;
        pilot.WaitSeconds(2.5f);
        pilot.TakePicture("online");
        board.IsActive = false;
        UIEmoticonGroup emoticonGroup = CreatePanel<UIEmoticonGroup>("UI_Emoticon_WATCH", Hud.m_HandRow);
        Room.ObserverUserCount = 3;
        emoticonGroup.IsActive = true;
        emoticonGroup.SetUIEmoticon(true);
        emoticonGroup.uiEmoticon.Show();
        ShowBallNames(pilot);
        emoticonGroup.uiEmoticon.Hide();
        LoginData.Instance.teamName = LongNames[0];
        (Room.NetworkType, Room.MultiGameMode) = (eNETWORK_TYPE.MULTI, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB);
        Hud.UIGameBaseActive(true, typeof(UIChatButton));
        pilot.WaitSeconds(0.3f);
        pilot.Tap("BTN_CHAT");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("chat");
        UIWindowManager.Instance!.GetPopup<UI_Chat>()!.OnClose();
        pilot.WaitSeconds(0.5f);
        (Room.NetworkType, Room.MultiGameMode) = (eNETWORK_TYPE.SINGLE, 0);
        emoticonGroup.IsActive = cards.IsActive = false;
    }

    /// <summary>The others have played, and their balls lie on the fairway.</summary>
    static void ShowBallNames(GamePilot pilot)
    {
        int ballNumber = 0;
        foreach (CPlayer golfer in CPlayerManager.RoomPlayers().Where(static golfer => !golfer.m_bMyPlayer))
        {
            Room.GetPlayerByVexaID(golfer.mVexaID)!.mRoundingRecords.mRecords.PushShotRecord(new ShotRecord { mHole = 1, mShotCount = 1 });
            CTerrain terrain = CTerrain.Instance;
            Vector3 position = Vector3.Lerp(terrain.m_sTShotPos, terrain.GetHolePos(), 0.3f) + Vector3.UnitX * (++ballNumber * 14f - 28f);
            golfer.SetPosition(terrain.GetTerrainHeightPosition(position));
        }
        Hud.GetGameUI<UIBallNames>()!.OnInitFinish(1);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("company");
    }

    static void ShowTeams(GamePilot pilot)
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
        UI_NameCardGroupTeam teams = CreatePanel<UI_NameCardGroupTeam>("UI_NameCardTeam");
        teams.Init();
        teams.IsActive = true;
        pilot.WaitSeconds(2.8f);
        pilot.TakePicture("teams");
        pilot.Tap("FoldCards");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("teams-folded");
        teams.IsActive = false;
    }

    static void ShowMatch(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.MATCH;
        UINameCardGroupMatch cards = CreatePanel<UINameCardGroupMatch>("UI_NameCardMatch");
        cards.Init();
        cards.IsActive = true;
        pilot.WaitSeconds(1.2f);
        pilot.TakePicture("match");
        cards.IsActive = false;
    }

    static void ShowSwitchMatch(GamePilot pilot)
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
        UINameCardGroupSwitch cards = CreatePanel<UINameCardGroupSwitch>("UI_NameCardGroupSwitch");
        cards.Init();
        cards.IsActive = true;
        cards.SetEmoticon(players[0].userVexaKey, 600102);
        cards.SetEmoticon(players[2].userVexaKey, 600003);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("switch-emotes");
        UIInGameSwitch panel = CreatePanel<UIInGameSwitch>("UI_InGame_Switch");
        panel.OpenSwitch(isMyParty: true);
        Hud.GetGameUI<UIBirdPoint>()!.IsActive = true;
        UIIngameShow messages = Hud.GetGameUI<UIIngameShow>()!;
        messages.OnInitHole(1);
        messages.ShowBirdPoint(pv.BirdPointType.BOUND, EarnedPoints, totalPoint: 7f, remainDistance: 2f, hitDistance: 90f,
            teeShotGapDistance: 0f);
        pilot.WaitSeconds(1.6f);
        pilot.TakePicture("switch");
        panel.OpenHoleOut(isMyParty: false, isGiveUp: false);
        pilot.WaitSeconds(1.6f);
        pilot.TakePicture("switch-through");
        panel.IsActive = false;
        panel.OpenWaitProcess(isMyParty: false);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("switch-waits");
        panel.IsActive = cards.IsActive = false;
    }
}
