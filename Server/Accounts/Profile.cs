namespace Plumefrolic.Server;

/// <summary>The general data of a player. The team name is empty until the player has chosen one.</summary>
sealed class Profile
{
    public string TeamName { get; set; } = "";

    public eCHAR_TYPE Leader { get; set; }

    public int Level { get; set; } = 1;

    /// <summary>The player's total experience.</summary>
    public int Exp { get; set; }

    /// <summary>The size of the bag, as a row in the table of gear slots.</summary>
    public byte GearSlots { get; set; } = 1;

    public byte Language { get; set; }

    /// <summary>Two lower-case letters; empty if the player's system has no country.</summary>
    public string Country { get; set; } = "";

    public byte TutorialStep { get; set; }

    /// <summary>Whether the player has shared a picture of a golfer, which is rewarded once.</summary>
    public bool HasShared { get; set; }

    public long LastId { get; set; }

    public DateTime LastLogin { get; set; }
}
