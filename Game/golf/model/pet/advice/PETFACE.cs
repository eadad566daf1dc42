namespace Plumefrolic;

/// <summary>The faces of a caddie, in the order in which they are painted.</summary>
public enum PETFACE
{
    CALM,
    BLINK,
    HAPPY,
    SAD,
    SURPRISED,
    SLEEPY,
    EAGER,
    ASLEEP,

    /// <summary>Whatever the movement brings.</summary>
    NONE,
}
