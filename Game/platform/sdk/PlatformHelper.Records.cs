namespace vexa;

/// <summary>Content that the player shares with others.</summary>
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

    /// <summary>The paths of the pictures.</summary>
    public IReadOnlyList<string> media { get; init; } = [];
}

/// <summary>A web page, and the appearance of the window around it.</summary>
public sealed record InAppBrowserParam(string url)
{
    public string? navigationColor { get; init; }

    public string? buttonColor { get; init; }

    public bool urlBarHiding { get; init; }

    public bool autoRedirectToExternalBrowser { get; init; }
}

/// <summary>A web page without a window around it.</summary>
public sealed record InAppWebViewParam(string url)
{
    /// <summary>Whether the page knows the player.</summary>
    public bool useUserSession { get; init; }

    public string? postData { get; init; }
}
