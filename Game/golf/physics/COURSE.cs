namespace pv;

/// <summary>The number of a course. Only those with a skill of their own have names.</summary>
public enum COURSE
{
    SKYCASTLE = 2,
    LIONHILL = 12,
    BLUELAGOON = 14,
    MAX = 17,
}
