namespace Q4;

/// <summary>The player's progress towards a trophy, and the golfer who has it.</summary>
public sealed class PrideModel(int id)
{
    public int id { get; } = id;

    public int currentProgress { get; set; }

    public bool isCompleted { get; set; }

    public eCHAR_TYPE owner { get; set; } = eCHAR_TYPE.NONE;
}
