using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// Names the watched golfer: the opponent in a match, or the player of a recorded round, in which the viewer can jump to another hole.
/// </summary>
public sealed class UIObserverInfo : UIGameBase
{
    const float DISABLED_BUTTON_DURATION = 1.5f;

    public Q4Text mMode;
    public Q4Text mName;
    public SceneObject mTime;
    public SceneObject mInfo;
    public SceneObject mMatchModeInfo;
    public Q4Text mMatchModeName;

    readonly List<UIReplayHoleButton> holeButtons = [];
    CPlayer? displayedGolfer;
    bool enabledJumpButton;
    float currentTime;

    protected override void OnCreated()
    {
        Object.GetAllInChildren(holeButtons, includeHidden: true);
        Hide();
        RemainTimeDisable();
    }

    /// <summary>The buttons are disabled briefly, so that a touch meant for something else has no effect.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && (Room.IsReplayMode || Room.IsMatchRule);
            (enabledJumpButton, currentTime) = (false, 0f);
        }
    }

    public override void OnInitHole(byte holeIndex)
    {
        if (!Room.IsReplayMode) return;
        IsActive = true;
        IReadOnlyList<Record> playedHoles = (Room.ReplayPlayer as NetReplayPlayer)?.RecordedHoles ?? [];
        for (int i = 0; i < holeButtons.Count; i++)
        {
            holeButtons[i].Object.Active = i < playedHoles.Count;
            if (i < playedHoles.Count)
                holeButtons[i].SetButtonText(Terrain.mCurStage.GetHoleByIndex(i + 1)?.mHoleNumber ?? 0, playedHoles[i].mScore);
        }
        SetHoleJumpImage(holeIndex - 1);
    }

    public override void OnExitHole()
    {
        if (Room.IsReplayMode) IsActive = false;
    }

    /// <summary>Updates at once, so that the next tee doesn't show the player who was watched on the last hole.</summary>
    protected override void OnEnabled() => ShowWatchedGolfer();

    protected override void OnFrame()
    {
        if (!enabledJumpButton) enabledJumpButton = (currentTime += Clock.Delta) > DISABLED_BUTTON_DURATION;
        ShowWatchedGolfer();
    }

    void ShowWatchedGolfer()
    {
        if (Golfer is not { m_bMyPlayer: false } golfer) Hide();
        else if (!ReferenceEquals(golfer, displayedGolfer)) Show(golfer);
    }

    public void Show(CPlayer player)
    {
        displayedGolfer = player;
        bool isMatch = Room.IsMatchRule;
        (mMatchModeInfo.Active, mInfo.Active) = (isMatch, !isMatch);
        if (isMatch)
        {
            mMatchModeName.text = player.m_sPlayerName;
            return;
        }
        mMode.TextKey = "REPLAY_MSG004";
        mName.text = player.m_sPlayerName;
    }

    public void Hide()
    {
        displayedGolfer = null;
        mInfo.Active = mMatchModeInfo.Active = false;
    }

    public void RemainTimeDisable() => mTime.Active = false;

    /// <param name="index">The hole's place in the round, from 1.</param>
    public void OnClickHoleJump(int index)
    {
        if (!enabledJumpButton || CSceneMgr.Instance.CurrentScene is not SceneMainGame round) return;
        round.SetJumpingHole((byte)index);
        SetHoleJumpImage(index - 1);
        IsActive = false;
    }

    public void SetHoleJumpImage(int index)
    {
        for (int i = 0; i < holeButtons.Count; i++) holeButtons[i].SetHoleJumpingImage(i == index);
    }
}
