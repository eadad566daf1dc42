using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>
/// A part of the round's HUD. <see cref="UIInGame"/> finds its parts by class, shows and hides them, and notifies them of each hole. A part
/// whose template has clips for opening and closing slides in and out.
/// </summary>
public abstract class UIGameBase : Component
{
    bool isClosing;

    protected static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    /// <summary>Whether the HUD handles keys. While a popup is open, the keys belong to it.</summary>
    protected static bool AcceptsKeys =>
        UIWindowManager.Instance is { ExistPopup: false } && !InputField.IsAnyFocused
            && CInGameDramaStarter.Instance is not { IsPlaying: true };

    bool IsOpen => Object.Active && !isClosing;

    /// <summary>Whether the part is visible, and not just leaving the screen.</summary>
    public virtual bool IsActive
    {
        get => IsOpen;
        set
        {
            if (value == IsOpen) return;
            AnimationStatePlayer? animation = Object.Get<AnimationStatePlayer>();
            if (value) SlideIn(animation);
            else SlideOut(animation);
        }
    }

    void SlideIn(AnimationStatePlayer? animation)
    {
        isClosing = false;
        Object.Active = true;
        animation?.PlayAnimation(ePlayState.OPEN);
    }

    void SlideOut(AnimationStatePlayer? animation)
    {
        isClosing = animation?.PlayAnimation(ePlayState.CLOSE, finishCallback: Hide) is not null;
        if (!isClosing) Hide();
    }

    void Hide()
    {
        isClosing = false;
        Object.Active = false;
    }

    public virtual void OnInitHole(byte holeIndex) { }

    public virtual void OnInitFinish(byte holeIndex) { }

    public virtual void OnExitHole() { }
}
