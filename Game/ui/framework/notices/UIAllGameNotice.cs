namespace Plumefrolic;

/// <summary>The line at the top of the screen with a notice to all players. Longer texts scroll through it.</summary>
public sealed class UIAllGameNotice : UIPopupBase
{
    const float SingleDuration = 10f;
    const float RepeatedDuration = 5f;

    public Q4Text m_topNoticeText;

    /// <summary>The area in which the text is visible.</summary>
    public UI_FlowObject m_Flow;

    /// <summary>Hidden between two showings.</summary>
    public SceneObject m_Line;

    GameNotice? notice;
    float timer;

    protected override void OnCreated()
    {
        base.OnCreated();
        (enableBackButtonTouchClose, enableBackgroundClose) = (false, false);
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        notice = metadata?.Get<GameNotice>("notice");
        m_topNoticeText.Color = notice?.color ?? Color.Black;
        m_topNoticeText.text = notice?.noticeMsg ?? "";
        Show();
    }

    void Show()
    {
        timer = 0f;
        m_Line.Active = true;
        m_Flow.Restart();
    }

    protected override void OnFrame()
    {
        if (!IsEntered || notice is null) return;
        timer += Clock.RealDelta;
        bool isOver = notice.viewType == eCHAT_SIGN_VIEW_TYPE.ONCE ? timer > SingleDuration
            : ServerClock.GetServerCurrentTime() > notice.endTime;
        if (isOver) OnClose();
        else if (notice.viewType != eCHAT_SIGN_VIEW_TYPE.REPEAT) return;
        else if (m_Line.Active && timer > RepeatedDuration) (m_Line.Active, timer) = (false, 0f);
        else if (!m_Line.Active && timer > notice.period) Show();
    }

    /// <summary>Called when a notice has been withdrawn.</summary>
    public void CheckHide(long id)
    {
        if (id == notice?.noticeID) OnClose();
    }
}

public static class GameNoticeOpener
{
    /// <summary>Shows a notice, which replaces the current one.</summary>
    public static UIAllGameNotice? ShowAllGameNoticePopup(this UIWindowManager windowManager, GameNotice notice) =>
        windowManager.ShowInstancePopup(PathData.UI_PREFAB_PATH, "UI_AllGameNotice",
            new Metadata { { "notice", notice } }) as UIAllGameNotice;
}
