using Q4.GAME;

namespace Plumefrolic;

/// <summary>What all rounds that one player plays on this device have in common.</summary>
public abstract class GameRuleSingle : GameRuleBase
{
    protected static RoomManager Room => RoomManager.Instance;

    /// <summary>Whom the screen follows: the own participant, or the one whose recorded round is watched.</summary>
    protected static NetPlayer? Viewed => Room.IsReplayMode ? Room.ReplayPlayer : Room.m_tMyPlayer;

    static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    protected override void OnInitScenePlayer(byte holeIndex)
    {
        base.OnInitScenePlayer(holeIndex);
        foreach (NetPlayer player in Room.Players) GolferOf(player);
        if (Viewed is { } viewed) CPlayerManager.SetActive(viewed.userVexaKey, viewed.CharType, true, viewed.IsFriendChar());
    }

    /// <summary>The golfer that plays for a participant now, built if it isn't there yet.</summary>
    protected static CPlayer? GolferOf(NetPlayer player) =>
        CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey, player.CharType, player.IsFriendChar())
        ?? CPlayerManager.GenerateInGamePlayer(player);

    /// <summary>The score card makes the way to the next hole short.</summary>
    protected override void OnEnterHoleLoading()
    {
        if (CEngine.Instance!.m_nRoundingIndex > 1 && !Room.IsSingleGameLearningMode) UIWindowManager.Instance?.ShowHoleResult(eHOLE_RESULT_MODE.HOLE_LOADING);
    }

    protected override void OnInitHole(byte holeIndex)
    {
        UIWindowManager.Instance?.GetPopup<UIHoleResult>()?.OnClose(isForceClose: true, isAnimationSkip: true);
        base.OnInitHole(holeIndex);
    }

    /// <summary>Keeps the round at the begin of every hole, and takes up one that was kept where it was left.</summary>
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
            save.Save(immediate: true);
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
