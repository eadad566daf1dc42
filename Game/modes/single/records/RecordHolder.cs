namespace Q4;

/// <summary>The holder of one of the league's records, with its value.</summary>
public sealed record RecordHolder(long Key, float Value)
{
    /// <summary>For reading a save.</summary>
    public RecordHolder() : this(0, 0f) { }
}
