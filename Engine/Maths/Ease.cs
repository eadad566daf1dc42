namespace Engine;

/// <summary>How a curve goes to a key from the one before it.</summary>
public enum Ease
{
    Smooth,
    Linear,
    In,
    Out,
    Step,
}
