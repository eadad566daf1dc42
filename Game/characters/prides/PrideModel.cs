namespace Q4;

/// <summary>How far the player has come with a trophy, and whom it stands beside.</summary>
public sealed class PrideModel(int id)
{
    public int id { get; } = id;

    public int currentProgress { get; set; }

    public bool isCompleted { get; set; }

    public eCHAR_TYPE owner { get; set; } = eCHAR_TYPE.NONE;
}
