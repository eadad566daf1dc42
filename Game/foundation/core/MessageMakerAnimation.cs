namespace Plumefrolic;

/// <summary>Sends more events when all animations of its object have finished, and then removes the object.</summary>
public sealed class MessageMakerAnimation : MessageMaker
{
    public bool m_AutoDestroy;
    public bool m_AutoDisable;
    public List<Message> m_MessageAnimationEnd = [];

    readonly List<ClipPlayer> clips = [];
    readonly List<Animator> animators = [];
    bool hasEnded;

    protected override void OnEnabled() => hasEnded = false;

    protected override void OnLateFrame()
    {
        if (!CheckEnd()) hasEnded = false;
        else if (!hasEnded) End();
    }

    /// <summary>Whether all animations have finished. Looping clips never do.</summary>
    bool CheckEnd()
    {
        clips.Clear();
        animators.Clear();
        Object.GetAllInChildren(clips);
        foreach (ClipPlayer player in clips)
            if (player.Playing) return false;
        Object.GetAllInChildren(animators);
        foreach (Animator animator in animators)
            if (animator.CurrentStateName.Length > 0 && animator.NormalizedTime < 1f) return false;
        return true;
    }

    void End()
    {
        hasEnded = true;
        foreach (Message message in m_MessageAnimationEnd) message.Send();
        if (m_AutoDestroy) Object.Destroy();
        else if (m_AutoDisable) Object.Active = false;
    }
}
