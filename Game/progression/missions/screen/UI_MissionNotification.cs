using System.Numerics;

namespace Plumefrolic;

/// <summary>Announces a completed mission, and closes by itself.</summary>
public sealed class UI_MissionNotification : UIPopupBase
{
    /// <summary>Seconds until it closes. It stays longer if its buttons can be pressed.</summary>
    const float ReadingDuration = 4f, ButtonsDuration = 7f;

    /// <summary>The width without the buttons.</summary>
    const float WidthWithoutButtons = 164f;

    /// <summary>The height of the clock at the top of the screen, in rounds with a time limit.</summary>
    const float ClockHeight = 58f;

    public Q4Text m_TextMissionTitle;
    public Image m_ImgMissionIcon;
    public UIPrize m_Reward;
    public SceneObject m_Buttons;

    /// <summary>The place in the lobby, below the bar, which shows the team there instead of a menu's name.</summary>
    static readonly Vector2 LobbyOffset = new(300f, -66f);

    CChallengeMissionInfo m_missionInfo = new();
    Vector2 defaultPosition;
    float fullWidth;
    float duration, timeLeft;

    /// <summary>Whether the player is in a round or a tutorial, where the note has no buttons.</summary>
    static bool IsBusy => CEngine.Instance?.IsInGameState() == true || Quests.IsPlayingTutorial;

    /// <summary>Whether the note must make room. One that has waited for windows to close also makes room for the next window.</summary>
    bool ShouldClose => m_missionInfo.isWaitCompleteAlarm ? DeferredNotifications.MustWait : !DeferredNotifications.CanShowNote;

    protected override void OnCreated()
    {
        base.OnCreated();
        (defaultPosition, fullWidth) = (Rect.AnchoredPosition, Rect.SizeDelta.X);
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = false;
        m_OpenSound = "SE_UI_PopUp02";
    }

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata?.Get<CChallengeMissionInfo>("MISSION_INFO") is { } mission) m_missionInfo = mission;
        timeLeft = duration = IsBusy ? ReadingDuration : ButtonsDuration;
        Rect.AnchoredPosition = Windows.InGame is { } hud ? GetPositionInRound(hud) : Windows.CurrentMenu == eMENU_MODE.LOBBY
            ? defaultPosition + LobbyOffset : defaultPosition;
        UIUtil.ChangeSprite("Icons/", m_missionInfo.icon, m_ImgMissionIcon);
        m_TextMissionTitle.text = m_missionInfo.Text;
        m_Reward.Show(m_missionInfo.rewardType, m_missionInfo.rewardID, m_missionInfo.rewardValue);
        m_Buttons.Active = !IsBusy;
        Rect.SizeDelta = Rect.SizeDelta with { X = IsBusy ? WidthWithoutButtons : fullWidth };
        base.OnEnter(metadata);
    }

    /// <summary>The place in a round, between the displays of the hole and the wind.</summary>
    Vector2 GetPositionInRound(UIInGame hud) =>
        new(UISpace.Size.X / 2f, hud.GetGameUI<UIRemainTime>() is { IsActive: true } ? defaultPosition.Y - ClockHeight : defaultPosition.Y);

    /// <summary>
    /// Closes the note when its time is over, or when it must make room. If there was no time to read it, it is shown again later. The time
    /// only runs while the player is looking at the game.
    /// </summary>
    protected override void OnFrame()
    {
        if (timeLeft <= 0f) return;
        if (ShouldClose && duration - timeLeft < ReadingDuration / 2f) Missions.RequeueNotification(m_missionInfo);
        if (ShouldClose) timeLeft = 0f;
        else if (DesktopNotifications.IsGameFocused) timeLeft -= Clock.RealDelta;
        if (timeLeft <= 0f) OnClose();
    }

    public void OnClickShotCut()
    {
        if (IsBusy) return;
        Windows.GoToTask(eMENU_MODE.MISSION,
            $"{(m_missionInfo.List == eMISSION_LIST.EVENT_DAILY ? eMISSION_LIST.EVENT : m_missionInfo.List)}");
        OnClose();
    }

    public void OnClickReward()
    {
        if (IsBusy) return;
        Network.ClaimMission(m_missionInfo);
        OnClose();
    }
}
