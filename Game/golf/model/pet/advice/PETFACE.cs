namespace Plumefrolic;

/// <summary>The faces of a caddie, in the order of the texture.</summary>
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

    /// <summary>The animation's own face.</summary>
    NONE,
}
