using System.Numerics;

namespace Plumefrolic;

/// <summary>The toast: a short message that closes by itself. A new one replaces the current one.</summary>
public sealed class UI_InstanceMsg : UIPopupBase
{
    const float TopY = 280f;
    const float MiddleY = 154f;

    /// <summary>Used until the tables are loaded.</summary>
    const float DefaultDuration = 2f;

    /// <summary>Half of the time that a toast takes to fade: first its text goes, then the box.</summary>
    const float FadeTime = 0.12f;

    const float FadingTextAlpha = 0.9f;

    /// <summary>The delay in seconds before a missed toast is repeated for a returning player.</summary>
    const float RepeatDelay = 0.5f;

    public UIRect m_PopupTransform;
    public Q4Text m_Text;
    public float AutoCloseTime = 2.5f;
    public float boxAddSize = 100f;

    float m_fTime;
    float baseHeight;

    /// <summary>The area of the visible toast; null if there is none. Announcements and markers in a round avoid it.</summary>
    public static UIRect? VisibleBox => UIWindowManager.Instance?.GetInstancePopup<UI_InstanceMsg>()?.m_PopupTransform;

    /// <summary>Whether the toast appeared while the player was using another window.</summary>
    bool isUnread;

    protected override void OnCreated()
    {
        base.OnCreated();
        (isHideWhenClosing, enableBackButtonTouchClose, enableBackgroundClose) = (true, false, false);
        baseHeight = m_PopupTransform.Size.Y;
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        SetText(metadata?.Get<object>("text")?.ToString() ?? "");
        SetAutoCloseTime(metadata.Get("closetime", 0f));
        SetTopAlign(metadata.Get("isTopAlign", false));
        (m_fTime, isUnread) = (0f, !DesktopNotifications.IsGameFocused);
        m_Text.Color = m_Text.Color.WithAlpha(1f);
        base.OnEnter(metadata);
        SoundManager.Instance?.PlayGameSE("SE_UI_PopUp_caution", 1f);
    }

    public void SetText(string text)
    {
        m_Text.text = text;
        Layouts.Rebuild(m_Text.Object);
        m_PopupTransform.Resize(m_Text.Rect.Size + new Vector2(boxAddSize, baseHeight - m_Text.Size));
    }

    /// <param name="closeTime">In seconds; the default time if it isn't positive.</param>
    public void SetAutoCloseTime(float closeTime) => AutoCloseTime = closeTime > 0f ? closeTime
        : CGlobalData.Instance.globalDataValue?.instanceMessageCloseTime ?? DefaultDuration;

    public void SetTopAlign(bool isTop) =>
        m_PopupTransform.LocalPosition = m_PopupTransform.LocalPosition with { Y = isTop ? TopY : MiddleY };

    protected override void OnFrame()
    {
        if (!IsEntered) return;
        m_fTime += Clock.Delta;
        float secondsLeft = AutoCloseTime - m_fTime;
        if (secondsLeft <= 0f)
        {
            OnClose();
            return;
        }
        if (secondsLeft > 2f * FadeTime) return;
        m_Text.Color = m_Text.Color.WithAlpha(Math.Max(0f, (secondsLeft - FadeTime) * FadingTextAlpha / FadeTime));
        Alpha = secondsLeft / FadeTime;
    }

    /// <summary>Repeats a missed toast when the player returns, because it may be important.</summary>
    protected override void OnPaused(bool isPaused)
    {
        if (!isPaused && isUnread) UIWindowManager.Instance?.ShowInstancePopupText(m_Text.text, RepeatDelay, AutoCloseTime);
        isUnread &= isPaused;
    }

    public override void OnExit()
    {
        StopAllRoutines();
        base.OnExit();
    }
}
