namespace Engine;

/// <summary>How a curve approaches a key from the previous one.</summary>
public enum Ease
{
    Smooth,
    Linear,
    In,
    Out,
    Step,
}
