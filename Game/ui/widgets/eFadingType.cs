namespace Q4;

/// <summary>"In" uncovers the screen, "out" covers it; the others say that it has happened.</summary>
public enum eFadingType
{
    fadeIn,
    fadeInFinish,
    fadeOut,
    fadeOutFinish,
}
