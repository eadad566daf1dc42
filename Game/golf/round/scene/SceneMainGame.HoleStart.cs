using System.Collections;

namespace Plumefrolic;

public sealed partial class SceneMainGame
{
    /// <summary>Seconds after which a golfer that hasn't loaded is given up.</summary>
    const float GolferLoadTimeout = 20f;

    float golferWaitTime;

    /// <summary>
    /// Prepares a hole while the loading picture is shown. The engine runs this, because the scene isn't updated in the meantime.
    /// </summary>
    IEnumerator InitHole()
    {
        m_bStopUpdate = hasLostServer = mEndMatchHoleResult = IsMatchGiveUp = false;
        photo = null;
        Network.ReleaseHold();
        if (!Terrain.InitHole())
        {
            GiveUpLoading("it has no tee or no cup");
            yield break;
        }
        CPhysics.Instance.InitHole();
        CGauge.Instance.InitHole();
        CGreenPoints.Instance?.InitHole();

        CSceneMgr scenes = CSceneMgr.Instance;
        while (scenes.LoadingTimeLeft > 0f) yield return null;
        if (!GameEngine.IsInGamePacketState()) yield break; // the round has ended meanwhile

        byte hole = GameEngine.m_nRoundingIndex;
        MessageQueue.SendEvent("GameRule/INIT_HOLE", [new MessageParam(hole)]);
        if (GetFirstGolferToView() is not { } golfer)
        {
            Assert.ASSERT(false, "No First View Player");
            LeaveBrokenRound("HOLE_START_FAILED");
            yield break;
        }
        (m_kFirstViewPlayer, isHoleReady) = (golfer, true);
        Terrain.ResizeCupFor(golfer);
        CPlayerManager.SetActive(golfer, true);
        PacketTrace.OnGameActivePlayerCount();
        golfer.InitHole();
        Terrain.SetSkillFieldEvent(golfer, isHoleStart: true);
        Terrain.SetFieldItem(golfer, isHoleStart: true);
        Terrain.SetCourseSkill();
        CPhysics.Instance.SetPlayer(golfer);
        m_fHoleCurTime = 0f;
        m_fHoleTotalTime = m_fHoleRemainTime = Terrain.GetParNumber() * SecondsPerPar;
        bool isContinued = Q4.GAME.SingleRoundingSave.Instance.IsContinue;
        MessageQueue.SendEvent("GameRule/INIT_FINISH", [new MessageParam(hole)]);
        if (isContinued && Room.IsNearPinGame && golfer.GetHoleShotCount() > MinigameManager.MINIGAME_TOTAL_SHOT_COUNT)
            EndNearPinGame(golfer);
        if (Room.m_tMyPlayer.aiPlayer)
        {
            golfer.HoleState.SkipsIntro = true;
            Network.GAME_REQ_AI_CHANGE();
        }
        if (hole > 1 && UIInGame.HasLeaderBoard && golfer.IsFirstShot())
            UIWindowManager.Instance?.InGame?.UIGameBaseActive(true, typeof(UIHoleStartLeaderBoard));
    }

    /// <summary>Ends a game that was interrupted after its last ball, so that only the result is missing.</summary>
    static void EndNearPinGame(CPlayer golfer)
    {
        UIBackground.Instance?.EndScreenEffectDissolve();
        golfer.SetState(PLAYERSTATE.PS_MINIGAME_SHOTRESULT);
    }

    /// <summary>Whether all golfers are loaded. If one takes too long, the hole is given up.</summary>
    bool AreGolfersLoaded()
    {
        if (CPlayerManager.AreLoaded())
        {
            golferWaitTime = 0f;
            return true;
        }
        if ((golferWaitTime += Clock.RealDelta) > GolferLoadTimeout) GiveUpLoading("a golfer never loaded");
        return false;
    }

    /// <summary>The golfer that the camera shows first. Clears the room's memory of it.</summary>
    static CPlayer? GetFirstGolferToView()
    {
        // the recorded round may have other golfers than the player has now
        NetPlayer player = Room.ReplayPlayer ?? Room.m_tMyPlayer;
        if (Room.GetTargetPlayer() is { } target) player = target;
        else if (player.IsFriendChar()) player.FriendCharTurn(true);
        else if (Room.mFirstViewPlayerCharType != eCHAR_TYPE.NONE) player.NextTurn(Room.mFirstViewPlayerCharType, true);
        (Room.mFirstViewPlayer, Room.mFirstViewPlayerCharType) = (0, eCHAR_TYPE.NONE);
        return CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey, player.CharType, player.IsFriendChar())
            ?? CPlayerManager.SelectWhenNoNextPlayer();
    }

    /// <summary>Returns to the lobby because the hole can't be played, and tells the player.</summary>
    static void GiveUpLoading(string reason)
    {
        Log.Error($"{GameEngine.m_tSceneName} can't start: {reason}.");
        LeaveBrokenRound("HOLE_START_FAILED");
    }

    public void HoleStart()
    {
        if (CPlayer.IsArrivalShown) RoundCamera.StartCeremony(CAMERA_CEREMONY.CEREMONY_APPEAR);
        else RoundCamera.ChangeState(nameof(IntroCamera));
    }

    /// <summary>A lesson begins with its task instead.</summary>
    public void TeeOff()
    {
        if (!Room.IsSingleGameLearningMode) HudTexts?.ShowImageTextTeeOff(0f, 1f);
    }

    public void TeeOffVs()
    {
        if (!Room.IsGameTipMode && !Room.IsNearPinGame) UIWindowManager.Instance?.InGame?.UIGameBaseActive(true, typeof(UITeeOffVs));
    }

    public void FinishingHole() => HudTexts?.ShowImageTextFinishingHole(0f, 1f);
}
