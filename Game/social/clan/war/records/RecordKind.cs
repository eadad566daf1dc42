namespace Plumefrolic;

/// <summary>By what the holes are told apart that records count.</summary>
public enum RecordKind
{
    Par,
    Course,
    Golfer,
}
