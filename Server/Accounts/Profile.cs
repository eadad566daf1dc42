namespace Plumefrolic.Server;

/// <summary>What there is to say about a player. An empty team name is a player who has yet to choose one.</summary>
sealed class Profile
{
    public string TeamName { get; set; } = "";

    public eCHAR_TYPE Leader { get; set; }

    public int Level { get; set; } = 1;

    /// <summary>All experience since the first day.</summary>
    public int Exp { get; set; }

    /// <summary>How far the bag has been enlarged: a row of the table of gear slots.</summary>
    public byte GearSlots { get; set; } = 1;

    public byte Language { get; set; }

    /// <summary>Two small letters; empty if the player's system names none.</summary>
    public string Country { get; set; } = "";

    public byte TutorialStep { get; set; }

    /// <summary>Whether a picture of a golfer has been shared, which is paid for once.</summary>
    public bool HasShared { get; set; }

    public long LastId { get; set; }

    public DateTime LastLogin { get; set; }
}
