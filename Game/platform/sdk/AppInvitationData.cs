using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>The links for inviting others, and the rewards for it.</summary>
public sealed record AppInvitationData
{
    /// <summary>The picture of a QR code that leads to the game.</summary>
    public byte[] qrcode { get; init; } = [];

    public string inviteCommonLink { get; init; } = "";

    public string inviteVexamsgLink { get; init; } = "";

    public string inviteFacebookLink { get; init; } = "";

    /// <summary>Campaigns that reward each invited player.</summary>
    public IReadOnlyList<AppInvitationCampaign> eachCampaignList { get; init; } = [];

    /// <summary>Campaigns that reward a certain number of invited players.</summary>
    public IReadOnlyList<AppInvitationCampaignStage> stageCampaignList { get; init; } = [];

    public string inviteMessage { get; init; } = "";

    public static AppInvitationData Read(JsonNode? json) => json is not JsonObject data ? new AppInvitationData() : new AppInvitationData
    {
        qrcode = PlatformHelper.StringToByteArray((string?)data["qrcode"] ?? ""),
        inviteCommonLink = (string?)data["inviteCommonLink"] ?? "",
        inviteVexamsgLink = (string?)data["inviteVexamsgLink"] ?? "",
        inviteFacebookLink = (string?)data["inviteFacebookLink"] ?? "",
        eachCampaignList = ReadList<AppInvitationCampaign>(data, "eachCampaignList"),
        stageCampaignList = ReadList<AppInvitationCampaignStage>(data, "stageCampaignList"),
        inviteMessage = (string?)data["inviteMessage"] ?? "",
    };
}

/// <summary>A reward for invited players.</summary>
public record AppInvitationCampaign
{
    public string title { get; init; } = "";

    public string description { get; init; } = "";

    public string imageUrl { get; init; } = "";

    public int order { get; init; }

    public JsonObject? item { get; init; }

    public int count { get; init; }

    public int limit { get; init; }

    public string campaignId { get; init; } = "";
}

public sealed record AppInvitationCampaignStage : AppInvitationCampaign
{
    public int goalCount { get; init; }

    public int goalTotal { get; init; }
}
