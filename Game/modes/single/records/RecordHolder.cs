namespace Q4;

/// <summary>Who leads in one of the league's records, and with what.</summary>
public sealed record RecordHolder(long Key, float Value)
{
    /// <summary>For reading a save.</summary>
    public RecordHolder() : this(0, 0f) { }
}
