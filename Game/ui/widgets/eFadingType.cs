namespace Q4;

/// <summary>"In" uncovers the screen, and "out" covers it. The other values are the states after these fades.</summary>
public enum eFadingType
{
    fadeIn,
    fadeInFinish,
    fadeOut,
    fadeOutFinish,
}
