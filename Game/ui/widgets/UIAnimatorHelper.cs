using System.Collections;

namespace Q4;

/// <summary>Plays a named clip whenever its object is shown, and notifies of its end.</summary>
public sealed class UIAnimatorHelper : Component
{
    const string BlockReason = "UIAnimatorHelper";

    public bool enabledAnimationReplay;
    public string replayStateName = "";
    public bool isAnimationPlayingTouchBlock;

    ClipPlayer? animator;

    public bool IsAnimationPlaying => animator is { Playing: true };

    protected override void OnCreated() => animator = Object.Get<ClipPlayer>();

    protected override void OnEnabled()
    {
        if (enabledAnimationReplay) PlayEnableAutoAnimation();
    }

    protected override void OnDisabled() => UIManager.Instance?.RemoveUITouchBlock(BlockReason);

    public void PlayEnableAutoAnimation() => PlayAnimation(replayStateName);

    public void PlayAnimation(string stateName, Action? finishCallback = null)
    {
        if (animator?.Play(stateName) is not { } state) return;
        if (finishCallback is not null || isAnimationPlayingTouchBlock) StartRoutine(WaitForEnd(state.Length, finishCallback));
    }

    IEnumerator WaitForEnd(float length, Action? finishCallback)
    {
        if (isAnimationPlayingTouchBlock) UIManager.Instance?.AddUITouchBlock(BlockReason);
        yield return Wait.RealSeconds(length);
        if (isAnimationPlayingTouchBlock) UIManager.Instance?.RemoveUITouchBlock(BlockReason);
        finishCallback?.Invoke();
    }
}
