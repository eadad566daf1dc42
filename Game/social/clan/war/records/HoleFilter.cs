namespace Plumefrolic;

/// <summary>The criteria by which holes can be filtered.</summary>
public enum HoleFilter
{
    Par,
    Course,
    Golfer,
}
