using System.Collections;

namespace Q4;

/// <summary>
/// Plays an object's clips by purpose, which is part of their names: opening, acting, being pressed, closing. Windows and buttons use it
/// for their animations.
/// </summary>
public sealed class AnimationStatePlayer : Component
{
    const string BlockReason = "ANIMATION_STATE";

    public bool isEnableAutoPlayAnimation;
    public ePlayState enableAutoPlayAnimationState;
    public bool isAnimationPlayingTouchBlock;
    public ePlayState[] autoAnimationPlaySequence = [];

    readonly Dictionary<ePlayState, string> animationStateContainer = [];
    ClipPlayer? player;
    AnimationStateSoundPlayer? animationStateSoundPlayer;
    Routine? finishRoutine;
    bool isBlockingTouches;

    public enum ePlayState
    {
        OPEN,
        ACTION,
        PRESS,
        CLOSE,
        MAX,
    }

    public bool IsAnimationPlayingTouchBlock { get => isAnimationPlayingTouchBlock; set => isAnimationPlayingTouchBlock = value; }

    /// <summary>Returns the clip to play when the object is shown, if no other one is requested.</summary>
    public Func<string>? EnableAnimationFunc { get; set; }

    /// <summary>The names of the object's clips.</summary>
    public List<string> animationNameList { get; } = [];

    protected override void OnCreated()
    {
        player = Object.Get<ClipPlayer>();
        animationStateSoundPlayer = Object.Get<AnimationStateSoundPlayer>();
        if (Object.Get<UIWindowBase>() is not null) isEnableAutoPlayAnimation = false;
        if (player is null) return;
        player.PlayAutomatically = false;
        foreach (Clip clip in player.Clips)
        {
            animationNameList.Add(clip.Name);
            ePlayState state = GetState(clip.Name);
            if (state == ePlayState.MAX) continue;
            animationStateContainer[state] = clip.Name;
            if (state is ePlayState.OPEN or ePlayState.CLOSE) clip.Wrap = WrapMode.Once;
        }
    }

    static ePlayState GetState(string clip)
    {
        for (ePlayState state = ePlayState.OPEN; state < ePlayState.MAX; state++)
            if (clip.Contains(state.ToString(), StringComparison.Ordinal)) return state;
        return ePlayState.MAX;
    }

    protected override void OnEnabled()
    {
        if (isEnableAutoPlayAnimation)
        {
            if (autoAnimationPlaySequence.Length > 1) PlaySequence(0);
            else PlayAnimation(enableAutoPlayAnimationState);
        }
        else if (EnableAnimationFunc?.Invoke() is { Length: > 0 } name)
        {
            PlayAnimation(name);
        }
    }

    protected override void OnDisabled() => UnblockTouches();

    void PlaySequence(int index)
    {
        if (index < autoAnimationPlaySequence.Length)
            PlayAnimation(autoAnimationPlaySequence[index], finishCallback: () => PlaySequence(index + 1));
    }

    public bool Contains(ePlayState state) => animationStateContainer.ContainsKey(state);

    public bool Contains(string name) => animationNameList.Contains(name);

    /// <summary>Returns null, and never calls the callback, if there is no clip for this state.</summary>
    public ClipState? PlayAnimation(ePlayState state, bool isSkip = false, Action? finishCallback = null,
        string soundName = "", float speed = 1f)
    {
        if (!animationStateContainer.TryGetValue(state, out string? name)) return null;
        return PlayAnimation(name, isSkip, finishCallback, animationStateSoundPlayer?[state] ?? soundName, speed);
    }

    /// <param name="isSkip">Whether to jump to the end.</param>
    /// <param name="speed">Negative to play backwards.</param>
    public ClipState? PlayAnimation(string name, bool isSkip = false, Action? finishCallback = null,
        string soundName = "", float speed = 1f)
    {
        if (!Running) return null;
        if (soundName.Length > 0) SoundManager.Instance?.PlayGameSE(soundName, 1f);
        if (player?[name] is not { } state) return null;

        (state.Speed, state.Time) = speed < 0f ? (-1f, state.Length) : (speed, 0f);
        finishRoutine?.Stop();
        UnblockTouches();
        if (state.IsFinite && isSkip) state.Time = speed < 0f ? 0f : state.Length;
        player.Play(state);
        if (state.IsFinite && (finishCallback is not null || isAnimationPlayingTouchBlock))
            finishRoutine = StartRoutine(WaitForEnd(state, finishCallback));
        return state;
    }

    public void StopAnimation() => player?.Stop();

    /// <summary>Shows the first moment of a clip without playing it.</summary>
    public void ShowAnimationTime(string name)
    {
        if (player?[name] is not { } state) return;
        player.Stop();
        state.Time = 0f;
        state.ApplyPose();
    }

    IEnumerator WaitForEnd(ClipState state, Action? finishCallback)
    {
        if (isAnimationPlayingTouchBlock)
        {
            isBlockingTouches = true;
            UIManager.Instance?.AddUITouchBlock(BlockReason);
        }
        while (state.Playing) yield return null;
        finishRoutine = null;
        UnblockTouches();
        finishCallback?.Invoke();
    }

    void UnblockTouches()
    {
        if (!isBlockingTouches) return;
        isBlockingTouches = false;
        UIManager.Instance?.RemoveUITouchBlock(BlockReason);
    }
}
