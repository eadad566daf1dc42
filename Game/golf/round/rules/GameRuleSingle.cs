using Q4.GAME;

namespace Plumefrolic;

/// <summary>Common base of the rules that show their golfers one after the other.</summary>
public abstract class GameRuleSingle : GameRuleBase
{
    /// <summary>The participant whom the screen follows: this device's player, or the one of the recorded round being watched.</summary>
    protected static NetPlayer? ViewedPlayer => Room.IsReplayMode ? Room.ReplayPlayer : Room.m_tMyPlayer;

    static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    /// <summary>The tour's cards show the rivals' scores, and at the end the player is told about changes of place.</summary>
    protected override void OnStartGame()
    {
        base.OnStartGame();
        if (!Network.IsConnectToGameServer()) return;
        CCompetitionManager tour = Tour;
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR && tour.GetCompetitionRankList().Count == 0)
            tour.RequestRanks(static () => { });
        if (UI_OpenInvitationalRankChange.ShouldShowAfterRound && Invitational is { MyRank: 0, IsTeamFixed: true })
            Network.Send(new sGAME_REQ_OPENINVITATIONAL_MY_RANK());
    }

    protected override void OnInitScenePlayer(byte holeIndex)
    {
        base.OnInitScenePlayer(holeIndex);
        foreach (NetPlayer player in Room.Players) GetOrCreateGolfer(player);
        if (ViewedPlayer is { } viewed) CPlayerManager.SetActive(viewed.userVexaKey, viewed.CharType, true, viewed.IsFriendChar());
    }

    /// <summary>The golfer that currently plays for a participant. It is created if it doesn't exist yet.</summary>
    protected static CPlayer? GetOrCreateGolfer(NetPlayer player) =>
        CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey, player.CharType, player.IsFriendChar())
        ?? CPlayerManager.GenerateInGamePlayer(player);

    /// <summary>Creates every golfer of the decks in advance, so that no turn has to wait. They stay inactive until their turn.</summary>
    protected static void PreloadGolfers()
    {
        foreach (NetPlayer player in Room.Players) Preload(player);
    }

    protected static void Preload(NetPlayer player)
    {
        IReadOnlyList<PLAY_DECK_INFO> deck = player.GetPlayDeckInfo();
        int turn = player.TurnIndex;
        for (int i = 0; i < deck.Count; i++)
        {
            if (!deck[i].charType.IsGolfer()) continue;
            bool isFriend = player.isFriendCharDeckIndex(i);
            if (CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey, deck[i].charType, isFriend) is not null) continue;
            if (isFriend) player.FriendCharTurn(true);
            else player.NextTurn(deck[i].charType, false);
            CPlayerManager.GenerateInGamePlayer(player)?.SetState(PLAYERSTATE.PS_COUNT);
        }
        player.TurnIndex = turn;
    }

    /// <summary>The player can read the score card while the next hole loads.</summary>
    protected override void OnEnterHoleLoading()
    {
        base.OnEnterHoleLoading();
        CloseScoreCard(); // the player may be looking at it
        if (GameEngine.m_nRoundingIndex > 1 && !Room.IsSingleGameLearningMode)
            UIWindowManager.Instance?.ShowHoleResult(eHOLE_RESULT_MODE.HOLE_LOADING);
    }

    static void CloseScoreCard() => UIWindowManager.Instance?.HoleResult?.OnClose(isForceClose: true, isAnimationSkip: true);

    /// <summary>Some golfers may calm the wind. The change is saved with the round.</summary>
    static void CalmWind()
    {
        if (SpecialRules.IsCalm || CPlayerManager.MyPlayerInstance() is not { } golfer || !golfer.StrokeWind.TryCalmWind()) return;
        golfer.StrokeWind.ChangeWindOnSpecialRule(new WindChange { WindSpeed = true, LowWind = true });
        SingleRoundingSave.Instance.SetHoleLoadingInfoWindChange(Terrain.m_dDefaultWindSpeed);
    }

    protected override void OnInitHole(byte holeIndex)
    {
        CloseScoreCard();
        base.OnInitHole(holeIndex);
    }

    /// <summary>Saves the round at the start of every hole, and restores a saved one.</summary>
    protected override void OnInitFinish(byte holeIndex)
    {
        base.OnInitFinish(holeIndex);
        SingleRoundingSave save = SingleRoundingSave.Instance;
        if (save.IsContinue)
        {
            CPlayerManager.MyPlayerInstance()?.ContinueHole(save.LastShotInfo);
            save.Clear();
        }
        else
        {
            if (!Room.IsVersusRule) CalmWind();
            if (CPlayerManager.MyPlayerInstance() is { } golfer && golfer.IsFirstShot()) golfer.FoundSkills.AddFreeSkillsForHole();
            save.Save(immediate: true); // includes everything drawn at random, so leaving on the tee and coming back changes nothing
        }
    }

    public void StartHoleInCeremony() => Round?.StartHoleInCeremony();

    public virtual void EndHoleInDirection() => Round?.EndHoleInDirection();

    public virtual void StartHoleInText()
    {
        Round?.StartHoleInText();
    }

    public override void StartAwardCeremony(MessageParam[] parameters)
    {
        base.StartAwardCeremony(parameters);
        Round?.StartAwardCeremony(parameters);
    }

    public void EndAwardDirection(MessageParam[] parameters) => Round?.EndAwardDirection(parameters);
}
