namespace vexa;

public sealed record ProfileFacebook
{
    public string uid { get; init; } = "";

    public string email { get; init; } = "";

    public string gender { get; init; } = "";

    public string language { get; init; } = "";

    public string country { get; init; } = "";

    public string username { get; init; } = "";

    public string bio { get; init; } = "";

    public string profileImageUrl { get; init; } = "";
}

public sealed record FacebookMessage
{
    /// <summary>Empty to let the player choose.</summary>
    public IReadOnlyList<string> recipients { get; init; } = [];

    public string? dialogTitle { get; init; }

    public string? message { get; init; }

    public string? data { get; init; }
}
