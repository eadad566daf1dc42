using System.Numerics;

namespace Plumefrolic;

/// <summary>The toast: a short message that goes by itself. A new one takes the place of the one that shows.</summary>
public sealed class UI_InstanceMsg : UIPopupBase
{
    const float TopPlace = 280f;
    const float MiddlePlace = 154f;

    /// <summary>Before the tables are there.</summary>
    const float UsualTime = 2f;

    /// <summary>Half of the time that a toast takes to fade: first its text goes, then the box.</summary>
    const float FadeTime = 0.12f;

    const float FadingTextAlpha = 0.9f;

    /// <summary>Seconds in which somebody who is back finds his way around.</summary>
    const float UntilRepeated = 0.5f;

    public UIRect m_PopupTransform;
    public Q4Text m_Text;
    public float AutoCloseTime = 2.5f;
    public float boxAddSize = 100f;

    float m_fTime;
    float baseHeight;

    /// <summary>Where one shows; null if none does. Words and marks of a round keep clear of it.</summary>
    public static UIRect? Shown => UIWindowManager.Instance?.GetInstancePopup<UI_InstanceMsg>()?.m_PopupTransform;

    /// <summary>It came while the player looked at another window.</summary>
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
        (m_fTime, isUnread) = (0f, !DeviceNotices.IsSeen);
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

    /// <param name="closeTime">Seconds; without a positive number the usual ones.</param>
    public void SetAutoCloseTime(float closeTime) => AutoCloseTime = closeTime > 0f ? closeTime
        : CGlobalData.Instance.globalDataValue?.instanceMessageCloseTime ?? UsualTime;

    public void SetTopAlign(bool isTop) =>
        m_PopupTransform.LocalPosition = m_PopupTransform.LocalPosition with { Y = isTop ? TopPlace : MiddlePlace };

    protected override void OnFrame()
    {
        if (!IsEntered) return;
        m_fTime += Clock.Delta;
        float left = AutoCloseTime - m_fTime;
        if (left <= 0f)
        {
            OnClose();
            return;
        }
        if (left > 2f * FadeTime) return;
        m_Text.Color = m_Text.Color.WithAlpha(Math.Max(0f, (left - FadeTime) * FadingTextAlpha / FadeTime));
        Alpha = left / FadeTime;
    }

    /// <summary>A player who comes back reads the last one: a friend may have left the room, or the tour be over.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused && isUnread) UIWindowManager.Instance?.ShowInstancePopupText(m_Text.text, UntilRepeated, AutoCloseTime);
        isUnread &= paused;
    }

    public override void OnExit()
    {
        StopAllRoutines();
        base.OnExit();
    }
}
