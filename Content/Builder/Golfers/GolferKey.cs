namespace Plumefrolic.Content;

/// <summary>The value of a channel at one moment of a movement, and the transition to the next one.</summary>
sealed record GolferKey(float Time, GolferKey.Easing Ease, float[] Values)
{
    public enum Easing
    {
        /// <summary>Through the key without going beyond it.</summary>
        Smooth,

        /// <summary>Comes to rest there.</summary>
        Stop,

        /// <summary>Nothing changes until the next key.</summary>
        Keep,

        Line,

        /// <summary>May swing beyond the key.</summary>
        Loose,
    }
}
