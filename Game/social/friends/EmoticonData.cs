namespace Q4;

/// <summary>A little picture that players show each other.</summary>
public sealed class EmoticonData
{
    /// <summary>The picture's name.</summary>
    public string aniPath = "";
}
