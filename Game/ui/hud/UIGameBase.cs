using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>
/// A part of the round's HUD. <see cref="UIInGame"/> finds its parts by class, shows and hides them, and notifies them of each hole. A part
/// whose template has clips for opening and closing slides in and out.
/// </summary>
public abstract class UIGameBase : Component
{
    bool leaves;

    protected static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    /// <summary>Whether the HUD handles keys. While a popup is open, the keys belong to it.</summary>
    protected static bool AcceptsKeys =>
        UIWindowManager.Instance is { ExistPopup: false } && !InputField.IsAnyFocused
            && CInGameDramaStarter.Instance is not { IsPlaying: true };

    bool Stays => Object.Active && !leaves;

    /// <summary>Whether the part is visible, and not just leaving the screen.</summary>
    public virtual bool IsActive
    {
        get => Stays;
        set
        {
            if (value == Stays) return;
            AnimationStatePlayer? motion = Object.Get<AnimationStatePlayer>();
            if (value) Arrive(motion);
            else Leave(motion);
        }
    }

    void Arrive(AnimationStatePlayer? motion)
    {
        leaves = false;
        Object.Active = true;
        motion?.PlayAnimation(ePlayState.OPEN);
    }

    void Leave(AnimationStatePlayer? motion)
    {
        leaves = motion?.PlayAnimation(ePlayState.CLOSE, finishCallback: Hide) is not null;
        if (!leaves) Hide();
    }

    void Hide()
    {
        leaves = false;
        Object.Active = false;
    }

    public virtual void OnInitHole(byte holeIndex) { }

    public virtual void OnInitFinish(byte holeIndex) { }

    public virtual void OnExitHole() { }
}
