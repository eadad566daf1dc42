namespace Q4.effect;

/// <summary>Knows where an effect or its maker belongs, and brings it back there.</summary>
public sealed class EffectRecycleCollect : Component, IEffectPart
{
    Transform? m_Orgin;

    public void InitParentTransform() => m_Orgin = Transform.Parent;

    public void CollectEffect()
    {
        if (Object.Get<Effect>() is not null) Object.Active = false;
        if (m_Orgin is { Destroyed: false } home) Transform.SetParent(home, keepWorld: false);
    }

    public void FadeOutEffect()
    {
        if (Object.Get<Effect>() is { } effect) effect.StateToFadeOut();
        else CollectEffect();
    }

    /// <summary>
    /// An effect that has ended far from home comes back in a moment: its parent may just be on the way to be hidden itself.
    /// </summary>
    protected override void OnDisabled()
    {
        if (!Object.Destroyed && !ReferenceEquals(Transform.Parent, m_Orgin)) EffectDirector.Instance?.BringHome(this);
    }
}
