namespace NetMessage;

/// <summary>A period in which a trick can be played. The end is exclusive.</summary>
public readonly record struct LearningSchedule(DateTime StartTime, DateTime EndTime)
{
    public bool IsOpen(DateTime now) => now >= StartTime && now < EndTime;
}
