namespace Q4.effect;

/// <summary>Remembers the original parent of an effect or maker, and moves it back there.</summary>
public sealed class EffectRecycleCollect : Component, IEffectPart
{
    Transform? m_Orgin;

    public void InitParentTransform() => m_Orgin = Transform.Parent;

    public void CollectEffect()
    {
        if (Object.Get<Effect>() is not null) Object.Active = false;
        if (m_Orgin is { Destroyed: false } origin) Transform.SetParent(origin, keepWorld: false);
    }

    public void FadeOutEffect()
    {
        if (Object.Get<Effect>() is { } effect) effect.StateToFadeOut();
        else CollectEffect();
    }

    /// <summary>
    /// If an effect ends below another parent, it is moved back a moment later: that parent may be about to be hidden itself.
    /// </summary>
    protected override void OnDisabled()
    {
        if (!Object.Destroyed && !ReferenceEquals(Transform.Parent, m_Orgin)) EffectDirector.Instance?.ReturnToPool(this);
    }
}
