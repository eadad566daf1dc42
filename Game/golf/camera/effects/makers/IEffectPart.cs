namespace Q4.effect;

/// <summary>A part that reacts when all effects of a kind are ended.</summary>
interface IEffectPart
{
    /// <summary>Ends the effect immediately.</summary>
    void CollectEffect();

    /// <summary>Fades the effect out.</summary>
    void FadeOutEffect();
}
