namespace Q4.effect;

/// <summary>A part that reacts when all effects of a kind are ended.</summary>
interface IEffectPart
{
    /// <summary>Ends at once.</summary>
    void CollectEffect();

    /// <summary>Dies out.</summary>
    void FadeOutEffect();
}
