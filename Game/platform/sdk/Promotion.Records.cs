using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>The address of a page, and the data that is sent to open it.</summary>
public sealed record PromotionViewInfo
{
    public string url { get; init; } = "";

    public string postString { get; init; } = "";
}

/// <summary>A page that has something new.</summary>
public sealed record PromotionBadgeInfo(PromotionBadgeTarget target, string contentsKey, string badgeType)
{
    public static PromotionBadgeInfo Read(JsonObject badge) => new(ReadEnum(badge["target"], PromotionBadgeTarget.CUSTOMBOARD),
        (string?)badge["contentsKey"] ?? "", (string?)badge["badgeType"] ?? "");
}

/// <summary>Who has invited the player.</summary>
public sealed record AppInvitationSenderInfo
{
    public string vid { get; init; } = "";
}
