namespace Plumefrolic;

/// <summary>Restarts the first clip of an animated object whenever it is shown.</summary>
public sealed class AnimatorReset : Component
{
    /// <summary>The clip; empty for the one that plays when the object is first shown.</summary>
    public string clip = "";

    protected override void OnEnabled()
    {
        if (Object.Get<Animator>() is not { } animator) return;
        animator.Enabled = true;
        if (clip.Length == 0) clip = animator.CurrentStateName;
        animator.Play(clip);
    }
}
