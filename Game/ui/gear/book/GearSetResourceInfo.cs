namespace Q4;

/// <summary>The background colours of gear sets.</summary>
public static class GearSetResourceInfo
{
    const byte Clear = 100;

    /// <summary>By rank.</summary>
    public static readonly Color[] SetBGColorPerRank =
    [
        Color.FromBytes(0, 0, 0, Clear), Color.FromBytes(93, 209, 0, Clear), Color.FromBytes(133, 195, 207, Clear),
        Color.FromBytes(22, 161, 255, Clear), Color.FromBytes(210, 32, 184, Clear), Color.FromBytes(255, 234, 0, Clear),
        Color.FromBytes(219, 30, 38, Clear),
    ];
}
