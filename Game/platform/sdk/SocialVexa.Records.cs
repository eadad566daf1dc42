using System.Text.Json.Serialization;

namespace vexa;

public enum VexaDialogType
{
    HOME = 0,
    GAME = 1,
    USER = 2,
    INQUIRY = 3,
    MESSAGE = 4,
    CHATBOT = 5,
    MYINQUIRY = 6,
}

public enum FriendType
{
    IN_GAME = 0,
    OUT_GAME = 1,
    INVITED = 2,
    ALL_GAME = 3,
}

/// <summary>Where two players have met.</summary>
public enum VexaRelationRoute
{
    DEFAULT = 0,
    VEXA = 1,
    FACEBOOK = 2,
    GAME = 3,
    CONTACT = 4,
}

/// <summary>A player's profile across all of the publisher's games.</summary>
public sealed record ProfileVexa
{
    public string vid { get; init; } = "";

    public string uid { get; init; } = "";

    public string identifier { get; init; } = "";

    public string userName { get; init; } = "";

    public string facebookId { get; init; } = "";

    public string googleplusId { get; init; } = "";

    public string profileImageUrl { get; init; } = "";

    public string country { get; init; } = "";

    public string comment { get; init; } = "";

    public bool cached { get; init; }

    public bool testAccount { get; init; }

    public string email { get; init; } = "";

    public string birthday { get; init; } = "";

    public string gender { get; init; } = "";

    public bool gameFriend { get; init; }

    public string assnet { get; init; } = "";

    /// <summary>The platform doesn't send it.</summary>
    [JsonIgnore]
    public VexaRelationRoute relationRoute { get; init; }
}

public sealed record MessageContent
{
    public string? vid { get; init; }

    public string? uid { get; init; }

    public string? message { get; init; }

    public string? imageUrl { get; init; }

    public string? thumbnailUrl { get; init; }

    /// <summary>Whether the message also appears as a notice outside the game.</summary>
    public bool usePush { get; init; }
}

public sealed record SocialBadge
{
    public int messageCount { get; init; }
}
