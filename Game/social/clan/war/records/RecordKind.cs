namespace Plumefrolic;

/// <summary>The criteria by which holes can be filtered.</summary>
public enum RecordKind
{
    Par,
    Course,
    Golfer,
}
