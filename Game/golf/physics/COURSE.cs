namespace pv;

/// <summary>The number of a course. Only those that abilities or skills tell apart have names.</summary>
public enum COURSE
{
    SECRETGARDEN = 1,
    SKYCASTLE = 2,
    MONSTERBEACH = 3,
    ORIENTAL = 6,
    CATTOWN = 7,
    FANTASIACLIFF = 8,
    SANDBEACH = 9,
    STARBUGS = 10,
    LIONHILL = 12,
    BLUELAGOON = 14,
    BLACKSTONE = 15,
    MAX = 17,
}
