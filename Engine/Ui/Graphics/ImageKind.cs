namespace Engine;

/// <summary>How an image covers its rectangle.</summary>
public enum ImageKind
{
    Simple,

    /// <summary>The sprite's borders keep their width.</summary>
    Sliced,

    /// <summary>Only a share is shown, from left to right.</summary>
    Horizontal,

    /// <summary>Only a share is shown, from the lower edge upwards.</summary>
    Vertical,

    /// <summary>Only a slice is shown, turning about the middle from the top.</summary>
    Radial,
}
