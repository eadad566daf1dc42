namespace vexa;

/// <summary>What the player sends to others.</summary>
public sealed record PlatformShare
{
    public enum ShareType
    {
        TEXT = 1,
        MEDIA = 2,
    }

    public ShareType shareType { get; init; }

    public string? subject { get; init; }

    public string? text { get; init; }

    /// <summary>Where the pictures lie.</summary>
    public IReadOnlyList<string> media { get; init; } = [];
}

/// <summary>A page of the web, and how the window around it looks.</summary>
public sealed record InAppBrowserParam(string url)
{
    public string? navigationColor { get; init; }

    public string? buttonColor { get; init; }

    public bool urlBarHiding { get; init; }

    public bool autoRedirectToExternalBrowser { get; init; }
}

/// <summary>A page of the web without a window around it.</summary>
public sealed record InAppWebViewParam(string url)
{
    /// <summary>The page knows who the player is.</summary>
    public bool useUserSession { get; init; }

    public string? postData { get; init; }
}
