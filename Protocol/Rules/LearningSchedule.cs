namespace NetMessage;

/// <summary>A time during which a trick can be played; its end no longer belongs to it.</summary>
public readonly record struct LearningSchedule(DateTime StartTime, DateTime EndTime)
{
    public bool IsOpen(DateTime now) => now >= StartTime && now < EndTime;
}
