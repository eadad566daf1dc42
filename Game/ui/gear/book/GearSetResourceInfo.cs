/*
 * Holds one translucent colour for each numeric rank from 0 to 6, read by UI_GachaGearSetSlot.
 */
namespace Q4;

/// <summary>The background colours of gear sets.</summary>
public static class GearSetResourceInfo
{
    /// <summary>
    /// Out of 255, so about 39% opaque.
    /// </summary>
    const byte Alpha = 100;

    /// <summary>By rank.</summary>
    public static readonly Color[] SetBGColorPerRank =
    [
        Color.FromBytes(0, 0, 0, Alpha), Color.FromBytes(93, 209, 0, Alpha), Color.FromBytes(133, 195, 207, Alpha),
        Color.FromBytes(22, 161, 255, Alpha), Color.FromBytes(210, 32, 184, Alpha), Color.FromBytes(255, 234, 0, Alpha),
        Color.FromBytes(219, 30, 38, Alpha),
    ];
}
